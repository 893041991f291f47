import { expect } from 'vitest';
import { WndTipItemInfo } from '#game/ui/hub/tips/WndTipItemInfo';
import { road } from '#world/game/testing/road';
import { GOLDEN_RUNE } from '../runes/things';

road('a type of rune tells what it can be, and leads to all skills', { level: 50 }, async (player) => {
  WndTipItemInfo.Ins.OpenFor(GOLDEN_RUNE);
  await player.sees('WndTipCompRune');
  const draws = [0, 1, 2].map((n) => player.text('WndTipCompRune', `skill${n}`));
  expect(draws).toEqual(['Has [Wrath] for certain', 'A random Fine or Rare skill', 'A random skill']);
  await player.tap('WndTipCompRune', 'g_skillList');
  await player.sees('WndRunePreview');
  const names = () =>
    player.items('WndRunePreview', 'DataList').map((_row, n) => player.text('WndRunePreview', 'DataList', n, 'skillName'));
  expect(names()).toEqual(['Deadly Aim', 'Second Wind', 'Sharp Edge', 'Stone Skin']);
  expect(player.text('WndRunePreview', 'DataList', 0, 'desc')).toBe('Critical Rate +6%.');
  await player.tap('WndRunePreview', 'btnPro3');
  await player.tap('WndRunePreview', 'btnTab1');
  expect(names()).toEqual(['Kind Hands', 'Light Step', 'Clear Mind']);
});
