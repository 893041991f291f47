import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { take } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { addWornRune, pickRunes, tapRuneSlot, wornRune } from '../runes/testing';
import { COLOURFUL_RUNE, GOLDEN_RUNE, RED_ESSENCE } from '../runes/things';

const start = { level: 50, items: { [Item.prism]: 25, [RED_ESSENCE]: 2 }, prepare: (actor: Actor) => addWornRune(actor, GOLDEN_RUNE, 1) };

async function openRaise(player: Gamer): Promise<void> {
  await tapRuneSlot(player, 1);
  await player.tap('WndTipRune', 'btnUpQua');
}

road('a golden rune becomes colourful, once for two taps', start, async (player) => {
  await openRaise(player);
  await player.tap('WndRuneUpQuality', 'btnPre');
  await player.sees('WndTipsRuneUp');
  expect([player.text('WndTipsRuneUp', 'equip_name'), player.shows('WndTipsRuneUp', 'g_camp')]).toEqual(['Colourful Rune', false]);
  await player.close('WndTipsRuneUp');
  await player.tap('WndRuneUpQuality', 'btnUpQua');
  expect(player.tips()).toEqual(['Choose the material runes first.']);

  await player.tap('WndRuneUpQuality', 'item2');
  await pickRunes(player, 0, 1);
  await player.tap('WndRuneUpQuality', 'btnUpQua');
  await player.tap('WndRuneUpQuality', 'btnUpQua');
  expect(await player.closeRewards()).toContain('Colourful Rune');
  expect([player.gains(), wornRune(player, 1)?.itemType]).toEqual([{ [Item.prism]: -20, [RED_ESSENCE]: -2 }, COLOURFUL_RUNE]);
});

road('a refused raise brings the rune back', start, async (player) => {
  await openRaise(player);
  await player.tap('WndRuneUpQuality', 'item2');
  await pickRunes(player, 0, 1);
  await player.tap('WndRuneUpQuality', 'btnUpQua');
  expect(player.shows('WndRuneUpQuality', 'item')).toBe(false);
  take(player.session, [{ itemType: Item.prism, amount: 10 }]);
  await player.sees('WndRuneUpQuality', 'item');
  expect([player.gains(), wornRune(player, 1)?.itemType]).toEqual([{ [Item.prism]: -10 }, GOLDEN_RUNE]);
});
