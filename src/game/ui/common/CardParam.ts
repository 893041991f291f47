import { log } from '#core/host/log';
import type { BattleCard } from '#game/battle/report/BattleCard';
import { s_battle_power } from '#game/data/tables/s_battle_power';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_rank } from '#game/data/tables/s_card_rank';
import { s_card_star } from '#game/data/tables/s_card_star';
import { Effect2CardAttr } from '#game/data/tables/s_effect';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { CardAttr, CardInfo } from '#game/model/CardInfo';

/** Hit points, attack, defence and speed. `effect` is the number under which `s_battle_power` rates a point of the attribute. */
const STATS = [
  { attribute: CardAttr.nHp, effect: 1 },
  { attribute: CardAttr.nAtk, effect: 2 },
  { attribute: CardAttr.nDef, effect: 3 },
  { attribute: CardAttr.nSpe, effect: 10 },
] as const;

/**
 * A hero to be shown: one that the player has, or a type at any level and star.
 *
 * ```ts
 * const power = tmpCardParam.get().SetType(101100).SetAttr(60, 9).nBattlePower;
 * ```
 */
export class CardParam extends CardInfo {
  /** The hero whose record was copied into this one. */
  private mCInfo?: CardInfo;
  private mName = '';
  private mQua = 0;

  constructor() {
    super();
    this.Reset();
  }

  get(): this {
    this.Reset();
    return this;
  }

  Reset(): void {
    this.idCard = this.idCardType = this.mQua = 0;
    this.attrObj.length = 0;
    this.SetLev(1);
    this.mCInfo = undefined;
    this.mName = '';
  }

  /** Overwrites the attributes that this hero has, and leaves the others of `target` as they are. */
  CloneTo(target: CardParam): void {
    target.copy(this);
    target.mCInfo = this.mCInfo;
    target.mName = this.mName;
    target.mQua = this.mQua;
  }

  CloneFrom(other: CardParam): this {
    other.CloneTo(this);
    return this;
  }

  private copy({ idCard, idCardType, attrObj }: CardInfo): void {
    Object.assign(this, { idCard, idCardType });
    // `attrObj` is a sparse array, and `forEach` skips the attributes that it lacks.
    attrObj.forEach((value, attribute) => {
      this.SetAttrNum(attribute, value);
    });
  }

  // ---- plain values

  SetParam(attribute: number, value: number): this {
    this.SetAttrNum(attribute, value);
    return this;
  }

  SetType(cardType: number): this {
    this.idCardType = cardType;
    return this;
  }

  SetLev(lev: number): this {
    return this.SetParam(CardAttr.u8Lev, lev);
  }

  SetStar(star: number): this {
    return this.SetParam(CardAttr.u32Star, star);
  }

  SetPower(power: number): this {
    return this.SetParam(CardAttr.nBattlePower, power);
  }

  SetName(name: string): this {
    this.mName = name;
    return this;
  }

  SetQua(quality: number): this {
    this.mQua = quality;
    return this;
  }

  get CInfo(): CardInfo | undefined {
    return this.mCInfo;
  }

  SetCInfo(card: CardInfo | undefined): this {
    this.mCInfo = card;
    this.mName = '';
    this.mQua = 0;
    if (card) this.copy(card);
    return this;
  }

  UpdateCInfo(): void {
    if (this.mCInfo) this.SetCInfo(this.mCInfo);
  }

  /** Takes only the type: a fighter's level and star are not shown. */
  SetBattleReport({ mCardType }: BattleCard): this {
    return this.SetType(mCardType);
  }

  // ---- what it would be like

  /** Works out the attributes at a level and a star; both are kept within what the hero can have. In the crystal he has its level. */
  SetAttr(lev: number, star: number, toMaxLev = false): this {
    const { idCardType: type } = this;
    const shownStar = Math.min(Math.max(star, s_card_star.Ins.QueryMinStar(type)), s_card_star.Ins.QueryMaxStar(type));
    const maxLev = s_card_lev.Ins.QueryMaxLev(shownStar);
    const shownLev = toMaxLev ? maxLev : this.lentLev || Math.min(Math.max(lev, 1), maxLev);
    const rank = s_card_lev.Ins.QueryRank(shownLev);
    const card = s_card.Ins.Query(type);
    const parts = [card, s_card_star.Ins.Query(type, shownStar), s_card_rank.Ins.Query(type, rank)];
    const rows = parts.filter((row) => row !== undefined);
    if (!card || rows.length < parts.length) {
      log.PrintError(`CardParam error cardType_${type} lev_${shownLev} star_${shownStar} rank_${rank}`);
      return this;
    }
    this.attrObj.length = 0;
    this.SetLev(shownLev).SetStar(shownStar);
    const sum = (kind: 'arrAttr' | 'arrGrowth', i: number) => rows.reduce((total, row) => total + row[kind][i], 0);
    const stats = STATS.map((_stat, i) => Math.round(sum('arrAttr', i) + shownLev * sum('arrGrowth', i)));
    for (const [i, { attribute }] of STATS.entries()) this.SetParam(attribute, stats[i]);
    for (const { eType, val } of card.arrEft) this.SetParam(Effect2CardAttr(eType), val);
    const [hp, atk, def, spe] = stats;
    return this.SetPower(this.CalPower(hp, atk, def, spe));
  }

  CalPower(...stats: [hp: number, atk: number, def: number, spe: number]): number {
    return Math.floor(STATS.reduce((sum, { effect }, i) => sum + stats[i] * s_battle_power.Ins.QueryPowerRate(effect), 0));
  }

  /** Sets the attributes for the present level and star. With `keep`, a hero of the player keeps his own attributes. */
  SetAttr_Init(keep: boolean): this {
    return keep && this.mCInfo ? this : this.SetAttr(this.u8Lev, this.u32Star);
  }

  SetAttr_NextStar(): this {
    return this.SetAttr(this.u8Lev, this.u32Star + 1);
  }

  SetAttr_NextLev(levels = 1): this {
    return this.SetAttr(this.u8Lev + levels, this.u32Star);
  }

  // ---- worked out when first read

  get name(): string {
    return (this.mName ||= s_card.Ins.Query(this.idCardType)?.sk_name ?? '');
  }

  /** The name, with the hero's title before it if he has one. */
  GetClergyName(): string {
    const title = this.u16ClergyLev && s_card_clergy.Ins.QueryLev(this.idCardType, this.u16ClergyLev)?.sk_name;
    return title ? `${title}·${this.name}` : this.name;
  }

  get fullName(): string {
    return this.mName;
  }

  /** If no star is set, the quality is that of the star which the hero's type begins with. */
  get qua(): number {
    return (this.mQua ||= ZX_GLOBAL.GetCardQua(this.u32Star || (s_card.Ins.Query(this.idCardType)?.sk_star ?? 0)));
  }

  get lookface(): number {
    return this.idCardType;
  }

  get head(): number {
    return this.idCardType;
  }

  get nature(): number {
    return 0;
  }
}

/** Shared by all callers, who fill it with `get()` and use it at once. Never keep it. */
export const tmpCardParam = new CardParam();
