import type { s_item_swap_item } from '#game/data/tables/s_item_swap';
import { GainGroup } from '#wire/GainGroup';
import type { Actor } from '#world/game/Actor';
import { addHero, inGroup } from '#world/game/goods';
import { spendHeroes } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { changeHero } from '#world/game/power';
import { returnTitles, titleRow } from '../clergy/titles';
import { upTo } from '../common/gifts';

/**
 * Replaces a hero by one of another type, with the same level and stars, and with those of his titles that the new one can have. The
 * reward popup shows the new one, and what further titles have cost.
 */
export function replaceHero(actor: Actor, old: Hero, cardType: number): void {
  const { idCard, u8Lev, u32Star } = old;
  const u16ClergyLev = upTo(old.u16ClergyLev ?? 0).filter((level) => titleRow(actor, cardType, level)).length;
  inGroup(actor, GainGroup.popup, () => {
    returnTitles(actor, old, u16ClergyLev + 1);
    // Otherwise he would also be paid for what the new one keeps.
    Object.assign(old, { u8Lev: 1, u16ClergyLev: 0 });
    spendHeroes(actor, [idCard]);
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
