import { expect } from 'vitest';
import { SceneLayerName, SceneMgr } from '#core/scene/SceneMgr';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { WxSubMgr } from '#game/ui/social/hosts/WxSubMgr';
import { Image } from '#platform/ui/Image';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { PlayerFlag } from '#wire/PlayerFlag';
import { UserData } from '#wire/UserData';
import { ORIGIN } from '#world/account/testing/TestLauncher';
import { tapEntrance } from '#world/features/activity/frame/testing';
import { setAttribute } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { opener, road } from '#world/game/testing/road';
import { expectGone } from './testing';

const invited = { veteran: true, seesGifts: true };
const onChannel = (sdkType: number) => ({ ...invited, channel: true, page: { record: { sdkType } } });

const open = (player: Gamer, func: number) => tapEntrance(player, 'sk_get_way', func);
const askedFor = (player: Gamer, name: string) => player.channel.asked.filter(([asked]) => asked === name).map(([, data]) => data);

road('the newcomer is greeted with his gift on his second day, once', { seesGifts: true }, async (player) => {
  expect(player.popups).toEqual([]);
  await player.relogin({ days: 1 });
  await player.tap('WndNewbieGift', 'btnGet');
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 200, [Item.gold]: 100_000, [Item.recruitmentScroll]: 3 });
  const coins = () => SceneMgr.Ins.GetLayer(SceneLayerName.Top1)?.children.filter((child) => child instanceof Image).length;
  await player.wait(1500);
  expect(coins()).toBeGreaterThanOrEqual(14);
  await player.wait(4000);
  expect(coins()).toBe(0);
  // What else greets him has waited: the idle chest has filled meanwhile.
  await player.decline();
  await player.relogin();
  expect(player.windows).not.toContain('WndNewbieGift');
  expect([player.gains(), player.record.userData[UserData.reviewNoticeAnswered]]).toEqual([{}, 1]);
});

road('a new role on a host has a gift, and the channel hears of it', { host: 'qq', seesGifts: true }, async (player) => {
  await player.tap('WndSignInGift', 'btnGet');
  expect([player.gains(), askedFor(player, 'EnReport').at(-1)]).toEqual([
    { [Item.boundDiamonds]: 88, [Item.heroExperience]: 5000 },
    { type: 'g_loading_4' },
  ]);
  await player.relogin();
  expect(player.windows).not.toContain('WndSignInGift');
});

road('desktop: the first tap reports, the second claims', invited, async (player) => {
  await player.tap('WndBattle', 'btnMap');
  await player.settle('WndMapEntrance');
  await player.picture('the city with all gifts');
  await open(player, Func.shortcutGift);
  await player.tap('WndDesktop', 'btnGet');
  expect([player.gains(), player.record.userData[UserData.shortcutReported]]).toEqual([{}, 1]);
  await player.tap('WndDesktop', 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 70, [Item.gold]: 30_000, [Item.breakthroughStone]: 20 });
  expect([player.text('WndDesktop', 'btnGet'), player.control('WndDesktop', 'btnGet').enabled]).toEqual(['Claimed', false]);
  await expectGone(player, Func.shortcutGift);
});

road('who does not follow yet is asked to, and can claim at once', { ...onChannel(473), query: 'channel=fennix' }, async (player) => {
  player.channel.extensions.CheckFocus = (_data, answer) => answer(false as never);
  await open(player, Func.followAccount);
  expect(player.text('WndAttentionGift', 'btnGet')).toBe('Follow');
  await player.tap('WndAttentionGift', 'btnGet');
  await player.tap('WndAttentionGift', 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 100, [Item.recruitmentScroll]: 2, [Item.gold]: 50_000 });
  await expectGone(player, Func.followAccount);
});

road('my mini-games: five seconds of looking, also in two visits', invited, async (player) => {
  const button = ['WndMyWxGame', 'btnGet'] as const;
  await open(player, Func.followPage);
  await player.until(() => player.text(...button) === 'Claim in 2 s');
  await player.close('WndMyWxGame');
  await player.wait(5000);
  await open(player, Func.followPage);
  expect(player.control(...button).enabled).toBe(false);
  await player.wait(2500);
  expect(player.control(...button).enabled).toBe(true);
  await player.tap(...button);
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 100, [Item.recruitmentScroll]: 2, [Item.gold]: 50_000 });
  await expectGone(player, Func.followPage);
});

road('the app is installed, and its gift comes by itself', onChannel(636), async (player) => {
  await open(player, Func.appShortcutGift);
  expect(player.text('WndDownloadApp', 'btnGet')).toBe('Install');
  await player.tap('WndDownloadApp', 'btnGet');
  expect([player.text('WndDownloadApp', 'btnGet'), player.gains()]).toEqual(['Claim', {}]);
  await player.tap('WndDownloadApp', 'btnGet');
  await player.until(() => !player.windows.includes('WndDownloadApp'));
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 120, [Item.recruitmentScroll]: 1 });
  await expectGone(player, Func.appShortcutGift);
});

road('the guide turns its pictures, and pays three seconds after the last', invited, async (player) => {
  const [picture, button] = [() => (player.control('WndWxGuide', 'tip_img') as Image).source, ['WndWxGuide', 'btn_get'] as const];
  await open(player, Func.miniGameGuide);
  expect([player.shows('WndWxGuide', 'btn_pre'), player.control(...button).enabled]).toEqual([false, false]);
  await player.wait(3000);
  expect(picture()).toBe('xcx001_2_png');
  await player.tap('WndWxGuide', 'btn_next');
  await player.tap('WndWxGuide', 'btn_next');
  await player.tap('WndWxGuide', 'btn_pre');
  expect([picture(), player.text(...button), player.control(...button).enabled]).toEqual(['xcx001_3_png', 'Claim in 3 s', false]);
  await player.wait(3500);
  await player.tap(...button);
  await player.closeRewards();
  expect([player.gains(), player.text(...button)]).toEqual([{ [Item.boundDiamonds]: 50, [Item.heroExperience]: 20_000 }, 'Claimed']);
  await expectGone(player, Func.miniGameGuide);
});

road('at level 20 he is asked for a review, which is paid once', { level: 19, seesGifts: true, channel: true }, async (player) => {
  setAttribute(player.session, Attr.teamLevel, 20);
  await player.sees('WndSDKNotify');
  if (player.windows.includes('WndTeamLevUp')) await player.close('WndTeamLevUp');
  await player.tap('WndSDKNotify', 'btnGet');
  await player.tap('WndSDKNotify', 'btnGet');
  expect([player.gains(), player.text('WndSDKNotify', 'btnGet')]).toEqual([{ [Item.boundDiamonds]: 150, [Item.gold]: 20_000 }, 'Claimed']);
});

road('on QQ the subscription brings its gift, unless he declines it', { ...invited, host: 'qq' }, async (player) => {
  const { host } = player.channel;
  host.decision = 'reject';
  await player.closeAll(); // On this channel the windows of current activities open by themselves.
  await player.tap('WndBattleInfo', 'gSubscribe');
  await player.tap('WndQQSubscribe', 'btnGet');
  host.decision = 'accept';
  await player.tap('WndQQSubscribe', 'btnGet');
  expect([player.gains(), host.subscriptions.length]).toEqual([{}, 2]);
  await player.tap('WndQQSubscribe', 'btnGet');
  await player.closeRewards();
  expect(player.gains()).toEqual({ [Item.boundDiamonds]: 60, [Item.breakthroughStone]: 30 });
  await player.until(() => !player.shows('WndBattleInfo', 'gSubscribe'));
  await player.relogin();
  expect([WxSubMgr.Ins.WxSubscribeList?.types, player.shows('WndBattleInfo', 'gSubscribe')]).toEqual([[1], false]);
});

const AVATAR = '/avatars/robin.png';
const hasRenamed = { [Attr.flags]: 2 ** PlayerFlag.freeRenameUsed };

road(
  'the profile gives the role its name and head, for nothing',
  { ...invited, host: 'wechat', attributes: hasRenamed },
  async (player) => {
    player.channel.host.profile.avatarUrl = ORIGIN + AVATAR;
    player.world.launcher.answers[AVATAR] = () => new Uint8Array(1);
    await open(player, Func.authorisationGift);
    expect(player.text('WndEmpowerGift', 'btnGet')).toBe('Authorise');
    await player.tap('WndEmpowerGift', 'btnGet');
    expect([player.record.name, player.record.avatarUrl, player.gains()]).toEqual(['Robin', ORIGIN + AVATAR, {}]);
    expect(ZXComAttrMgr.Ins.QueryDataSet(0).get(Attr.roleName)).toBe('Robin');
    await player.tap('WndEmpowerGift', 'btnGet');
    await player.closeRewards();
    expect(player.gains()).toEqual({ [Item.boundDiamonds]: 80, [Item.recruitmentScroll]: 1 });
    await expectGone(player, Func.authorisationGift);
  },
);

road("the way into the players' group", { host: 'wechat', veteran: true, attributes: { [Attr.vipLevel]: 4 } }, async (player) => {
  await player.tap('WndBattleInfo', 'btnWXQQ');
  await player.tap('WndWxJoinQQ', 'btnGet');
  expect([askedFor(player, 'QQGroup'), player.shows('WndWxJoinQQ', 'r3')]).toEqual([[{ vip: 4 }], false]);
});

opener('WndWxGame_pumoraAtten', () => ZXGoFuncMgr.Ins.OnGoFunc(Func.channelFollowPage));
