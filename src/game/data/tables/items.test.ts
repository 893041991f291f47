import { expect, it, test } from 'vitest';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { SVR_DATA } from '../../model/time';
import { fillTable } from '../reader/testing/fillTable';
import { s_decorate } from './s_decorate';
import { GetRelWay, s_getway_detail } from './s_getway_detail';
import { s_gift } from './s_gift';
import { s_item_swap } from './s_item_swap';
import { GetRandChipCamp, s_item_type, s_item_type_item } from './s_item_type';

it('lists what is in a gift', () => {
  fillTable(s_gift.Ins, [
    { sk_package_id: 1, sk_itemtype: 100, sk_item_data: 5, sk_item_group: 0 },
    { sk_package_id: 1, sk_itemtype: 101, sk_item_data: 9, sk_item_group: 2 },
  ]);
  expect(s_gift.Ins.Query(1)).toMatchObject([
    { itemType: 100, itemNum: 5 },
    { itemType: 101, itemNum: 9, groupIndex: 2 },
  ]);
  s_gift.Ins.Query(2).push(s_gift.Ins.Query(1)[0]);
  expect(s_gift.Ins.Query(2)).toEqual([]);
});

test.each([
  [99, 99],
  [100, 10000],
  [1203, 120003],
  [10000, 10000],
])('way %i is %i', (short, way) => expect(GetRelWay(short)).toBe(way));

it('finds what a way asks for', () => {
  const row = { sk_id: 10001, sk_open_type1: 3, sk_open_param1: 100005, sk_preview_type1: 1, sk_preview_param1: 20, sk_desc: 'recharge' };
  fillTable(s_getway_detail.Ins, [row]);
  const way = s_getway_detail.Ins.Query(101);
  expect([way?.sk_map_id, way?.sk_open_lev, way?.sk_vip_lev, way?.sk_desc_rel]).toEqual([100005, 20, 0, 'recharge']);
  gGameAdp.GetData().CloseIOSPay(true);
  expect(way?.sk_desc_rel).toBe('refill');
});

const item = (values: Partial<s_item_type_item>) => Object.assign(new s_item_type_item(), values);
const owned = { IsExpired: () => true };

test.each([
  ['second week, too early', item({ sk_id: 561 }), 7, 0, true],
  ['second week', item({ sk_id: 561 }), 14, 0, false],
  ['second week, over', item({ sk_id: 561 }), 15, 0, true],
  ['first week', item({ sk_id: 560 }), 7, 0, false],
  ['any other', item({ sk_id: 5 }), 400, 0, false],
  ['by the opening', item({ sk_expired_time: 10, sk_expired_type: 1 }), 11, 0, true],
  ['by a merge that has not been', item({ sk_expired_time: 10, sk_expired_type: 3 }), 1, 0, true],
  ['by the merge', item({ sk_expired_time: 10, sk_expired_type: 3 }), 90, 10, false],
  ['by its own time', item({ sk_valid_time: 60 }), 1, 0, true],
])('use of items: %s', (_what, row, OPEN_DAY, MERGE_DAY, over) => {
  Object.assign(SVR_DATA, { OPEN_DAY, MERGE_DAY });
  expect(row.IsExpired(owned)).toBe(over);
});

it('answers for items that it does not know', () => {
  expect([s_item_type.Ins.QueryQua(1), s_item_type.Ins.QueryName(1), GetRandChipCamp(2013), GetRandChipCamp(1)]).toEqual([0, '', 3, 0]);
});

it('reads attributes up to the first gap', () => {
  fillTable(s_decorate.Ins, [
    { sk_id: 1, sk_attr_type1: 1, sk_attr_val1: 5, sk_attr_type2: 0, sk_attr_val2: 9, sk_attr_type3: 2, sk_attr_val3: 7 },
  ]);
  expect(s_decorate.Ins.Query(1)?.ActAttr).toEqual([{ eType: 1, val: 5 }]);
});

it('keeps the first way to swap a hero', () => {
  const swap = (sk_id: number, sk_group: number) => ({ sk_id, sk_card_type: 100110, sk_star: 9, sk_group });
  fillTable(s_item_swap.Ins, [swap(1, 5), swap(2, 5)], 'sk_id');
  expect(s_item_swap.Ins.Query(100110, 9)).toMatchObject({ sk_id: 1 });
  expect(s_item_swap.Ins.QueryGroup(5, 9)).toHaveLength(2);
});
