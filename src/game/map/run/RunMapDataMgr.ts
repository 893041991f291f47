import { FpsMgr } from '#core/base/FpsMgr';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import type { StartBattleNotify } from './StartBattleNotify';
import { ZXMapMgr } from './ZXMapMgr';

/** Holds the server's data of the running map until the heroes run on it. */
export class RunMapDataMgr {
  static get Ins(): RunMapDataMgr {
    return singleton(this);
  }

  idBattle = 0;
  private battleData?: StartBattleNotify;

  get BtlData(): StartBattleNotify | undefined {
    return this.battleData;
  }

  SetData(start: StartBattleNotify, battleId = 0): boolean {
    this.battleData = start;
    this.idBattle = battleId;
    return true;
  }

  /** Called when the player is in the game. */
  StartRunMap(): void {
    if (!this.battleData) {
      log.error('开始跑图数据无!!!');
      return;
    }
    FpsMgr.Ins.DelayStart();
    ZXMapMgr.Ins.StartRunMap();
  }

  ReloginClearData(): void {
    this.battleData = undefined;
    this.idBattle = 0;
    FpsMgr.Ins.End();
  }
}
