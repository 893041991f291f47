import { expect, it } from 'vitest';
import { chestAction, hoursAndMinutes, TaskState, taskState } from './panelRules';

it('knows what the next boss waits for', () => {
  const ready = { newChapterWaits: false, levelReached: true, allPassed: false, isCoolingDown: false };
  const facts = [
    {},
    { isCoolingDown: true },
    { levelReached: false, isCoolingDown: true },
    { allPassed: true },
    { newChapterWaits: true, levelReached: false },
  ];
  const { challenge, cooldown, levelTooLow, allPassed, newChapter } = TaskState;
  expect(facts.map((fact) => taskState({ ...ready, ...fact }))).toEqual([challenge, cooldown, levelTooLow, allPassed, newChapter]);
});

it('fills the chest, and counts quick fights of all sources', () => {
  expect([0, 60, 61, 301, 3601].map(chestAction)).toEqual(['d_show', 'd_show', 'd_show_1', 'd_show_2', 'd_show_3']);
  expect([hoursAndMinutes(3_725), hoursAndMinutes(360_000)]).toEqual([
    ['01', '02'],
    ['100', '00'],
  ]);
});
