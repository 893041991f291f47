/*
 * Lists the daily rewards of the ladder's rungs and scrolls to the marked one. Open keeps the
 * marked rung before opening the window, since OnUpdateUI scrolls by it and the rows ask for it
 * through GetFocusPos.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { WND } from '#game/ui/windows';
import { Ranking } from '#wire/Ranking';
import { WndFamilyKingReward_tbl } from './WndFamilyKingReward_tbl';

const ROW_HEIGHT = 139;
/** The list is scrolled so that this many rows are seen above the marked one. */
const ROWS_ABOVE = 2;

const parts = { list: rows(WndFamilyKingReward_tbl) };

/** What each rung brings every day. */
export class WndFamilyKingReward extends UIBase<typeof parts> {
  static get Ins(): WndFamilyKingReward {
    return singleton(this);
  }

  private mPos = 0;

  Open(markedRung: number): void {
    this.mPos = markedRung;
    UIMgr.Ins.OpenWindow(WND.WndFamilyKingReward);
  }

  GetFocusPos(): number {
    return this.mPos;
  }

  override OnUpdateUI(): void {
    const rewards = s_pk_daypos_award.Ins.QueryAll(Ranking.familyKing);
    const marked = rewards.findIndex(({ sk_high_pos }) => sk_high_pos === this.mPos);
    fillList(this.ui.list, rewards);
    // The marked row at index 7 makes the list start at 5. Index 1 would give -1, and a rung that
    // isn't found (-1) would give -3, so both are raised to 0, the top of the list.
    MoveListFocus(this.ui.list, Math.max(0, marked - ROWS_ABOVE), ROW_HEIGHT, 0, true);
  }

  ReloginClearData(): void {
    this.mPos = 0;
  }
}

registerWindow('WndFamilyKingReward', WndFamilyKingReward, parts, DIALOG);
