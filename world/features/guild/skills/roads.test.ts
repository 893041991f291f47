import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { attributeOf } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { openInGuild } from '../home/testing';

const BOARD = 'WndGuildSkill';

road('a skill is raised through a stage, and reset', { veteran: true }, async (player) => {
  const power = () => attributeOf(player.record, Attr.battlePower);
  const before = power();
  await openInGuild(player, 'btnGuildSkill');
  await player.tap(BOARD, 'btnTab2');
  expect(player.shows(BOARD, 'flag2')).toBe(true);
  for (let level = 1; level <= 7; level++) {
    await player.tap(BOARD, 'btnUp');
    await player.until(() => player.text(BOARD, 'cur_attr_lev') === `Lv.${level}`);
  }
  expect(player.gains()).toEqual({ [Item.contribution]: -350, [Item.gold]: -28_000 });
  await player.wait(3000);
  await player.picture('with a completed stage');
  expect(power()).toBeGreaterThan(before);
  await player.tap(BOARD, 'btnUp');
  expect([player.tips(), player.shows(BOARD, 'flag2')]).toEqual([['Raise the other skills to level 7 first.'], false]);

  await player.relogin();
  await openInGuild(player, 'btnGuildSkill');
  await player.tap(BOARD, 'btnTab2');
  await player.tap(BOARD, 'btnReset');
  await player.confirm();
  expect(player.gains()).toEqual({ [Item.contribution]: 350, [Item.gold]: 28_000, [Item.diamonds]: -100 });
  expect([player.text(BOARD, 'cur_attr_lev'), power()]).toEqual(['Lv.0', before]);
});
