import { expect, it } from 'vitest';
import { Item } from '#wire/Item';
import { take } from '#world/game/goods';
import { climbs } from '../shared/climbs';
import type { Climb, Way } from '../shared/climbsKit';
import { play } from './tops';

const heart = climbs['the heart of a eudemon'];
const [raise] = heart.ways;

/** Something else happens after each step. */
const andThen = (spoil: (...its: Parameters<Way>) => void): Partial<Climb> => ({
  ways: [
    async (player, look) => {
      await raise(player, look);
      spoil(player, look);
    },
  ],
});

it.each<[string, Partial<Climb>, string?]>([
  ['is sound', {}],
  ['is a fault if the last step is not the top', { isAtTop: () => false }, 'it goes no further'],
  ['is a fault if it goes on at the top for nothing', { isAtTop: () => true }, 'at the top it still takes 10'],
  [
    'is a fault if it costs more than it says',
    andThen((player) => take(player.session, [{ itemType: Item.gold, amount: 777 }])),
    `the price of 777 of item ${Item.gold}`,
  ],
  ['is a fault if it brings less than it offers', andThen((_, look) => look({ [Item.gold]: 5 })), `-5 of item ${Item.gold}`],
  [
    'is a fault if another number comes than stands behind the arrow',
    andThen((player) => Object.assign(player.control('WndEudemonsHeart', 'now1'), { text: '9%' })),
    'now1 promised 0% → 2.5%, and is 9%',
  ],
  ['is a fault if its numbers are not true', { truth: () => [1234] }, 'the truth is 1234'],
])('a way to the top %s', async (title, spoilt, problem) => {
  const { problems } = await play(1, title, { ...heart, ...spoilt });
  expect(problems).toEqual(problem ? expect.arrayContaining([expect.stringContaining(problem)]) : []);
});
