import { s_battle_power } from '#game/data/tables/s_battle_power';
import { s_kata_card, type s_kata_card_item } from '#game/data/tables/s_kata_card';
import { s_kata_card_star, type s_kata_card_star_item } from '#game/data/tables/s_kata_card_star';
import type { KataInfo } from './KataInfo';

export const cardOf = (record: KataInfo | undefined): s_kata_card_item | undefined => record && s_kata_card.Ins.Query(record.kataCard);

/** Orders cards that can gain a star first, then by quality, star and kind; empty positions come last. */
export const byBagOrder =
  (canStarUp: (kataCard: number) => boolean) =>
  (a: KataInfo, b: KataInfo): number => {
    const [first, second] = [cardOf(a), cardOf(b)];
    if (!first || !second) return Number(!first) - Number(!second) || Number(!a.kataCard) - Number(!b.kataCard);
    return (
      Number(canStarUp(b.kataCard)) - Number(canStarUp(a.kataCard)) ||
      second.sk_qua - first.sk_qua ||
      second.sk_star - first.sk_star ||
      first.sk_type - second.sk_type
    );
  };

/** The sum of the cards' effects, by ascending effect type. */
export function summedEffects(kataCards: readonly number[]): [type: number, value: number][] {
  const sums = new Map<number, number>();
  for (const { eType, val } of kataCards.flatMap((id) => s_kata_card.Ins.Query(id)?.arrEft ?? []))
    sums.set(eType, (sums.get(eType) ?? 0) + val);
  return [...sums].sort(([a], [b]) => a - b);
}

export const powerOfCards = (kataCards: readonly number[]): number =>
  summedEffects(kataCards).reduce((power, [type, value]) => power + value * s_battle_power.Ins.QueryPowerRate(type), 0);

/** Undefined for a card that has all its stars. */
export const nextStarCost = ({ sk_type, sk_qua, sk_star }: s_kata_card_item): s_kata_card_star_item | undefined =>
  s_kata_card.Ins.Query2(sk_type, sk_qua, sk_star + 1) && s_kata_card_star.Ins.Query(sk_qua, sk_star + 1);

/** Undefined at the last quality. */
export const nextQualityCost = ({ sk_qua }: s_kata_card_item): s_kata_card_star_item | undefined =>
  s_kata_card_star.Ins.Query(sk_qua + 1, 1);
