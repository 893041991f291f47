import { expect } from 'vitest';
import { AuctionSource } from '#game/ui/family/auction/auctionRules';
import type { ListedLot } from '#game/ui/family/auction/lotRows';
import { Item } from '#wire/Item';
import { CreateAuctionAddPriceReq, OnAuctionAddPriceRet } from '#wire/MsgKVRE';
import { huntOf } from '#world/features/guild/boss/rules';
import { leaveResult } from '#world/features/guild/boss/testing';
import { guildOf } from '#world/features/guild/home/guilds';
import { openInGuild } from '#world/features/guild/home/testing';
import { credit } from '#world/features/pve/mine/holdings';
import { takeMail } from '#world/features/social/mail/testing';
import { middleOf } from '#world/game/testing/aim';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { HOME, loseGuild, openInFamily } from '../league/testing';
import { RESIDENT_THINKS_S } from './bids';
import { addToFund } from './funds';
import { auctions, putUp } from './lots';

const [HUB, LIST, BID, RECORDS, BANNER] = [
  'WndAuctionMain',
  'WndAuctionList',
  'WndAuctionConfirm',
  'WndAuctionLog',
  'WndAuctionBroadcast',
] as const;
const PURSE = { [Item.diamonds]: 5000 };

const lotOf = (itemType: number) => (row: ListedLot) => row.SAG?.sk_item_type === itemType;

async function pay(player: Gamer, itemType: number, button: 'btnAdd' | 'btnAuto'): Promise<void> {
  await player.tap(LIST, 'list', lotOf(itemType), button);
  await player.tap(BID, 'btnYes');
  await player.until(() => !player.windows.includes(BID));
}

road("the family's sale: preview, bids, extra time and the fund", { level: 30, items: PURSE, time: 'Mon 11:58' }, async (player) => {
  await openInFamily(player, 'FamilyMap');
  await player.sees(LIST, /On sale for 10 h/);
  expect([player.text(LIST, 'lbl_page'), player.control(LIST, 'list', 0, 'btnAdd').enabled]).toEqual(['1/2', false]);
  await player.picture('the preview');
  await player.tap(LIST, 'btnSwith');
  expect(player.text(LIST, 'btnSwith')).toBe('At 12:00');
  await player.close(HUB);
  await player.pass({ minutes: 1 });
  await player.sees(BANNER, /about to start/);
  await player.picture('the banner');
  const { x, y } = middleOf(player.control(BANNER, 'time'));
  expect(player.control(BANNER).hitTest(x, y)).toBeUndefined();
  await player.tap(BANNER, 'btnGo');
  await player.pass('Mon 12:00');
  await player.sees(LIST, /h left/);

  await pay(player, Item.chestOfChoice, 'btnAdd');
  expect([player.gains(), player.shows(LIST, 'list', lotOf(Item.chestOfChoice), 'img_join')]).toEqual([{ [Item.diamonds]: -500 }, true]);
  await player.picture('on sale');
  await player.pass({ seconds: RESIDENT_THINKS_S });
  await player.until(() => player.text(LIST, 'list', lotOf(Item.chestOfChoice), 'lbl_cur') === '600');
  expect(player.gains()).toEqual({ [Item.diamonds]: 500 });
  await player.tap(LIST, 'btnLog');
  await player.tap(RECORDS, 'btnLog2');
  expect(player.text(RECORDS, 'list', 0, 'lbl_cur')).toBe('550');
  await player.picture('outbid');
  await player.close(RECORDS);
  await pay(player, Item.emberEgg, 'btnAuto');
  expect(player.gains()).toEqual({ [Item.diamonds]: -900 });

  await player.pass('Mon 21:59');
  await player.pass({ seconds: 30 });
  await pay(player, Item.chestOfChoice, 'btnAdd');
  expect(player.gains()).toEqual({ [Item.diamonds]: -600 });
  await player.pass('Mon 22:00');
  await player.until(() => player.rows(LIST, 'list').length === 1);
  await player.close(HUB);
  await player.sees(BANNER, /Extra time/);
  await player.tap(BANNER, 'btnGo');
  await player.pass({ minutes: 1 });
  await player.sees(LIST, /No buyer/);
  expect([0, 1].map((row) => player.text(LIST, 'list', row, 'lbl_price'))).toEqual(['900', '600']);
  await player.picture('the deals');
  await player.tap(LIST, 'btnLog');
  await player.tap(RECORDS, 'btnLog1');
  expect([0, 1].map((row) => player.text(RECORDS, 'list', row, 'lbl_done')).sort()).toEqual(['600', '900']);
  await player.close(RECORDS);
  await player.tap(HUB, 'btnTab1');
  // The family's box adds 5000.
  await player.until(() => player.text('WndAuctionFund', 'lbl_num') === '6500');

  await player.relogin();
  await takeMail(player, /Auction won/);
  expect(player.gains()).toEqual({ [Item.chestOfChoice]: 1 });
});

road(
  "a guild boss's lot is won, its fund shared, and the rest sold to the world",
  { veteran: true, items: PURSE, time: 'Mon 19:00' },
  async (player) => {
    const guild = guildOf(player.session);
    if (guild) huntOf(player.server, guild).hp = 1;
    await openInGuild(player, 'g_guild_boss');
    await player.tap('WndGuildBossFight', 'btnFight');
    await player.tap('WndForm', 'btnSave');
    await player.skipBattle();
    await leaveResult(player);
    await player.close('WndGuildBossFight');
    player.gains();
    await player.tap('WndGuildMain', 'btnAuction');
    await player.tap(HUB, 'btnTab4');
    await player.sees(LIST, /Next sale in/);
    await player.picture('no lots of the battle');
    await player.tap(HUB, 'btnTab3');
    await pay(player, Item.recruitmentScroll, 'btnAuto');
    expect(player.gains()).toEqual({ [Item.diamonds]: -600 });

    await player.pass('Mon 22:01');
    await player.tap(HUB, 'btnTab6');
    await player.sees('WndAuctionGuildFund', /Mailed to all/);
    const share = Number(player.text('WndAuctionGuildFund', 'list', /Guild boss/, 'expect_num'));
    expect([player.text('WndAuctionGuildFund', 'list', /Guild boss/, 'total_num'), share]).toEqual(['600', 23]);
    // The price of a lot that was sold in extra time belongs to the next day.
    addToFund(player.server, AuctionSource.guildBoss, guild?.id ?? 0, 900);
    await player.wait(1000);
    expect(player.text('WndAuctionGuildFund', 'list', /Guild boss/, 'total_num')).toBe('600');
    await player.relogin();
    await takeMail(player, /Guild boss: your share/);
    expect(player.gains()).toEqual({ [Item.diamonds]: share });

    await player.tap('WndMapEntrance', 'btnAuction');
    await player.tap('WndMapEntrance', 'btnFailAuction');
    await pay(player, Item.breakthroughStone, 'btnAuto');
    expect(player.gains()).toEqual({ [Item.diamonds]: -300 });
  },
);

road("a share of the guild boss's fund is earned anew each day", { veteran: true, time: 'Mon 23:00' }, async (player) => {
  await openInGuild(player, 'g_guild_boss');
  await player.tap('WndGuildBossFight', 'btnFight');
  await player.tap('WndForm', 'btnSave');
  await player.skipBattle();
  await leaveResult(player);
  await player.close('WndGuildBossFight');
  credit(player.session, 20);
  await player.pass({ minutes: 1 });
  await player.tap('WndGuildMain', 'btnAuction');
  await player.tap(HUB, 'btnTab6');
  const fights = () => player.text('WndAuctionGuildFund', 'list', /Guild boss/, 'need_num');
  expect([fights(), player.text('WndAuctionGuildFund', 'list', /Mine/, 'need_num')]).toEqual(['1/1', '10/10']);
  await player.pass('Tue 9:00');
  expect(fights()).toBe('0/1');
});

road("the banner leads to the guild's tab whose sale begins", { veteran: true, time: 'Mon 20:54' }, async (player) => {
  await player.tap(BANNER, 'btnGo');
  await player.sees(LIST, /Mine auction/);
  expect(player.windows).not.toContain(HOME);
});

road('a host is asked once for reminders of the sale', { veteran: true, host: 'wechat' }, async (player) => {
  await openInFamily(player, 'FamilyMap');
  expect(await player.confirm()).toMatch(/family's sale begins/);
  expect(player.channel.host?.subscriptions).toHaveLength(1);
  await player.close(HUB);
  await player.tap(HOME, 'FamilyMap');
  await player.settle(LIST);
  expect(player.popups).toEqual([HUB, LIST, HOME]);
});

road(
  "a rival's bid returns the diamonds, and nobody bids without them or from outside the family",
  { veteran: true, items: PURSE },
  async (player) => {
    await openInFamily(player, 'FamilyMap');
    await pay(player, Item.chestOfChoice, 'btnAdd');
    const idAuction = auctions.of(player.server).lots.find(({ price }) => price)?.id;
    const rivals = [
      player.meet('outsider', { level: 30, items: PURSE }),
      player.meet('pauper', { veteran: true, items: { [Item.diamonds]: 549 } }),
      player.meet('rival', { veteran: true, items: { [Item.diamonds]: 550 } }),
    ];
    const answers = rivals.map((rival) => rival.say(CreateAuctionAddPriceReq, { idAuction, buyOut: 0 }).heard(OnAuctionAddPriceRet));
    expect([answers.flat().map(({ ok }) => ok), player.gains()]).toEqual([[0, 0, 1], {}]);
    await player.until(() => !player.shows(LIST, 'list', lotOf(Item.chestOfChoice), 'img_join'));

    await player.tap(LIST, 'btnLog');
    await player.tap(RECORDS, 'btnLog2');
    await player.sees(RECORDS, /^550$/);
    player.meet('collector', { veteran: true, items: PURSE }).say(CreateAuctionAddPriceReq, { idAuction, buyOut: 0 });
    await player.sees(RECORDS, /^600$/);
    // The client's clock ends the sale before the server's word comes.
    player.world.gameLine.delay = 1500;
    await player.pass('Mon 21:59');
    await player.pass({ seconds: 58 });
    await player.until(() => !player.shows(RECORDS, 'list', 0, 'lbl_cur'));
  },
);

road(
  'whoever loses his guild bids there no more, and gets back what a higher bid sets free',
  { veteran: true, items: PURSE, time: 'Mon 19:00' },
  async (player) => {
    const [guild, [{ idGoods }]] = [guildOf(player.session), auctions.of(player.server).lots];
    putUp(player.server, AuctionSource.guildBoss, [{ itemType: idGoods, amount: 2 }], guild?.id);
    const mate = player.meet('mate', { veteran: true, items: PURSE });
    await openInGuild(player, 'btnAuction');
    await player.tap(HUB, 'btnTab3');
    await player.tap(LIST, 'list', 0, 'btnAdd');
    await player.tap(BID, 'btnYes');
    await player.until(() => !player.windows.includes(BID));
    const price = -(player.gains()[Item.diamonds] ?? 0);
    await player.tap(LIST, 'list', (row: ListedLot) => !row.GInfo?.nCurPrice, 'btnAdd');
    await player.sees(BID, 'btnYes');
    loseGuild(player.session);
    await player.until(() => !player.popups.length);

    const idAuction = auctions.of(player.server).lots.find(({ idBidder }) => idBidder === player.record.id)?.id;
    mate.say(CreateAuctionAddPriceReq, { idAuction, buyOut: 0 });
    expect([price, player.gains()]).toEqual([500, { [Item.diamonds]: 500 }]);
  },
);

road(
  'after a new login the player still sees where he leads in the world sale',
  { veteran: true, items: PURSE, time: 'Mon 22:05' },
  async (player) => {
    const openSale = async () => {
      await player.tap('WndBattle', 'btnMap');
      await player.tap('WndMapEntrance', 'btnAuction');
      await player.tap('WndMapEntrance', 'btnFailAuction');
    };
    await openSale();
    await pay(player, Item.chestOfChoice, 'btnAdd');
    await player.relogin();
    await openSale();
    await player.sees(LIST, 'list', lotOf(Item.chestOfChoice), 'img_join');
  },
);
