import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/MsgFriend';

/** What another player is to this one. */
export enum FriendStatus {
  none = 0,
  applicant = 1,
  friend = 2,
  blackListed = 3,
  recommended = 4,
  /** Recommended, and asked since; only the client knows this. */
  applied = 5,
}

/** The vitality that a friend has sent today. */
export enum FriendGift {
  none = 0,
  waiting = 1,
  received = 2,
}

/** A friend, an applicant, a black-listed or a recommended player. */
export class FriendInfo {
  id = 0;
  name = '';
  szLeagueName = '';
  online = false;
  status = FriendStatus.none;
  /** Not 0 once the player has given him vitality today. */
  givingVit = 0;
  receiverVit = FriendGift.none;
  level = 0;
  vipLev = 0;
  growthVip = 0;
  lookface = 0;
  quality = 0;
  /** The friend's place in the arena, from 1; 0 for none. */
  pkPos = 0;
  power = 0;
  /** The last login as YYMMDDHHMM. */
  lastLoginTime = 0;
  nHeadFrameType = 0;
  nNameFrameType = 0;
  /** Stands for nobody: the row that invites the player to find a partner for a private chat. */
  isAddFlag = false;

  static of(fields: Partial<FriendInfo>): FriendInfo {
    return Object.assign(new FriendInfo(), fields);
  }

  static fromWire(record: RecordOf<typeof wire.friend>): FriendInfo {
    return FriendInfo.of({ ...record, online: record.online !== 0, pkPos: record.pkPos + 1 });
  }

  get tmpID(): number {
    return this.id;
  }

  SetStatus(status: FriendStatus): this {
    this.status = status;
    return this;
  }
}

/** Sorts by who is online, then by the last visit, then by the higher id. */
export function byPresence(a: FriendInfo, b: FriendInfo): number {
  return Number(b.online) - Number(a.online) || (a.online ? 0 : b.lastLoginTime - a.lastLoginTime) || b.id - a.id;
}
