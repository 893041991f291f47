import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { UIEffect } from '#game/ui/common/UIEffect';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { card_role: UIMapRole, camp: Image, lev: Label };

/** A hero standing on a small pedestal, with his camp and level. */
export class HeroFigure extends ComponentEx<typeof parts> {
  /** Shows a hero. Without a hero the figure is hidden. */
  Show(card: CardInfo | undefined): void {
    this.visible = !!card;
    if (!card) return;
    const model = tmpMdParams
      .get()
      .SetCardMP(card)
      .Act('stand')
      .Star(card.u32Star)
      .StarEffectOX(ZX_GLOBAL.CRYSTAL_GUARDIAN_STAR_EFFECT_OX)
      .StarEffectOY(ZX_GLOBAL.CRYSTAL_GUARDIAN_STAR_EFFECT_OY)
      .StarEffectExtraScaleX(ZX_GLOBAL.CRYSTAL_GUARDIAN_STAR_EFFECT_EXTRA_SCALE_X)
      .StarEffectExtraScaleY(ZX_GLOBAL.CRYSTAL_GUARDIAN_STAR_EFFECT_EXTRA_SCALE_Y);
    UIEffect.SetModel(this.ui.card_role, model);
    this.ui.camp.source = `ywbg091_${card.camp}_png`;
    this.ui.lev.text = `Lv.${card.CrystalLev}`;
  }
}

registerView('HeroFigure', HeroFigure, parts, 'HeroFigureSkin');
