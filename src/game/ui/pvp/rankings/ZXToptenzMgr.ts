import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ShopFlag } from '#game/flag/shop/ShopFlag';
import { GetSrvOpenDay } from '#game/model/time';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { GetTime } from '#platform/time/clock';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCard2';
import { Ranking } from '#wire/Ranking';
import { ToptenzData, type ToptenzGuildInfo } from './ToptenzData';
import { ToptenzUserInfo } from './ToptenzUserInfo';

/** For this many milliseconds a row is fresh, and is not requested again. */
const TOPTENZ_EXPIRE_TIME = 10_000;
const PK_SHOP = 25;
/** In these rankings, robots are left out of the first place until the server's third day. */
const DESTINY_TOWERS: readonly number[] = [Ranking.destinyTowerLocked, Ranking.destinyTower];
const ROBOT_LEADS_FROM_DAY = 3;

/**
 * The rankings that have been requested. The server sorts them. Places begin at 1 here, but at 0 in requests.
 *
 * ```ts
 * this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.arena && this.OnUpdateUI());
 * ZXToptenzMgr.Ins.UpdateData(Ranking.arena);
 * ```
 */
export class ZXToptenzMgr {
  static get Ins(): ZXToptenzMgr {
    return singleton(this);
  }

  // These values do not depend on the player.
  static readonly keptAtRelogin = ['values'];

  private readonly rankings = new Map<number, ToptenzData>();
  private readonly values = new Map<number, readonly number[]>();
  /** The last place (from 0) that was asked for, by ranking. */
  private readonly asked = new Map<number, number>();
  /** The ranking whose rows are just being received. */
  private open?: ToptenzData;

  constructor() {
    Observer.addEventListener(Evt.newDay, this.OnDayPass, this);
    Observer.addEventListener(Evt.newWeek, () => this.beginAnew([...this.rankings.keys()]), this);
  }

  /** Requests the places from `first` to `last` (from 0), unless all of them are known and fresh. Guilds are always requested. */
  UpdateData(topType: number, first = 0, last = 19, force = false): void {
    if (!topType) return;
    const data = this.rankings.get(topType);
    const places = Array.from({ length: last - first + 1 }, (_, i) => first + i + 1);
    // Each row has its own age: the arena often asks for the first two places only.
    const isFresh = (row?: ToptenzUserInfo) => !!row && GetTime() - row.time <= TOPTENZ_EXPIRE_TIME;
    if (!force && places.every((place) => isFresh(data?.allTUInfo.get(place)))) return;
    for (const place of places) {
      data?.allTUInfo.delete(place);
      data?.guildRankInfo?.delete(place);
    }
    this.asked.set(topType, Math.max(last, this.asked.get(topType) ?? 0));
    MsgCard2.CreateToptenzQuery(topType, first, last).send();
  }

  GetTData(topType: number): ToptenzData | undefined {
    return this.rankings.get(topType);
  }

  GetAmount(topType: number): number {
    return this.GetTData(topType)?.amount ?? 0;
  }

  /** Whether nobody is ranked. False until the server has answered. */
  isEmpty(topType: number): boolean {
    return this.GetTData(topType)?.amount === 0;
  }

  /** The player's own place; 0 if he is not ranked. */
  GetMyPos(topType: number): number {
    return this.GetTData(topType)?.myPos ?? 0;
  }

  GetMyVal(topType: number): number {
    return this.GetTData(topType)?.myVal ?? 0;
  }

  GetTUInfoAll(topType: number): ReadonlyMap<number, ToptenzUserInfo> | undefined {
    return this.GetTData(topType)?.allTUInfo;
  }

  GetTUInfo(topType: number, place: number): ToptenzUserInfo | undefined {
    return this.GetTUInfoAll(topType)?.get(place);
  }

  GetGuildAll(topType: number): ReadonlyMap<number, ToptenzGuildInfo> | undefined {
    return this.GetTData(topType)?.guildRankInfo;
  }

  GetGuildInfoByPos(topType: number, place: number): ToptenzGuildInfo | undefined {
    return this.GetGuildAll(topType)?.get(place);
  }

  /** The players and robots that the server has sent, the best first. */
  playersOf(topType: number): ToptenzUserInfo[] {
    return byPlace(this.GetTUInfoAll(topType));
  }

  /** The guilds that the server has sent, the best first. */
  guildsOf(topType: number): ToptenzGuildInfo[] {
    return byPlace(this.GetGuildAll(topType));
  }

  /** A player's place in a ranking; 0 if the server has not sent his row. */
  GetTPosByID(topType: number, idRole: number): number {
    return this.playersOf(topType).find((row) => row.idRole === idRole)?.pos ?? 0;
  }

  /** The value at each place, beginning with the first place. */
  GetToptenzVal(topType: number): readonly number[] {
    return this.values.get(topType) ?? [];
  }

  ClearData(topType: number): void {
    this.rankings.delete(topType);
  }

  ReloginClearData(): void {
    this.rankings.clear();
    this.asked.clear();
    this.open = undefined;
  }

  // ---- what the server sends: the start of a list, its rows, and its end

  parseToptenzInfoStart(buf: InBuffer): void {
    const { topType, amount, myPos, myVal } = readRecord(buf, wire.parseToptenzInfoStart);
    this.open = Object.assign(this.dataOf(topType), { amount, myPos: myPos + 1, myVal });
  }

  parseToptenzInfoUser(buf: InBuffer): void {
    if (!this.open) return;
    const row = new ToptenzUserInfo().parse(readRecord(buf, wire.parseToptenzInfoUser, { topType: this.open.topType }));
    this.open.allTUInfo.set(row.pos, row);
  }

  parseToptenzInfoRobot(buf: InBuffer): void {
    if (!this.open) return;
    const row = new ToptenzUserInfo().parse(readRecord(buf, wire.parseToptenzInfoRobot));
    if (row.pos === 1 && DESTINY_TOWERS.includes(this.open.topType) && GetSrvOpenDay() < ROBOT_LEADS_FROM_DAY) return;
    this.open.allTUInfo.set(row.pos, row);
  }

  parseToptenzGuild(buf: InBuffer): void {
    if (!this.open) return;
    const row = readRecord(buf, wire.parseToptenzGuild);
    const pos = row.pos + 1;
    (this.open.guildRankInfo ??= new Map()).set(pos, { ...row, pos, time: TimeSeviceGet.Ins.NowRelSec });
  }

  parseToptenzInfoEnd(): void {
    const { open } = this;
    this.open = undefined;
    if (open) Observer.dispatchEvent(Evt.rankingArrived, open.topType);
  }

  parseUserPos(buf: InBuffer): void {
    const { topType, pos } = readRecord(buf, wire.parseUserPos);
    this.dataOf(topType).myPos = pos + 1;
    Observer.dispatchEvent(Evt.arenaStateChanged);
    ShopFlag.Ins.Notify(PK_SHOP);
  }

  parseToptenzVal(buf: InBuffer): void {
    const { topType, vals } = readRecord(buf, wire.parseToptenzVal);
    this.values.set(topType, vals);
    Observer.dispatchEvent(Evt.rankingValuesArrived);
  }

  private dataOf(topType: number): ToptenzData {
    const data = this.rankings.get(topType) ?? new ToptenzData(topType);
    this.rankings.set(topType, data);
    return data;
  }

  private OnDayPass(): void {
    for (const { allTUInfo } of this.rankings.values()) for (const row of allTUInfo.values()) row.time = Number.NEGATIVE_INFINITY;
    this.beginAnew(ZX_GLOBAL.TOPTENZ_DAY_PASS_CLEAR.filter((topType) => this.rankings.has(topType)));
  }

  /** Forgets these rankings and asks for them again, since somebody may be looking at them. */
  private beginAnew(topTypes: readonly number[]): void {
    for (const topType of topTypes) {
      this.ClearData(topType);
      this.UpdateData(topType, 0, this.asked.get(topType));
    }
  }
}

const byPlace = <T extends { pos: number }>(rows?: ReadonlyMap<number, T>): T[] =>
  [...(rows?.values() ?? [])].sort((a, b) => a.pos - b.pos);
