import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import type { HelpInfo } from './HelpInfo';

const SLOTS = 50;

/** Tells the player when somebody has won a map for him. The highest such map of each type is stored, so that he is told only once. */
export class HelpNotices {
  /** Whether the server has not confirmed the last stored map yet. Until then, no other map is stored. */
  private isWriting = false;
  private queue: HelpInfo[] = [];
  /** Notices that are shown when the player has entered the game. */
  private unshown: HelpInfo[] = [];

  HelpEventOverShow(help: HelpInfo): void {
    const slot = slotFor(help.u32MapId);
    if (slot === undefined) return;
    if (this.isWriting) {
      if (!this.queue.some(({ nEventId }) => nEventId === help.nEventId)) this.queue.push(help);
      return;
    }
    this.isWriting = true;
    UserDataMgr.Ins.SetData(slot, help.u32MapId);
    this.unshown.push(help);
    if (BattleMgr.Ins.IsEnteredGame()) this.Show();
  }

  OnWritten(): void {
    this.isWriting = false;
    for (const help of this.queue.splice(0)) this.HelpEventOverShow(help);
  }

  Show(): void {
    for (const help of this.unshown.splice(0)) {
      UIFlyWndMgr2.Ins.openHelpEnd(help);
      if (help.u32MapType === MapType.trialTower && UIMgr.Ins.IsWndVisible(WND.WndTrialTower)) getWnd('WndTrialTower').SeekEnd();
    }
  }

  Clear(): void {
    this.isWriting = false;
    this.queue = [];
    this.unshown = [];
  }
}

/** Where to store the map. Undefined if the player was already told about this map, or about a later one of its type. */
function slotFor(mapId: number): number | undefined {
  for (let key: number = UserData.helpNoticeFirst; key < UserData.helpNoticeFirst + SLOTS; key++) {
    const shown = UserDataMgr.Ins.GetData(key);
    if (!shown) return key;
    if (s_sgmap.MapID2MapType(shown) === s_sgmap.MapID2MapType(mapId)) return mapId > shown ? key : undefined;
  }
  return undefined;
}
