/*
 * Tests the rules for heroes directly on an actor, without any window: what is refused, and what
 * happens to equipment, crystal and goods when heroes are used up or lowered. The tables are built
 * once and shared, so a test must not change them, while server and player are new for each test.
 */
import { beforeEach, expect, it } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { documents } from '#world/content/tables/documents';
import type { Actor } from '#world/game/Actor';
import { addEquipment, addHero, attributeOf, give } from '#world/game/goods';
import { spendHeroes } from '#world/game/heroes';
import { mailbox } from '#world/game/mail';
import { newPlayer } from '#world/game/newPlayer';
import { Tables } from '#world/game/Tables';
import { openServer } from '#world/game/testing/smallWorld';
import { setEquipment } from './equipment';
import { raiseLevel, raiseStar, returnToHighestStars } from './raising';

/**
 * Pip is of another camp than Rook, and Corvin has another number of stars, so each of them fails
 * as material for one reason only.
 */
const ROOK = 101001;
const PIP = 102201;
const CORVIN = 101005;
const [ANY_SPIRIT, FIRE_SPIRIT] = [100900, 100952];
const [SWORD, STAFF] = [21001, 21005];

const tables = new Tables(documents());
let actor: Actor;
/**
 * Each call adds another hero, so two calls give two materials. `fill(hero(ROOK))` calls it once
 * and therefore repeats one id.
 */
const hero = (cardType: number, level = 1) => addHero(actor, cardType, level).idCard;

beforeEach(() => {
  const server = openServer({ tables });
  actor = server.actor(newPlayer(server, { id: 1, uid: 1, name: 'ada', lookFace: 0, avatarUrl: '' }));
  // `raiseStar` takes the goods before it looks at the materials. With plenty of them, no refusal
  // below can come from the price.
  give(
    actor,
    [101, 104, 300].map((itemType) => ({ itemType, amount: 1_000_000 })),
  );
});

// Rook's fourth star costs two heroes of his camp with three stars.
it.each<[string, (rook: number) => void, RegExp]>([
  ['too few materials', (rook) => raiseStar(actor, rook, [hero(ROOK)]), /too few/],
  ['a material of another camp', (rook) => raiseStar(actor, rook, [hero(ROOK), hero(PIP)]), /too few/],
  ['a material of another star', (rook) => raiseStar(actor, rook, [hero(ROOK), hero(CORVIN)]), /too few/],
  ['one material too many', (rook) => raiseStar(actor, rook, [hero(ROOK), hero(ROOK), hero(ROOK)]), /more heroes/],
  ['one material twice', (rook) => raiseStar(actor, rook, new Array(2).fill(hero(ROOK))), /twice/],
  ['a hero as his own material', (rook) => raiseStar(actor, rook, [rook, hero(ROOK)]), /his own/],
  ['a level beyond the star', (rook) => raiseLevel(actor, rook, 40), /no level 41/],
  ['a piece of another profession', (rook) => setEquipment(actor, rook, [addEquipment(actor, STAFF).ID]), /not for him/],
  ['giving away the whole formation', () => spendHeroes(actor, Object.keys(actor.player.heroes).map(Number)), /nobody left/],
])('refuses %s', (_name, ask, why) => {
  // The pattern matters: without it, a request that is refused for the wrong reason would pass.
  expect(() => ask(hero(ROOK))).toThrow(why);
});

it('moves a piece from one hero to another, and takes it back from a hero who is given away', () => {
  const [first, second] = [hero(CORVIN), hero(CORVIN)];
  const sword = addEquipment(actor, SWORD);
  const attacks = () => [first, second].map((id) => actor.player.heroes[id].nAtk ?? 0);
  // Both heroes have the same type and level, so one number is the bare attack of either.
  const [bare] = attacks();
  setEquipment(actor, first, [sword.ID]);
  setEquipment(actor, second, [sword.ID]);
  // The sword brings 12. The first hero is back at his bare attack, so the former wearer was
  // refreshed as well.
  expect(attacks()).toEqual([bare, bare + 12]);
  spendHeroes(actor, [second]);
  expect(sword.owner).toBe(0);
});

it('lowers the crystal to the level of the fifth hero who is left, also if two are given away at once', () => {
  // At first the fifth highest level is 50. Without two of the 50s the order is 50, 50, 50, 10, 5,
  // and the fifth is 5. If only one loss counted, it would be 10.
  const [first, second] = [50, 50, 50, 50, 50, 10, 5].map((level) => hero(ROOK, level));
  const level = () => attributeOf(actor.player, Attr.crystalLevel);
  expect(level()).toBe(50);
  spendHeroes(actor, [first, second]);
  expect(level()).toBe(5);
});

// Only the spirit with 16 stars is lowered. Stars 14, 15 and 16 return two heroes each, which
// makes six, 20 × (11 + 12 + 13) = 720 stones and 10 000 × (8 + 9 + 10) = 270 000 gold. The second
// login must add nothing, and equal `nHp` shows that the attributes were worked out anew.
it('returns spirits of an older world to the thirteen stars that the temple takes, and gives back what more stars have cost', () => {
  const ids = [12, 13, 16].map((star) => addHero(actor, FIRE_SPIRIT, 1, star).idCard);
  for (const _login of [1, 2]) returnToHighestStars(actor);
  const { heroes } = actor.player;
  const [, last, lowered] = ids.map((id) => heroes[id]);
  expect([ids.map((id) => heroes[id].u32Star), lowered.nHp]).toEqual([[12, 13, 13], last.nHp]);
  expect(Object.values(heroes).filter(({ idCardType, u32Star }) => idCardType === ANY_SPIRIT && u32Star === 7)).toHaveLength(6);
  expect(mailbox.of(actor.player).mails.flatMap(({ goods }) => goods)).toEqual([
    { itemType: Item.breakthroughStone, amount: 720 },
    { itemType: Item.gold, amount: 270_000 },
  ]);
});
