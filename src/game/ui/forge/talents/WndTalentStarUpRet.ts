/*
 * Shows what a talent gained with its new star, by setting the table rows of the previous and the
 * present star side by side.
 */
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_card_talent_lev } from '#game/data/tables/s_card_talent_lev';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { valueWithBonus } from '#game/ui/rune/talents/talentViews';
import { WND } from '#game/ui/windows';
import { starText } from './starText';
import { RESULT_OPTIONS, resultParts, TalentResult } from './TalentResult';

/** A talent has reached its next star. */
export class WndTalentStarUpRet extends TalentResult {
  static get Ins(): WndTalentStarUpRet {
    return singleton(this);
  }

  Open(idTalent: number): void {
    this.idTalent = idTalent;
    UIMgr.Ins.OpenWindow(WND.WndTalentStarUpRet);
  }

  protected showStep({ nType, u8Quality, u8Star, lev, isRedOrBetter }: UserTalentInfo): void {
    const levels = s_card_talent_lev.Ins;
    // The talent already has its new star, so the former state is worked out: at star 3 the rows
    // are those of stars 2 and 3.
    const [before, top] = [u8Star - 1, u8Star].map((star) => levels.QueryMaxByStar(u8Quality, star));
    const now = levels.QueryByLev(u8Quality, lev, u8Star);
    // If a row is missing, nothing is filled in, since both sides and the gain need all three.
    if (!before || !top || !now) return;
    this.showSide(1, { nType, u8Quality, u8Star: u8Star - 1, u16Lev: before.sk_lev });
    this.showSide(2, { nType, u8Quality, u8Star });
    this.ui.skillDes.textFlow = starText(top, top.sk_base_attr_add_rate - before.sk_base_attr_add_rate);
    // The values use `now`, the row of the talent's actual level, not `top`.
    if (isRedOrBetter && now.sk_base_attr_add_rate) this.showValues((key) => [valueWithBonus(before, key), valueWithBonus(now, key)]);
  }
}

registerWindow('WndTalentStarUpRet', WndTalentStarUpRet, resultParts, RESULT_OPTIONS);
