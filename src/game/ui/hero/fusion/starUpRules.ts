/** Which heroes can gain a star in the fusion temple. The temple and its red dot both use these rules. */

import { s_card } from '#game/data/tables/s_card';
import { s_card_star, type s_card_star_item } from '#game/data/tables/s_card_star';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { ANY_HERO, ITEM_SLOTS, SAME_CAMP, weakestFirst } from '../choose/heroCosts';

/** Heroes of this star or above are not offered. */
export const FUSION_STAR_LIMIT = 13;
export const ONE_KEY_STAR = 5;
export const AUTO_COMPOSE_STAR = 3;
const GOD_KINGS = 8;
/** One hero gains a star, and two are given for him. */
const GROUP_SIZE = 3;

/** Whether a star takes others of the hero's type. Only such stars are raised by one key; spirits rise by any heroes. */
export const takesCopies = ({ sk_card_type, sk_need_card_type1 }: s_card_star_item): boolean => sk_need_card_type1 === sk_card_type;

/** A card type at its present star, and what its next star takes. */
export interface StarUpCandidate {
  readonly cardtype: number;
  readonly star: number;
  /** How many heroes there are for the next star, and how many it takes. Both count the raised hero too. */
  readonly hasNum: number;
  readonly needNum: number;
}

/** Heroes grouped by type, camp and star, so that counting those for a cost does not search through all of them. */
export class MaterialPools {
  private readonly pools = new Map<string, CardInfo[]>();

  constructor(cards: Iterable<CardInfo>) {
    for (const card of cards)
      for (const type of [card.idCardType, SAME_CAMP, ANY_HERO]) {
        const key = keyOf(type, card.u32Star, card.camp);
        const pool = this.pools.get(key) ?? [];
        pool.push(card);
        this.pools.set(key, pool);
      }
  }

  /** Counts the heroes that could be given for the next star. None counts for two slots, and the raised hero counts for none. */
  candidateOf(card: CardInfo, row: s_card_star_item): StarUpCandidate {
    const reserved = new Set([card]);
    let needNum = 1;
    for (const { type, num, star } of row.arrNeedCard) {
      const enough = reserved.size + num;
      needNum += num;
      for (const other of this.pools.get(keyOf(type, star, card.camp)) ?? []) {
        if (reserved.size === enough) break;
        reserved.add(other);
      }
    }
    return { cardtype: card.idCardType, star: card.u32Star, hasNum: reserved.size, needNum };
  }
}

const keyOf = (type: number, star: number, camp: number): string => `${type} ${star} ${type === SAME_CAMP ? camp : 0}`;

export const holdsItemsFor = (row: s_card_star_item, tip = false): boolean =>
  ITEM_SLOTS.map((slot) => row.GetNeedCost(slot)).every(({ type, num }) => !num || MainCommon.CheckItemNum(type, num, tip));

const hasHeroes = ({ hasNum, needNum }: StarUpCandidate): boolean => hasNum >= needNum;

/** Whether there is everything for the next star. Items may come at any time, so they are counted now. */
export function isReady(candidate: StarUpCandidate): boolean {
  const next = hasHeroes(candidate) && s_card_star.Ins.QueryNext(candidate.cardtype, candidate.star);
  return !!next && holdsItemsFor(next);
}

/** Whether the items suffice to raise a hero of at least one of these types from this star. If not, the player is told what he lacks. */
export function canPayOne(cardTypes: readonly number[], star: number): boolean {
  const rows = cardTypes.flatMap((type) => s_card_star.Ins.QueryNext(type, star) ?? []);
  return rows.some((row) => holdsItemsFor(row)) || !rows.length || holdsItemsFor(rows[0], true);
}

/** One candidate for each type and star that the player owns, the readiest first. If he owns none, all types of the camp are listed. */
export function starUpCandidates(cards: readonly CardInfo[], camp: number): StarUpCandidate[] {
  const pools = new MaterialPools(cards);
  const nextOf = (type: number, star: number) =>
    star < FUSION_STAR_LIMIT && s_card.Ins.Query(type)?.CheckCamp(camp, false) ? s_card_star.Ins.QueryNext(type, star) : undefined;
  const found = new Map<s_card_star_item, StarUpCandidate>();
  for (const card of cards) {
    const row = nextOf(card.idCardType, card.u32Star);
    if (row && !found.has(row)) found.set(row, pools.candidateOf(card, row));
  }
  const unowned = () =>
    Object.values(s_card.Ins.QueryAll())
      .filter(({ sk_id, sk_star }) => nextOf(sk_id, sk_star))
      .map(({ sk_id, sk_star }) => ({ cardtype: sk_id, star: sk_star, hasNum: 0, needNum: 1 }));
  return (found.size ? [...found.values()] : unowned())
    .filter(({ cardtype }) => s_card.Ins.QueryCamp(cardtype) !== GOD_KINGS)
    .sort(readiestFirst);
}

function readiestFirst(a: StarUpCandidate, b: StarUpCandidate): number {
  const { Ins: cards } = s_card;
  return (
    Number(isReady(b)) - Number(isReady(a)) ||
    Number(hasHeroes(b)) - Number(hasHeroes(a)) ||
    a.star - b.star ||
    cards.QueryCamp(a.cardtype) - cards.QueryCamp(b.cardtype) ||
    cards.QuerySort(a.cardtype) - cards.QuerySort(b.cardtype)
  );
}

/**
 * Decides which of several equal heroes is raised. If the two stand in at most one formation together, the one in it comes first;
 * otherwise the stronger one does.
 */
export function mainCardFirst(a: CardInfo, b: CardInfo): number {
  const [formsOfA, formsOfB] = [a, b].map(({ idCard }) => ZxFormMgr.Ins.GetCardForm(idCard).length);
  return formsOfA + formsOfB <= 1 ? formsOfB - formsOfA : weakestFirst(b, a);
}

/** Groups heroes of one star into threes with the same key, by ascending key. What is left over is dropped. */
export function triplesOf(cards: readonly CardInfo[], star: number, groupOf: (card: CardInfo) => number): CardInfo[][] {
  const fitting = cards.filter(({ u32Star }) => u32Star === star);
  return [...new Set(fitting.map(groupOf))]
    .sort((a, b) => a - b)
    .flatMap((key) => {
      const group = fitting.filter((card) => groupOf(card) === key);
      return Array.from({ length: Math.floor(group.length / GROUP_SIZE) }, (_, i) =>
        group.slice(i * GROUP_SIZE, (i + 1) * GROUP_SIZE).sort((a, b) => a.idCardType - b.idCardType),
      );
    });
}
