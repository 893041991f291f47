import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { talentToItemQuality } from '#game/data/bases/TalentCost';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_effect } from '#game/data/tables/s_effect';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { BASIC_VALUES, type ShownTalent, talentSkill, type ValueKey, valueParts } from '#game/ui/rune/talents/talentViews';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';

export const resultParts = {
  img_skillUp: Image,
  /** 1 is the talent before the step, 2 after it. */
  img_skill: each(Image, 1, 2),
  img_quality: each(Image, 1, 2),
  img_camp: each(Image, 1, 2),
  skill_lev: each(Label, 1, 2),
  eqpstar1: each(Image, 0, 5),
  eqpstar2: each(Image, 0, 5),
  skillName: Label,
  skillDes: Label,
  g_attr: Group,
  ...valueParts('base_icon_', Image),
  ...valueParts('base_attr_', Label),
  ...valueParts('pre_base_attr_', Label),
  ...valueParts('base_attr_', Label, '_value'),
  sT1: TweenGroup,
};

export const RESULT_OPTIONS = { skin: 'TalentUpRetSkin', need_black: true } as const;

/** A talent before and after a step. How it was before is worked out from how it is now. */
export abstract class TalentResult extends UIBase<typeof resultParts> {
  protected idTalent = 0;

  protected abstract showStep(talent: UserTalentInfo): void;

  override OnInit(): void {
    this.PlayUITween(this.ui.sT1, 0);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const talent = ZxTalentMgr.Ins.GetUTInfo(this.idTalent);
    visible(ui.g_attr, false);
    ui.img_skillUp.source = 'ywwd089_7_png';
    if (!talent) return;
    ui.skillName.text = talentSkill(talent.nType, talent.u8Quality)?.sk_name ?? '';
    this.showStep(talent);
  }

  override OnHideWindow(): void {
    this.StopUITween(this.ui.sT1);
  }

  ReloginClearData(): void {
    this.idTalent = 0;
  }

  protected showSide(side: 1 | 2, { nType, u8Quality, u8Star = 0, u16Lev }: ShownTalent): void {
    const { ui } = this;
    const skill = talentSkill(nType, u8Quality);
    const quality = talentToItemQuality(u8Quality);
    ui.img_skill[side].source = skill?.picture;
    ui.img_quality[side].source = `ywtybg028_${quality}_png`;
    ui.img_camp[side].source = `ywbg091_3${s_card_talent.Ins.QueryPos(nType)}_png`;
    ui.skill_lev[side].text = u16Lev ? String(u16Lev) : '';
    for (const [n, star] of ui[`eqpstar${side}`].entries()) {
      visible(star, n < u8Star);
      if (n < u8Star) star.source = `ywtybg001_${quality - 1}_png`;
    }
  }

  protected showValues(amountsOf: (key: ValueKey) => readonly [before: number, after: number]): void {
    const { ui } = this;
    visible(ui.g_attr, true);
    for (const { effect, key } of BASIC_VALUES) {
      const [before, after] = amountsOf(key);
      ui[`base_icon_${key}`].source = s_effect.Ins.QueryIcon(effect);
      ui[`base_attr_${key}`].text = s_effect.Ins.QueryDesc(effect);
      ui[`pre_base_attr_${key}`].text = String(before);
      ui[`base_attr_${key}_value`].text = String(after);
    }
  }
}
