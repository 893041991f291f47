import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import type { EffectBase } from '#game/data/EffectBase';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_saint_rank, type s_saint_rank_item } from '#game/data/tables/s_saint_rank';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import { s_saint_skin_star, type s_saint_skin_star_item } from '#game/data/tables/s_saint_skin_star';
import { s_saint_skin_theme } from '#game/data/tables/s_saint_skin_theme';
import type { CardInfo } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';

export interface SaintInfo {
  /** The id of the saint in `s_saint_skin`. */
  readonly nSkinType: number;
  /** The hero who wears it; 0 for none. */
  readonly idWearCard: number;
  readonly nStar: number;
}

/** The number of heroes that opens the saints, and the number of saints that opens their light. */
export const NEEDED_TO_OPEN = 5;
/** Sums have at most this many kinds of effects. */
const KINDS = 4;
const WHOLE = 10_000;

/** The player's saints, and the attributes that they add. */
export class ZxGodAreaMgr {
  static get Ins(): ZxGodAreaMgr {
    return singleton(this);
  }

  /** Saint id → saint, by ascending id. */
  private saints = new Map<number, SaintInfo>();

  GetSaintInfo(saint: number): SaintInfo | undefined {
    return this.saints.get(saint);
  }

  GetSaintInfoAll(): ReadonlyMap<number, SaintInfo> {
    return this.saints;
  }

  // ---- themes

  GetIsActSaintByTheme(theme: number): SaintInfo[] {
    return s_saint_skin.Ins.AllArrlist(theme).flatMap(({ sk_id }) => this.saints.get(sk_id) ?? []);
  }

  IsAllActMaster(theme: number): boolean {
    return this.GetIsActSaintByTheme(theme).length >= s_saint_skin.Ins.AllArrlist(theme).length;
  }

  /** The master level depends on the lowest star in the theme. It is 0 until the player has all saints of the theme. */
  MasterLev(theme: number): number {
    const stars = this.starsOf(theme);
    return stars.length && this.IsAllActMaster(theme) ? s_saint_skin_theme.Ins.QueryLevByStar(theme, Math.min(...stars)) : 0;
  }

  /** Whether a master rank is reached. Unlike the master level, this depends on the sum of the stars. */
  IsActMaster(theme: number, rank: number): boolean {
    const row = s_saint_skin_theme.Ins.QueryItem(theme, rank);
    return !!row && this.IsAllActMaster(theme) && this.starsOf(theme).reduce((sum, star) => sum + star, 0) >= row.sk_need_skin_star;
  }

  // ---- what the saints add to all heroes: now, and after the next step

  AllActAttrObj(): EffectBase[] {
    return merged([...this.ofSaints(), lightRow()?.ActAttr]);
  }

  NextActAttrObj(saint: s_saint_skin_item): EffectBase[] {
    return merged([...this.ofSaints(), saint.ActAttr, lightRow()?.ActAttr]);
  }

  NextUpAttrObj(light: s_saint_rank_item): EffectBase[] {
    return merged([...this.ofSaints(), light.ActAttr]);
  }

  NextStarAttrObj(star: s_saint_skin_star_item): EffectBase[] {
    return merged([...this.ofSaints(star), lightRow()?.ActAttr]);
  }

  // ---- wearing

  CurWearAttrObj(saint: number): EffectBase[] {
    return this.NextStarWearAttrObj(saint, undefined);
  }

  NextStarWearAttrObj(saint: number, star: s_saint_skin_star_item | undefined): EffectBase[] {
    const owned = this.saints.get(saint);
    const sum = merged([s_saint_skin.Ins.Query(saint)?.WearAttr, owned && starRowOf(owned, star)?.WearAttr]);
    const bonus = Math.max(0, lightRow()?.sk_wear_attr_add ?? 0);
    for (const effect of sum.slice(0, KINDS)) effect.val += (effect.val * bonus) / WHOLE;
    return sum;
  }

  GetWearSaint(idCard: number): SaintInfo | undefined {
    return idCard ? this.all.find(({ idWearCard }) => idWearCard === idCard) : undefined;
  }

  IsWearSaint(idCard: number): boolean {
    return !!this.GetWearSaint(idCard);
  }

  isCanSet(hero: Pick<CardInfo, 'camp' | 'u32Star'> | undefined, saint: s_saint_skin_item | undefined): boolean {
    return !!hero && !!saint && hero.u32Star >= saint.sk_wear_card_star && (!saint.sk_wear_camp || hero.camp === saint.sk_wear_camp);
  }

  // ---- opening the saints and their light

  /** The best heroes whose star is high enough to open the saints. */
  openingHeroes(): CardInfo[] {
    const star = s_config.Ins.QueryVal('SAINT_OPEN_MAX_CARD_STAR');
    return [...ZxCardMgr.Ins.GetCInfoAll().values()]
      .filter((card) => card.u32Star >= star && s_card.Ins.Query(card.idCardType))
      .sort((a, b) => b.u32Star - a.u32Star || b.nBattlePower - a.nBattlePower || a.idCardType - b.idCardType)
      .slice(0, NEEDED_TO_OPEN);
  }

  isCanOpen(): boolean {
    return this.openingHeroes().length === NEEDED_TO_OPEN;
  }

  OpenLightSaint(): SaintInfo[] {
    return this.all.sort((a, b) => b.nStar - a.nStar).slice(0, NEEDED_TO_OPEN);
  }

  isAllAct(): boolean {
    return this.saints.size >= s_saint_skin.Ins.Alllist().length;
  }

  isCanUp(star: number, count: number): boolean {
    return this.isCanUpArr(star).length >= count;
  }

  /** All saints of this star or a higher one. The second parameter is not used. */
  isCanUpArr(star: number, _count?: number): SaintInfo[] {
    return this.all.filter(({ nStar }) => nStar >= star);
  }

  // ---- answers

  parseGodAreaList(buf: InBuffer): void {
    this.store(readRecord(buf, wire.parseGodAreaList));
    Observer.dispatchEvent(Evt.saintsChanged);
  }

  parseGodAreaInfo(buf: InBuffer, notify = true): void {
    this.store([readRecord(buf, wire.parseGodAreaInfo)]);
    if (notify) Observer.dispatchEvent(Evt.saintsChanged);
  }

  ReloginClearData(): void {
    this.saints.clear();
  }

  private get all(): SaintInfo[] {
    return [...this.saints.values()];
  }

  private store(records: readonly SaintInfo[]): void {
    for (const saint of records) this.saints.set(saint.nSkinType, saint);
    this.saints = new Map([...this.saints].sort(([a], [b]) => a - b));
  }

  private starsOf(theme: number): number[] {
    return this.GetIsActSaintByTheme(theme).map(({ nStar }) => nStar);
  }

  private ofSaints(nextStar?: s_saint_skin_star_item): (EffectBase[] | undefined)[] {
    return this.all.flatMap((saint) => {
      const row = s_saint_skin.Ins.Query(saint.nSkinType);
      return row ? [row.ActAttr, starRowOf(saint, nextStar)?.ActAttr] : [];
    });
  }
}

export const lightRank = (): number => ZXComAttrMgr.Ins.Query(Attr.saintLightRank, 0);

const lightRow = (): s_saint_rank_item | undefined => s_saint_rank.Ins.Query(lightRank());

/** The row of the saint's present star, or `instead` if that is a row of the same saint. */
const starRowOf = ({ nSkinType, nStar }: SaintInfo, instead?: s_saint_skin_star_item): s_saint_skin_star_item | undefined =>
  instead?.sk_skin_type === nSkinType ? instead : s_saint_skin_star.Ins.QueryItem(nSkinType, nStar);

/** Adds up effects of the same kind. The kinds keep the order in which they first appear. */
function merged(lists: readonly (readonly EffectBase[] | undefined)[]): EffectBase[] {
  const sum: EffectBase[] = [];
  for (const effect of lists.flatMap((list) => list?.slice(0, KINDS) ?? [])) {
    const same = sum.slice(0, KINDS).find(({ eType }) => eType === effect.eType);
    if (same) same.val += effect.val;
    else sum.push({ ...effect });
  }
  return sum;
}
