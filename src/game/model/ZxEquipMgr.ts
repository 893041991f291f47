import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_card } from '#game/data/tables/s_card';
import { s_equip, type s_equip_item } from '#game/data/tables/s_equip';
import { s_equip_camp_attr } from '#game/data/tables/s_equip_camp_attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/Msgh5new';
import { ZXComAttrMgr } from './ZXComAttrMgr';
import type { ZXItemInfo } from './ZXItemInfo';
import { ZxCardMgr } from './ZxCardMgr';

/** One line of the log: the pieces that were used up, those that were made, and those that a lucky compound has added. */
export type AutoComposeEquipInfo = ValueOf<typeof wire.parseAutoCompList.body>[number];

/** The pieces that a hero wears, by position. */
export type WornEquip = Map<number, ZXItemInfo>;

/** How many pieces the first bonus of a suit needs. */
const SMALLEST_SUIT = 2;

/** The equipment that heroes wear, and better pieces for them. The pieces themselves are in the bag. */
export class ZxEquipMgr {
  static get Ins(): ZxEquipMgr {
    return singleton(this);
  }

  /** Worn pieces: object id → item type. */
  private readonly mEquipList = new Map<number, number>();
  private mAutoCompList: AutoComposeEquipInfo[] = [];

  /** Updates who wears a piece. */
  UpdateEquip(item?: ZXItemInfo): void {
    if (item?.Owner) this.mEquipList.set(item.ID, item.TypeID);
    else if (item) this.mEquipList.delete(item.ID);
  }

  GetEquipObj(idCard: number): WornEquip {
    const worn: WornEquip = new Map();
    for (const [id, itemType] of this.mEquipList) {
      const item = ZXComAttrMgr.Ins.QueryItem(id, itemType);
      const row = item?.Owner === idCard ? s_equip.Ins.Query(itemType) : undefined;
      if (!item || !row) continue;
      const other = worn.get(row.sk_pos);
      if (other) log.Alert(`装备位_${row.sk_pos} 重复1：${other.ID} 重复2：${id}`, true);
      worn.set(row.sk_pos, item);
    }
    return worn;
  }

  /** The best pieces among the free ones and the hero's own. If two have the same score, he keeps his own. */
  GetBestEquipObj(idCard: number): WornEquip {
    const best: WornEquip = new Map();
    const hero = s_card.Ins.Query(ZxCardMgr.Ins.GetCInfo(idCard)?.idCardType ?? 0);
    if (!hero) return best;
    const scores = new Map<number, number>();
    for (const item of ZXComAttrMgr.Ins.Bag.All()) {
      if (item.Owner && item.Owner !== idCard) continue;
      const row = s_equip.Ins.Query(item.TypeID);
      if (row?.sk_profession !== hero.sk_profession) continue;
      const score = scoreOf(row, item.Camp === hero.sk_camp);
      const other = best.get(row.sk_pos);
      const otherScore = scores.get(row.sk_pos) ?? 0;
      if (other && (otherScore > score || (otherScore === score && other.Owner === idCard))) continue;
      best.set(row.sk_pos, item);
      scores.set(row.sk_pos, score);
    }
    return best;
  }

  /** Whether there is a free piece for a position. Profession 0 stands for any. */
  CheckFree(profession: number, position: number): boolean {
    for (const item of ZXComAttrMgr.Ins.Bag.All()) {
      const row = item.Owner ? undefined : s_equip.Ins.Query(item.TypeID);
      if (row?.sk_pos === position && (!profession || row.sk_profession === profession)) return true;
    }
    return false;
  }

  /** The suit pieces that are worn: one row for each star, in ascending order, and how many pieces have at least that star. */
  GetSuitEqpArr(worn?: WornEquip): [rows: s_equip_item[], counts: Map<number, number>] {
    const suit = [...(worn?.values() ?? [])].map((item) => s_equip.Ins.Query(item.TypeID)).filter((row) => row?.HasSuit) as s_equip_item[];
    const byStar = new Map<number, s_equip_item>();
    for (const row of suit) if (!byStar.has(row.sk_star)) byStar.set(row.sk_star, row);
    const rows = [...byStar.values()].sort((a, b) => a.sk_star - b.sk_star);
    return [rows, new Map(rows.map(({ sk_star }) => [sk_star, suit.filter((row) => row.sk_star >= sk_star).length]))];
  }

  /** The row with the highest star that reaches a bonus. Bonus 0 needs two pieces. */
  GetSuitEqp(rows: readonly s_equip_item[], bonus: number, counts: ReadonlyMap<number, number>): s_equip_item | undefined {
    return rows.findLast(({ sk_star }) => (counts.get(sk_star) ?? 0) >= bonus + SMALLEST_SUIT);
  }

  GetAutoCompList(): readonly AutoComposeEquipInfo[] {
    return this.mAutoCompList;
  }

  parseAutoCompList(buf: InBuffer): void {
    this.mAutoCompList = readRecord(buf, wire.parseAutoCompList);
    Observer.dispatchEvent(Evt.autoCompoundLogArrived);
  }

  private OnClear(): void {
    this.mEquipList.clear();
    this.mAutoCompList = [];
  }

  ReloginClearData(): void {
    this.OnClear();
  }
}

/** Pieces of the hero's own camp are worth more. */
function scoreOf({ sk_score, sk_star }: s_equip_item, ownCamp: boolean): number {
  return sk_score + (ownCamp ? sk_score * s_equip_camp_attr.Ins.QueryPrecent(sk_star) : 0);
}
