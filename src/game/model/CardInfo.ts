import { s_card } from '#game/data/tables/s_card';
import { s_card_star } from '#game/data/tables/s_card_star';
import { readRecord } from '#wire/codec';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgCard2';
import type { ICardMP } from './ICardMP';

/** The numbered attributes of a hero that have a name. */
export const CardAttr = {
  u8Lev: 1,
  i64Exp: 2,
  u32Star: 3,
  nHp: 4,
  nAtk: 5,
  nDef: 6,
  nHitRate: 7,
  nDodgeRate: 8,
  nCriRate: 9,
  nCriDefRate: 10,
  nSpe: 13,
  nAddDmgPer: 16,
  nDelDmgPer: 17,
  nCtrRate: 18,
  nCtrDefRate: 19,
  nPhyAddDmgPer: 20,
  nPhyDelDmgPer: 21,
  nMagicAddDmgPer: 22,
  nMagicDelDmgPer: 23,
  nCriDmg: 24,
  nCureRate: 25,
  nBeCureRate: 28,
  nCriDmgDel: 29,
  nBattlePower: 30,
  nTopTenz: 31,
  u16ClergyLev: 32,
  u32GodWeaponType: 33,
  u16GodWeaponStar: 34,
  nSkinId: 35,
  nHrtDmg: 50,
  nHrtRate: 51,
  nMagWavDmg: 52,
  nMagWavRate: 53,
  nDex: 54,
  nResist: 55,
  nDblCri: 56,
  nFocus: 57,
  nPrecise: 58,
  nHold: 59,
} as const;

/** Numbered attributes, with a property for each that has a name. */
abstract class Attributes {
  /** Attributes by number. A list takes a third of the memory of a map. */
  readonly attrObj: number[] = [];

  GetAttrNum(attribute: number): number {
    return this.attrObj[attribute] ?? 0;
  }

  SetAttrNum(attribute: number, value: number): void {
    this.attrObj[attribute] = value;
  }
}
for (const [name, attribute] of Object.entries(CardAttr)) {
  const get = function (this: Attributes): number {
    return this.GetAttrNum(attribute);
  };
  Object.defineProperty(Attributes.prototype, name, { get });
}
const NamedAttributes = Attributes as abstract new () => Attributes & { readonly [name in keyof typeof CardAttr]: number };

/** The crystal's level for a hero who is in it, or 0. */
let crystalLevOf = (_idCard: number): number => 0;

/**
 * Sets the function that knows the crystal's level. It is passed in because the crystal's manager needs the windows, and heroes are loaded
 * before them.
 */
export function useCrystal(levOf: typeof crystalLevOf): void {
  crystalLevOf = levOf;
}

/** The card id comes before the record, and was read to find the card. */
const { idCard: _idCard, ...body } = wire.card;

/** A hero: the player's own, or one of another player. */
export class CardInfo extends NamedAttributes implements ICardMP {
  idCardType = 0;

  constructor(public idCard = 0) {
    super();
  }

  parseMsg(buf: InBuffer, idCard: number): void {
    this.idCard = idCard;
    this.Take(readRecord(buf, body));
  }

  /** Sets all values of the record and keeps the others, such as the experience. */
  Take(card: RecordOf<typeof body>): void {
    this.idCardType = card.idCardType;
    for (const name of NAMED) this.SetAttrNum(CardAttr[name], card[name]);
    this.takeFrom(7, card.attr7to29);
    this.takeFrom(40, card.attr40to42);
    this.takeFrom(50, card.attr50to59);
  }

  private takeFrom(first: number, values: readonly number[]): void {
    for (let i = 0; i < values.length; i++) this.SetAttrNum(first + i, values[i]);
  }

  /** The level that counts. A hero in a slot of the crystal has the crystal's level. */
  get CrystalLev(): number {
    return this.lentLev || this.u8Lev;
  }

  protected get lentLev(): number {
    return crystalLevOf(this.idCard);
  }

  get canStartUp(): boolean {
    return s_card_star.Ins.QueryMaxStar(this.idCardType) > this.u32Star;
  }

  get camp(): number {
    return s_card.Ins.QueryCamp(this.idCardType);
  }

  get nSoulLev(): number {
    return 0;
  }
}

/** The attributes that have a field of their own in the record. */
const NAMED = [
  'u8Lev',
  'u32Star',
  'nBattlePower',
  'nHp',
  'nAtk',
  'nDef',
  'nTopTenz',
  'u16ClergyLev',
  'u32GodWeaponType',
  'u16GodWeaponStar',
  'nSkinId',
] as const;

/** The type of effect that raises an attribute; 0 if none does. */
export function CardAttr2EffectType(attribute: number): number {
  if (attribute >= 4 && attribute <= 29) return attribute - 3;
  return attribute >= 50 && attribute <= 59 ? attribute - 23 : 0;
}
