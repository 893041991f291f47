/**
 * The dots of the city: they lead from its tab over a building to something that the player can do, and go out within two seconds after he
 * has done it.
 */

import { expect } from 'vitest';
import { FriendOperation } from '#wire/FriendOperation';
import { Item } from '#wire/Item';
import { Create_FriendOperateReq } from '#wire/MsgFriend';
import { HOME, openFamily } from '#world/features/family/league/testing';
import { leadGuild, openGuild } from '#world/features/guild/home/testing';
import { leaveReveals } from '#world/features/hero/recruit/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { dark, lit } from './testing';

const [BAR, CITY, HALL] = ['WndBattle', 'WndMapEntrance', 'WndLotteryPreview2'];

async function followToCity(player: Gamer, dot: string): Promise<void> {
  await lit(player, [BAR, 'FlagMap']);
  await player.tap(BAR, 'btnMap');
  await lit(player, [CITY, dot]);
}

road('a free draw lights the hall until it is taken', { level: 5, map: 100012, items: { [Item.recruitmentScroll]: 0 } }, async (player) => {
  await followToCity(player, 'lotteryFlag');
  await player.tap(CITY, 'btnLottery');
  await lit(player, [HALL, 'NormalFlag']);
  await player.tap(HALL, 'btnItem1');
  await dark(player, [HALL, 'NormalFlag']);
  await player.until(() => player.windows.some((name) => name.startsWith('WndLotteryGet')));
  await leaveReveals(player);
  await player.closeAll();
  // The free royal draw of the day has no dot at this level, nor has the daily gift in the recharge centre.
  await dark(player, [CITY, 'lotteryFlag'], [CITY, 'flagAddRmb']);
});

road("free refreshes light the shop's way until they are used", { level: 20 }, async (player) => {
  const SHOP = 'WndShopNew';
  await followToCity(player, 'ShopFlag');
  await player.tap(CITY, 'btnShop');
  await lit(player, [SHOP, 'img_flag0']);
  for (const _ of ['first', 'second']) await player.tap(SHOP, 'btnRefresh');
  await dark(player, [SHOP, 'img_flag0']);
  expect(player.gains()).toEqual({});
});

road('an applicant lights the friends until he is answered', { level: 10, map: 100003 }, async (player) => {
  const FRIENDS = 'WndFriend';
  await player.tap(BAR, 'btnMap');
  await dark(player, [CITY, 'friendFlag']);
  player.meet('bob', { level: 10, map: 100003 }).say(Create_FriendOperateReq, { operate: FriendOperation.apply, idUser: player.record.id });
  await lit(player, [CITY, 'friendFlag']);
  await player.tap(CITY, 'btnFriend');
  await lit(player, [FRIENDS, 'flagApply']);
  await player.tap(FRIENDS, 'btnApply');
  await player.tap(FRIENDS, 'btnGet');
  await dark(player, [FRIENDS, 'flagApply']);
});

road("the guild's prayer has its dot once a day", { level: 20, items: { [Item.gold]: 100_000 }, prepare: leadGuild }, async (player) => {
  const prayer = ['WndGuildMain', 'FlagPray'] as const;
  await followToCity(player, 'guildFlag');
  await player.tap(CITY, 'btnGuild');
  await lit(player, prayer);
  await player.tap('WndGuildMain', 'btnGuildHall');
  await player.tap('WndGuildHall', 'btnBuild1');
  await player.closeAll();
  await openGuild(player);
  await dark(player, prayer);
  await player.pass({ days: 1 });
  await lit(player, prayer);
});

road("a stage's box lights the family until it is claimed", { level: 30, serverAge: 6, time: 'Mon 23:00' }, async (player) => {
  const [BOXES, BOX] = ['WndLeagueBoxMain', 'WndLeagueBox'];
  await openFamily(player);
  await player.command('familypoints 60');
  await dark(player, [HOME, 'FlagStorage']);

  await player.relogin({ hours: 2 });
  await player.closeAll();
  await followToCity(player, 'familyFlag');
  await player.tap(CITY, 'btnFamily');
  await lit(player, [HOME, 'FlagStorage']);
  await player.tap(HOME, 'btnBox');
  await lit(player, [BOXES, 'flag0'], [BOX, 'flag0']);
  await player.tap(BOX, 'btnChgLeft');
  await lit(player, [BOX, 'flag2']);
  await player.tap(BOX, 'btnGet');
  await dark(player, [BOX, 'flag2'], [BOXES, 'flag0']);
  await player.close(BOXES);
  await dark(player, [HOME, 'FlagStorage']);
});

road('the city counts the lots on sale', { level: 30, items: { [Item.diamonds]: 5000 }, time: 'Mon 13:00' }, async (player) => {
  const LIST = 'WndAuctionList';
  const counted = () => Number(player.text(CITY, 'auction_num'));
  await openFamily(player);
  // The client of a member requests the family's lots at the login.
  await player.relogin();
  await player.closeAll();
  await followToCity(player, 'g_auction_num');
  const lots = counted();
  await player.tap(CITY, 'btnAuction');
  await lit(player, [CITY, 'g_league_auction_num']);
  await player.tap(CITY, 'btnLeagueAuction');
  await player.tap(LIST, 'list', 0, 'btnAuto');
  await player.tap('WndAuctionConfirm', 'btnYes');
  await player.wait(2000);
  await player.close('WndAuctionMain');
  expect(counted()).toBe(lots - 1);
  await player.pass('Tue 02:00');
  await dark(player, [CITY, 'g_auction_num']);
});

road('ten royal draws wait for their level', { level: 9, map: 100012, items: { [Item.royalSummons]: 10 } }, async (player) => {
  await player.tap(BAR, 'btnMap');
  await player.tap(CITY, 'btnLottery');
  await player.tap(HALL, 'component3');
  await player.tap(HALL, 'btnRmb10');
  expect([player.tips(), player.gains()]).toEqual([[expect.stringMatching(/10/)], {}]);
});
