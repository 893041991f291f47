import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/MsgFriend';

/** The relation of another player to this one. */
export enum FriendStatus {
  none = 0,
  applicant = 1,
  friend = 2,
  blackListed = 3,
  recommended = 4,
  /** This player was recommended, and has been asked to become a friend. Only the client knows this state. */
  applied = 5,
}

/** The vitality that a friend has sent to the player today. */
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
  /** Whether the player has sent him vitality today; 0 means no. */
  givingVit = 0;
  receiverVit = FriendGift.none;
  level = 0;
  vipLev = 0;
  growthVip = 0;
  lookface = 0;
  quality = 0;
  /** His rank in the arena, from 1; 0 if he has none. */
  pkPos = 0;
  power = 0;
  /** When he last logged in, in the form YYMMDDHHMM. */
  lastLoginTime = 0;
  nHeadFrameType = 0;
  nNameFrameType = 0;
  /** Whether this is no player, but the row that leads to the friends if the player has no private partner. */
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

/** Players who are online come first, then those who were online last. Otherwise the higher id comes first. */
export function byPresence(a: FriendInfo, b: FriendInfo): number {
  return Number(b.online) - Number(a.online) || (a.online ? 0 : b.lastLoginTime - a.lastLoginTime) || b.id - a.id;
}
