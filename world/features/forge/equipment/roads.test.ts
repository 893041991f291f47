/*
 * Plays through the equipment windows as a player would, and compares the stored record, the texts
 * and the gains with numbers that follow from the content tables. Each road starts with its own
 * player, whose items are chosen to fit the prices that it pays. The calls within a road build on
 * each other: a tap needs the window that the one before opened, and `gains()` reports what has
 * changed since it was last read.
 */
import { expect } from 'vitest';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { EquipEntry } from '#game/ui/forge/equipment/pieces';
import { LINE_ACTIVE, LINE_INACTIVE } from '#game/ui/forge/equipment/tipLines';
import { WndEquipSwitch } from '#game/ui/forge/equipment/WndEquipSwitch';
import { WndTipEquip } from '#game/ui/forge/equipment/WndTipEquip';
import { Item } from '#wire/Item';
import { equipType } from '#world/content/tables/equipment';
import { openHero } from '#world/features/hero/main/testing';
import type { Actor } from '#world/game/Actor';
import { addEquipment, addHero } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { CAMP_SEAL, GOD_IRON } from './content';

const WARRIOR = 1;
const KAEDE = 102100;
/**
 * Star 4 is the lowest with a suit, so blade and helm of that star are enough for the bonus of two
 * pieces.
 */
const [BLADE, BETTER_BLADE, HELM] = [equipType(4, WARRIOR, 1), equipType(5, WARRIOR, 1), equipType(4, WARRIOR, 2)];
/**
 * Star 30 is the first god star. Star 29 lies just below it, which makes those blades the material
 * for every forging.
 */
const [MYTHIC_BLADE, GOD_BLADE] = [29, 30].map((star) => equipType(star, WARRIOR, 1));

/**
 * The hero is looked up at each call, so the values are current after a change and after
 * `relogin`.
 */
const kaede = (player: Gamer) => Object.values(player.record.heroes).find(({ idCardType }) => idCardType === KAEDE);
const ofType = (type: number) => (entry: EquipEntry) => entry.IInfo.TypeID === type;

road(
  'equipment is worn, replaced, makes a suit, and is sold',
  { level: 20, items: { [BLADE]: 1, [BETTER_BLADE]: 1, [HELM]: 1 }, prepare: (actor) => addHero(actor, KAEDE) },
  async (player) => {
    const values = () => [kaede(player)?.nAtk ?? 0, kaede(player)?.nHp ?? 0];
    const [attack, health] = values();
    const suitColour = () => WndTipEquip.Ins.ui.suit_attr[0].textColor;
    await openHero(player, KAEDE);
    await player.tap('WndHeroMain', 'g_equip1');
    await player.tap('WndEquipList', 'DataList', ofType(BLADE), 'btnEquip');
    // A blade of star 4 brings 48 attack and no health.
    expect(values()).toEqual([attack + 48, health]);

    await player.tap('WndHeroMain', 'g_equip1');
    await player.sees('WndTipEquip', 'suit_attr0');
    // One piece alone makes no set, so the line is there but has the inactive colour.
    expect(suitColour()).toBe(LINE_INACTIVE);
    // The first tap on `btnIdx1` leads from the worn blade to the list. The second, in the tip of
    // the listed blade, puts that one on in its place.
    await player.tap('WndTipEquip', 'btnIdx1');
    await player.tap('WndEquipList', 'DataList', 0, 'item');
    await player.tap('WndTipEquip', 'btnIdx1');
    await player.tap('WndHeroMain', 'g_equip2');
    await player.tap('WndEquipList', 'DataList', ofType(HELM), 'btnEquip');
    // The better blade brings 60 attack instead of 48. The helm brings 360 health and the set 240:
    // the two pieces have stars 5 and 4, so the set counts as star 4, at 60 for each star.
    expect(values()).toEqual([attack + 60, health + 360 + 240]);

    await player.tap('WndHeroMain', 'g_equip2');
    await player.sees('WndTipEquip', 'suit_attr0');
    expect([player.text('WndTipEquip', 'suit_attr0'), suitColour()]).toEqual(['Health: 240', LINE_ACTIVE]);
    await player.picture('with a suit');
    await player.tap('WndTipEquip', 'btnIdx0');
    // Reading the gains here discards the earlier ones, so that the check below sees nothing but
    // the sale.
    player.gains();
    await player.tap('WndHeroMain', 'g_equip2');
    await player.tap('WndEquipList', 'DataList', ofType(HELM), 'item');
    await player.tap('WndTipEquip', 'btnIdx0');
    await player.tap('WndSellTempItems', 'btnSell');
    expect(player.gains()).toEqual({ [HELM]: -1, [Item.gold]: 900 });
    await player.relogin();
    // With the helm sold, its 360 health and the 240 of the set are both gone, and the better
    // blade stays on.
    expect([values(), player.gains()]).toEqual([[attack + 60, health], {}]);
  },
);

/**
 * Enough for one change of camp and one forging, with a rest of each currency: 1 seal, 5 God Iron
 * and 100,000 gold.
 */
const smithy = {
  level: 20,
  items: { [MYTHIC_BLADE]: 2, [GOD_IRON]: 25, [CAMP_SEAL]: 3, [Item.gold]: 600_000 },
  // A fixed camp, so that the road can tell later that it has changed.
  prepare: (actor: Actor) => addEquipment(actor, GOD_BLADE, 3),
};

road('god equipment gets another camp and another star', smithy, async (player) => {
  // The blades of star 29 have lower ids and are passed over. The comparison still finds the piece
  // after the forging has raised its `TypeID`.
  const piece = () => Object.values(player.record.equipment).find(({ TypeID }) => TypeID >= GOD_BLADE);
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /^(Gear|Equipment)$/);
  await player.tap('WndBagNew', 'list', { TypeID: GOD_BLADE });
  await player.tap('WndTipGodEquip', 'btnSwitch');
  await player.tap('WndEquipSwitch', 'btnSwitch');
  // The second tap follows while the first change is still being shown. The gains below prove that
  // the two taps cost one change, 2 seals.
  await player.tap('WndEquipSwitch', 'btnSwitch');
  await player.wait(2200);
  const camp = piece()?.camp ?? 0;
  const { img_sel, img_camp } = WndEquipSwitch.Ins.ui;
  // Exactly one light may be on, and it must be that of the camp in the record.
  expect(img_sel.entries().flatMap(([n, light]) => (light.visible ? [img_camp[n].source] : []))).toEqual([`ywbg388_${camp}_png`]);
  await player.close('WndFlyGetItemSwitch');
  await player.close('WndEquipSwitch');
  // The result is certain despite the dice, because `switchCamp` leaves the present camp out of
  // the draw.
  expect([camp === 3, player.gains()]).toEqual([false, { [CAMP_SEAL]: -2 }]);
  expect(player.text('WndTipGodEquip', 'camp_desc')).toContain(ZX_GLOBAL.GetCampName(camp));

  await player.tap('WndTipGodEquip', 'btnForge');
  await player.tap('WndEquipForge', 'btnForge');
  expect(player.tips()).toEqual(['Choose the material pieces first.']);
  await player.tap('WndEquipForge', 'cost0');
  // The first forging takes two pieces, so two rows are chosen.
  for (const row of [0, 1]) await player.tap('WndChoiceEquip', 'DataList', row);
  await player.tap('WndChoiceEquip', 'btnConfirm');
  await player.tap('WndEquipForge', 'btnForge');
  await player.sees('WndSoulStoneUpStarShow', 'rune_new');
  // The piece keeps its place in the record and only its type changes, which shows in the gains as
  // one type lost and another won.
  expect(player.gains()).toEqual({ [GOD_BLADE]: -1, [GOD_BLADE + 1]: 1, [MYTHIC_BLADE]: -2, [GOD_IRON]: -20, [Item.gold]: -500_000 });
  await player.relogin();
  expect([piece()?.TypeID, player.gains()]).toEqual([GOD_BLADE + 1, {}]);
});

/**
 * Exactly the price of the third forging: 4 blades, 60 God Iron and 1,500,000 gold. The piece
 * starts two stars above the first god star.
 */
const lastStar = {
  level: 20,
  items: { [MYTHIC_BLADE]: 4, [GOD_IRON]: 60, [Item.gold]: 1_500_000 },
  prepare: (actor: Actor) => addEquipment(actor, GOD_BLADE + 2, 3),
};

road('the last forging takes the gold that it names', lastStar, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /^(Gear|Equipment)$/);
  await player.tap('WndBagNew', 'list', { TypeID: GOD_BLADE + 2 });
  await player.tap('WndTipGodEquip', 'btnForge');
  // The label is shortened, so the gains below check the full amount.
  expect(player.text('WndEquipForge', 'costNum2')).toBe('1.5M');
  await player.tap('WndEquipForge', 'cost0');
  for (const row of [0, 1, 2, 3]) await player.tap('WndChoiceEquip', 'DataList', row);
  await player.tap('WndChoiceEquip', 'btnConfirm');
  await player.tap('WndEquipForge', 'btnForge');
  expect(player.gains()).toMatchObject({ [GOD_BLADE + 3]: 1, [Item.gold]: -1_500_000 });
});

/**
 * Two god blades of the same type, which only their camps 3 and 4 tell apart.
 */
const twoBlades = {
  ...smithy,
  prepare(actor: Actor) {
    for (const camp of [3, 4]) addEquipment(actor, GOD_BLADE, camp);
  },
};

road('a late answer of the forge shows the forged piece, and leaves the other one on the anvil', twoBlades, async (player) => {
  const open = async (row: number) => {
    await player.tap('WndBagNew', 'list', row);
    await player.tap('WndTipGodEquip', 'btnForge');
  };
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /^(Gear|Equipment)$/);
  await open(0);
  await player.tap('WndEquipForge', 'cost0');
  for (const row of [0, 1]) await player.tap('WndChoiceEquip', 'DataList', row);
  await player.tap('WndChoiceEquip', 'btnConfirm');
  // The delay is set after the materials are chosen, so it holds back the answer to the forging
  // while the windows are closed and the other blade is opened.
  player.world.gameLine.delay = 2500;
  await player.tap('WndEquipForge', 'btnForge');
  await player.close('WndEquipForge');
  await player.close('WndTipGodEquip');
  await open(1);
  await player.sees('WndSoulStoneUpStarShow', 'rune_new');
  // The star must go to the blade of camp 3, for which the request was sent, although the one of
  // camp 4 is open when the answer comes.
  expect(Object.values(player.record.equipment).flatMap(({ TypeID, camp }) => (camp ? [[TypeID, camp]] : []))).toEqual([
    [GOD_BLADE + 1, 3],
    [GOD_BLADE, 4],
  ]);
  await player.close('WndSoulStoneUpStarShow');
  expect(player.text('WndTipGodEquip', 'camp_desc')).toContain(ZX_GLOBAL.GetCampName(4));
  // The forge of the second blade has to stay open once the show of the first is closed.
  expect(player.popups[0]).toBe('WndEquipForge');
});
