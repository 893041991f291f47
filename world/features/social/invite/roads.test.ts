import { expect } from 'vitest';
import { Observer } from '#core/host/Observer';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { CreateUserRecvInviteTaskGift } from '#wire/Msgh5new';
import { CreateBindInviteeInfo, CreateReceiveTaskAwardReq } from '#wire/MsgVD';
import { FIRST_MAP } from '#world/content/tables/maps';
import type { Actor } from '#world/game/Actor';
import { residentsOf } from '#world/game/residents';
import type { Gamer } from '#world/game/testing/Gamer';
import { road } from '#world/game/testing/road';
import { openActivity, tapEntrance } from '../../activity/frame/testing';
import { pay } from '../../shop/pay/testing';
import { codeOfAccount, invitations } from './invitations';

const MORWEN = 100500;
const [FIRST, INVITE, MAIN, INVITEE] = ['WndFirstInvite', 'WndActInvite', 'WndActInviteMain', 'WndAchInvitee'];
const [SHARES, LEVEL, POWER, FEATS] = ['Share', 'Lev', 'Power', 'Ach'].map((page) => `WndAct_InviteFriend_${page}`);

const mayInvite = { level: 27, map: FIRST_MAP + 9 };
const byCode = { page: { record: { noShareInvite: 1 } } };
const openInvitations = (player: Gamer) => tapEntrance(player, 'sk_get_way', Func.invites);
const invites = ({ player }: Actor) => Object.assign(invitations.of(player), { isInviting: true });

async function gainsOf(player: Gamer, ...path: Parameters<Gamer['tap']>) {
  await player.tap(...path);
  await player.wait(1000);
  // The reward of an achievement only floats across the screen.
  if (player.windows.includes('WndFlyGetItem2')) await player.closeRewards();
  return player.gains();
}

async function claimFirstTask(player: Gamer) {
  await player.tap(FIRST, 'btn_do');
  await player.closeRewards();
  return player.gains();
}

road('a share is rewarded, and the friend who follows it is seen and pays', { ...mayInvite, channel: true }, async (player) => {
  await openInvitations(player);
  await player.tap(FIRST, 'g_daily_gift');
  await player.tap('WndInviteGift', 'btnNext');
  expect(await gainsOf(player, FIRST, 'btn_do')).toEqual({ [Item.diamonds]: 10 });
  await player.tap(FIRST, 'btnAdd');
  await player.wait(1000);
  expect([player.gains(), player.text(FIRST, 'cost_num0')]).toEqual([{}, '15']);

  const { fuid: inviteCode } = player.channel.shared[0] as { fuid: string };
  const bob = player.meet('bob', { level: 12 });
  bob.say(CreateBindInviteeInfo, { inviteCode });
  bob.say(CreateBindInviteeInfo, { inviteCode });
  await player.sees(FIRST, /bob/);
  await player.picture('with a friend');
  expect(await claimFirstTask(player)).toEqual({ [MORWEN]: 1, [Item.diamonds]: 100 });

  await player.sees(INVITE, /bob/);
  await player.tap(INVITE, 'btnTab2');
  expect(await gainsOf(player, INVITE, 'item2_0')).toEqual({ [Item.diamonds]: 20 });
  expect([player.text(INVITE, 'adesc2_0'), player.shows(INVITE, 'flagBox2_0'), player.items(INVITE, 'DataList').length]).toEqual([
    '2 left',
    false,
    2,
  ]);

  await player.relogin();
  await openInvitations(player);
  await player.tap(INVITE, 'btnOverview');
  await player.tap(MAIN, 'btnTab1');
  await player.tap(MAIN, 'DataList0', /bob/, 'head0');
  await player.sees('WndPlayerInfo');
  expect(player.gains()).toEqual({});
});

road('inviting opens with a map, and one friend can be bought', { level: 27, map: FIRST_MAP + 8 }, async (player) => {
  await openInvitations(player);
  expect(player.shows(FIRST, 'flag')).toBe(false);
  await player.tap(FIRST, 'btn_do');
  expect(player.tips()).toEqual(['Pass map 10 of the main line to invite friends.']);
  expect(player.text(FIRST, 'btn_pay')).toMatch(/30/);
  await player.picture('without a friend');
  await player.tap(FIRST, 'btn_pay');
  await pay(player);
  await player.closeAll();
  player.gains();
  await openInvitations(player);
  await player.sees(FIRST, 'btnAdd');
  expect(player.shows(FIRST, 'g_pay')).toBe(false);
  expect(await claimFirstTask(player)).toEqual({ [MORWEN]: 1, [Item.diamonds]: 100 });
});

road('a channel that cannot share has only the code', { ...mayInvite, ...byCode, prepare: invites }, async (player) => {
  const inviteCode = codeOfAccount(player.record.uid);
  await openInvitations(player);
  await player.tap(FIRST, 'btnAdd');
  await player.sees('WndInviteCode', new RegExp(inviteCode));
  await player.tap('WndInviteCode', 'btnCopy');
  expect([player.tips(), player.gains()]).toEqual([['Copied. Send it to a friend!'], {}]);
  player.meet('bob', { level: 12 }).say(CreateBindInviteeInfo, { inviteCode });
  await player.sees(FIRST, /bob/);
  await claimFirstTask(player);
  await player.tap(INVITE, 'btnOverview');
  await player.sees(MAIN, 'g_friends_list', /bob/);
  expect(player.shows(MAIN, 'btnTab0')).toBe(false);
  await player.picture('without shares');
  await player.tap(MAIN, 'btnInvite0');
  await player.close('WndInviteCode');
  await player.wait(1000);
  expect(player.text(MAIN)).not.toContain('Next share');
  await player.closeAll();
  await openActivity(player, LocalAct.share);
  await player.wait(2000);
  expect(player.shows(SHARES, 'shareFlag')).toBe(false);
});

road('a newcomer enters a code and claims his gift, once', { level: 5, ...byCode }, async (player) => {
  player.meet('bob', { prepare: invites });
  await player.tap('WndBattleInfo', 'btnInvitee');
  for (const code of ['NOBODY', codeOfAccount(player.record.uid)]) {
    await player.type(code, INVITEE, 'inviteCode');
    await player.tap(INVITEE, 'BtnOK');
  }
  expect(player.tips()).toEqual(['Nobody has this invite code.', 'That is your own invite code.']);
  await player.picture('with the field for a code');
  expect(player.control(INVITEE, 'btn_do').enabled).toBe(false);
  await player.type(codeOfAccount(player.recordOf('bob').uid).toLowerCase(), INVITEE, 'inviteCode');
  await player.tap(INVITEE, 'BtnOK');
  await player.sees(INVITEE, /bob/);
  expect(await gainsOf(player, INVITEE, 'btn_do')).toEqual({ [Item.diamonds]: 100, [Item.recruitmentScroll]: 2 });
  await player.relogin();
  expect(player.shows('WndBattleInfo', 'btnInvitee')).toBe(false);
});

road('a newcomer who follows a share is bound at his login', { level: 5, query: `fuid=${codeOfAccount(1002)}` }, async (player) => {
  expect(player.shows('WndBattleInfo', 'btnInvitee')).toBe(false);
  player.meet('bob', { prepare: invites });
  await player.relogin();
  await player.tap('WndBattleInfo', 'btnInvitee');
  await player.sees(INVITEE, /bob/);
  expect(invitations.of(player.recordOf('bob')).invitees).toEqual([player.record.id]);
});

road('the overview pages through seven friends, pays tasks and counts the cooldown', { veteran: true }, async (player) => {
  await openInvitations(player);
  await player.sees(FIRST, /Claim/);
  await player.wait(500);
  await claimFirstTask(player);
  await player.tap(INVITE, 'btnTab1');
  expect(await gainsOf(player, INVITE, 'item1_0')).toEqual({ [Item.diamonds]: 100 });
  await player.picture('the number of friends');
  await player.tap(INVITE, 'btnTab2');
  await player.picture('their levels');

  await player.tap(INVITE, 'btnOverview');
  await player.tap(MAIN, 'btnInvite');
  await player.sees(MAIN, /Next share in/);
  await player.sees(MAIN, 'flag_tab0');
  expect(await gainsOf(player, MAIN, 'DataList', 0, 'btn_do')).toEqual({ [Item.diamonds]: 10 });
  await player.until(() => !player.shows(MAIN, 'flag_tab0'));
  await player.tap(MAIN, 'btnTab1');
  await player.sees(MAIN, /1 \/ 2/);
  await player.picture('friends');
  await player.tap(MAIN, 'btnNext0');
  expect([player.items(MAIN, 'DataList0').length, player.shows(MAIN, 'btnNext0'), player.shows(MAIN, 'btnPreview0')]).toEqual([
    1,
    false,
    true,
  ]);
  await player.tap(MAIN, 'btnTab2');
  expect(await gainsOf(player, MAIN, 'DataList', 0, 'btn_do')).toEqual({ [Item.recruitmentScroll]: 3 });
  await player.picture('tasks');
  await player.tap(MAIN, 'btnTab3');
  await player.picture('levels');
  expect(player.shows(MAIN, 'in_flag')).toBe(false);
  await player.pass({ minutes: 1 });
  await player.sees(MAIN, 'in_flag');
});

road('the four share pages pay, and the dot of each goes out with its last reward', { veteran: true }, async (player) => {
  const expectDots = async (page: string, ...tabs: number[]) => {
    await player.wait(2000);
    expect([0, 1, 2, 3].filter((tab) => player.shows(page, `pageFlag${tab}`))).toEqual(tabs);
  };
  await openActivity(player, LocalAct.share);
  await player.tap(SHARES, 'btnInvite');
  expect(await gainsOf(player, SHARES, 'DataList', 0, 'btnGet')).toEqual({ [Item.gold]: 5000 });
  await expectDots(SHARES, 0, 1, 2, 3);

  // Two friends have reached the required level. The box can be opened once the first reward is claimed.
  await player.tap(SHARES, 'btnPage1');
  for (const _ of ['first', 'second']) expect(await gainsOf(player, LEVEL, 'DataList', 0, 'btnGet')).toEqual({ [Item.diamonds]: 100 });
  expect([player.text(LEVEL, 'invitedFriends'), player.items(LEVEL, 'DataList').length]).toEqual(['7', 8]);
  await player.tap(LEVEL, 'btnBox');
  expect(await gainsOf(player, 'WndPreViewItem', 'BtnGet')).toEqual({ [Item.recruitmentScroll]: 1 });
  await expectDots(LEVEL, 0, 2, 3);

  await player.tap(LEVEL, 'btnPage2');
  for (const _ of ['first', 'second']) expect(await gainsOf(player, POWER, 'DataList', 0, 'btnGet')).toEqual({ [Item.diamonds]: 200 });
  await player.tap(POWER, 'btnBox');
  expect(await gainsOf(player, 'WndPreViewItem', 'BtnGet')).toEqual({ [Item.recruitmentScroll]: 2 });
  await expectDots(POWER, 0, 3);

  await player.tap(POWER, 'btnPage3');
  expect(await gainsOf(player, FEATS, 'RList', 0, 'btnGet')).toEqual({ [Item.gold]: 2000 });
  await player.tap(FEATS, 'LList', /Level/);
  expect(await gainsOf(player, FEATS, 'RList', 0, 'btnGet')).toEqual({ [Item.diamonds]: 20 });
  expect(await gainsOf(player, FEATS, 'RList', 0, 'btnGet2')).toEqual({ [Item.diamonds]: 40 });
  expect(await gainsOf(player, FEATS, 'RList', 0, 'btnGet2')).toEqual({ [Item.diamonds]: 60 });
  await expectDots(FEATS, 0);

  // The day's first share also gives a reward in the window of invitations.
  await player.closeAll();
  await openInvitations(player);
  await player.sees(FIRST, /Claim/);
  await player.wait(500);
  await claimFirstTask(player);
  await player.tap(INVITE, 'btnOverview');
  await player.tap(MAIN, 'btnInvite');
  expect(await gainsOf(player, MAIN, 'DataList', 0, 'btn_do')).toEqual({ [Item.diamonds]: 10 });

  await player.relogin();
  await openActivity(player, LocalAct.share);
  await player.wait(2000);
  // The page itself has a dot if a minute lies between the two shares, since both count then.
  expect([1, 2, 3].filter((tab) => player.shows(SHARES, `pageFlag${tab}`))).toEqual([]);
  await player.tap(SHARES, 'btnPage1');
  await player.sees(LEVEL, /Done: 2/);
  const [paidPlace] = invitations.of(player.record).paid[70] ?? [];
  expect(player.items(LEVEL, 'DataList')).toContainEqual(expect.objectContaining({ pos: paidPlace, isAward: true }));
});

const invitesFiftyOne = (actor: Actor) => {
  const residents = residentsOf(actor.server);
  invites(actor).invitees = Array.from({ length: 51 }, (_, i) => residents[i < 50 ? 0 : residents.length - 1].player.id);
};

road('the reward for the fifty-first friend can be claimed, too', { ...mayInvite, prepare: invitesFiftyOne }, async (player) => {
  await openActivity(player, LocalAct.share);
  await player.tap(SHARES, 'btnPage1');
  expect(await gainsOf(player, LEVEL, 'DataList', 0, 'btnGet')).toEqual({ [Item.diamonds]: 100 });
});

road('the server pays nothing that is not earned, and binds nobody who may not be', {}, async (player) => {
  const bob = player.meet('bob', { veteran: true });
  const [old, young] = [player.meet('old', { level: 21 }), player.meet('young', { prepare: invites })];
  const codeOf = (account: string) => ({ inviteCode: codeOfAccount(player.recordOf(account).uid) });
  old.say(CreateBindInviteeInfo, codeOf('bob'));
  young.say(CreateBindInviteeInfo, codeOf('young'));
  expect(['old', 'young'].map((account) => invitations.of(player.recordOf(account)).inviter)).toEqual([0, 0]);

  const [first] = player.server.tables.rows<{ sk_id: number }>('s_invite_task');
  const diamonds = () => player.recordOf('bob').attributes[Attr.diamonds];
  const before = diamonds();
  const [strongest, weakest] = [1, 7];
  for (const pos of [0, strongest, strongest, weakest, weakest + 1]) bob.say(CreateReceiveTaskAwardReq, { taskType: 70, pos });
  for (const sk_id of [first.sk_id, first.sk_id, first.sk_id + 8, 0]) bob.say(CreateUserRecvInviteTaskGift, { sk_id });
  expect(diamonds() - before).toBe(100 + 100);
});

road('on WeChat a friend is invited directly, which counts after three seconds away', { veteran: true, host: 'wechat' }, async (player) => {
  const { openData } = player.channel.host;
  const inviteAndComeBack = async (slot: number, awayMs: number) => {
    await player.tap(INVITE, `BtnIn${slot}`);
    await player.wait(awayMs);
    Observer.dispatchEvent(Evt.pageShown);
    await player.wait(500);
  };
  await openInvitations(player);
  await player.wait(1000);
  await claimFirstTask(player);
  await player.picture('before the permission');
  await player.tap(INVITE, 'btnInvite');
  await player.tap(INVITE, 'chg_invite_firends');
  await player.picture('with friends of the host');
  player.tips();
  await inviteAndComeBack(0, 2000);
  expect([player.tips(), player.shows(INVITE, 'flagBox0_0')]).toEqual([['The invitation was not sent. Please try again.'], false]);
  await inviteAndComeBack(2, 3000);
  expect([await gainsOf(player, INVITE, 'item0_0'), openData.invited]).toEqual([{ [Item.diamonds]: 10 }, ['Dario', 'Finn']]);
  await player.close(INVITE);
  expect(openData.messages.at(-1)).toEqual({ command: 'close' });
});
