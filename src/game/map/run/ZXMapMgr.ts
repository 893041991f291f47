import { singleton } from '#core/host/singleton';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { UserData } from '#wire/UserData';
import { RunMapDataMgr } from './RunMapDataMgr';
import { RunMapMgr } from './RunMapMgr';
import type { StartBattleNotify } from './StartBattleNotify';

/** Knows which map the heroes run on, and starts it. */
export class ZXMapMgr {
  static get Ins(): ZXMapMgr {
    return singleton(this);
  }

  private recordData?: StartBattleNotify;

  /** The server's data of the running map. */
  GetRecordData(): StartBattleNotify | undefined {
    return this.recordData;
  }

  // ---- which map

  /** The next map of the main line, or the last one if all are passed. */
  GetNormalMapID(): number {
    const passed = ZXComAttrMgr.Ins.Query(Attr.highestMap, 0);
    if (passed <= 0) return s_sgmap.Ins.GetBeginMapId(MapType.mainLine);
    return s_sgmap.Ins.Query(passed + 1) ? passed + 1 : passed;
  }

  /** The map that the server has named, or else the one that follows from the player's progress. */
  GetMapID(): number {
    return RunMapDataMgr.Ins.BtlData?.u32MapID || this.GetNormalMapID();
  }

  /** The next map of the void tower; 0 if its progress is unknown. */
  GetVoidMapID(): number {
    const tower = ZXActivityMapMgr.Ins.GetInfo(MapType.voidTower);
    return tower ? tower.nCurMap || tower.nMaxMap + 1 : 0;
  }

  IsCanFightBoss(): boolean {
    return true;
  }

  // ---- running

  /** Called at the start of the game, and after each battle. Does nothing before the login has ended. */
  StartRunMap(): void {
    const start = RunMapDataMgr.Ins.BtlData;
    if (!start || !BattleMgr.Ins.IsLoginEnd()) return;
    AMDynInfoMgr.Ins.SetMapID(start.u32MapID);
    this.recordData = start;
    this.RelStartRunMap();
    AchieveObserver.dispatchEvent(ZX_GLOBAL.ACHIEVE_TYPE_MAX_MAPROUND);
  }

  RelStartRunMap(): void {
    if (BattleMgr.Ins.IsInBattle(false)) return;
    const voidMap = ZxVoidMgr.Ins.isInVoid() ? this.GetVoidMapID() : 0;
    RunMapMgr.Ins.Begin(voidMap || this.shownMap);
  }

  /** The map that is shown. Until the player has opened a new chapter, the heroes stay at the end of the old one. */
  get shownMap(): number {
    return this.GetMapID() - (UserDataMgr.Ins.GetData(UserData.newChapterWaits) ? 1 : 0);
  }

  ReloginClearData(): void {
    this.recordData?.Reset();
  }
}
