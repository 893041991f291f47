import { expect } from 'vitest';
import { SCR_SIZE_OBJ, ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { WxLogicMgr } from '#game/ui/social/hosts/WxLogicMgr';
import { Attr } from '#wire/Attr';
import { UserData } from '#wire/UserData';
import { leadGuild, openInGuild } from '#world/features/guild/home/testing';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { stage } from '#world/game/testing/screen';

const CLUB = 'WndWxGameClub';
const hostButtons = (player: Gamer) => [...player.channel.host.buttons].map(({ kind }) => kind).sort();
const controls = (player: Gamer) => ['Start', 'Stop', 'Share'].filter((name) => player.shows(CLUB, `btnRecord${name}`));

async function toggle(player: Gamer): Promise<void> {
  await player.tap(CLUB, 'btnTo');
  await player.wait(300);
}

road('WeChat: the button slides along the edge, and a clip is shared by the host', { host: 'wechat', level: 20 }, async (player) => {
  const { host } = player.channel;
  const panel = player.control(CLUB, 'g_talk');
  await player.drag([CLUB, 'btnTo'], { dx: 20, dy: -100 });
  expect([panel.x, Math.round(panel.y), controls(player)]).toEqual([14, 590, []]);
  await toggle(player);
  await player.drag([CLUB, 'btnTo'], { dy: -200 });
  expect([Math.round(panel.y), controls(player), hostButtons(player)]).toEqual([590, ['Start'], ['club']]);

  await player.tap(CLUB, 'btnRecordStart');
  await player.tap(CLUB, 'btnRecordStop');
  await player.picture('with a clip');
  expect([controls(player), hostButtons(player)]).toEqual([
    ['Start', 'Share'],
    ['club', 'share'],
  ]);
  host.press('share');
  expect(host.clips).toHaveLength(1);

  await player.tap(CLUB, 'btnRecordStart');
  await toggle(player);
  expect([hostButtons(player), host.recorder.state]).toEqual([[], 'idle']);
  await toggle(player);
  expect(controls(player)).toEqual(['Start']);
});

road("a window hides the host's buttons over the panel, and the recording goes on", { host: 'wechat', level: 20 }, async (player) => {
  const { host } = player.channel;
  await toggle(player);
  for (const name of ['Start', 'Stop', 'Start']) await player.tap(CLUB, `btnRecord${name}`);
  const buttons = ['club', 'share'];
  expect(hostButtons(player)).toEqual(buttons);

  await player.tap('WndBattle', 'btnCard');
  await player.tap('WndHeroList', 'list', 0, 'g0');
  await player.sees('WndHeroMain', 'card_name');
  expect(hostButtons(player)).toEqual([]);
  await player.tap('WndBattle', 'btnFight');
  await player.wait(300);
  expect([hostButtons(player), controls(player), host.recorder.state]).toEqual([buttons, ['Stop', 'Share'], 'recording']);

  await player.tap('WndBattleInfo', 'btnWXQQ');
  expect(hostButtons(player)).toEqual([]);
  await player.tap('WndWxJoinQQ', 'btnGet');
  await player.close('WndWxJoinQQ');
  await player.wait(300);
  await player.tap('WndBattleInfo', 'btnKF');
  host.press('club');
  expect([hostButtons(player), host.pages]).toEqual([buttons, ['group', 'customer service', 'club']]);
});

road("the host's buttons follow the panel when the screen is turned", { host: 'wechat', level: 20 }, async (player) => {
  const place = () => [...player.channel.host.buttons].map(({ style: { left, top } }) => [left, top]);
  await toggle(player);
  expect(place()).toEqual([[108, 692]]);
  stage().resize(960, 1280);
  ZXScreenAdapter.Ins.sizeObj = new SCR_SIZE_OBJ(960, 1280, 480, 640, 0);
  ZXScreenAdapter.Ins.OnScreeChg();
  await player.wait(300);
  expect(place()).toEqual([[54, 346]]);
});

road("the login has room for the host's button beside its own", { host: 'wechat' }, async (player) => {
  await player.world.logOut();
  await player.until(() => hostButtons(player).includes('club'));
  const [{ style }] = player.channel.host.buttons;
  const news = player.control('WndLogin', 'btnNotice');
  const { x, y } = news.localToGlobal();
  expect([news.width, news.height, y]).toEqual([120, 84, 24]);
  expect(style).toEqual({ left: x - 130, top: y, width: 120, height: 84 });
});

road('TikTok: a clip takes five seconds, outlasts the folding, and is shared once', { host: 'tiktok', level: 20 }, async (player) => {
  const { host } = player.channel;
  await toggle(player);
  await player.tap(CLUB, 'btnRecordStart');
  await player.tap(CLUB, 'btnRecordStop');
  expect([player.tips(), hostButtons(player)]).toEqual([['A clip must be longer than five seconds.'], ['contact']]);
  await toggle(player);
  await player.wait(5000);
  await toggle(player);
  await player.tap(CLUB, 'btnRecordStop');
  await player.tap(CLUB, 'btnRecordStart');
  await player.tap(CLUB, 'btnRecordShare');
  expect([host.clips, controls(player), host.recorder.state]).toEqual([[{ videoPath: 'clip1.mp4' }], ['Stop'], 'recording']);

  await player.relogin();
  await toggle(player);
  expect([host.recorder.state, controls(player)]).toEqual(['idle', ['Start']]);
});

road('QQ has no floating button', { host: 'qq' }, async (player) => {
  expect(player.windows).not.toContain(CLUB);
});

road('news of updates are offered at their map, until he has them', { host: 'wechat', level: 20, map: 100029 }, async (player) => {
  await player.command('map 100030');
  expect(await player.confirm()).toMatch(/something new/);
  expect([player.record.userData[UserData.platformSubscribed], WxLogicMgr.Ins.NeedSubWhatsNew()]).toEqual([1, false]);
});

const leader = { level: 40, attributes: { [Attr.vipLevel]: 1 }, prepare: leadGuild };

road("the leader binds the guild's group, which is joined from then on", { host: 'wechat', ...leader }, async (player) => {
  await openInGuild(player, 'btnWxq');
  await player.sees('WndWXQInfo', /Pioneers has no group chat yet/);
  await player.settle('WndWXQInfo');
  player.cutLink();
  await player.until(() => player.world.shows === 'reconnect', 60_000);
  await player.wait(100);
  expect(hostButtons(player)).toEqual([]);
  await player.reconnect();
  await player.wait(300);
  player.channel.host.press('group');
  await player.tap('WndGuildMain', 'btnWxq');
  await player.sees('WndWXQInfo', /Pioneers has a group chat/);
  await player.tap('WndWXQInfo', 'Btn_No');
  expect(hostButtons(player)).toEqual([]);
});

/** It is a Friday on the device as well. */
const inPhoneApp = { veteran: true, channel: true, time: 'Fri 23:30', page: { record: { sdkType: 479 } } } as const;

road('the phone app gets its reminders, and gives up those that are switched off', inPhoneApp, async (player) => {
  const askedFor = (call: string) => player.channel.asked.flatMap(([name, data]) => (name === call ? [data] : []));
  const reminders = askedFor('registerNativeNotify') as { keyId: string; timeStamp: number }[];
  const when = ({ timeStamp }: { timeStamp: number }) => new Date(timeStamp).toString().replace(/ \w+ (\d+) \d+ (\d+:\d+).*/, ' $1 $2');
  expect(reminders.map(({ keyId }) => Number(keyId))).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10]);
  expect(reminders.slice(4).map(when)).toEqual(['Wed 07', 'Fri 09', 'Sun 11'].flatMap((day) => [`${day} 12:00`, `${day} 18:00`]));
  expect(reminders.slice(0, 2)).toMatchObject([{ noneRepeat: true, title: 'Starveil' }, { dayRepeat: true }]);

  await player.tap('WndBattleInfo', 'player_head');
  await player.tap('WndPlayerInfo', 'btnNotice');
  await player.tap('WndSetting', 'checkGuildBattle');
  expect(askedFor('unRegisterNativeNotify')).toEqual(['5', '6', '7', '8', '9', '10']);
  player.channel.asked.length = 0;
  await player.relogin();
  expect(askedFor('registerNativeNotify')).toHaveLength(4);
});
