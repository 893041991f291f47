/*
 * Shows what a talent gained with its new quality, by comparing its skill and basic values with
 * those one quality lower.
 */
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { talentSkill } from '#game/ui/rune/talents/talentViews';
import { WND } from '#game/ui/windows';
import { RESULT_OPTIONS, resultParts, TalentResult } from './TalentResult';

/** A talent has reached its next quality. */
export class WndTalentUpRet extends TalentResult {
  static get Ins(): WndTalentUpRet {
    return singleton(this);
  }

  Open(idTalent: number): void {
    this.idTalent = idTalent;
    UIMgr.Ins.OpenWindow(WND.WndTalentUpRet);
  }

  protected showStep({ nType, u8Quality, isRedOrBetter }: UserTalentInfo): void {
    // The talent is already raised, so quality 6 is compared with 5. If either skill is missing,
    // nothing is drawn.
    const [oldSkill, newSkill] = [talentSkill(nType, u8Quality - 1), talentSkill(nType, u8Quality)];
    if (!oldSkill || !newSkill) return;
    this.showSide(1, { nType, u8Quality: u8Quality - 1, u16Lev: oldSkill.sk_lev });
    this.showSide(2, { nType, u8Quality, u16Lev: newSkill.sk_lev });
    this.ui.skillDes.text = newSkill.sk_real_desc;
    const [before, after] = [u8Quality - 1, u8Quality].map((quality) => s_card_talent_lev.Ins.QueryMinByStar(quality));
    // Only the row of the new quality is required. Where the lower one is missing, its values
    // count as 0, so the whole new value appears as gain.
    if (isRedOrBetter && after) this.showValues((key) => [before?.[`sk_${key}`] ?? 0, after[`sk_${key}`]]);
  }
}

registerWindow('WndTalentUpRet', WndTalentUpRet, resultParts, RESULT_OPTIONS);
