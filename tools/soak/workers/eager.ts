import '#core/controls/elements';
import { Item } from '#wire/Item';
import { pathText } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { type DealTap, DealWalk } from '../players/DealWalk';
import { EagerWalk, WAYS } from '../players/EagerWalk';
import { type Deal, isPaid, priceOf } from '../players/watchDeals';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';

/** The operators' console, which no player has. */
const CONSOLE = 'WndPM';
/** Paid draws may go on here while the last one is still being played. */
const GOES_ON = /of WndAct_(Runemine|TalentBox) btnLottery/;
/** A hero can rise by several levels at once, and then by the last ones. */
const LEVELS = /"levels":\d+/;

async function play(file: string): Promise<Report> {
  // Each file tries all kinds anew: on another road, the same tap can lead elsewhere.
  const known = new Set<string>();
  return examineRoads(file, (road) => insist(road, known));
}

/**
 * Walks a road, and again for each kind of tap that buys or claims something and is not in `tried` yet. There the player taps in each
 * of the `WAYS`. He may pay only for what one tap brings, and for nothing when he closes by a double tap what covers that spot.
 */
export async function insist(road: Road, tried = new Set<string>()): Promise<Report> {
  const { taps } = await new DealWalk(road).run();
  const problems = new Set<string>();
  const reached: string[] = [];
  for (const [n, tap] of taps.entries()) {
    const [first] = tap.deals;
    const target = `${first?.request.split(' ')[0]} of ${pathText(tap.path)}`;
    const kind = target.replace(/\d+|\{.*?\}/g, '#');
    if (!first || tap.path[0] === CONSOLE || (GOES_ON.test(target) && tap.deals.some(isPaid)) || tried.has(kind)) continue;
    tried.add(kind);
    reached.push(target);
    for (const way of WAYS) {
      const { deals, blindDeals, failure } = await new EagerWalk(road, n, tap, way).run();
      const extra = unwanted(tap, deals);
      if (extra.length) problems.add(`${target}: he pays ${inWords(tap.deals)}, and with ${way} also ${inWords(extra)}`);
      if (blindDeals.some(isPaid)) problems.add(`${target}: a double tap that closes what covers it pays ${inWords(blindDeals)}`);
      if (failure) problems.add(`${target}: ${failure.message.split('\n')[0]}`);
    }
  }
  return { problems: [...problems], reached };
}

/**
 * What the player has paid for, but has not wanted. Where each tap shows its result at once, he may want the same again: one more level, one
 * more piece.
 */
function unwanted({ deals: plain, answers }: DealTap, deals: readonly Deal[]): Deal[] {
  const wanted = plain.filter(isPaid);
  const isAgain = (deal: Deal) => !answers.size && wanted.some((one) => kindOf(one) === kindOf(deal));
  return deals
    .filter(isPaid)
    .slice(wanted.length)
    .filter((deal) => !isAgain(deal));
}

/** What is asked for, and what it costs. The next level may take more of the same, but not more diamonds than he has read. */
function kindOf(deal: Deal): string {
  const price = priceOf(deal);
  return [deal.request.replace(LEVELS, ''), ...Object.keys(price), price[Item.diamonds]].join();
}

const inWords = (deals: readonly Deal[]): string =>
  deals
    .filter(isPaid)
    .map((deal) => JSON.stringify(priceOf(deal)))
    .join(' ') || 'nothing';

workIfAsked(import.meta.url, play);
