import { expect } from 'vitest';
import type { RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { CreateRedRuneMergeReq, OnRedRuneMergeRet } from '#wire/MsgVD';
import { addRune, runesOf } from '#world/features/rune/runes/runes';
import { Pool, skillIn } from '#world/features/rune/runes/skills';
import { tickRune } from '#world/features/rune/runes/testing';
import { GOLDEN_RUNE, RED_ESSENCE, RED_RUNE, runeOfQuality } from '#world/features/rune/runes/things';
import type { Actor } from '#world/game/Actor';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { tapInVain } from '#world/game/testing/tapInVain';

const [GREY, GREEN, BLUE] = [1, 2, 3].map(runeOfQuality);
const TAB = 'WndCompRune';
const ESSENCE_TAB = 'WndCompRuneEssence';

/** Goes from the tip of a grey or red rune in the bag to the tab in which the rune can be used. */
async function goFromBag(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Runes/);
  await player.tap('WndBagNew', 'list', (rune?: RuneInfo) => rune?.itemType === GREY || rune?.itemType === RED_RUNE);
  await player.tap('WndTipRune', 'btnIdx0');
}

road(
  'runes are merged by quick choice, and by the picker until a merge fails',
  { level: 50, items: { [Item.gold]: 50000, [GREY]: 5, [BLUE]: 12 } },
  async (player) => {
    await goFromBag(player);
    await player.tap(TAB, 'btnRuneAuto');
    expect([player.text(TAB, 'resetInfo'), player.text(TAB, 'cost_num_rune')]).toEqual(['Chance: 100%', '2000']);
    await player.picture('with five runes');
    await player.tap(TAB, 'btnRuneComp');
    expect(await player.closeRewards()).toContain('Green Rune');
    expect(player.gains()).toEqual({ [Item.gold]: -2000, [GREY]: -5, [GREEN]: 1, [Item.smeltPoints]: 5 });

    // Two runes succeed in one of four attempts.
    for (let hasFailed = false; !hasFailed; ) {
      await player.tap(TAB, 'g_rune0');
      await player.sees('WndRuneCompFilter', 'list', 0);
      const first = (player.items('WndRuneCompFilter', 'list') as RuneInfo[]).findIndex(({ itemType }) => itemType === BLUE);
      for (const row of [first, first + 1]) await tickRune(player, 'WndRuneCompFilter', 'list', row);
      await player.close('WndRuneCompFilter');
      await player.tap(TAB, 'btnRuneComp');
      expect(player.text(TAB, 'resetInfo')).toBe('Chance: 25%');
      await player.wait(2000);
      hasFailed = player.tips().includes('The merge has failed.');
      const runes = hasFailed ? { [BLUE]: -1 } : { [BLUE]: -2, [BLUE + 1]: 1 };
      expect(player.gains()).toEqual({ [Item.gold]: -7200, [Item.smeltPoints]: 6, ...runes });
      if (!hasFailed) await player.closeRewards();
    }
  },
);

road(
  'the automatic merge ends as its preview says, and its points buy the smelt gift once',
  {
    level: 50,
    items: { [Item.gold]: 13000, [GREY]: 11, [GREEN]: 9, [Item.smeltPoints]: 490 },
    attributes: { [Attr.vipLevel]: 2, [Attr.growthVipLevel]: 1 },
  },
  async (player) => {
    await goFromBag(player);
    await player.tap(TAB, 'btnAutoComp');
    await player.sees('WndRuneAutoCompound', 'list', 0);
    expect(player.items('WndRuneAutoCompound', 'list')).toMatchObject([{ itemType: BLUE }, { itemType: Item.smeltPoints, itemNum: 20 }]);
    expect(player.text('WndRuneAutoCompound', 'cost_money')).toBe('12000');
    await player.tap('WndRuneAutoCompound', 'btnYes');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.gold]: -12000, [GREY]: -10, [GREEN]: -3, [BLUE]: 1, [Item.smeltPoints]: 20 });

    expect(player.shows('WndCompMain', 'flagTab1')).toBe(true);
    await player.tap(TAB, 'smelt_item');
    expect(await player.closeRewards()).toContain('Golden Rune');
    await player.tap(TAB, 'smelt_item');
    await player.sees('WndRuneSmeltGift', /10\/500/);
    expect([player.gains(), player.shows('WndCompMain', 'flagTab1')]).toEqual([{ [Item.smeltPoints]: -500, [GOLDEN_RUNE]: 1 }, false]);
  },
);

road(
  'the preview of the automatic merge tells the full price as soon as the rune week is over',
  { level: 50, items: { [Item.gold]: 2000, [GREY]: 5 }, attributes: { [Attr.growthVipLevel]: 1 } },
  async (player) => {
    const price = () => player.text('WndRuneAutoCompound', 'cost_money');
    await player.relogin({ days: 27 });
    await player.decline();
    await goFromBag(player);
    await player.tap(TAB, 'btnAutoComp');
    await player.sees('WndRuneAutoCompound', 'list', 0);
    expect(price()).toBe('1000');
    await player.pass('Mon 00:00');
    await player.until(() => price() === '2000');
  },
);

road('a refused merge gives the buttons back', { level: 50, items: { [Item.gold]: 2000, [GREY]: 5 } }, async (player) => {
  await goFromBag(player);
  await player.tap(TAB, 'btnRuneAuto');
  await tapInVain(player, player.record.attributes, { [Attr.gold]: 0 }, TAB, 'btnRuneComp');
  expect([player.control(TAB, 'btnRuneComp').enabled, player.has(GREY), player.shows(TAB, 'rune4')]).toEqual([true, 5, true]);
});

function addRedRunes(actor: Actor): void {
  const [plain, rated] = [skillIn(Pool.any, 1), skillIn(Pool.any, 7)];
  for (const skill of [rated, plain, plain]) addRune(actor, RED_RUNE, { skillArr: [skill, skillIn(Pool.plain, 2), 0, 0, 0] });
  addRune(actor, RED_RUNE, { starLev: 1 });
  for (let i = 0; i < 3; i++) addRune(actor, RED_ESSENCE);
}

road('red runes become one essence, in one popup', { level: 50, items: { [Item.gold]: 60000 }, prepare: addRedRunes }, async (player) => {
  await goFromBag(player);
  await player.tap(ESSENCE_TAB, 'btnAuto');
  await player.tap(ESSENCE_TAB, 'btnComp');
  expect([player.rows(ESSENCE_TAB, 'DataList').length, player.tips()]).toEqual([3, ['Choose three red runes.']]);
  await player.wait(2500);
  await tickRune(player, ESSENCE_TAB, 'DataList', 2);
  expect(await player.confirm()).toContain('rated skill');
  await player.picture('with three runes');
  await player.tap(ESSENCE_TAB, 'btnComp');
  expect(await player.closeRewards()).toContain('Red Rune Essence');
  await player.wait(2000);
  expect([player.gains(), player.windows.includes('WndFlyGetItem2')]).toEqual([
    { [Item.gold]: -50000, [RED_RUNE]: -3, [RED_ESSENCE]: 1 },
    false,
  ]);

  // Essence is a red rune, too, but no material for more.
  expect(player.items(ESSENCE_TAB, 'DataList')).toEqual([]);
  const bob = player.meet('bob', { level: 50, items: { [Item.gold]: 60000, [RED_ESSENCE]: 3 } });
  bob.say(CreateRedRuneMergeReq, { idRunes: Object.keys(runesOf.of(player.recordOf('bob'))).map(Number) });
  expect(bob.heard(OnRedRuneMergeRet)).toEqual([{ ok: 0 }]);
});
