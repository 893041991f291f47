/*
 * Plays the forge from single merges to refining, with every road starting from an exact set of
 * blades. The expected gold follows from the price table, where the star of the result sets the
 * cost. Pieces are compared by their stars alone, through `stars`, which reads the player's record
 * and not the window.
 */
import { expect } from 'vitest';
import { COMP_TYPE } from '#game/ui/forge/compound/COMP_TYPE';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { equipType } from '#world/content/tables/equipment';
import type { Actor } from '#world/game/Actor';
import { addEquipment } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { rowOfPiece } from '../equipment/pieces';
import { openForge } from './testing';

const blade = (star: number) => equipType(star, 1, 1);

/** A start with exactly these numbers of blades by star. */
const withBlades = (counts: Readonly<Record<number, number>>, attributes = {}) => ({
  level: 20,
  attributes,
  items: { [Item.gold]: 1_000_000, [Item.diamonds]: 600 },
  prepare(actor: Actor) {
    // Whatever the player already owns is cleared first, as the roads compare the whole list of
    // stars.
    actor.player.equipment = {};
    for (const [star, count] of Object.entries(counts)) for (let i = 0; i < count; i++) addEquipment(actor, blade(Number(star)));
  },
});

/**
 * The comparison is needed because a plain sort goes by text and would put 10 before 2.
 */
const stars = (player: Gamer) =>
  Object.values(player.record.equipment)
    .map((piece) => rowOfPiece(player.session, piece).sk_star)
    .sort((a, b) => a - b);

road('three pieces are compounded, and some time with luck', withBlades({ 1: 2, 3: 150 }, { [Attr.vipLevel]: 9 }), async (player) => {
  await openForge(player);
  // The bench already holds three pieces when it opens, so one more tap is enough for the tip.
  await player.tap('WndCompEquip', 'DataList', 0);
  expect(player.tips()).toEqual(['A merge takes only 3 pieces.']);
  await player.tap('WndCompEquip', 'item_center');
  await player.settle('WndTipCompEquip');
  await player.close('WndTipCompEquip');
  await player.tap('WndCompEquip', 'btnVip');
  await player.picture('with the luck of a VIP');
  await player.tap('WndCompEquip', 'btnVip');
  for (let times = 0; times < 2; times++) await player.tap('WndCompEquip', 'g_item2');
  await player.tap('WndEquipCompoundFilter', 'DataList', 0, 'img_frame');
  expect(player.tips()).toEqual(['All pieces must have the same star.']);
  // Only two blades have star 1, and the tip above shows that they come first, so row 5 is one of
  // star 3.
  await player.tap('WndEquipCompoundFilter', 'DataList', 5, 'img_frame');
  await player.tap('WndEquipCompoundFilter', 'btnYes');

  // Luck decides when this ends: a plain merge turns star 3 into 4, and a lucky one at VIP level 9
  // adds one star more. The 150 blades allow 50 tries, which cost at most 200,000 of the 1,000,000
  // gold.
  while (!stars(player).includes(5)) {
    await player.tap('WndCompEquip', 'btnCompound');
    // The gains also contain the new piece, whose star is not known beforehand, so only the cost
    // is matched.
    expect(player.gains()).toMatchObject({ [blade(3)]: -3, [Item.gold]: -4000 });
    await player.wait(1400);
    // The comparison of old and new is shown for a lucky merge only.
    expect(player.shows('WndCompEquip', 'sg1')).toBe(stars(player).includes(5));
    await player.closeRewards();
  }
});

road('everything is compounded for the gold of the preview', withBlades({ 1: 10, 2: 1 }, { [Attr.growthVipLevel]: 1 }), async (player) => {
  await openForge(player);
  await player.tap('WndCompEquip', 'btnAuto');
  await player.sees('WndEquipAutoCompound', 'DataList', 0);
  // Nine of the ten blades of star 1 become three of star 2 for 3 * 1000 gold. With the one he had
  // that makes four, and three of them become one of star 3 for 2250, which gives 5250.
  expect([player.items('WndEquipAutoCompound', 'DataList'), player.text('WndEquipAutoCompound', 'cost_money')]).toEqual([
    [{ star: 3, pos: 1 }],
    '5250',
  ]);
  await player.tap('WndEquipAutoCompound', 'btnYes');
  // One blade of star 1 and one of star 2 are left over, and the third piece is the new one.
  expect([player.gains()[Item.gold], stars(player).slice(0, 2), stars(player).length]).toEqual([-5250, [1, 2], 3]);
  await player.tap('WndFlyGetItem2', /Details/);
  await player.sees('WndCompEquipLog', 'DataList', 1);
  // The `s` flag lets the pattern run across line breaks between the nine pieces used and the
  // three gained.
  expect(player.text('WndCompEquipLog', 'DataList', 1)).toMatch(/x9.*x3/s);
  await player.settle('WndCompEquipLog');
  await player.tap('WndCompEquipLog', 'btnClose');
});

road('five of the best pieces are refined into god equipment', withBlades({ 29: 5 }), async (player) => {
  await openForge(player, COMP_TYPE.essense);
  await player.tap('WndCompEssense', 'btnCompound');
  expect(player.tips()).toEqual(['Choose enough pieces first.']);
  await player.tap('WndCompEssense', 'btnAuto');
  await player.picture('ready');
  await player.tap('WndCompEssense', 'btnCompound');
  await player.closeRewards();
  // A single piece of star 30 remains, so all five were used up, and 500 of the 600 diamonds are
  // gone.
  expect([player.gains()[Item.diamonds], stars(player)]).toEqual([-500, [30]]);
});

road('the dots go out with the last three pieces', withBlades({ 1: 3 }), async (player) => {
  // This road goes by way of the map instead of `openForge`, because the dot on the map has to be
  // seen before and after.
  await player.tap('WndBattle', 'btnMap');
  expect(player.hasDot('WndMapEntrance', 'FlagEquipCompound')).toBe(true);
  await player.tap('WndMapEntrance', 'btnEquipCompound');
  expect(player.hasDot('WndCompEquip', 'flag_pos1')).toBe(true);
  await player.tap('WndCompEquip', 'btnCompound');
  await player.closeRewards();
  expect([player.gains()[Item.gold], stars(player)]).toEqual([-1000, [2]]);
  // One blade of star 2 is left, too few for another merge, so the dots on the slot and on the tab
  // both go out.
  expect([player.hasDot('WndCompEquip', 'flag_pos1'), player.hasDot('WndCompMain', 'flagTab0')]).toEqual([false, false]);
  await player.close('WndCompMain');
  expect(player.hasDot('WndMapEntrance', 'FlagEquipCompound')).toBe(false);
});
