import { expect, it, test, vi } from 'vitest';
import { gGameCfg } from '#core/host/GameCfg';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { QQWithdrawalMgr } from '#game/ui/social/withdrawal/QQWithdrawalMgr';
import { Attr } from '#wire/Attr';
import { SVR_DATA } from '../../model/time';
import { ZXComAttrMgr } from '../../model/ZXComAttrMgr';
import { fillTable } from '../reader/testing/fillTable';
import { s_7day } from './s_7day';
import { s_activity_config } from './s_activity_config';
import { s_activity_part_entrance } from './s_activity_part_entrance';
import { s_boss_dmg_lev } from './s_boss_dmg_lev';
import { s_combat_fight_order_task } from './s_combat_fight_order_task';
import { s_config } from './s_config';
import { s_cycle_fight_order_task } from './s_cycle_fight_order_task';
import { s_month_sign_gift } from './s_month_sign_gift';
import { s_qq_task } from './s_qq_task';
import { s_skin_lottery_award } from './s_skin_lottery_award';
import { s_super_flop_lottery } from './s_super_flop_lottery';

it('names activities without paying while that is closed', () => {
  fillTable(s_activity_config.Ins, [{ sk_actID: 5, sk_actwnd: 4, sk_extra: 'recharge' }]);
  const name = () => s_activity_config.Ins.Query(5)?.sk_extra_rel;
  const isClosed = vi.spyOn(gGameAdp.GetData(), 'IsPFClosePay').mockReturnValue(true);
  expect(name()).toBe('refill');
  isClosed.mockReturnValue(false);
  expect([name(), s_activity_config.Ins.QueryArr(9)]).toEqual(['recharge', []]);
});

it('shows an entrance in the lists of its bits', () => {
  fillTable(s_activity_part_entrance.Ins, [{ sk_id: 1, sk_entrance_type: 3, sk_act_id: 7 }]);
  const row = s_activity_part_entrance.Ins.QueryByActId(7);
  const shown = () => [0, 1, 2].map((list) => s_activity_part_entrance.Ins.TestActEntranceType(row, list));
  expect(shown()).toEqual([true, true, false]);
  Object.assign(gGameCfg, { platform: 9 });
  Object.assign(gRemoteGameCfg, { quenta_sh: 1 });
  expect(shown()).toEqual([false, false, false]);
});

it('gathers the activities of a carnival week', () => {
  const task = (sk_id: number, sk_day: number, sk_paging: number, sk_task_id: number) => ({ sk_id, sk_day, sk_paging, sk_task_id });
  fillTable(s_7day.Ins, [
    task(1, 7, 1, 100001),
    task(2, 9, 2, 300001),
    task(3, 8, 1, 200001),
    task(4, 9, 1, 200002),
    task(5, 9, 4, 900),
    task(6, 15, 1, 400001),
  ]);
  expect(s_7day.Ins.QueryAllAct(1)).toEqual([200, 300, 4026, 4000]);
  expect(s_7day.Ins.QueryAllAct(1)).toBe(s_7day.Ins.QueryAllAct(1));
});

it('signs in by the month, or by any', () => {
  const day = (sk_id: number, sk_month: number) => ({ sk_id, sk_month, sk_day: sk_id });
  fillTable(s_month_sign_gift.Ins, [day(1, 0), day(2, 0), day(3, 4), day(4, 100)]);
  const days = (kind: number, month: number) => s_month_sign_gift.Ins.QueryMonth(kind, month).map((row) => row.sk_day);
  expect([days(0, 4), days(0, 5), days(1, 5), s_month_sign_gift.Ins.QueryDayNum(0, 5)]).toEqual([[3], [1, 2], [4], 0]);
  expect(s_month_sign_gift.Ins.QueryDay(0, 4, 1)?.sk_day).toBe(2);
});

it('finds the next step of a pass', () => {
  const combat = s_combat_fight_order_task.Ins;
  fillTable(combat, [
    { sk_id: 1, sk_task_val: 5 },
    { sk_id: 2, sk_task_val: 10 },
  ]);
  expect([0, 5, 10].map((claimed) => combat.GetCeilItem2(claimed)?.sk_id)).toEqual([1, 2, undefined]);
  expect([4, 9, 99].map((value) => combat.GetCeilItem(value)?.sk_id)).toEqual([undefined, 1, 2]);

  const cycle = s_cycle_fight_order_task.Ins;
  const step = (sk_id: number, sk_stage: number, sk_task_val: number) => ({ sk_id, sk_order_type: 1, sk_stage, sk_task_val });
  fillTable(cycle, [step(1, 6, 1), step(2, 6, 2), step(3, 7, 1), step(4, 7, 2)]);
  const next = (claimed: number, stage: number) => cycle.GetCeilItem2(claimed, stage)?.sk_id;
  expect([next(0, 6), next(1, 6), next(0, 9), next(1, 9), next(2, 7), next(5, 6)]).toEqual([1, 2, 3, 4, undefined, 1]);
});

it('levels the damage to a boss', () => {
  fillTable(
    s_boss_dmg_lev.Ins,
    [10, 100, 500].map((sk_val_min, i) => ({ sk_id: i + 1, sk_val_min })).concat({ sk_id: 14, sk_val_min: 9000 }),
  );
  const table = s_boss_dmg_lev.Ins;
  expect([-5, 0, 100, 499, 600].map((damage) => [table.QueryDmg(damage)?.sk_id, table.GetRemainder(damage)])).toEqual([
    [1, -5],
    [1, 0],
    [2, 90],
    [2, 489],
    [3, 500],
  ]);
  expect([3, 14].map((level) => table.QueryItem(level)?.GetLevImgObj().Ico)).toEqual(['ywbg796_1_png', 'ywbg796_3_png']);
});

it('puts the prizes of a skin draw together by item and pool', () => {
  fillTable(s_config.Ins, [{ sk_id: 'SKIN_LOTTERY_CHOICE_AWARD_MAX', sk_val: 2 }]);
  const prize = (sk_id: number, sk_group_id: number, sk_item_type: number, sk_item_num: number, sk_sort: number) => ({
    sk_id,
    sk_group_id,
    sk_item_type,
    sk_item_num,
    sk_rate: 50,
    sk_sort,
  });
  fillTable(s_skin_lottery_award.Ins, [prize(1, 1, 5, 10, 9), prize(2, 2, 5, 3, 8), prize(3, 1, 6, 1, 1), prize(4, 3, 5, 7, 1)]);
  const five = { item_type: 5, rate: 100, minNum: 3, maxNum: 10, sk_sort: 8 };
  expect(s_skin_lottery_award.Ins.QueryAllChoiceArray()).toEqual([expect.objectContaining({ item_type: 6 }), five]);
  expect(s_skin_lottery_award.Ins.QueryAllRandomArray()).toHaveLength(1);
});

test.each([
  ['below the level', 1, false],
  ['at the level', 2, true],
])('offers the great flop: %s', (_what, level, isUnlocked) => {
  Object.assign(SVR_DATA, { OPEN_DAY: 9 });
  const group = (sk_id: number, sk_svrday_begin: number, sk_svrday_end: number) => ({
    sk_id,
    sk_type: 1,
    sk_svrday_begin,
    sk_svrday_end,
    sk_unlock_type: 3,
    sk_unlock_val: 2,
  });
  fillTable(s_super_flop_lottery.Ins, [group(1, 1, 8), group(2, 9, 9), group(3, 10, 20)]);
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.growthVipLevel, level);
  expect(s_super_flop_lottery.Ins.QueryGroup(1).map((row) => [row.sk_id, row.IsUnlock()])).toEqual([[2, isUnlocked]]);
});

it('asks for the day of the server when it is not known yet', () => {
  fillTable(s_super_flop_lottery.Ins, [{ sk_id: 1, sk_type: 1, sk_svrday_begin: 1, sk_svrday_end: 100000 }]);
  Object.assign(SVR_DATA, { OPEN_DAY: 0 });
  expect(s_super_flop_lottery.Ins.QueryGroup(1)).toHaveLength(1);
});

it('adds up what tasks pay', () => {
  const task = (sk_id: number, sk_type: number, sk_rmb: number, sk_num: number) => ({ sk_id, sk_type, sk_rmb, sk_num });
  fillTable(s_qq_task.Ins, [task(1, 1, 10, 99), task(2, 3, 5, 1), task(3, 4, 7, 1)]);
  expect([s_qq_task.Ins.QueryTab(0), s_qq_task.Ins.QueryTab(1), s_qq_task.Ins.QueryAll()]).toEqual([[1, 2], [3], 105]);
  vi.spyOn(QQWithdrawalMgr.Ins, 'GetTaskInfo').mockImplementation((id) => ({ nStatus: id === 3 ? 1 : 0 }) as never);
  expect([0, 1, 2].map((tab) => s_qq_task.Ins.QueryCanGet(tab))).toEqual([false, true, false]);
});
