import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_config } from '#game/data/tables/s_config';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import { beginOfSrvDay } from '#game/model/time';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { MapType } from '#wire/MapType';
import * as wire from '#wire/MsgT7VQ2';
import { PlayerFlag } from '#wire/PlayerFlag';
import { ZXActivityMapMgr } from '../progress/ZXActivityMapMgr';
import type { DestinyTowerSchedule } from './schedule';
import { scheduleAt } from './schedule';

/** The current step of the destiny tower's ranking, and whether the player takes part. */
export class ZXTowerRankMgr {
  static get Ins(): ZXTowerRankMgr {
    return singleton(this);
  }

  /** The midnight at which the announced start day begins, in milliseconds; 0 if none is announced. */
  mStartTime = 0;
  private readonly signing = new RequestGuard(Evt.destinyTowerSignUpAnswered);

  GetData(): DestinyTowerSchedule {
    const begin = s_config.Ins.Query('MS_DESTINY_TOWER_BEGIN_TIME');
    return scheduleAt({
      now: TimeSeviceGet.Ins.now,
      serverOpened: beginOfSrvDay(1),
      multiServerBegins: begin && timeOfYYMMDDHHMM(begin.sk_val * 10_000),
      passedFloor: ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower),
      setting: (name) => s_config.Ins.QueryVal(name),
    });
  }

  GetSignup(): boolean {
    const flags = ZXComAttrMgr.Ins.Query(Attr.flags, 0);
    return [PlayerFlag.destinyTowerSignedUp1, PlayerFlag.destinyTowerSignedUp2].some((bit) => flags & (1 << bit));
  }

  SignUp(): void {
    this.signing.send(MsgT7VQ2.CreateDestinyTowerSignin());
  }

  parseSignin(buf: InBuffer): void {
    Observer.dispatchEvent(Evt.destinyTowerSignUpAnswered, readRecord(buf, wire.parseSignin).result);
  }

  parseStartTime(buf: InBuffer): void {
    const { seconds } = readRecord(buf, wire.parseStartTime);
    this.mStartTime = seconds > 0 ? TimeSeviceGet.Ins.calendar.midnight(seconds * SECOND_MS) : 0;
    Observer.dispatchEvent(Evt.destinyTowerStartArrived);
  }

  ReloginClearData(): void {
    this.mStartTime = 0;
  }
}
