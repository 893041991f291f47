import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_guild_boss, type s_guild_boss_item } from '#game/data/tables/s_guild_boss';
import { GetSrvOpenDay } from '#game/model/time';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgGuild';
import type { MyGuildInfo } from '../home/guildRecords';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { GuildBossInfo } from './GuildBossInfo';

/** The guild's boss as the server last told it, and the tier of bosses that the server's age has reached. */
export class ZXNewGuildBossMgr {
  static get Ins(): ZXNewGuildBossMgr {
    return singleton(this);
  }

  private readonly boss = new GuildBossInfo();

  PerseBoss(buf: InBuffer): void {
    const before = this.boss.mapId;
    const record = readRecord(buf, wire.PerseBoss);
    Object.assign(this.boss, record, { isCharge: record.isCharge === 1 });
    if (record.mapId !== before) Observer.dispatchEvent(Evt.guildBossMoved);
    Observer.dispatchEvent(Evt.guildBossArrived);
  }

  GetGuildBossInfo(): GuildBossInfo {
    return this.boss;
  }

  /** The row of today's tier. */
  get tier(): s_guild_boss_item | undefined {
    const day = GetSrvOpenDay();
    return Object.values(s_guild_boss.Ins.QueryAll()).find((row) => row.sk_begin_time <= day && day <= row.sk_end_time);
  }

  GetCurBossLev(): number {
    return this.tier?.sk_id ?? 0;
  }

  /** The last map of a tier. With `relative` it is counted from the tier's first map, which is 0. */
  GetMaxBossMapId(tier: number, relative = false): number {
    const row = s_guild_boss.Ins.Query(tier);
    return row ? row.sk_end_map - (relative ? row.sk_begin_map : 0) : 0;
  }

  /** The place of the current boss in his tier, from 0. */
  GetMapToId(): number {
    const { tier } = this;
    return tier ? this.boss.mapId - tier.sk_begin_map : 0;
  }

  GetCurMapId(): number {
    return this.boss.mapId;
  }

  IsMaxMap(): boolean {
    return this.IsBattleMax(this.boss.mapId);
  }

  /** Whether it is the last map of today's tier. */
  IsBattleMax(mapId: number): boolean {
    return mapId === this.GetMaxBossMapId(this.GetCurBossLev());
  }

  GetMyGuildInfo(): MyGuildInfo | undefined {
    return ZXGuildMgr.Ins.GetMyGuildInfo();
  }

  Clear(): void {
    this.boss.Clear();
  }

  ReloginClearData(): void {
    this.Clear();
  }
}
