/*
 * Fills a dialog with the log that FamilyOfferRewardMgr holds, one numbered row per entry. Every
 * update rebuilds the whole list from the manager, so the window has no copy that could go stale.
 */
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { FamilyOfferRewardMgr } from './FamilyOfferRewardMgr';
import { WndFamilyOfferRewardLogTbl } from './WndFamilyOfferRewardLogTbl';

const parts = { ListLog: rows(WndFamilyOfferRewardLogTbl) };

/** Lists the members who have taken the reward of a task, the earliest first. */
export class WndFamilyOfferRewardLog extends UIBase<typeof parts> {
  static get Ins(): WndFamilyOfferRewardLog {
    return singleton(this);
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndFamilyOfferRewardLog);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const takers = FamilyOfferRewardMgr.Ins.GetLeagueActGetedLogList()?.log ?? [];
    // toSorted leaves the manager's own array as it was. The place is given after sorting, so
    // times 30, 10, 20 become 10, 20, 30 with index 1, 2, 3.
    const lines = takers.toSorted((a, b) => a.getTime - b.getTime).map((logItem, i) => ({ logItem, index: i + 1 }));
    fillList(this.ui.ListLog, lines);
    MoveListFocus(this.ui.ListLog, 0, 0);
  }
}

registerWindow('WndFamilyOfferRewardLog', WndFamilyOfferRewardLog, parts, DIALOG);
