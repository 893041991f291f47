import { singleton } from '#core/host/singleton';
import { SDKProxy } from './SDKProxy';

/** The numbers of the player's values in channel reports. */
export const SDK_DATA = {
  /** The account's id at the channel. */
  sdkUserId: 1,
  roleId: 2,
  roleName: 3,
  serverId: 4,
  serverName: 5,
  roleLevel: 6,
  vipLevel: 7,
  newRole: 9,
  mapProgress: 10,
  roleToCreate: 11,
  roleCreateTime: 12,
  battlePower: 13,
} as const;

/** The events for which a set of values is reported. */
export const SDK_REPORT = { newRoleLogin: 227, login: 228, levelUp: 229, mapProgress: 230 } as const;

/** Stores values of the account and its role for channel reports, until the player returns to the login. */
export class SDKDataReporter {
  static get Ins(): SDKDataReporter {
    return singleton(this);
  }

  private readonly values = new Map<number, unknown>();
  private changed = new Map<number, unknown>();

  setData(slot: number, value: unknown): void {
    this.values.set(slot, value);
    this.changed.set(slot, value);
  }

  getData(slot: number): unknown {
    return this.values.get(slot);
  }

  /** Begins the set of values for a report. */
  beginData(): void {
    this.changed = new Map();
  }

  /** Sends the set to the channel, if it accepts reports. */
  endData(kind: number): void {
    SDKProxy.Ins.SetData({ kind, data: Object.fromEntries(this.changed) });
  }

  ReloginClearData(): void {
    this.values.clear();
    this.changed.clear();
  }
}
