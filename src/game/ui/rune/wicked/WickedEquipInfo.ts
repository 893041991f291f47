import { s_inscription_attr } from '#game/data/tables/s_inscription_attr';
import { s_wicked_equip, type s_wicked_equip_item } from '#game/data/tables/s_wicked_equip';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgRoleAttr';

export const WICKED_EQUIP_ATTR_TYPE_MAX_NUM = 10;
export const WICKED_EQUIP_INSCRIPTION_NUM_MAX = 5;
/** Only heroes of this camp can wear wicked equipment. */
export const WICKED_CAMP = 8;
/** With this level reduction, heroes of every level can wear the piece. */
export const ANY_LEVEL = 999;
/** Pieces of a suit have this many more inscription slots than others of their type. */
export const SLOTS_OF_A_SUIT = 2;

const { idEquip: _id, ...withoutId } = wire.wickedEquip;

/** A piece of wicked equipment: the player's own, or one on the market. */
export class WickedEquipInfo {
  idEquip = 0;
  itemType = 0;
  /** The hero who wears it; 0 for none. */
  idOwner = 0;
  /** A bound piece cannot be sold. */
  bind = false;
  idSuit = 0;
  /** Types and values of its random attributes. 0 is an empty place. */
  arrType: number[] = new Array(WICKED_EQUIP_ATTR_TYPE_MAX_NUM).fill(0);
  arrVal: number[] = new Array(WICKED_EQUIP_ATTR_TYPE_MAX_NUM).fill(0);
  idMagic1 = 0;
  idMagic2 = 0;
  idSkill1 = 0;
  idSkill2 = 0;
  /** The level reduction and the score without inscriptions. */
  realLevDecay = 0;
  realScore = 0;
  /** When the piece expires, in seconds of server time; 0 if it does not. */
  expireTime = 0;
  /** Item types of its inscriptions; 0 for an empty slot. */
  arrInscriptio: number[] = new Array(WICKED_EQUIP_INSCRIPTION_NUM_MAX).fill(0);

  private mLevDecay?: number;
  private mScore?: number;

  get row(): s_wicked_equip_item | undefined {
    return s_wicked_equip.Ins.Query(this.itemType);
  }

  /** By how many levels the piece lowers the level that its wearer needs. Inscriptions are included. */
  get levDecay(): number {
    if (this.mLevDecay === undefined) this.SetInscriptoData();
    return this.mLevDecay ?? 0;
  }

  get score(): number {
    if (this.mScore === undefined) this.SetInscriptoData();
    return this.mScore ?? 0;
  }

  get inscriptionNum(): number {
    const { row } = this;
    return row ? row.sk_inscription_num + (this.idSuit ? SLOTS_OF_A_SUIT : 0) : 0;
  }

  /** The level that a hero needs to wear the piece. It can be below 1. */
  get neededLev(): number {
    return (this.row?.sk_lev ?? 0) - this.levDecay;
  }

  parseMsg(buf: InBuffer, withId = true): void {
    const record = withId ? readRecord(buf, wire.wickedEquip) : readRecord(buf, withoutId);
    Object.assign(this, record, { bind: !!record.bind });
    this.mLevDecay = this.mScore = undefined;
  }

  private SetInscriptoData(): void {
    const inscriptions = this.arrInscriptio.flatMap((type) => s_inscription_attr.Ins.Query(type) ?? []);
    this.mLevDecay = inscriptions.reduce((sum, row) => sum + row.sk_levdecay, this.realLevDecay);
    this.mScore = inscriptions.reduce((sum, row) => sum + row.sk_score, this.realScore);
  }
}
