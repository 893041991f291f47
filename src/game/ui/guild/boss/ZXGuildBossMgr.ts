import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { DAY_S, HOUR_S, MINUTE_S } from '#platform/time/durations';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgGuild';
import { GuildBossInfo } from './GuildBossInfo';

export type GuildBossAtkLog = ValueOf<typeof wire.parseAtkLog.body>[number];

/** The older manager of the guild boss: the attack log and the answer about a gift. The boss himself is `ZXNewGuildBossMgr`'s. */
export class ZXGuildBossMgr {
  static get Ins(): ZXGuildBossMgr {
    return singleton(this);
  }

  private readonly boss = new GuildBossInfo();
  private log: readonly GuildBossAtkLog[] = [];

  parseAtkLog(buf: InBuffer): void {
    this.log = readRecord(buf, wire.parseAtkLog);
    Observer.dispatchEvent(Evt.guildBossLogArrived);
  }

  parseGetGift(buf: InBuffer): void {
    Observer.dispatchEvent(Evt.guildBossGiftAnswered, readRecord(buf, wire.parseGetGift).suc);
  }

  /** The older form of the boss record is ignored. */
  perseBoss2(_buf: InBuffer): void {}

  /** Always empty: the boss is kept by `ZXNewGuildBossMgr`. */
  GetInfo(): GuildBossInfo {
    return this.boss;
  }

  GetLogList(): readonly GuildBossAtkLog[] {
    return this.log;
  }

  /** Turns DDHHMMSS into seconds. */
  GetSeconds(value: number): number {
    const digits = (unit: number) => Math.floor(value / unit);
    return digits(1_000_000) * DAY_S + (digits(10_000) % 100) * HOUR_S + (digits(100) % 100) * MINUTE_S + (digits(1) % 100);
  }

  Clear(): void {
    this.boss.Clear();
    this.log = [];
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
