import type { EffectBase } from '#game/data/EffectBase';
import type { s_equip_item } from '#game/data/tables/s_equip';
import { s_equip_star_suit } from '#game/data/tables/s_equip_star_suit';
import { ZxEquipMgr } from '#game/model/ZxEquipMgr';

/** How many pieces the three bonuses of a suit take. */
export const SUIT_TIERS = [2, 3, 4];
/** The god suit that is shown for a tier which the wearer has not reached. */
const FIRST_GOD_STAR = 30;

/** For each star of a worn piece: how many of the worn pieces have at least that star. */
type Counts = ReadonlyMap<number, number>;

export interface SuitLine {
  readonly effect: EffectBase;
  readonly star: number;
  readonly pieces: number;
  readonly isMet: boolean;
}

/** The suits of a hero. 0, the wearer of a free piece, has none. */
export function suitOfWearer(idCard: number): [rows: s_equip_item[], counts: Counts] {
  return ZxEquipMgr.Ins.GetSuitEqpArr(idCard ? ZxEquipMgr.Ins.GetEquipObj(idCard) : undefined);
}

/** A line for each tier. If the wearer has not reached a tier, it shows the suit of the tier before. */
export function suitLines(worn: readonly s_equip_item[], counts: Counts): (SuitLine | undefined)[] {
  let row: s_equip_item | undefined = worn[0];
  return SUIT_TIERS.map((pieces, tier) => {
    row = ZxEquipMgr.Ins.GetSuitEqp(worn, tier, counts) ?? row;
    const suit = row && s_equip_star_suit.Ins.Query(row.sk_profession, row.sk_star, pieces);
    if (!suit?.arrEft.length) return undefined;
    return { effect: suit.arrEft[0], star: suit.sk_star, pieces, isMet: (counts.get(suit.sk_star) ?? 0) >= suit.sk_num };
  });
}

/** The worn stars that have a god suit. */
export function godStars(profession: number, counts: Counts): number[] {
  return [...counts.keys()].filter((star) => s_equip_star_suit.Ins.Query(profession, star, SUIT_TIERS[0])?.godEft.length);
}

/** The god attributes of all tiers. Each has the highest star that reaches the tier, or `otherwise` if none does. */
export function godSuitLines(profession: number, counts: Counts, otherwise = FIRST_GOD_STAR): SuitLine[] {
  const countAt = (star: number) => counts.get(star) ?? 0;
  return SUIT_TIERS.flatMap((pieces) => {
    const star = Math.max(0, ...godStars(profession, counts).filter((worn) => countAt(worn) >= pieces)) || otherwise;
    const effects = s_equip_star_suit.Ins.Query(profession, star, pieces)?.godEft ?? [];
    return effects.map((effect) => ({ effect, star, pieces, isMet: countAt(star) >= pieces }));
  });
}
