import { needCard } from '#game/data/bases/NeedCost';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { Contributions } from '#world/game/additions';
import { countDeed } from '#world/game/deeds';
import { refuseUnless } from '#world/game/Feature';
import { addHero, type Good, give, joined, take } from '#world/game/goods';
import { ownHero, payWithHeroes } from '#world/game/heroes';
import { maxLevelOf } from '#world/game/heroOf';
import { sendMail } from '#world/game/mail';
import type { Hero } from '#world/game/Player';
import { changeHero } from '#world/game/power';
import type { Tables } from '#world/game/Tables';

/** The highest level of heroes if no feature sets another one. */
const LEVEL_CAP = 100;

/** The highest level that a player's heroes can have, whatever their stars are. The family's level sets it. */
export const heroLevelCaps = new Contributions<(actor: Actor) => number>('level cap of heroes');

/** The cost of all levels between two levels. */
export function costOfLevels(tables: Tables, from: number, to: number): Good[] {
  const rows = tables.rows('s_card_lev').filter(({ sk_id }) => sk_id >= from && sk_id < to);
  return joined(
    rows.flatMap((row) => [
      { itemType: row.sk_cost_item1, amount: row.sk_cost_num1 },
      { itemType: row.sk_cost_item2, amount: row.sk_cost_num2 },
    ]),
  );
}

/** Whoever is used up gives back what his levels have cost. */
export const returnLevels = (actor: Actor, { u8Lev = 1 }: Hero): void =>
  give(actor, costOfLevels(actor.server.tables, 1, u8Lev), GainGroup.itemUse);

export function raiseLevel(actor: Actor, idCard: number, levels: number): void {
  const { server } = actor;
  const { u8Lev = 1, u32Star = 0 } = ownHero(actor, idCard);
  const cap = heroLevelCaps.all(server).at(0)?.(actor) ?? LEVEL_CAP;
  refuseUnless(levels > 0 && u8Lev + levels <= Math.min(cap, maxLevelOf(server.tables, u32Star)), `no level ${u8Lev + levels} for him`);
  take(actor, costOfLevels(server.tables, u8Lev, u8Lev + levels));
  changeHero(actor, idCard, { u8Lev: u8Lev + levels });
  countDeed(actor, 'heroLevelled', levels);
}

export function raiseStar(actor: Actor, idCard: number, idMaterials: readonly number[]): void {
  const hero = ownHero(actor, idCard);
  const u32Star = (hero.u32Star ?? 0) + 1;
  const row = actor.server.tables.row('s_card_star', { sk_card_type: hero.idCardType, sk_star: u32Star });
  refuseUnless(row, `no star ${u32Star} for ${hero.idCardType}`);
  const items = [
    { itemType: row.sk_cost_item, amount: row.sk_cost_num },
    { itemType: row.sk_cost_item2, amount: row.sk_cost_num2 },
  ];
  take(actor, joined(items));
  payWithHeroes(
    actor,
    [1, 2, 3].map((place) => needCard(row, place)),
    idMaterials,
    hero,
  );
  changeHero(actor, idCard, { u32Star });
  countDeed(actor, 'heroStarredUp', 1, u32Star);
}

/**
 * In older worlds, spirits could have more stars than there are for them now. They return to their highest one, which is of use to others.
 * The price of each further star comes back: two heroes with seven stars, stones and gold.
 */
export function returnToHighestStars(actor: Actor): void {
  const { tables } = actor.server;
  const goods: Good[] = [];
  for (const { idCard, idCardType: sk_card_type, u32Star: sk_star = 0 } of Object.values(actor.player.heroes)) {
    if (!sk_star || tables.row('s_card_star', { sk_card_type, sk_star })) continue;
    const stars = tables.rows('s_card_star').flatMap((row) => (row.sk_card_type === sk_card_type ? row.sk_star : []));
    if (!stars.length) continue;
    const highest = Math.max(...stars);
    changeHero(actor, idCard, { u32Star: highest });
    for (let star = highest + 1; star <= sk_star; star++) {
      for (let i = 0; i < 2; i++) addHero(actor, ZX_GLOBAL.GetCardRollBack(0), 1, 7);
      goods.push({ itemType: Item.breakthroughStone, amount: 20 * (star - 3) }, { itemType: Item.gold, amount: 10_000 * (star - 6) });
    }
  }
  if (goods.length)
    sendMail(actor, {
      title: 'Spirits',
      text: 'Spirits end at an earlier star now. What the further ones have cost comes back: stones and gold here, and Nameless Spirits among your heroes.',
      goods: joined(goods),
    });
}
