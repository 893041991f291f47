/*
 * Feeds three tasks worth 10, 20 and 30 points and one user record into the wish pass, then checks
 * which task can be claimed next and how full each bar is.
 */
import { expect, it } from 'vitest';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_wish_fight_order_task } from '#game/data/tables/s_wish_fight_order_task';
import { receive } from '#game/msg/testing/TestLink';
import { parseUserDataInfo } from '#wire/Msgh5new';
import { UserRecord } from '#wire/UserRecord';
import { ZxWishFightMgr } from './orderPasses';

// Slots are points, bought, free claimed and paid claimed. Claims are task values: 20 means tasks
// 1 and 2 are done.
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
  // The leading 0 fills slot 0, so the points land in slot 1.
  receive(parseUserDataInfo, { nType: UserRecord.wishFightOrder, arrData: [0, ...slots] });
  const [pass, tasks] = [ZxWishFightMgr.Ins, s_wish_fight_order_task.Ins.GetArr()];
  expect(tasks.filter((task) => pass.IsCanGetItem(task)).map(({ sk_id }) => sk_id)).toEqual(next);
  expect(tasks.map((task) => pass.GetNextTaskValuePre(task))).toEqual(bars);
});
