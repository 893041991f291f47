import md5 from 'blueimp-md5';
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { usePage } from '#core/host/page';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { OnSetInviterInfoRet } from '#wire/MsgVD';
import { InviteState, pageOfCountTasks, stateOfTask } from './inviteTasks';
import { shownProgress } from './rows/achievementRows';
import { ShareTask } from './shareRules';
import { WndAct_InviteFriend_Share } from './WndAct_InviteFriend_Share';
import { ZXShareMgr } from './ZXShareMgr';

const ME = 7;
const { running, claimable, claimed } = InviteState;

let link: TestLink;
let player: TestPlayer;

const becomeRole = (id: number) => ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.roleId, id);
const serviceReplies = (reply: object) => testHost.requests.at(-1)?.answer(JSON.stringify(reply));

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  Object.assign(gGameCfg.deploy, { gatewayHost: 'https://gate', inviteSecret: 'hush' });
  becomeRole(ME);
});

it.each([
  [1, 0, 3, running],
  [2, 0, 3, claimable],
  [3, 1, 3, running],
  [6, 2, 3, claimable],
  [6, 3, 3, claimed],
  [2, 1, 1, claimed],
])('a task of two invitees, with %i of them and %i of %i claims made, is in state %i', (invitees, claims, allowed, state) => {
  expect(stateOfTask(invitees, 2, claims, allowed)).toBe(state);
});

it.each([
  { rows: 9, claimedUpTo: 1, page: [2, 3, 4, 5], base: 1 },
  { rows: 9, claimedUpTo: 6, page: [6, 7, 8, 9], base: 5 },
  { rows: 9, claimedUpTo: 9, page: [6, 7, 8, 9], base: 5 },
  { rows: 3, claimedUpTo: 1, page: [2, 3], base: 1 },
  { rows: 3, claimedUpTo: 3, page: [2, 3], base: 1 },
  { rows: 0, claimedUpTo: 0, page: [], base: 0 },
])('of $rows count tasks, claimed up to $claimedUpTo, the page shows $page', ({ rows, claimedUpTo, page, base }) => {
  const all = Array.from({ length: rows }, (_, i) => ({ sk_cond_val1: i + 1 }));
  const shown = pageOfCountTasks(all, (row) => row.sk_cond_val1 <= claimedUpTo);
  expect([shown.rows.map((row) => row.sk_cond_val1), shown.base]).toEqual([page, base]);
});

it('shows a rank as its distance from the lowest one', () => {
  expect(shownProgress(220509, 99_991, 99_990)).toEqual([10, 10]);
});

describe('the invite service', () => {
  it('is asked with a signature over the code as it was typed, and never with the secret', () => {
    ZXShareMgr.Ins.ReqInviterInfo('A&B');
    const [{ url, body }] = testHost.requests;
    const fields = new URLSearchParams(String(body));
    const signed = `p=${gGameCfg.productId}&invitecode=A&B&time=${fields.get('time')}&sdktype=${gGameCfg.sdkType}&secret=hush`;
    expect([url, fields.get('invitecode'), fields.get('sign')]).toEqual([
      'https://gate/lunarok/invite//QueryInviterInfo.php',
      'A&B',
      md5(signed),
    ]);
    expect(String(body)).not.toContain('hush');
    serviceReplies({ code: 2 });
    expect(player.tips).toEqual(['#550010804']);
  });

  it('is not asked without its secret', () => {
    gGameCfg.deploy.inviteSecret = '';
    ZXShareMgr.Ins.ReqTotalInvitee();
    expect([testHost.requests, player.tips]).toEqual([[], ['#550010813']]);
  });

  it('lists claimable share tasks first, and is not heard once another role is in', () => {
    const datas = [
      { order: 1, level: 40, award: 1 },
      { order: 2, level: 29, vip: 0 },
      { order: 3, level: '30', name: 'Zo%C3%AB' },
    ];
    ZXShareMgr.Ins.UpdUserInfo(ShareTask.level);
    serviceReplies({ code: 0, datas });
    expect(ZXShareMgr.Ins.GetTasks(ShareTask.level)).toMatchObject([
      { pos: 3, isAward: false, userName: 'Zoë', vipLev: 5 },
      { pos: 2, isAward: undefined, vipLev: 0 },
      { pos: 1, isAward: true },
    ]);
    ZXShareMgr.Ins.UpdUserInfo(ShareTask.power);
    becomeRole(ME + 1);
    serviceReplies({ code: 0, datas });
    expect(ZXShareMgr.Ins.GetTasks(ShareTask.power)).toEqual([]);
  });

  it.each([
    ['CODE', { code: 2 }, 1],
    ['CODE', { code: 0, userid: 9 }, 1],
    ['CODE', { code: 0, userid: 0 }, 0],
    ['CODE', undefined, 0],
    ['', { code: 2 }, 0],
  ])('with the inviter "%s" and the reply %j, %i binding is sent', (fuid, reply, sent) => {
    usePage({ $_GET: { fuid } });
    ZXShareMgr.Ins.CheckAndBindInvitee(reply);
    expect(link.taken()).toHaveLength(sent);
  });
});

describe('a share', () => {
  const credits = () => vi.spyOn(gGameAdp.GetSDKAdp(), 'onShareCB').mockImplementation(() => {}).mock.calls;
  const shareAfter = (reply: Record<string, unknown>) => WndAct_InviteFriend_Share.Ins.CheckIsMainRole(true, false, reply);

  it('waits until the role is registered, and is made once for two taps', () => {
    const credited = credits();
    shareAfter({ code: 3 });
    shareAfter({ code: 3 });
    expect([link.taken().length, credited.length]).toEqual([1, 0]);
    receive(OnSetInviterInfoRet);
    expect(credited).toHaveLength(1);
  });

  it('asks the service once for two taps', () => {
    const credited = credits();
    const tap = () => WndAct_InviteFriend_Share.Ins.OnBtnInvite();
    tap();
    tap();
    expect(testHost.requests).toHaveLength(1);
    serviceReplies({ code: 0, userid: ME });
    expect(credited).toHaveLength(1);
    tap();
    expect(testHost.requests).toHaveLength(1);
  });

  it('asks once when another role invites, and is not made after an error', () => {
    const credited = credits();
    shareAfter({ code: 2 });
    shareAfter({ code: 0, userid: ME + 1 });
    expect([player.tips, credited.length]).toEqual([['#20010202'], 0]);
    shareAfter({ code: 0, userid: ME + 1 });
    expect([link.taken(), credited.length]).toEqual([[], 1]);
  });

  it.each([
    [2000, 0, ['#20010010']],
    [2600, 1, []],
  ])('from which the player is back after %i ms counts %i times', (awayMs, count, tips) => {
    const credited = credits();
    gGameCfg.sdkType = 473;
    shareAfter({ code: 0, userid: ME });
    testHost.advance(awayMs);
    Observer.dispatchEvent(Evt.pageShown);
    Observer.dispatchEvent(Evt.pageShown);
    expect([credited.length, player.tips]).toEqual([count, tips]);
  });
});
