import { expect } from 'vitest';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { PlayerFlag } from '#wire/PlayerFlag';
import type { Actor } from '#world/game/Actor';
import { attributeOf, setAttribute, take } from '#world/game/goods';
import { mailbox } from '#world/game/mail';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { progressIn } from '../progress/progress';

const [GATE, MAIN, MAP, SELL] = ['WndMistIllusionOpen', 'WndMistIllusionMain', 'WndMistIllusionMap', 'WndMistIllusionSell'];

async function enter(player: Gamer): Promise<void> {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnMist');
}

async function win(player: Gamer): Promise<void> {
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await player.picture('a victory');
  await player.tap('WndBattleRes', /^Back$/);
  await player.sees(MAP);
}

road(
  'the mist is opened, and fought by a free entry and with a bought pass',
  { veteran: true, map: 100020, attributes: { [Attr.vipLevel]: 3 } },
  async (player) => {
    await player.tap('WndBattle', 'btnMap');
    expect(player.control('WndMapEntrance', 'mistFlag').visible).toBe(true);
    await player.tap('WndMapEntrance', 'btnMist');
    await player.tap(GATE, 'btnOpen');
    await player.tap(MAIN, 'btnMap0');
    expect([player.text(MAP, 'costNum'), player.shows(MAP, 'g_show_map')]).toEqual(['Free entries: 2', false]);
    await player.tap(MAP, 'btnFight');
    await win(player);
    expect([Object.values(player.gains()), player.text(MAP, 'costNum')]).toEqual([[1, 1], 'Free entries: 1']);

    take(player.session, [{ itemType: Item.mirrorLakePass, amount: player.has(Item.mirrorLakePass) }]);
    player.gains();
    await player.relogin();
    await enter(player);
    await player.sees(MAIN);
    await player.picture('the maps');
    await player.tap(MAIN, 'btnMap1');
    await player.tap(MAP, 'btnFight');
    await player.tap('WndBuyItem', 'btnBuy');
    expect(player.gains()).toEqual({ [Item.diamonds]: -60, [Item.mirrorLakePass]: 1 });
    await player.sees(MAP, /1\/1/);
    expect(player.text(MAP, 'show_map')).toBe('30');
    await player.tap(MAP, 'btnFight');
    expect(await player.confirm()).toMatch(/too strong for you/);
    await win(player);
    const { [Item.mirrorLakePass]: spent, ...drops } = player.gains();
    expect([spent, Object.values(drops), player.text(MAP, 'costNum')]).toEqual([-1, [1, 1], '0/1']);
  },
);

function hasUsedFreeEntries(actor: Actor): void {
  setAttribute(actor, Attr.flags, attributeOf(actor.player, Attr.flags) + 2 ** PlayerFlag.mistIllusionOpen);
  progressIn(actor, MapType.mistIllusion).tries = 0;
}

road(
  'the dots of the mist go out with the last entry',
  {
    veteran: true,
    items: { [Item.whisperingMarshPass]: 0, [Item.mirrorLakePass]: 0, [Item.phantomCourtPass]: 1 },
    prepare: hasUsedFreeEntries,
  },
  async (player) => {
    const dots = () => [player.hasDot(MAIN, 'btnMap2'), player.hasDot('WndMapEntrance', 'mistFlag')];
    await enter(player);
    await player.sees(MAIN);
    expect(dots()).toEqual([true, true]);
    await player.tap(MAIN, 'btnMap2');
    await player.tap(MAP, 'btnFight');
    await player.confirm();
    await win(player);
    expect(player.gains()[Item.phantomCourtPass]).toBe(-1);
    await player.until(() => !dots().includes(true));
  },
);

road(
  'loot is sold by its quality',
  {
    veteran: true,
    items: {
      [Item.mistDew]: 3,
      [Item.glowingMoss]: 1,
      [Item.fogPearl]: 2,
      [Item.wispLantern]: 0,
      [Item.phantomCrown]: 1,
      [Item.phantomCourtPass]: 1,
    },
  },
  async (player) => {
    const isTicked = (box: string) => Reflect.get(player.control(SELL, box), 'selected');
    await enter(player);
    await player.tap(GATE, 'btnOpen');
    await player.tap(MAIN, 'btnSell');
    await player.tap(SELL, 'check_qua2');
    await player.tap(SELL, 'btnSell');
    expect([player.tips(), player.items(SELL, 'list').length, isTicked('check_qua2')]).toEqual([['Choose what to sell first.'], 4, false]);
    await player.tap(SELL, 'check_qua0');
    await player.tap(SELL, 'list', { itemType: Item.fogPearl }, 'check_sel');
    expect([isTicked('check_qua1'), player.text(SELL, 'total_num'), player.text(SELL, 'price_num0')]).toEqual([true, '6', '25000']);
    await player.picture('chosen');
    await player.tap(SELL, 'btnSell');
    await player.confirm();
    expect([player.gains(), player.shows(SELL)]).toEqual([
      { [Item.gold]: 25_000, [Item.mistDew]: -3, [Item.glowingMoss]: -1, [Item.fogPearl]: -2 },
      false,
    ]);
  },
);

road('without a god weapon the mist stays closed', { level: 40, map: 100020 }, async (player) => {
  await enter(player);
  await player.sees(GATE, /0\/1/);
  await player.picture('no weapon');
  expect(player.control(GATE, 'btnOpen').enabled).toBe(false);
});

road('a victory pays by mail if the link is lost during the fight', { veteran: true, map: 100020 }, async (player) => {
  await player.tap('WndBattle', 'btnMap');
  await player.tap('WndMapEntrance', 'btnMist');
  await player.tap(GATE, 'btnOpen');
  await player.tap(MAIN, 'btnMap0');
  await player.tap(MAP, 'btnFight');
  await player.tap('WndForm', 'btnSave');
  player.cutLink();
  await player.reconnect();
  expect(player.gains()).toEqual({});
  const drops = mailbox.of(player.record).mails.at(-1)?.goods ?? [];
  expect(drops.map(({ amount }) => amount)).toEqual([1, 1]);
  await player.relogin();
  expect(mailbox.of(player.record).mails.filter(({ title }) => title === 'A battle without you')).toHaveLength(1);
});
