import { expect } from 'vitest';
import { s_item_type } from '#game/data/tables/s_item_type';
import { tapObject } from '#platform/input/TouchInput';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Item } from '#wire/Item';
import { dark, lit } from '#world/features/hub/dots/testing';
import { road } from '#world/game/testing/road';

const PIECE_OF_LYRA = 2100110;
const PIECE_OF_ARDEN = 2101000;
const ARDEN = 101000;

road('a chest of choice gives what was chosen, once', { level: 20, items: { [Item.chestOfChoice]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  expect(player.hasDot('WndBagNew', 'list', { TypeID: Item.chestOfChoice })).toBe(true);
  await player.tap('WndBagNew', 'list', { TypeID: Item.chestOfChoice });
  await player.tap('WndOpenBox4in1', 'btn_yes');
  expect([player.tips(), player.gains()]).toEqual([['Please choose something.'], {}]);

  await player.tap('WndOpenBox4in1', 'list', 0, 'cbSel');
  await player.tap('WndOpenBox4in1', 'btn_yes');
  expect(player.tips()).toContain('Breakthrough Stone x50');
  expect(player.gains()).toEqual({ [Item.chestOfChoice]: -1, [Item.breakthroughStone]: 50 });

  await player.relogin();
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  expect(player.shows('WndBagNew', 'list', { TypeID: Item.chestOfChoice })).toBe(false);
});

road('a rename card leads to a new name', { level: 10, items: { [Item.renameCard]: 1 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'list', { TypeID: Item.renameCard });
  await player.tap('WndTipItemInfo', 'btnR');
  await player.sees('WndRename', 'UserName');
});

road('more room for gear costs more each time', { level: 20, items: { [Item.diamonds]: 150 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Gear/);
  for (const price of [50, 100]) {
    const room = player.text('WndBagNew', 'bagNum');
    await player.tap('WndBagNew', 'btnAdd');
    expect(await player.confirm()).toContain(String(price));
    expect(player.gains()).toEqual({ [Item.diamonds]: -price });
    expect(player.text('WndBagNew', 'bagNum')).not.toBe(room);
  }
});

road(
  'boxes are opened as many as were chosen, and a double tap opens no more',
  { level: 20, items: { [Item.twoHoursOfGold]: 5 } },
  async (player) => {
    await player.tap('WndBattle', 'btnBagNew');
    await player.tap('WndBagNew', 'btnTab0');
    await player.tap('WndBagNew', 'list', { TypeID: Item.twoHoursOfGold });
    await player.tap('WndOpenBox', 'btnAdd1');
    const open = player.control('WndOpenBox', 'OpenOkBt');
    tapObject(open);
    tapObject(open);
    await player.until(() => !player.windows.includes('WndOpenBox'));
    // Each item is worth two hours on the first map, which brings 60 gold a minute.
    expect(player.gains()).toEqual({ [Item.twoHoursOfGold]: -2, [Item.gold]: 14_400 });
  },
);

road(
  'the bag has a dot until everything in it has been used',
  { level: 20, prepare: ({ player }) => void (player.items = {}) },
  async (player) => {
    await dark(player, ['WndBattle', 'FlagBagNew']);
    await player.command(`additem ${Item.twoHoursOfGold} 2`, `additem ${Item.chestOfTheRoad} 1`);
    await lit(player, ['WndBattle', 'FlagBagNew']);
    await player.tap('WndBattle', 'btnBagNew');
    await player.tap('WndBagNew', 'btnAuto');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.twoHoursOfGold]: -2, [Item.gold]: 14_400 });
    // Chests of the road are kept for a better map.
    await player.tap('WndBagNew', 'btnAuto');
    expect([player.tips().at(-1), player.gains()]).toEqual(['There is nothing to use all at once.', {}]);
    await player.tap('WndBagNew', 'list', { TypeID: Item.chestOfTheRoad });
    await player.tap('WndOpenBox', 'OpenOkBt');
    await player.sees('WndOfflineIncome', 'offlineTime');
    expect(player.text('WndOfflineIncome', 'offlineTime')).toBe('2 h 0 min');
    // On the first map, 60 gold, 20 hero experience and 1 information a minute.
    const income = { [Item.gold]: 7200, [Item.heroExperience]: 2400, [Item.information]: 120 };
    expect(player.gains()).toEqual({ [Item.chestOfTheRoad]: -1, ...income });
    await dark(player, ['WndBattle', 'FlagBagNew']);
  },
);

road(
  'pieces are put together to heroes, all at once',
  { level: 20, items: { [PIECE_OF_LYRA]: 29, [PIECE_OF_ARDEN]: 65 } },
  async (player) => {
    await player.tap('WndBattle', 'btnBagNew');
    await lit(player, ['WndBagNew', 'Flag2']);
    await player.tap('WndBagNew', 'btnTab2');
    await player.tap('WndBagNew', 'btnAuto');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [PIECE_OF_ARDEN]: -60, [ARDEN]: 2 });
    await dark(player, ['WndBagNew', 'Flag2']);
    await player.tap('WndBagNew', 'btnAuto');
    expect([player.tips(), player.gains()]).toEqual([['There is nothing to merge.'], {}]);
  },
);

road('crates of gear are opened until the bag is full', { level: 20, items: { [Item.smithsCrate]: 500 } }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', /Gear/);
  const [held, places] = player.text('WndBagNew', 'bagNum').split('/').map(Number);
  await player.tap('WndBagNew', 'btnTab0');
  await player.tap('WndBagNew', 'btnAuto');
  await player.closeRewards();
  expect(player.gains()[Item.smithsCrate]).toBe(held - places);
  await player.tap('WndBagNew', /Gear/);
  expect(player.text('WndBagNew', 'bagNum')).toBe(`${places}/${places}`);
});

road('each page of the bag begins at the top, and so does a bag that is opened again', { veteran: true }, async (player) => {
  const scroll = async () => {
    await player.drag(['WndBagNew', 'list', 8], { dy: -300 });
    expect(place()).toBeGreaterThan(100);
  };
  const place = () => player.control<DataGroup>('WndBagNew', 'list').scrollV;
  await player.tap('WndBattle', 'btnBagNew');
  await player.tap('WndBagNew', 'btnTab0');
  await scroll();
  await player.tap('WndBagNew', 'btnTab1');
  expect(place()).toBe(0);
  await scroll();
  await player.tap('WndBattle', 'btnFight');
  await player.tap('WndBattle', 'btnBagNew');
  expect(place()).toBe(0);
});

road('gear is sold for what it is worth', { veteran: true }, async (player) => {
  await player.tap('WndBattle', 'btnBagNew');
  for (const tab of [0, 3, 4, 5, 1]) {
    await player.tap('WndBagNew', `btnTab${tab}`);
    await player.picture(`page ${tab}`);
  }
  await player.tap('WndBagNew', 'btnSellAll');
  await player.tap('WndChoiceQualitySell', 'btnSellAll');
  const question = await player.confirm();
  const gains = player.gains();
  const { [Item.gold]: gold, ...sold } = gains;
  expect(question).toContain(`Items to sell: ${-sum(sold)}. You will get ${gold} gold.`);
  // All items are of quality 2 and cost 400 each.
  expect([gold, Object.keys(sold).map((type) => s_item_type.Ins.QueryQua(Number(type)))]).toEqual([
    -400 * sum(sold),
    Object.keys(sold).map(() => 2),
  ]);
});

const sum = (goods: Record<number, number>) => Object.values(goods).reduce((total, amount) => total + amount, 0);
