import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgT7VQ2';

/** The player's place in a multi-server round. */
export class DestinyTowerUserInfo {
  id = 0;
  toptenzGroup = 0;
  updateTime = 0;
  pos = 0;
  /** The part of the other players whom the player has left behind, in hundredths of a percent. */
  posRate = 0;
  bSign = false;
  /** The player's division. */
  rank = 0;

  /** A player who has not signed up has no division. */
  get Rank(): number {
    return this.bSign ? this.rank : 0;
  }
}

/** The leader of the player's group. `id` is 0 if there is none. */
export class DestinyTowerFirstUserInfo {
  toptenzGroup = 0;
  id = 0;
  szName = '';
  GsId = 0;
  lookFace = 0;
  growthVip = 0;
  lookFaceFrame = 0;
}

/** The multi-server ranking of the destiny tower, as the server has reported it. */
export class ZXDestinyTowerUserMgr {
  static get Ins(): ZXDestinyTowerUserMgr {
    return singleton(this);
  }

  private mUserInfo = new DestinyTowerUserInfo();
  private mFirstUserInfo = new DestinyTowerFirstUserInfo();

  get UserInfo(): DestinyTowerUserInfo {
    return this.mUserInfo;
  }

  get FirstUserInfo(): DestinyTowerFirstUserInfo {
    return this.mFirstUserInfo;
  }

  parseDestinyTowerUserInfoAdd(buf: InBuffer): DestinyTowerUserInfo {
    const record = readRecord(buf, wire.parseDestinyTowerUserInfoAdd);
    this.mUserInfo = Object.assign(new DestinyTowerUserInfo(), { ...record, bSign: !!record.bSign });
    Observer.dispatchEvent(Evt.destinyTowerRecordArrived, record.id);
    return this.mUserInfo;
  }

  parseDestinyTowerFirstUserInfoAdd(buf: InBuffer): DestinyTowerFirstUserInfo {
    this.mFirstUserInfo = readRecord(buf, wire.parseDestinyTowerFirstUserInfoAdd);
    return this.mFirstUserInfo;
  }

  ReloginClearData(): void {
    this.mUserInfo = new DestinyTowerUserInfo();
    this.mFirstUserInfo = new DestinyTowerFirstUserInfo();
  }
}
