import { each, optional, rows } from '#core/ui/parts';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { WndForm_tbl } from '../lineUp/WndForm_tbl';
import { ContestOverview } from './ContestOverview';
import { FormEudemonPanel } from './FormEudemonPanel';

/** The skin of `WndForm`. */
export const editorParts = {
  g_tab: UIComponent,
  gTab: each(UIComponent, 0, 4),
  btnTab: each(ToggleButton, 0, 4),
  flagTab: each(UIComponent, 0, 1),

  // The two sides, of which one is slid into view
  g_sides: UIComponent,
  Own: UIComponent,
  Enemy: UIComponent,
  OwnToEnemy: TweenGroup,
  EnemyToOwn: TweenGroup,

  g_touchPos: UIComponent,
  g_pos: each(UIComponent, 1, 9),
  card: each(Component, 1, 9),
  /** The head of the hero who is being dragged. */
  pick_card: Component,
  battle_power: Label,
  btnStyle: Button,
  btnGay: Button,
  btnOwnLeague: Button,
  g_OwnJob: UIComponent,
  ownJobIcon: Image,
  g_eudemon: UIComponent,
  btnEudemon: Button,
  flagForm: UIComponent,
  btnRecommend: Button,
  btnEnemy: Button,

  g_pos_enemy_: each(UIComponent, 1, 9),
  enemy: each(Component, 1, 9),
  enemyPower: Label,
  btnEnemyGay: Button,
  g_EnemyJob: UIComponent,
  enemyJobIcon: Image,
  btnOwn: Button,
  btnChallenge: Button,

  // In place of the two sides
  compEudemon: FormEudemonPanel,
  comp_contest3v3: ContestOverview,

  // The candidates and their filters
  list_card: rows(WndForm_tbl),
  no_card: UIComponent,
  descNoCard: Label,
  gBtnCamp: UIComponent,
  btnCamp: each(optional(ToggleButton), 0, 8),
  /** Shown if there is no camp to choose. */
  alone: UIComponent,
  gBtnType: UIComponent,
  btnType: each(ToggleButton, 0, 2),

  g_buttons: UIComponent,
  btnAutoSet: Button,
  btnSave: Button,
};
