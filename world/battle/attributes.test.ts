import { expect, it } from 'vitest';
import { type Attributes, PLAIN } from './attributes';
import { Dice } from './Dice';
import { Fight } from './Fight';
import { strengthened } from './health';
import type { LineUp } from './rules';
import { sampleBattle } from './samples';

const SEEDS = Array.from({ length: 100 }, (_, i) => i + 1);
const wins = (left: LineUp, right: LineUp, seed: number) => new Fight(left, right, new Dice(seed), 20).play().won;

it('of two equal sides, the one that has more of any attribute wins more often', () => {
  const isWorthMore = (name: keyof Attributes) => {
    const won = SEEDS.flatMap((seed) => {
      const [{ left: plain }] = sampleBattle(seed).fights;
      const raised = strengthened(plain, { attributes: { [name]: 50 } });
      return [wins(raised, plain, seed), !wins(plain, raised, seed)];
    });
    return won.filter(Boolean).length > SEEDS.length;
  };
  expect((Object.keys(PLAIN) as (keyof Attributes)[]).filter((name) => !isWorthMore(name))).toEqual([]);
});
