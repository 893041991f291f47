import { expect } from 'vitest';
import { ChapterFlag } from '#game/flag/hub/ChapterFlag';
import { Item } from '#wire/Item';
import { Counter } from '#world/content/tables/goals';
import type { Actor } from '#world/game/Actor';
import { claimGoals } from '#world/game/goals';
import { road } from '#world/game/testing/road';

const [HUD, REWARDS] = ['WndBattleInfo', 'WndClearanceReward'];

/** The player has got the heroes at the ends of the chapters, so the panel shows the chapter rewards. */
const withHeroes = (actor: Actor) => claimGoals(actor, Counter.mapInChapter);

road('the chapter rewards call until the last one is claimed', { veteran: true, map: 100060, prepare: withHeroes }, async (player) => {
  expect([player.text(HUD, 'g_speChapter'), ChapterFlag.Ins.GetFlag()]).toEqual(['60 Claim!', true]);
  await player.tap(HUD, 'g_speChapter');
  const gifts = Array.from({ length: 12 }, (_, i) => [60 + 30 * i, 320 + 360 * i, 270 + 360 * i]);
  for (const [teamExp, gold, heroExp] of gifts) {
    expect(ChapterFlag.Ins.GetFlag()).toBe(true);
    await player.tap(REWARDS, 'list', 0, 'btnGet');
    await player.wait(1500);
    expect(player.gains()).toEqual({ [Item.teamExperience]: teamExp, [Item.gold]: gold, [Item.heroExperience]: heroExp });
  }
  await player.close(REWARDS);
  expect([player.shows(HUD, 'g_speChapter'), ChapterFlag.Ins.GetFlag()]).toEqual([false, false]);
});
