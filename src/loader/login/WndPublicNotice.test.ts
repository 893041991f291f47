/*
 * Runs the notice window against a simulated host: each test calls CheckOpen, answers the pending
 * requests by hand and then looks at the parts of the window. Covered are the opening, the
 * fallback without texts, the limits of the server announcement, and the parsing and copying of
 * the contact details.
 */
import { beforeEach, expect, test } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { WND_BASEID } from '#core/window/WND_BASEID';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { DAY_S } from '#platform/time/durations';
import { RegAllBaseWnd } from '../start/RegAllBaseWnd';
import { NoticeMgr } from './NoticeMgr';
import { WndPublicNotice } from './WndPublicNotice';

beforeEach(() => {
  startScene();
  useTestSkins();
  RegAllBaseWnd();
  InitGameCfg({ sdkType: 2, deploy: { dataHost: 'http://data' } });
});

/**
 * Answers the first pending request whose address contains `act`, then runs a frame. A null reply
 * is sent as an empty object.
 */
function answer(act: string, reply: unknown): void {
  testHost.requests.find((request) => request.url.includes(act))?.answer(reply === null ? '{}' : JSON.stringify(reply));
  testHost.frame();
}
const wnd = () => WndPublicNotice.Ins;
/**
 * Joins the runs of the single row into plain text; the result is undefined if the list is empty.
 */
const shown = () => {
  testHost.advance(100);
  const [row] = wnd().ui.DataList.dataProvider?.length ? [wnd().ui.DataList.dataProvider?.getItemAt(0)] : [];
  return (row as { text: string }[] | undefined)?.map((run) => run.text).join('');
};
/**
 * The texts of the tabs come in one string, separated by "====". The opening time is in seconds,
 * counted from the start of the test clock.
 */
const notify = (opensIn: number) => ({ v: 1, new_gs_ts: testHost.wallStart / 1000 + opensIn, content: 'now====soon====how' });

test('opens when the texts have come, and shows one a tab', () => {
  wnd().CheckOpen();
  expect(UIMgr.Ins.IsWndVisible(WND_BASEID.WND_PUB_NOTICE)).toBe(false);
  answer('get_notify', notify(5 * DAY_S));
  expect([shown(), wnd().ui.newSerG.visible]).toEqual(['now', true]);
  // Only the form is checked, because the digits depend on the local time zone.
  expect(wnd().ui.openTime.text).toMatch(/^01月\d\d日 {2}\d\d:\d\d$/);
  tapObject(wnd().ui.btnStra);
  expect([shown(), wnd().ui.btnStra.selected, wnd().ui.btnN.selected]).toEqual(['how', true, false]);
});

test('opens without texts too, and asks again only after a while', () => {
  wnd().CheckOpen();
  answer('get_notify', null);
  expect(shown()).toBe('ERROR 510000345');
  wnd().SimpleClose();
  wnd().CheckOpen();
  // The answered request has left the list and the second CheckOpen adds none, yet the window
  // opens again with the fallback text.
  expect([testHost.requests.filter((request) => request.url.includes('get_notify')).length, shown()]).toEqual([0, 'ERROR 510000345']);
});

// Ten days are 864,000 seconds, which is just outside the announced time; one second less is
// inside.
test.each([
  [10 * DAY_S, false],
  [10 * DAY_S - 1, true],
  [0, false],
])('a server that opens in %i seconds is announced: %s', (opensIn, announced) => {
  wnd().CheckOpen();
  answer('get_notify', notify(opensIn));
  expect(wnd().ui.newSerG.visible).toBe(announced);
});

// The texts are the group, the prefix and the account. With two pieces the prefix is empty and the
// last piece is the account. "100%" is no valid URI encoding and is kept as it is. Only the first
// group has a full-width colon, so only there does the first button copy something.
test.each([
  [{ 1: encodeURIComponent('群：123====公众号====星辉') }, ['群：123', '公众号', '星辉'], '123'],
  [{ 1: '群 1\\n群 2====星辉' }, ['群 1\n群 2', '', '星辉'], ''],
  [{ 1: '100%', 4: '====a' }, ['100%\n', '', 'a'], ''],
])('group and official account from %j', (reply, texts, copied) => {
  wnd().CheckOpen();
  answer('get_notify', notify(0));
  answer('get_sdk_cfg', reply);
  const notices = NoticeMgr.Ins;
  expect([notices.GetQQInfo(), notices.GetGZHPre(), notices.GetGZH()]).toEqual(texts);
  tapObject(wnd().ui.btnOK0);
  expect(testHost.copied).toBe(copied);
  tapObject(wnd().ui.btnOK1);
  expect(testHost.copied).toBe(texts[2]);
});
