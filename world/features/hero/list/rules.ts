import * as wire from '#wire/MsgCard2';
import type { Actor } from '#world/game/Actor';
import { type Feature, refuseUnless } from '#world/game/Feature';
import { addHero, withhold } from '#world/game/goods';
import { spendHeroes } from '#world/game/heroes';
import { heroOf } from '#world/game/heroOf';
import { LONG_TIME_LEVEL } from '#world/game/newPlayer';
import { changeHero } from '#world/game/power';
import { sendInParts } from '#world/game/sendInParts';

/** The first heroes of a new player. The main hero comes first. */
const FIRST_HEROES = [101000, 100110];
/** Heroes who fight in a team from early on: a god king, one who has a skill together with the main hero, and a mage. */
const COMPANIONS = [108100, 101003, 101100];
/**
 * Heroes that a long-time player has as material, by card type: copies of his first team, and heroes with three and five stars of each
 * camp.
 */
const SPARE = [
  ...[101000, 100110, 101003, 101100].map((cardType) => [cardType, 3]),
  ...[101001, 102201, 101002, 104200].map((cardType) => [cardType, 4]),
  ...[101004, 102200, 103200, 104201].map((cardType) => [cardType, 3]),
];

/** Who has used up his spare heroes has raised the others by so many levels a star, up to a highest one. */
const [LEVELS_A_STAR, HIGHEST_LEVEL] = [8, 100];

/** The player's heroes. */
export const rules = (): Feature => ({
  order: -30,
  newPlayer: (actor) => {
    for (const cardType of FIRST_HEROES) addHero(actor, cardType);
  },
  longTimePlayer: (actor) => {
    gatherHeroes(actor);
    for (const [cardType, count] of SPARE) for (let i = 0; i < count; i++) addHero(actor, cardType);
  },
  upToDate: useSpareHeroes,
  atLogin: (session) => sendInParts(session, wire.parseCardInfoList, Object.values(session.player.heroes)),
  commands: {
    /** Sets the star of the player's first hero of a type, and his level if one is given. */
    cardstar: (actor, cardType, u32Star, level) => {
      const hero = Object.values(actor.player.heroes).find(({ idCardType }) => idCardType === cardType);
      refuseUnless(hero && actor.server.tables.row('s_card_star', { sk_card_type: cardType, sk_star: u32Star }), 'no such hero or star');
      changeHero(actor, hero.idCard, { u32Star, u8Lev: level || hero.u8Lev });
    },
  },
});

/** Gives a long-time player every hero. The first team has about the player's level, the others much less. */
function gatherHeroes(actor: Actor): void {
  const levelOf = (i: number) => (i < FIRST_HEROES.length + COMPANIONS.length ? LONG_TIME_LEVEL - i : 1 + ((7 * i) % 20));
  const known = Object.values(actor.player.heroes);
  for (const [i, { idCard }] of known.entries()) changeHero(actor, idCard, { u8Lev: levelOf(i) });
  const others = actor.server.tables.rows('s_card').filter(({ sk_id, sk_sort }) => sk_sort && !FIRST_HEROES.includes(sk_id));
  others.sort((a, b) => COMPANIONS.indexOf(b.sk_id) - COMPANIONS.indexOf(a.sk_id));
  for (const [i, { sk_id }] of others.entries()) addHero(actor, sk_id, levelOf(known.length + i));
}

/** Leaves a long-time player the best hero of each type. The more stars a hero has, the higher is his level. */
function useSpareHeroes(actor: Actor): void {
  const { player, server } = actor;
  const heroes = Object.values(player.heroes).sort((a, b) => (a.u32Star ?? 0) - (b.u32Star ?? 0));
  const best = new Map(heroes.map((hero) => [hero.idCardType, hero]));
  const spare = heroes.flatMap((hero) => (best.get(hero.idCardType) === hero ? [] : hero.idCard));
  withhold(actor, () => spendHeroes(actor, spare));
  for (const hero of best.values()) {
    const u8Lev = Math.min(HIGHEST_LEVEL, LEVELS_A_STAR * (hero.u32Star ?? 1));
    Object.assign(hero, heroOf(server.tables, { ...hero, u8Lev }));
  }
}
