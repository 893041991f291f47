import { expect, test } from 'vitest';
import { Attr } from '#wire/Attr';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { Dice } from '#world/battle/Dice';
import { Fight } from '#world/battle/Fight';
import { heroOf } from '#world/game/heroOf';
import { guardsOf, lineUpOf } from '#world/game/lineUps';
import { newPlayer } from '#world/game/newPlayer';
import { Tables } from '#world/game/Tables';
import { documents } from './documents';

const SEEDS = Array.from({ length: 100 }, (_, i) => i + 1);
const ROUNDS = 20;

const tables = new Tables(documents());
const maps = tables.rows('s_sgmap').filter(({ sk_activity_type }) => sk_activity_type === MapType.mainLine);

/** The team level of somebody who has done nothing but win the maps before this one. */
function levelAt(index: number): number {
  const prizes = maps.slice(0, index).map(({ sk_boss_gift }) => sk_boss_gift);
  const gains = tables.rows('s_gift').filter((gift) => prizes.includes(gift.sk_package_id) && gift.sk_itemtype === Attr.teamExp);
  let left = gains.reduce((sum, { sk_item_data }) => sum + sk_item_data, 0);
  return tables.rows('s_team').find(({ sk_exp }) => (left -= sk_exp) < 0)?.sk_lev ?? 0;
}

/** For each seed, the part of its health with which a newcomer's team of this level wins a map; 0 for a defeat. */
function healthLeft(index: number, u8Lev: number): number[] {
  const player = newPlayer({ id: 1, uid: 1, name: 'ada', lookFace: 0, avatarUrl: '' }, tables, 0, 0);
  for (const hero of Object.values(player.heroes)) player.heroes[hero.idCard] = heroOf(tables, { ...hero, u8Lev });
  const [team, guards] = [lineUpOf(tables, player, FormType.main), guardsOf(tables, maps[index])];
  return SEEDS.map((seed) => {
    const { won, units } = new Fight(team, guards, new Dice(seed), ROUNDS).play();
    const sum = (of: 'hp' | 'maxHp') => units.reduce((total, unit) => total + (unit.isEnemy ? 0 : unit[of]), 0);
    return won ? sum('hp') / sum('maxHp') : 0;
  });
}

const chanceOf = (index: number, level: number) => healthLeft(index, level).filter((health) => health > 0).length / SEEDS.length;

test('a newcomer wins the first ten maps with half of his health, however the dice fall', () => {
  const close = maps.slice(0, 10).filter((_, i) => Math.min(...healthLeft(i, levelAt(i))) < 0.5);
  expect(close.map(({ sk_nickname }) => sk_nickname)).toEqual([]);
});

test('it is the guards that stop him later, not a level that a map asks for', () => {
  expect(maps.filter(({ sk_need_lev }, i) => sk_need_lev > levelAt(i))).toEqual([]);
  expect(chanceOf(maps.length - 1, levelAt(maps.length - 1))).toBeLessThan(0.1);
});

test('the levels that the treasure chest brings carry him to the end of the road', () => {
  expect(chanceOf(maps.length - 1, 22)).toBeGreaterThan(0.9);
});
