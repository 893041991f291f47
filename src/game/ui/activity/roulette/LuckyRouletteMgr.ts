import { singleton } from '#core/host/singleton';
import type { s_turntable_point_item } from '#game/data/tables/s_turntable_point';
import { LuckyRouletteFlag } from '#game/flag/activity/LuckyRouletteFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgVD';
import { type TURNTABLE_TYPE, TURNTABLES } from './turntables';

export class UserTurntableInfo {
  refreshNum = 0;
  freeRefreshNum = 0;
  /** When the cool-down of the free refresh began, in seconds. */
  lastFreeTime = 0;
  /** The highest rung of the ladder that was claimed. */
  pointIdx = 0;

  constructor(readonly turntableType: number) {}
}

export interface UserTurntableRec {
  /** The prize's place on the ring, from 1. */
  readonly index: number;
  /** How often it was drawn. */
  readonly num: number;
  readonly ItemType: number;
  readonly itemNum: number;
}

export interface UserTurntableRecList {
  readonly type: number;
  readonly num: number;
  readonly recArr: Map<number, UserTurntableRec>;
}

const roulette = () => getWnd('WndLuckyRoulette');

/** The rings, refreshes and claimed point rewards of the two turntables. */
export class LuckyRouletteMgr {
  static get Ins(): LuckyRouletteMgr {
    return singleton(this);
  }

  private readonly infos = new Map<number, UserTurntableInfo>();
  private readonly rings = new Map<number, UserTurntableRecList>();

  GetSLuckTurnInfo(type: number): UserTurntableInfo | undefined {
    if (type in TURNTABLES && !this.infos.has(type)) this.infos.set(type, new UserTurntableInfo(type));
    return this.infos.get(type);
  }

  /** Undefined until a full list has arrived. */
  GetLuckTurnRec(type: number): UserTurntableRecList | undefined {
    return this.rings.get(type);
  }

  claimedRungs(type: number): number {
    return this.infos.get(type)?.pointIdx ?? 0;
  }

  canClaim(type: TURNTABLE_TYPE, rung: s_turntable_point_item | undefined): boolean {
    return !!rung && rung.sk_idx > this.claimedRungs(type) && amountHeld(TURNTABLES[type].points) >= rung.sk_point;
  }

  parseUserTurntableInfo(buf: InBuffer): void {
    const { type, ...values } = readRecord(buf, wire.parseUserTurntableInfo);
    const info = this.GetSLuckTurnInfo(type);
    if (!info) return;
    Object.assign(info, values);
    LuckyRouletteFlag.Ins.OnNotifyToUpdate();
    getWnd('WndLuckyRouletteGift').OnInfoArrived();
  }

  /** Without a result, the draw was refused. */
  parseTurntableRet(buf: InBuffer): void {
    const { indexes } = readRecord(buf, wire.parseTurntableRet);
    if (indexes.length === 1) roulette().OnRetGetOne(indexes);
    else roulette().OnRetGetAll(indexes);
  }

  /** A list of one slot only updates that slot. */
  parseUserTurntableRecList(buf: InBuffer): void {
    const { type, items } = readRecord(buf, wire.parseUserTurntableRecList);
    const isFull = items.length !== 1;
    if (!isFull) this.rings.get(type)?.recArr.set(items[0].index, items[0]);
    else if (type in TURNTABLES)
      this.rings.set(type, { type, num: items.length, recArr: new Map(items.map((slot) => [slot.index, slot])) });
    roulette().OnNotifyTurnTableRec(isFull);
  }

  ReloginClearData(): void {
    this.infos.clear();
    this.rings.clear();
  }
}
