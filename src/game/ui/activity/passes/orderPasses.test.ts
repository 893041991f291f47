import { expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_wish_fight_order_task } from '#game/data/tables/s_wish_fight_order_task';
import { receive } from '#game/msg/testing/TestLink';
import { parseUserDataInfo } from '#wire/Msgh5new';
import { UserRecord } from '#wire/UserRecord';
import { ZxLotteryStoneMgr } from '../stoneLottery/ZxLotteryStoneMgr';
import { ZxWishFightMgr } from './orderPasses';

it.each([
  ['nothing reached', [5, 0, 0, 0], [], [50, 0, 0]],
  ['two reached', [25, 0, 0, 0], [1], [100, 100, 50]],
  ['two claimed', [30, 0, 20, 0], [3], [100, 100, 100]],
  ['two claimed, and then bought', [30, 1, 20, 0], [1], [100, 100, 100]],
])('a pass with %s', (_, slots, next, bars) => {
  fillTable(
    s_wish_fight_order_task.Ins,
    [1, 2, 3].map((sk_id) => ({ sk_id, sk_task_val: 10 * sk_id })),
    'sk_id',
  );
  receive(parseUserDataInfo, { nType: UserRecord.wishFightOrder, arrData: [0, ...slots] });
  const [pass, tasks] = [ZxWishFightMgr.Ins, s_wish_fight_order_task.Ins.GetArr()];
  expect(tasks.filter((task) => pass.IsCanGetItem(task)).map(({ sk_id }) => sk_id)).toEqual(next);
  expect(tasks.map((task) => pass.GetNextTaskValuePre(task))).toEqual(bars);
});

it('reads the stars of the stones from the digits of one number', () => {
  receive(parseUserDataInfo, { nType: UserRecord.stoneLottery, arrData: [0, 0, 0, 0, 0, 352141] });
  const stones = ZxLotteryStoneMgr.Ins;
  expect([0, 1, 2, 6, 7].map((stone) => stones.GetStarLev(stone))).toEqual([0, 1, 4, 3, 0]);
  expect([stones.GetMinStartNum(), stones.GetMinStart(), stones.GetMaxStartNum()]).toEqual([1, 1, 5]);
});
