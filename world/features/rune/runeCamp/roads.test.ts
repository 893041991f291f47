/*
 * Plays the recast of a rune's camp attributes and the change of its camp. Both roads start from a
 * worn rune with two of its four attribute slots filled. The first road also changes the rune on
 * the server between the recast and the save, to test how the two sets of attributes are merged.
 */
import { expect } from 'vitest';
import { Item } from '#wire/Item';
import type { Actor } from '#world/game/Actor';
import { road } from '#world/game/testing/road';
import { changeRune, growInto, runesOwnedBy } from '../runes/runes';
import { addWornRune, tapRuneSlot, wornRune } from '../runes/testing';
import { COLOURFUL_RUNE } from '../runes/things';

/**
 * A 0 in `campAttrArr` is a slot without an attribute, and zeros in `recastCampAttrArr` mean that
 * no recast waits to be saved.
 */
const prepare = (actor: Actor) =>
  addWornRune(actor, COLOURFUL_RUNE, 1, { camp: 3, campAttrArr: [1, 2, 0, 0], recastCampAttrArr: [0, 0, 0, 0] });

road('a recast counts once saved', { level: 50, items: { [Item.recastStone]: 6, [Item.fineRecastStone]: 2 }, prepare }, async (player) => {
  await tapRuneSlot(player, 1);
  await player.tap('WndTipsRuneUp', 'btnRecast');
  await player.tap('WndRuneRecast', 'rune_attribute');
  await player.sees('WndRuneAttribute');
  expect(player.rows('WndRuneAttribute', 'list').length).toBe(8);
  await player.close('WndRuneAttribute');
  expect(player.shows('WndRuneRecast', 'btnSave')).toBe(false);
  await player.tap('WndRuneRecast', 'btnRecast0');
  // The stones are gone, but the current attribute stays as it was until the recast is saved.
  expect([player.gains(), player.text('WndRuneRecast', 'cur_attr0')]).toEqual([{ [Item.recastStone]: -5 }, 'Health: 900']);

  // The player must confirm before a result with equal attributes is replaced.
  changeRune(player.session, runesOwnedBy(player.session)[0], { recastCampAttrArr: [8, 8, 0, 0] });
  await player.wait(300);
  await player.tap('WndRuneRecast', 'btnRecast1');
  expect(await player.confirm()).toContain('Damage 2 times');
  expect(player.gains()).toEqual({ [Item.fineRecastStone]: -2 });
  const rolled = player.text('WndRuneRecast', 'recast_attr0');
  // The rune is awakened before the recast is saved.
  const rune = runesOwnedBy(player.session)[0];
  growInto(player.session, rune, rune.itemType + 1);
  changeRune(player.session, rune);
  // The recast filled the first two slots only, so the save must take those from it and the last
  // two from the awakened rune.
  const expected = [...rune.recastCampAttrArr.slice(0, 2), ...rune.campAttrArr.slice(2)];
  // Makes sure that the awakening really filled the last two slots, as the comparison would prove
  // little otherwise.
  expect(expected).not.toContain(0);
  await player.tap('WndRuneRecast', 'btnSave');
  await player.confirm();
  expect([player.text('WndRuneRecast', 'cur_attr0'), player.shows('WndRuneRecast', 'btnSave')]).toEqual([rolled, false]);
  expect(wornRune(player, 1)?.campAttrArr).toEqual(expected);
});

road('a rune gets another camp', { level: 50, items: { [Item.runeCampSeal]: 2 }, prepare }, async (player) => {
  await tapRuneSlot(player, 1);
  await player.tap('WndTipsRuneUp', 'btnSwitch');
  await player.tap('WndRuneSwitch', 'btnSwitch');
  await player.tap('WndRuneSwitch', 'btnSwitch');
  await player.tap('WndRuneSwitch', 'btnClose');
  await player.until(() => player.windows.includes('WndFlyGetItemSwitch'));
  // There are two seals, so a second change could have been paid for. One seal spent shows that
  // the second tap had no effect.
  expect([player.gains(), player.windows.includes('WndRuneSwitch')]).toEqual([{ [Item.runeCampSeal]: -1 }, true]);
  expect(wornRune(player, 1)?.camp).not.toBe(3);
});
