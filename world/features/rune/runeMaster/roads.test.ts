/*
 * Checks the window that compares two runes of a hero, first with one rune worn and then with
 * both. The bond appears only in the second case.
 */
import { expect } from 'vitest';
import { openHero } from '#world/features/hero/main/testing';
import type { Actor } from '#world/game/Actor';
import { campOf } from '#world/game/heroes';
import { road } from '#world/game/testing/road';
import { addRune } from '../runes/runes';
import { addWornRune, mainHeroOf, tapRuneSlot } from '../runes/testing';
import { ANCIENT_RUNE, COLOURFUL_RUNE } from '../runes/things';

function prepare(actor: Actor): void {
  // The rune gets the hero's own camp, because camp attributes count for heroes of that camp.
  addWornRune(actor, COLOURFUL_RUNE, 1, { starLev: 7, camp: campOf(actor, mainHeroOf(actor)) });
  // This rune is added but not worn, so the road can equip it midway. It has 6 stars against 7, so
  // the two levels can be told apart.
  addRune(actor, ANCIENT_RUNE, { starLev: 6 });
}

road('two colourful runes form a bond at the lower of their stars', { level: 50, prepare }, async (player) => {
  await openHero(player, mainHeroOf(player.session).idCardType);
  await player.tap('WndHeroMain', 'btnRuneMaster');
  await player.sees('WndRuneMaster');
  expect([player.shows('WndRuneMaster', 'g_leftEmpty'), player.text('WndRuneMaster', 'right_attr0')]).toEqual([true, 'Health: 1000']);
  await player.close('WndRuneMaster');

  await tapRuneSlot(player, 2);
  await player.tap('WndRuneList', 'list', 0, 'btnEquip');
  await player.wait(3000);
  await player.picture('with two runes');
  await player.tap('WndHeroMain', 'btnRuneMaster');
  await player.sees('WndRuneMaster');
  const read = (part: string) => player.text('WndRuneMaster', part);
  // The progress reads 6/10, not 7/10: the rune with fewer stars decides.
  expect(['btnLev', 'left_attr0', 'right_attr0', 'rightDesc'].map(read)).toEqual([
    '2',
    'Health: 3000',
    'Health: 6000',
    'Raise both runes to 10 stars (6/10)',
  ]);
  expect(player.shows('WndRuneMaster', 'left_skill_repeat0')).toBe(true);
  await player.tap('WndRuneMaster', 'right_skill0');
  await player.sees('WndTipSkill', /Wrath/);
});
