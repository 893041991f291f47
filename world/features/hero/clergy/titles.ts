import type { s_card_clergy_item } from '#game/data/tables/s_card_clergy';
import type { Actor } from '#world/game/Actor';
import type { Hero } from '#world/game/Player';
import { upTo } from '../common/gifts';
import { returnForRow } from '../common/returnForRow';

/** A title of the heroes of a card type. It is undefined if they have fewer. */
export const titleRow = ({ server }: Actor, sk_card_type: number, sk_lev: number): s_card_clergy_item | undefined =>
  server.tables.row<s_card_clergy_item>('s_card_clergy', { sk_card_type, sk_lev });

/** Returns what a hero's titles have cost, from the title `first` on. */
export function returnTitles(actor: Actor, hero: Hero, first = 1): void {
  for (const level of upTo(hero.u16ClergyLev ?? 0, first)) {
    const row = titleRow(actor, hero.idCardType, level);
    if (row) returnForRow(actor, row, hero);
  }
}
