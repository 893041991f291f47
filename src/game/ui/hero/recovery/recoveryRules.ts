/** The rules for giving heroes back: which heroes can be chosen, what it costs, and what the player gets. */

import type { NeedCost } from '#game/data/bases/NeedCost';
import { ItemBase } from '#game/data/ItemBase';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_card_star } from '#game/data/tables/s_card_star';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { Item } from '#wire/Item';
import { ANY_HERO, HERO_SLOTS, ITEM_SLOTS, SAME_CAMP } from '../choose/heroCosts';
import { ZxTalentMgr } from '../talents/ZxTalentMgr';
import { Returns } from './Returns';

export enum RecoveryMode {
  decompose = 0,
  reset = 1,
  rollback = 2,
}

export interface ChosenHero {
  readonly CInfo: CardInfo;
  readonly cardType: number;
  readonly lev: number;
  readonly star: number;
  readonly camp: number;
}

/** A rollback returns a hero to this star. */
export const ROLLBACK_STAR = 13;
const TALENT_SLOTS = [1, 2, 3, 4];

export const chosenHero = (CInfo: CardInfo): ChosenHero => ({
  CInfo,
  cardType: CInfo.idCardType,
  lev: CInfo.u8Lev,
  star: CInfo.u32Star,
  camp: CInfo.camp,
});

/** Whether the hero has few stars and is still at level 1. */
export const isCommon = ({ u8Lev, u32Star }: CardInfo): boolean => u8Lev <= 1 && u32Star < s_config.Ins.QueryVal('RECOVERY_LOWEST_STAR');

/** Decomposing returns nothing for levels and stars, so it is not offered for heroes who have gained any. */
export function canRecover(mode: RecoveryMode, card: CardInfo): boolean {
  const row = s_card.Ins.Query(card.idCardType);
  if (!row) return false;
  if (mode === RecoveryMode.rollback) return card.u32Star > ROLLBACK_STAR;
  const isRaised = card.u8Lev > 1 || card.u16ClergyLev > 0;
  if (mode === RecoveryMode.reset) return isRaised;
  return !!row.sk_recycle_package && !isRaised && card.u32Star === row.sk_star;
}

export function priceOfRecovery(mode: RecoveryMode, heroes: number): ItemBase | undefined {
  if (mode === RecoveryMode.decompose) return undefined;
  if (mode === RecoveryMode.reset) return new ItemBase(Item.diamonds, ZX_GLOBAL.RESET_CARD_COST * heroes);
  const { Ins: config } = s_config;
  return new ItemBase(config.QueryVal('ROLLBACK_CARD_COMSUME_ITEMTYPE'), config.QueryVal('ROLLBACK_CARD_COMSUME_ITEMNUM') * heroes);
}

export function returnsOfRecovery(mode: RecoveryMode, heroes: readonly ChosenHero[]): ItemBase[] {
  const returns = new Returns();
  for (const hero of heroes) {
    if (mode === RecoveryMode.decompose) {
      returns.addPackage(s_card.Ins.Query(hero.cardType)?.sk_recycle_package ?? 0);
      continue;
    }
    addLevels(returns, hero);
    addWorn(returns, hero.CInfo.idCard);
    addClergy(returns, hero);
    if (mode === RecoveryMode.rollback) addStars(returns, hero);
  }
  return returns.rows;
}

function addLevels(returns: Returns, { lev }: ChosenHero): void {
  for (let level = 1; level < lev; level++) {
    const row = s_card_lev.Ins.Query(level);
    if (row) returns.add(row.sk_cost_item1, row.sk_cost_num1).add(row.sk_cost_item2, row.sk_cost_num2);
  }
}

function addWorn(returns: Returns, idCard: number): void {
  for (const rune of ZXRuneMgr.Ins.GetCardRune(idCard).values()) returns.add(rune.itemType, 1, rune.idRune);
  for (const talent of TALENT_SLOTS.map((slot) => ZxTalentMgr.Ins.GetTalentInfo(idCard, slot)))
    if (talent) returns.add(talent.nType, 1, talent.idTalent);
}

function addClergy(returns: Returns, hero: ChosenHero): void {
  for (let level = 1; level <= hero.CInfo.u16ClergyLev; level++)
    addCosts(returns, s_card_clergy.Ins.QueryLev(hero.cardType, level), hero.camp);
}

function addStars(returns: Returns, hero: ChosenHero): void {
  for (let star = hero.star; star > ROLLBACK_STAR; star--) addCosts(returns, s_card_star.Ins.Query(hero.cardType, star), hero.camp);
}

function addCosts(returns: Returns, row: { GetNeedCost(slot: number): NeedCost } | undefined, camp: number): void {
  if (!row) return;
  for (const { type, num, star } of HERO_SLOTS.map((slot) => row.GetNeedCost(slot))) returns.add(heroReturnedFor(type, camp), num, star);
  for (const { type, num } of ITEM_SLOTS.map((slot) => row.GetNeedCost(slot))) returns.add(type, num);
}

/** The card type returned for a hero spent on a cost. If the cost took any hero, that is a placeholder; 0 if the camp has none. */
export function heroReturnedFor(costType: number, camp: number): number {
  if (costType === SAME_CAMP) return ZX_GLOBAL.GetCardRollBack(camp);
  return costType === ANY_HERO ? ZX_GLOBAL.GetCardRollBack(0) : costType;
}
