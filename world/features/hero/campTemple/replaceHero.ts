import type { s_item_swap_item } from '#game/data/tables/s_item_swap';
import { GainGroup } from '#wire/GainGroup';
import type { Actor } from '#world/game/Actor';
import { addHero, inGroup } from '#world/game/goods';
import { spendHeroes } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { changeHero } from '#world/game/power';

/** Replaces a hero by one of another type, with the same level, stars and title. The reward popup shows the new one. */
export function replaceHero(actor: Actor, old: Hero, cardType: number): void {
  const { idCard, u8Lev, u32Star, u16ClergyLev } = old;
  // Otherwise he would also be paid for the levels.
  old.u8Lev = 1;
  spendHeroes(actor, [idCard]);
  inGroup(actor, GainGroup.popup, () => {
    const hero = addHero(actor, cardType, u8Lev, u32Star);
    if (u16ClergyLev) changeHero(actor, hero.idCard, { u16ClergyLev });
  });
}

/** The rows of the other types in a hero's swap group, for the same star. */
export function swapTargetsOf({ server }: Actor, { idCardType, u32Star }: Hero): s_item_swap_item[] {
  const atHisStar = server.tables.rows<s_item_swap_item>('s_item_swap').filter(({ sk_star }) => sk_star === u32Star);
  const own = atHisStar.find(({ sk_card_type }) => sk_card_type === idCardType);
  return atHisStar.filter((row) => row !== own && row.sk_group === own?.sk_group);
}
