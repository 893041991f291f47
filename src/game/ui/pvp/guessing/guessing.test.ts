/*
 * Covers the stake and week-time helpers, the flying chat lines and the tabs of a tournament
 * window. The helpers are called with plain numbers or a mocked clock. The window tests feed
 * messages through the wire parsers, advance the test host's time and read the resulting labels or
 * window state.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow, skinText, useTestSkins } from '#core/window/testing/testWindows';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow, registerWindow } from '#core/window/WND_INFO';
import { timeOn } from '#game/model/testing/serverClock';
import { receive } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { ZXCSChatMgr } from '#game/ui/social/chat/ZXCSChatMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { OnTalk } from '#wire/MsgTalk';
import { parseServerPKPushInfoList } from '#wire/MsgVD';
import { BarrageSkin } from './BarrageSkin';
import { CupTab } from './CupTab';
import { allowedStake, exactPayoutOf, payoutOf, shareOf } from './stakes';
import { frameParts, TabFrame, type TabPage } from './TabFrame';
import { WndPKMasterBarrage } from './WndPKMasterBarrage';
import { atWeekTime, ForwardClock } from './weekTimes';

it.each([
  // the stake that the player wants, his points, the stake that he gets, whether the limit was the reason
  [110, 250, 100, true],
  [110, 105, 100, true],
  [110, 60, 60, false],
  [20, 5, 10, false],
  [0, 250, 10, false],
  [100, 250, 100, false],
])('a wish for %i with %i points stakes %i', (wish, held, stake, isLimited) => {
  // The least stake wins over the points: with 5 points, a wish for 20 still gives 10. The limit
  // counts as the reason only if it is what cut the wish, so 110 with 60 points gives 60 and
  // false.
  expect(allowedStake(wish, { held, least: 10, limit: 100 })).toEqual({ stake, isLimited });
});

it('rounds payouts down and shares to the nearest', () => {
  // 30 × 12345 / 10000 is 37.035, paid as 37; 150 × 1.25 is 187.5, paid as 187.
  expect([payoutOf(30, 12345), exactPayoutOf(30, 12345), payoutOf(150, 12500)]).toEqual([37, 37.035, 187]);
  // Without any bets, both sides count as equal. 1 of 3 gives 33, and 1 of 8, which is 12.5
  // percent, gives 13.
  expect([shareOf(0, 0), shareOf(1, 2), shareOf(1, 7)]).toEqual([50, 33, 13]);
});

it('counts week times from the Monday before, also on a Sunday', () => {
  vi.spyOn(TimeSeviceGet.Ins, 'now', 'get').mockReturnValue(timeOn(2026, 5, 10, 23));
  // The first digit is the day and the rest the time. From Monday the 4th, 51230 is Friday the 8th
  // at 12:30, and day 8 runs on into the next Monday, the 11th.
  expect([atWeekTime(51230), atWeekTime(80000)]).toEqual([timeOn(2026, 5, 8, 12, 30), timeOn(2026, 5, 11)]);
});

it('has a clock that never goes back', () => {
  const [clock, now] = [new ForwardClock(), vi.spyOn(TimeSeviceGet.Ins, 'now', 'get')];
  // When the time falls from 9000 to 2000, the reading still rises to 10,000. It stays there at
  // 3000 and follows the time again at 12,000.
  expect([9000, 2000, 3000, 12_000].map((time) => now.mockReturnValue(time) && clock.read())).toEqual([9000, 10_000, 10_000, 12_000]);
});

function openBarrage(channel: number): WndPKMasterBarrage {
  const overlay = openTestWindow(WndPKMasterBarrage);
  // The channel is private and is read in OnInit, so it has to be set before OnInit is called
  // here.
  Reflect.set(overlay, 'mChat', channel);
  overlay.OnInit();
  return overlay;
}

it('flies five lines at a time, and each line once, without the codes of faces', () => {
  receive(
    parseServerPKPushInfoList,
    ['a #12#', ...'bcdefg'].map((text) => ({ text })),
  );
  const { curSkin } = openBarrage(E_CHAT_TYPE.eCT_PEERSVR_PUSH);
  const labels = () => Array.from({ length: curSkin?.numChildren ?? 0 }, (_, n) => curSkin?.getChildAt(n) as BarrageSkin);
  const seen = new Set<string>();
  // Seven lines need a second round in the five lanes, and 22 seconds leave time for both. Reading
  // the labels after every second catches a text before the next one replaces it.
  for (let second = 0; second < 22; second++) {
    testHost.advance(1000);
    for (const label of labels()) seen.add(label.ui.content.text);
  }
  expect([...seen].sort().join('')).toBe('abcdefg');
  expect(labels().map(({ y }) => y)).toEqual([100, 180, 260, 340, 420]);
  // A label at rest stands at the screen's width, so a single x for all five means that none is
  // still flying.
  expect(new Set(labels().map(({ x }) => x)).size).toBe(1);
});

it("flies the server's own lines too, each as often as the server wants", () => {
  // The spy only records; Create still runs. Its contexts are the labels, one entry per call, so
  // three entries mean three flights.
  const flown = vi.spyOn(BarrageSkin.prototype, 'Create');
  openBarrage(E_CHAT_TYPE.eCT_PEERSVR_PUSH);
  receive(OnTalk, { idSendUser: 7, szSender: 'Ada', szTalk: 'Hail!', unTxtAttribute: 2009 });
  for (let second = 0; second < 60; second++) testHost.advance(1000);
  expect(flown.mock.contexts.map((label) => (label as BarrageSkin).ui.content.text)).toEqual(Array(3).fill('Ada：Hail!'));
});

it('is connected to the chat of all servers for as long as it shows that channel', () => {
  const [connect, disconnect] = (['Connect', 'Disconnect'] as const).map((name) =>
    vi.spyOn(ZXCSChatMgr.Ins, name).mockImplementation(() => {}),
  );
  const overlay = openBarrage(E_CHAT_TYPE.CS_NORMAL);
  // No disconnect yet, although OnInit begins with stop: nothing was connected at that point.
  expect([connect.mock.calls.length, disconnect.mock.calls.length]).toEqual([1, 0]);
  overlay.SimpleClose();
  expect([connect.mock.calls.length, disconnect.mock.calls.length]).toEqual([1, 1]);
});

const PAGE = 121;

class TestCup extends TabFrame<typeof frameParts> {
  protected readonly channel = E_CHAT_TYPE.eCT_PEERSVR_PUSH;

  protected pageOf(): TabPage {
    return [PAGE, () => UIMgr.Ins.OpenWindow(PAGE)];
  }
}

it('shows the page of a tab as soon as it can be loaded, since another tap there does nothing', () => {
  registerWindow('TestCup', TestCup, frameParts);
  registerWindow('TestCupPage', class extends UIBase {}, {});
  const { ui } = openTestWindow(TestCup);
  enterWindow(PAGE, 'TestCupPage');
  useTestSkins({ TestCupPageSkin: '' });
  // The window starts on the standings tab, so this tap changes the tab and opens the page.
  tapObject(ui.btnTab[CupTab.guess]);
  testHost.advance(1000);
  // The skin changes only after the tap, and no second tap follows. The opening that is already
  // under way must show the page by itself, because OnBtnTab does not reopen the current tab.
  useTestSkins({ TestCupPageSkin: skinText('') });
  testHost.advance(4000);
  expect(UIMgr.Ins.IsWndVisible(PAGE)).toBe(true);
});
