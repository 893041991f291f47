import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { WND } from '#game/ui/windows';
import { WantedList } from './WantedList';
import type { WantedLine } from './WndMakeWishesSkill_tbl';
import { WndTipWishes } from './WndTipWishes';

/** The talents for which the player can make vows: the best one of each group. */
export class WndMakeWishesSkill extends WantedList {
  static get Ins(): WndMakeWishesSkill {
    return singleton(this);
  }

  Open(vowType = 0): void {
    this.mTalent = vowType;
    UIMgr.Ins.OpenWindow(WND.WndMakeWishesSkill);
  }

  protected lines(): WantedLine[] {
    return Object.values(s_card_talent.Ins.QueryMaxByType(this.mSelPos.pos))
      .filter(({ sk_id }) => !s_card_talent.GetIsMaterial(sk_id))
      .sort((a, b) => a.sk_team_lev - b.sk_team_lev || a.sk_id - b.sk_id)
      .map((row) => ({
        itemType: row.sk_id,
        isCurrent: this.CheckType(row.sk_id),
        level: row.sk_team_lev,
        onTap: () => WndTipWishes.Ins.OpenFor(row),
      }));
  }
}

registerWindow('WndMakeWishesSkill', WndMakeWishesSkill, {}, DIALOG);
