import { each, optional, rows } from '#core/ui/parts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { WndForm_tbl } from '../lineUp/WndForm_tbl';

/** The numbers at the end of part names that both sides have. */
export const [OWN, ENEMY] = [1, 2];

/** The skin of the windows for maps of several fields. */
export const fieldFormParts = {
  mapName: Label,
  btnTab: each(ToggleButton, 0, 4),

  name: each(Label, OWN, ENEMY),
  power: each(Label, OWN, ENEMY),
  btnGay: each(Button, OWN, ENEMY),
  gJob: each(UIComponent, OWN, ENEMY),
  imgJob: each(Image, OWN, ENEMY),
  btnLeague1: Button,
  btnStyle: Button,

  gCard: UIComponent,
  gTouch: UIComponent,
  ownFrames: each(UIComponent, 1, 9, 'gCard#'),
  ownHeads: each(Component, 1, 9, 'card1#'),
  enemyFrames: each(UIComponent, 1, 9, 'gEnemy#'),
  enemyHeads: each(Component, 1, 9, 'card2#'),
  gEudemon: UIComponent,
  eudemonFrames: each(UIComponent, 1, 5, 'gEudemon#'),
  eudemon: each(Component, 1, 5),
  /** The head that is being dragged. */
  tmp: Component,

  DataList: rows(WndForm_tbl),
  g_none: UIComponent,
  gCamp: UIComponent,
  btnCamp: each(optional(ToggleButton), 0, 8),
  /** Shown if there is no camp to choose. */
  alone: UIComponent,
  gType: UIComponent,
  btnType: each(ToggleButton, 0, 2),

  btnEudemon: Button,
  flagEudemon: UIComponent,
  btn3v3: Button,
  btnSave: Button,
  btnFight: Button,
};
