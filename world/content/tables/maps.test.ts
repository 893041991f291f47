import { expect, test } from 'vitest';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { Dice } from '#world/battle/Dice';
import { Fight } from '#world/battle/Fight';
import { raiseLevel } from '#world/features/hero/main/raising';
import { GameServer } from '#world/game/GameServer';
import { give, packageOf } from '#world/game/goods';
import { guardsOf } from '#world/game/guards';
import { heroOf } from '#world/game/heroOf';
import { lineUpOf, lineUpOfHeroes } from '#world/game/lineUps';
import { longTimePlayer, newPlayer } from '#world/game/newPlayer';
import { Tables } from '#world/game/Tables';
import { documents } from './documents';

const SEEDS = Array.from({ length: 100 }, (_, i) => i + 1);
const ROUNDS = 20;
const BERSERK_FROM = ZX_GLOBAL.GetBattleRageBeginRound(MapType.mainLine);
const END_OF_CHAPTER_3 = 29;
const GREAT_HEROES = [102100, 103100, 104100, 104102, 103102];

const tables = new Tables(documents());
const server = new GameServer({ id: 1, check: () => true, clock: () => 0, tables });
const maps = tables.rows('s_sgmap').filter(({ sk_activity_type }) => sk_activity_type === MapType.mainLine);

/** The team level of a player who has only won the maps before this one. */
function levelAt(index: number): number {
  const prizes = maps.slice(0, index).map(({ sk_boss_gift }) => sk_boss_gift);
  const gains = tables.rows('s_gift').filter((gift) => prizes.includes(gift.sk_package_id) && gift.sk_itemtype === Attr.teamExp);
  let left = gains.reduce((sum, { sk_item_data }) => sum + sk_item_data, 0);
  return tables.rows('s_team').find(({ sk_exp }) => (left -= sk_exp) < 0)?.sk_lev ?? 0;
}

/** For each seed, the part of its health that a new player's team of this level keeps when it wins the map; 0 for a defeat. */
function healthLeft(index: number, u8Lev: number): number[] {
  const player = newPlayer(server, { id: 1, uid: 1, name: 'ada', lookFace: 0, avatarUrl: '' });
  for (const hero of Object.values(player.heroes)) player.heroes[hero.idCard] = heroOf(tables, { ...hero, u8Lev });
  const [team, guards] = [lineUpOf(server.actor(player)), guardsOf(server, maps[index])];
  return SEEDS.map((seed) => {
    const { won, units } = new Fight(team, guards, new Dice(seed), ROUNDS, BERSERK_FROM).play();
    const sum = (of: 'hp' | 'maxHp') => units.reduce((total, unit) => total + (unit.isEnemy ? 0 : unit[of]), 0);
    return won ? sum('hp') / sum('maxHp') : 0;
  });
}

const chanceOf = (index: number, level: number) => healthLeft(index, level).filter((health) => health > 0).length / SEEDS.length;

test('a newcomer wins the first ten maps with half of his health, however the dice fall', () => {
  const close = maps.slice(0, 10).filter((_, i) => Math.min(...healthLeft(i, levelAt(i))) < 0.5);
  expect(close.map(({ sk_nickname }) => sk_nickname)).toEqual([]);
});

test('the prizes of the first chapter pay for the levels that win it', () => {
  const player = newPlayer(server, { id: 3, uid: 3, name: 'bea', lookFace: 0, avatarUrl: '' });
  const actor = server.actor(player);
  for (const [i, { sk_boss_gift }] of maps.slice(0, 10).entries()) {
    for (const { idCard, u8Lev = 1 } of Object.values(player.heroes)) if (u8Lev < levelAt(i)) raiseLevel(actor, idCard, levelAt(i) - u8Lev);
    give(actor, packageOf(server, sk_boss_gift));
  }
  expect(Object.values(player.heroes).map(({ u8Lev }) => u8Lev)).toEqual([levelAt(9), levelAt(9)]);
});

test('it is the guards that stop him later, not a level that a map asks for', () => {
  expect(maps.filter(({ sk_need_lev }, i) => sk_need_lev > levelAt(i))).toEqual([]);
  expect(chanceOf(END_OF_CHAPTER_3, levelAt(END_OF_CHAPTER_3))).toBeLessThan(0.1);
});

test('five great heroes need their second breakthrough for the end of the third chapter', () => {
  const chanceAt = (u8Lev: number) => {
    const heroes = GREAT_HEROES.map((idCardType, i) => [i + 1, heroOf(tables, { idCard: i + 1, idCardType, u8Lev })]);
    const [team, guards] = [
      lineUpOfHeroes(tables, { name: 'ada', lookFace: 0 }, Object.fromEntries(heroes)),
      guardsOf(server, maps[END_OF_CHAPTER_3]),
    ];
    return SEEDS.filter((seed) => new Fight(team, guards, new Dice(seed), ROUNDS, BERSERK_FROM).play().won).length / SEEDS.length;
  };
  expect([chanceAt(20) < 0.1, chanceAt(60) > 0.9]).toEqual([true, true]);
});

test('a long-time player stands where he meets his match: he wins, and it takes more than the first round', () => {
  const player = longTimePlayer(server, { id: 2, uid: 2, name: 'veteran', lookFace: 0, avatarUrl: '' });
  const next = maps[maps.findIndex(({ sk_id }) => sk_id === player.attributes[Attr.highestMap]) + 1];
  const fights = SEEDS.map((seed) =>
    new Fight(lineUpOf(server.actor(player)), guardsOf(server, next), new Dice(seed), ROUNDS, BERSERK_FROM).play(),
  );
  expect(fights.every(({ won }) => won)).toBe(true);
  expect(Math.min(...fights.map(({ story }) => story.events.filter(({ type }) => type === 1).length))).toBeGreaterThan(1);
});
