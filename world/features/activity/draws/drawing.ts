/** What the draws of activities have in common on the server, besides the weighted draw itself (`drawGoods`). */
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { GainGroup } from '#wire/GainGroup';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import type { Good } from '#world/game/goods';
import type { Chance } from '../../hero/recruit/draws';
import { logSeeds, writeLog } from '../frame/server';

/** The client does not announce gains in this group, because the page of the draw shows them. */
export const SHOWN_BY_PAGE = GainGroup.unshown;

const SEEDED_LINES = 12;

/** Adds the rarest of the drawn prizes to a public log. Call it last: if the page is updated afterwards, the line stops moving. */
export function logRarest(actor: Actor, logType: number, chances: readonly Chance[], drawn: readonly Good[]): void {
  const chanceOf = (good: Good) => chances.find(({ itemType }) => itemType === good.itemType)?.probability ?? 0;
  const { itemType, amount } = drawn.reduce((rarest, good) => (chanceOf(good) < chanceOf(rarest) ? good : rarest));
  writeLog(actor, logType, itemType, amount);
}

/** Fills the log of a lottery type with prizes of residents before it is first read. */
export const seedLog = (logType: number, lottery: number): Addition =>
  logSeeds.add(logType, ({ tables }) => {
    const prizes = tables.rows<s_lottery_probability_item>('s_lottery_probability').filter(({ sk_lottery }) => sk_lottery === lottery);
    return Array.from({ length: SEEDED_LINES }, (_, i) => prizes[(5 * i) % prizes.length]).map(({ itemType, itemNum }) => [
      itemType,
      itemNum,
    ]);
  });
