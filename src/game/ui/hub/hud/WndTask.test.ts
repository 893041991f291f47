/*
 * Drives WndTask from outside, with progress messages, observer events and direct calls, and
 * judges it by the requests that reach the test link and the tips the player gets. The tables hold
 * three main quests, but none is chosen until a test stores an order and announces the change.
 * WndTask then compares the task with the one it remembered and acts on a difference. Delayed
 * claims run on the test host's clock, which a test advances by hand.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { WndSet } from '#core/window/WndSet';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_achieve_op } from '#game/data/tables/s_achieve_op';
import { s_main_quest } from '#game/data/tables/s_main_quest';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXMapMgr } from '#game/map/run/ZXMapMgr';
import { TaskMgr } from '#game/model/TaskMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { InitNet } from '#game/msg/InitNet';
import { TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/MsgAchieve2';
import { WndTask } from './WndTask';

const ROUNDS = 220016;
const WINS = 120207;
const BOSSES = 120208;
let link: TestLink;
let player: TestPlayer;
const bar = () => WndTask.Ins;

const progress = (achieveType: number, curVal: number, getVal = 0) => link.send(wire.parseAcieveUserVal, { achieveType, getVal, curVal });
/**
 * The order has to be stored before the event, because the handler reads it back from TaskMgr.
 */
const quest = (order: number) => {
  TaskMgr.Ins.SetTaskDic(1, order);
  Observer.dispatchEvent(Evt.mainQuestUpdated, 1);
};
/**
 * Taking empties the list, so a second look shows just what was sent since the first.
 */
const sent = () => link.taken().map(([name]) => name);

beforeEach(() => {
  player = new TestPlayer();
  InitNet();
  link = TestLink.open();
  // Row i becomes achievement i + 1 and the quest of order i, so quest(2) asks for 3 BOSSES.
  const goals = [
    [ROUNDS, 305],
    [WINS, 10],
    [BOSSES, 3],
  ];
  fillTable(
    s_achieve.Ins,
    goals.map(([sk_achieveType, sk_goalVal], i) => ({ sk_id: i + 1, sk_achieveType, sk_goalVal, sk_typeID: 13 })),
    'sk_id',
  );
  fillTable(
    s_main_quest.Ins,
    goals.map(([sk_achieve_id1, sk_achieve_val1], i) => ({ sk_id: i + 1, sk_type: 1, sk_order: i, sk_achieve_id1, sk_achieve_val1 })),
  );
  vi.spyOn(s_achieve_op.Ins, 'Query').mockImplementation((type) => (type === BOSSES ? 15 : 0));
  const host = new WndSet([WndTask]);
  // Without a skin, UpdateTaskByType returns before UpdateTaskMain, and nothing would be claimed
  // automatically.
  vi.spyOn(WndTask.prototype, 'curSkin', 'get').mockReturnValue({} as never);
  host.OnInit();
  link.taken();
});

it('claims a reached stage of the main line a moment later, if it still waits then', () => {
  progress(ROUNDS, 305);
  quest(0);
  testHost.advance(900);
  expect(sent()).toEqual([]);
  testHost.advance(200);
  expect(sent()).toEqual(['MsgKVRE.CreateGetMainRewardReq']);
  // The total of 306 starts a second timer, but the next message marks 306 as claimed, so that
  // timer finds nothing to claim.
  progress(ROUNDS, 306);
  progress(ROUNDS, 306, 306);
  testHost.advance(2000);
  expect(sent()).toEqual([]);
});

it('claims other tasks by itself only in the automatic mode, and once until the next battle', () => {
  quest(1);
  progress(WINS, 10);
  expect(sent()).toEqual([]);
  bar().SetAutoTask(true);
  // 11 claims and remembers the goal's id; 12 is a change too, but meets the same id and is
  // skipped.
  for (const wins of [11, 12]) progress(WINS, wins);
  expect(sent()).toEqual(['MsgKVRE.CreateGetMainRewardReq']);
  Observer.dispatchEvent(Evt.mainQuestUpdated, 1);
  // The battle clears the remembered id, so 13 can claim the same goal again.
  Observer.dispatchEvent(Evt.battleGroundCreated);
  progress(WINS, 13);
  expect(sent()).toEqual(['MsgKVRE.CreateGetMainRewardReq']);
  Observer.dispatchEvent(Evt.relogin);
  TaskMgr.Ins.SetTaskDic(1, 1);
  progress(WINS, 14);
  expect(sent()).toEqual([]);
});

// The number missing comes from missingOf and is no plain difference: 303 lacks 2 of 305, but 208
// lacks 5, not 97.
it.each([
  [0, 208, ['#510000012 5']],
  [0, 303, ['#510000012 2']],
  [0, 305, []],
  [2, 0, []],
])('lets quest %i at %i fight the boss, or tells what is missing: %s', (order, value, tips) => {
  if (value) progress(ROUNDS, value);
  quest(order);
  expect([bar().CheckStepFightBoss(), player.tips]).toEqual([!tips.length, tips]);
});

it('says that it has no task', () => {
  const logged = vi.fn();
  setLogSink(logged);
  expect([bar().CheckStepFightBoss(), bar().OnBtnTask(1), logged.mock.calls.length]).toEqual([false, false, 1]);
});

// The first three calls are refused in the order of the checks: team level, next map 100010, end
// map 100020. Map 100011 lies between the limits, so the fourth call switches the mode on.
it('fights by itself from a certain map on', () => {
  fillTable(s_sgmap.Ins, [
    { sk_id: 100001, sk_activity_type: 0 },
    { sk_id: 100010, sk_activity_type: 0, sk_name: 'Gate' },
    { sk_id: 100020, sk_activity_type: 0 },
  ]);
  const next = vi.spyOn(ZXMapMgr.Ins, 'GetNormalMapID').mockReturnValue(100010);
  bar().OnBtnAutoTask();
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.teamLevel, 10);
  bar().OnBtnAutoTask();
  next.mockReturnValue(100020);
  bar().OnBtnAutoTask();
  expect([player.tips, sent()]).toEqual([['#10300041 10', '#21001303 Gate', '#10300017'], []]);
  next.mockReturnValue(100011);
  vi.spyOn(s_achieve.Ins, 'AchieveTypeIsDone').mockReturnValue(false);
  bar().OnBtnAutoTask();
  expect(sent()).toEqual(['MsgVD.CreateAutoBattle']);
});
