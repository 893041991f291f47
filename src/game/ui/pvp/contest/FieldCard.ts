import { strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FIELD_TABS } from '#game/ui/formation/editor/editorTabs';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { type ShownHero, showHeroes } from '../arena/heroSlots';

/** The heroes on one field. */
export interface FieldLineUp {
  readonly power: number;
  readonly style: number;
  readonly heroes: readonly ShownHero[];
}

const parts = {
  bg: Image,
  form_name: Label,
  power: Label,
  style_icon: Image,
  pos: each(Component, 0, 4),
  /** A dark layer over a field that is won. */
  imgBak: UIComponent,
  imgWin: UIComponent,
};

/** One side's line-up on one field. */
export class FieldCard extends ComponentEx<typeof parts> {
  Show(field: number, { power, style, heroes }: FieldLineUp): void {
    const { ui } = this;
    ui.form_name.text = strGet(FIELD_TABS[field]);
    ui.power.text = NumValFormate(power);
    ui.style_icon.source = ZX_GLOBAL.GET_FORM_STYLE_DATA(style)?.img;
    showHeroes(ui.pos, heroes);
  }

  ShowFinished(isFinished: boolean, isOwn: boolean): void {
    visible(this.ui.imgBak, isFinished);
    visible(this.ui.imgWin, isFinished && isOwn);
    this.ui.bg.source = isOwn ? 'ywbg931_5_2_png' : 'ywbg931_5_1_png';
  }
}

registerView('FieldCard', FieldCard, parts, 'Contest_fieldSkin');
