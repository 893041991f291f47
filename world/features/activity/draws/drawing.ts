/** What the draws of activities share on the server, beside the weighted draw itself (`drawGoods`). */
import type { s_lottery_probability_item } from '#game/data/tables/s_lottery_probability';
import { GainGroup } from '#wire/GainGroup';
import type { Actor } from '#world/game/Actor';
import type { Addition } from '#world/game/additions';
import type { Good } from '#world/game/goods';
import type { Chance } from '../../hero/recruit/draws';
import { logSeeds, writeLog } from '../frame/server';

/** The client shows nothing for gains of this group: the page that has drawn does. */
export const SHOWN_BY_PAGE = GainGroup.heroDraw;

const SEEDED_LINES = 12;

/** Writes the least likely of what was drawn into a public log. Call it last: a redraw of the page would cut the line's slide short. */
export function logRarest(actor: Actor, logType: number, chances: readonly Chance[], drawn: readonly Good[]): void {
  const chanceOf = (good: Good) => chances.find(({ itemType }) => itemType === good.itemType)?.probability ?? 0;
  const { itemType, amount } = drawn.reduce((rarest, good) => (chanceOf(good) < chanceOf(rarest) ? good : rarest));
  writeLog(actor, logType, itemType, amount);
}

/** Lets residents have won the prizes of a lottery type before anybody looks. */
export const seedLog = (logType: number, lottery: number): Addition =>
  logSeeds.add(logType, ({ tables }) => {
    const prizes = tables.rows<s_lottery_probability_item>('s_lottery_probability').filter(({ sk_lottery }) => sk_lottery === lottery);
    return Array.from({ length: SEEDED_LINES }, (_, i) => prizes[(5 * i) % prizes.length]).map(({ itemType, itemNum }) => [
      itemType,
      itemNum,
    ]);
  });
