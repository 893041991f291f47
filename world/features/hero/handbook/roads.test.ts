import { expect } from 'vitest';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Item } from '#wire/Item';
import { dark, lit } from '#world/features/hub/dots/testing';
import { road } from '#world/game/testing/road';
import { openHero } from '../main/testing';

const [LIST, HERO, STORY] = ['WndHeroList', 'WndHeroMain', 'WndCardResume'];
const ARDEN = 101000;
const LYRA = 100110;
const AUREL = 108100;

road('the handbook stays at the hero whose story was read', { commands: [`addcard ${AUREL}`] }, async (player) => {
  await player.tap('WndBattle', 'btnCard');
  await player.tap(LIST, 'btnEnt1');
  await player.tap(LIST, 'btnCamp6');
  const list = player.control(LIST, 'list') as DataGroup;
  await openHero(player, AUREL);
  const place = list.scrollV;
  await player.tap(HERO, 'btnStory');
  await player.tap(STORY, 'g_award');
  await player.close(STORY);
  await player.tap(HERO, 'btnClose');
  await player.wait(500);
  expect([player.gains(), place > 0, list.scrollV]).toEqual([{ [Item.diamonds]: 130 }, true, place]);
  await player.tap(LIST, 'btnCamp0');
  await player.wait(500);
  expect(list.scrollV).toBe(0);
});

road('the stories of the first heroes light the handbook until both rewards are taken', {}, async (player) => {
  await player.tap('WndBattle', 'btnCard');
  for (const hero of [ARDEN, LYRA]) {
    await lit(player, [LIST, 'flag_handbook']);
    await openHero(player, hero);
    await lit(player, [HERO, 'StoryFlag']);
    await player.tap(HERO, 'btnStory');
    await player.tap(STORY, 'g_award');
    expect(player.tips()).toContain('Diamonds x50');
    await player.close(STORY);
    await dark(player, [HERO, 'StoryFlag']);
    await player.tap(HERO, 'btnClose');
  }
  await dark(player, [LIST, 'flag_handbook']);
  expect(player.gains()).toEqual({ [Item.diamonds]: 100 });
});
