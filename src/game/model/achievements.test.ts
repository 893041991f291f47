/*
 * Feeds achievement counters in through simulated server messages and checks what the goal table,
 * the red dots and the notices make of them. `fill` loads a small goal table, `login` sends a
 * whole list of values and `update` a single one. The table combines its rows with the stored
 * values to answer, while listeners and spies record the news. Several cases depend on which of
 * these calls comes first.
 */
import { beforeEach, describe, expect, it, test, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { ZXComstrAch } from '#game/data/text/ZXComstrAch';
import { AchieveFlag } from '#game/flag/hub/AchieveFlag';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { receive } from '#game/msg/testing/TestLink';
import { UIFlyWndMgr2 } from '#game/ui/common/notices/UIFlyWndMgr2';
import { WndAchieveAccomplish } from '#game/ui/common/notices/WndAchieveAccomplish';
import { ZXShareMgr } from '#game/ui/social/invite/ZXShareMgr';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgAchieve2';
import { AchieveUpdater } from './AchieveUpdater';
import { FlyAchieveMgr } from './FlyAchieveMgr';

const WINS = 120073;
const HELD_BACK = 110060;
/**
 * Counted in tenths: the goal value 35 is described to the player as 3.5.
 */
const TENTHS = 110071;

/**
 * Ids are type * 1000 + goal, so goal 100 of WINS has the id 120073100. Goals must stay below
 * 1000, or the ids could run into those of the next type.
 */
const goals = (type: number, typeId: number, ...values: number[]) =>
  values.map((sk_goalVal) => ({ sk_id: type * 1000 + sk_goalVal, sk_achieveType: type, sk_typeID: typeId, sk_goalVal }));

/**
 * The goals of WINS go in as 150, 50, 100, so the ascending chains expected below also depend on
 * the table sorting them.
 */
const fill = () =>
  fillTable(
    s_achieve.Ins,
    [...goals(WINS, 2, 150, 50, 100), ...goals(HELD_BACK, 1, 5), ...goals(TENTHS, 60, 35)].map((row) => ({ ...row, sk_descInfo: 1 })),
    'sk_id',
  );

/** The counter and the claimed value. A list arrives with each login. */
const login = (...values: [type: number, getVal: number, curVal: number][]) =>
  receive(
    wire.parseAcieveUserValList,
    values.map(([achieveType, getVal, curVal]) => ({ achieveType, getVal, curVal })),
  );
const update = (achieveType: number, getVal: number, curVal: number) => receive(wire.parseAcieveUserVal, { achieveType, getVal, curVal });

const achieve = () => s_achieve.Ins;

// A goal can be claimed when it lies above the claimed value and the counter has reached it: 50
// claimed and 120 counted leave 100. `next` is the first goal above the claimed value, or the last
// goal if none is left. `total` is the first goal that the counter has not passed, so 200 gives
// none. `done` follows the claimed value, even with the counter at 40.
test.each([
  ['under way', 50, 120, { can: 100, all: [100], next: 100, total: 150, done: false }],
  ['at the end', 150, 150, { can: undefined, all: [], next: 150, total: 150, done: true }],
  ['claimed ahead of the counter', 150, 40, { can: undefined, all: [], next: 150, total: 50, done: true }],
  ['beyond the end', 0, 200, { can: 50, all: [50, 100, 150], next: 50, total: undefined, done: false }],
])('a chain of goals %s', (_, getVal, curVal, expected) => {
  fill();
  update(WINS, getVal, curVal);
  expect({
    can: achieve().QueryCanGet(WINS)?.sk_goalVal,
    all: achieve()
      .QueryCanGetAchs(WINS)
      .map((row) => row.sk_goalVal),
    next: achieve().QueryCurAchieve(WINS)?.sk_goalVal,
    total: achieve().QueryCurTotalAchieve(WINS)?.sk_goalVal,
    done: achieve().AchieveTypeIsDone(WINS),
  }).toEqual(expected);
});

it('finds goals by their list, and nothing where there are none', () => {
  fill();
  update(WINS, 0, 60);
  expect([achieve().QueryCanGetByTypeId(2)?.sk_goalVal, achieve().QueryCurAchieveByTypeID(1)?.sk_goalVal]).toEqual([50, 5]);
  // WINS belongs to list 2, so list 1 has no rows for it, and an empty chain counts as done.
  expect([achieve().QueryAllAchiData(WINS, 1), achieve().QueryCanGet(WINS, 1), achieve().AchieveTypeIsDone(WINS, 1)]).toEqual([
    [],
    undefined,
    true,
  ]);
  expect(achieve().QueryLatestAchieve(WINS, 2, 50)?.sk_goalVal).toBe(100);
  expect(achieve().QueryPreCanGetAchieve(WINS, 2, 120)?.sk_goalVal).toBe(50);
  expect(achieve().QueryForTask(WINS, 100)?.sk_id).toBe(WINS * 1000 + 100);
});

it('reads its table again without a second copy of the rows', () => {
  fill();
  achieve().Init('t_json');
  expect(achieve().QueryAllAchiData(WINS)).toHaveLength(3);
});

describe('news', () => {
  it('reaches those who look at the type or at its list, when all values are stored', () => {
    fill();
    const heard: unknown[] = [];
    AchieveObserver.addEventListener(WINS, () => heard.push(['type', achieve().QueryCurVal(HELD_BACK)]));
    AchieveObserver.addEventListenerGroup(2, ({ data }) => heard.push(['list', data]));
    AchieveUpdater.Ins.RegTypeId(2, () => heard.push('reader'));
    AchieveUpdater.Ins.RegAchieveType([WINS], () => heard.push('reader of the type'));
    // The listener for WINS already reads 3 for HELD_BACK, which comes later in the message. Type
    // 999 has no goals and is missing from the news of the list.
    login([WINS, 0, 1], [HELD_BACK, 0, 3], [999, 0, 1]);
    expect(heard).toEqual(['reader of the type', 'reader', ['type', 3], ['list', [WINS, HELD_BACK]]]);
  });

  it('changes a red dot only where a goal changes its state', () => {
    fill();
    const notify = vi.spyOn(AchieveFlag.Ins, 'Notify');
    // With 50 claimed, 120 makes goal 100 claimable and 150 adds the last goal; 130 changes
    // nothing, hence two calls.
    for (const curVal of [120, 130, 150]) update(WINS, 50, curVal);
    expect(notify).toHaveBeenCalledTimes(2);
  });

  it('tells the sharing feature of a new goal to claim', () => {
    fill();
    vi.spyOn(ZXShareMgr.Ins, 'IsShareAch').mockReturnValue(true);
    const shared = vi.spyOn(ZXShareMgr.Ins, 'OnShareAchNew');
    // The step from 40 to 110 passes both 50 and 100, but only the higher goal is reported.
    for (const curVal of [40, 110, 120]) update(WINS, 0, curVal);
    expect(shared.mock.calls.map(([type, row]) => [type, row.sk_goalVal])).toEqual([[WINS, 100]]);
  });
});

describe('notices', () => {
  let flown: number[];
  beforeEach(() => {
    flown = [];
    vi.spyOn(UIFlyWndMgr2.Ins, 'openAchieveAccomplish').mockImplementation((row) => {
      flown.push(row.sk_goalVal);
      return new WndAchieveAccomplish();
    });
  });
  const enter = () => Observer.dispatchEvent(Evt.gameEntered);

  it('do not come for what could be claimed at the login, even where the table came later', () => {
    // The counter had passed goal 50 before the rows existed, so reaching 110 announces 100 alone.
    login([WINS, 0, 60]);
    fill();
    enter();
    update(WINS, 0, 70);
    update(WINS, 0, 110);
    update(WINS, 0, 120);
    expect(flown).toEqual([100]);
  });

  it('come one after another, also after a relogin', () => {
    // The second round starts at 50 again, which it could not do if the relogin kept the old
    // values.
    for (let run = 0; run < 2; run++) {
      fill();
      flown = [];
      update(WINS, 0, 150);
      expect(flown).toEqual([50]);
      testHost.advance(700);
      expect(flown).toEqual([50, 100]);
      testHost.advance(2000);
      expect(flown).toEqual([50, 100, 150]);
      Observer.dispatchEvent(Evt.relogin);
    }
  });

  it('wait for the window that shows the thing itself', () => {
    fill();
    update(HELD_BACK, 0, 5);
    testHost.advance(5000);
    expect(flown).toEqual([]);
    Observer.dispatchEvent(Evt.heldAchievementTips, [HELD_BACK]);
    expect(flown).toEqual([5]);
    FlyAchieveMgr.Ins.ReleaseWnd({});
  });
});

it('describes goals as the player counts', () => {
  fill();
  fillTable(ZXComstrAch.Ins, [{ sk_id: 1, sk_desc: 'reach {0}' }]);
  expect([achieve().QueryForTask(TENTHS, 35)?.desc, achieve().QueryForTask(WINS, 50)?.desc]).toEqual(['reach 3.5', 'reach 50']);
});
