import { singleton } from '#core/host/singleton';
import { SDKProxy } from './SDKProxy';

/** What the channel's reports read of the player, by number. */
export const SDK_DATA = {
  /** The channel's own id of the account. */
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

/** What has happened when a set of values is complete. */
export const SDK_REPORT = { newRoleLogin: 227, login: 228, levelUp: 229, mapProgress: 230 } as const;

/** Values of the account and its role, kept for the channel's reports until the player returns to the login. */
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

  /** Begins a set of values that belong to one report. */
  beginData(): void {
    this.changed = new Map();
  }

  /** Hands the set to the channel, if it takes any. */
  endData(kind: number): void {
    SDKProxy.Ins.SetData({ kind, data: Object.fromEntries(this.changed) });
  }

  ReloginClearData(): void {
    this.values.clear();
    this.changed.clear();
  }
}
