/*
 * Fills the skins of the banners that CastWnd places, times and removes. CastWnd calls OnUpdateUI
 * when the banner is added and again when a late skin has loaded, so an update must be repeatable.
 * An update picks the parts for the caster's camp, hides those of the other side, starts the
 * animation whose end finishes the banner, and then sets names, pictures and effects. Banners are
 * reused, so whatever an update leaves alone may still show the previous cast.
 */
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_godking_skill } from '#game/data/tables/s_godking_skill';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BattleFunc } from '../../role/BattleFunc';
import type { MapRoleBase } from '../../role/MapRoleBase';
import { CastWnd } from './CastWnd';

const nameOf = (skill: s_skill_item | undefined): string => (skill ? ZX_GLOBAL.GetNeedSwitchSkillNameForEn(skill.sk_name) : '');

/** The banner of an ordinary skill. */
export class CastSkWnd extends CastWnd {
  protected readonly skinOfWnd = 'Skill_combination4Skin';

  protected OnUpdateUI(role: MapRoleBase, skill: s_skill_item | undefined): void {
    const isRight = role.Camp === 2;
    // Camp 2 uses the parts with a "0", such as L_SkillName0 and L_Main0, but its animation
    // differs by the first letter: R_ani_MG.
    const suffix = isRight ? '0' : '';
    this.show('L_g_MG', !isRight);
    this.show('L_g_MG0', isRight);
    this.SetShowTween(isRight ? 'R_ani_MG' : 'L_ani_MG');
    this.setText(`L_SkillName${suffix}`, skill?.sk_name ?? '');
    this.setEffect(`L_SkillNameEft${suffix}`, 'ui_hanhualan');
    this.setHead(`L_Main${suffix}`, role.CardType);
    this.setEffect(`L_effect${suffix}`, 'ui_jinenghanhua');
  }
}

/** The banner of a skill that belongs to two heroes. */
export class CastCombinWnd extends CastWnd {
  protected readonly skinOfWnd = 'Skill_combination3Skin';

  protected OnUpdateUI(role: MapRoleBase, skill: s_skill_item | undefined): void {
    const isLeft = role.Camp === 1;
    // The reverse of CastSkWnd: in this skin the parts with a "0" belong to camp 1.
    const suffix = isLeft ? '0' : '';
    this.show('L_g_MG0', isLeft);
    this.show('L_g_MG', !isLeft);
    // Started before the early returns, or a banner without card data would end only at the time
    // limit of CastWnd.
    this.SetShowTween(`L_ani_MG${suffix}`);
    if (!skill?.sk_comb_card1) return;
    this.setText(`L_SkillName${suffix}`, skill.sk_name);
    // A missing partner is looked up as card 0. Unless both rows are found, the name is set but
    // the pictures and the effect are not.
    const [main, partner] = [skill.sk_comb_card1, skill.sk_comb_card2 ?? 0].map((card) => s_card.Ins.Query(card));
    if (!main || !partner) return;
    this.setImage(`L_Main${suffix}`, IconInfoMgr.Ins.QueryCard(main.sk_id));
    this.setImage(`L_Partner${suffix}`, IconInfoMgr.Ins.QueryCard(partner.sk_id));
    this.setEffect(`L_Eft${suffix}`, isLeft ? 'ui_hanhualan' : 'ui_hanhuahong');
  }
}

/** The banners for skills of god kings and artifacts. Their skin has a half for each side, and each skill has its own picture. */
abstract class CastSideWnd extends CastWnd {
  /**
   * Called only when the skill has a row; without one, setImage gets undefined and clears the
   * picture.
   */
  protected abstract iconOf(skill: s_skill_item): string;

  protected OnUpdateUI(role: MapRoleBase, skill: s_skill_item | undefined): void {
    const side = role.Camp === 2 ? 'R' : 'L';
    this.show('L_g_MG', side === 'L');
    this.show('R_g_MG', side === 'R');
    this.SetShowTween(`${side}_ani_MG`);
    this.setText(`${side}_SkillName`, nameOf(skill));
    this.setImage(`${side}_SkillIcon`, skill && this.iconOf(skill));
  }
}

export class CastGodKingWnd extends CastSideWnd {
  protected readonly skinOfWnd = 'Skill_combination_GodSkin';

  /**
   * Passes true as second argument to ask for a height of its own, apart from the other banners.
   */
  protected override placeY(runMap: boolean): number {
    return BattleFunc.GetBtlPos_CastWndPos(runMap, true);
  }

  protected iconOf({ sk_id }: s_skill_item): string {
    return `ywbg091_8_${s_godking_skill.Ins.GetCampByID(sk_id)}_png`;
  }
}

export class CastArtifactWnd extends CastSideWnd {
  protected readonly skinOfWnd = 'Skill_combination_ArtifactSkin';

  /**
   * Skills that differ only in the last five digits share a picture: 1234567 gives
   * skillhead_12_png.
   */
  protected iconOf({ sk_id }: s_skill_item): string {
    return `skillhead_${Math.floor(sk_id / 100000)}_png`;
  }
}

/**
 * The skin numbers its partner places from 0 to 3; further partners are not shown.
 */
const MOST_PARTNERS = 4;

/** The banner of a skill that has become a greater one, because certain heroes fight together. */
export class CastConvertWnd extends CastWnd {
  protected readonly skinOfWnd = 'Skill_combinationSkin';

  protected OnUpdateUI(role: MapRoleBase, skill: s_skill_item | undefined): void {
    const [own, other] = role.Camp === 2 ? ['R', 'L'] : ['L', 'R'];
    this.show(own, true);
    this.show(other, false);
    this.SetShowTween(`${own}_ani_MG`);
    this.setHead(`${own}_card`, role.CardType);
    this.setText(`${own}_skillName`, nameOf(skill));
    // Clears the other half's effects, which an earlier cast may have left, and plays the own ones
    // once.
    for (const n of [1, 2]) {
      this.setEffect(`${other}_effect${n}`, '');
      this.setEffect(`${own}_effect${n}`, `ui_hjjnhh0${n}`, 1);
    }
    const partners = skill ? s_skill_convert_show.Ins.QueryCombGroup(s_skill.getSkillType(skill.sk_id)) : [];
    // Runs over all four places even with fewer partners: with two, places 2 and 3 are hidden, so
    // no earlier cards remain.
    for (let i = 0; i < MOST_PARTNERS; i++) {
      const card = partners[i] ?? 0;
      this.show(`${own}_card${i}G`, card > 0);
      if (card) this.setHead(`${own}_card${i}`, card);
    }
  }
}
