import { expect, it } from 'vitest';
import { setLogSink } from '#platform/log';
import { fillTable } from '../reader/testing/fillTable';
import { s_chat_limit } from './s_chat_limit';
import { s_guide } from './s_guide';
import { s_ms_expedition } from './s_ms_expedition';
import { s_ore_vein } from './s_ore_vein';
import { s_pk_daypos_award } from './s_pk_daypos_award';
import { s_roguelike_map_layout } from './s_roguelike_map_layout';
import { s_server_battle_pos } from './s_server_battle_pos';

it('finds the reward of a place', () => {
  const row = (sk_key: number, sk_batch: number, sk_high_pos: number, sk_low_pos: number, sk_cond = 0) => ({
    sk_key,
    sk_rank_type: 5,
    sk_batch,
    sk_high_pos,
    sk_low_pos,
    sk_cond,
    sk_gift: sk_key,
  });
  fillTable(
    s_pk_daypos_award.Ins,
    [row(1, 0, 1, 1, 900), row(2, 0, 2, 5, 500), row(3, 0, 6, 10), row(4, 2, 1, 9)],
    'sk_rank_type',
    'sk_batch',
    'sk_key',
  );
  const table = s_pk_daypos_award.Ins;
  expect([3, 11].map((place) => table.FilterAward(5, place)?.sk_gift)).toEqual([2, undefined]);
  expect([table.FilterCond(5, 1, 600)?.sk_gift, table.FilterCond(5, 0, 600)]).toEqual([2, undefined]);
  expect([table.QueryAll(5, 9).map((each) => each.sk_gift), table.FilterAward(6, 1)]).toEqual([[4], undefined]);
});

it('limits chats by the level below', () => {
  const level = (sk_id: number, sk_lev: number) => ({ sk_id, sk_type: 1, sk_lev, sk_chat_num: sk_lev });
  fillTable(s_chat_limit.Ins, [level(1, 10), level(2, 30)]);
  expect([9, 10, 29, 30, 99].map((lev) => s_chat_limit.Ins.QueryByLev(1, lev)?.sk_chat_num)).toEqual([undefined, 10, 10, 30, 30]);
  expect(s_chat_limit.Ins.QueryItem(1, 11)).toBeUndefined();
});

it('has the own mine in every area', () => {
  const place = (sk_id: number, sk_group: number, sk_index: number, sk_type: number) => ({ sk_id, sk_group, sk_index, sk_type });
  fillTable(s_ore_vein.Ins, [place(1, 0, 1, 0), place(2, 4, 1, 2), place(3, 4, 2, 5), place(4, 4, 3, 5)]);
  expect([s_ore_vein.Ins.GetItemByGroupPos(4, 10)?.sk_id, s_ore_vein.Ins.QueryMaxItem(4)?.sk_id]).toEqual([1, 3]);
});

it('counts skills and boxes on an expedition', () => {
  const map = (sk_id: number, sk_map_id: number, columns = {}) => ({ sk_id, sk_rank: 1, sk_map_id, ...columns });
  fillTable(s_ms_expedition.Ins, [
    map(5, 5, { sk_last_package: 8 }),
    map(1, 1),
    map(2, 2, { sk_group2: 3 }),
    map(3, 3, { sk_special_package: 7 }),
    map(4, 4, { sk_group1: 3 }),
  ]);
  const table = s_ms_expedition.Ins;
  expect([table.GetSkillNum(1, 4), table.GetSkillNum(2, 4), table.GetStartMapId(1)]).toEqual([2, 0, 1]);
  expect([0, 1, 2].map((box) => table.QueryBoxMapId(1, box))).toEqual([3, 5, -1]);
});

it('checks the paths of the roguelike', () => {
  const log: string[] = [];
  setLogSink((_level, text) => log.push(text));
  const cell = (sk_id: number, sk_grid: number, sk_touch_grid1: number, sk_touch_path1: string) => ({
    sk_id,
    sk_group: 1,
    sk_serial: 1,
    sk_grid,
    sk_touch_grid1,
    sk_touch_path1,
  });
  fillTable(
    s_roguelike_map_layout.Ins,
    [cell(1, 23, 34, '23,24,0,34'), cell(2, 34, 35, '34,36'), cell(3, 35, 36, ''), cell(4, 36, 0, '5')],
    'sk_group',
    'sk_serial',
    'sk_grid',
  );
  expect(s_roguelike_map_layout.Ins.Query(1, 1, 23)?.GetPath(1)).toEqual([23, 24, 34]);
  s_roguelike_map_layout.Ins.OnCkeck();
  expect(log).toEqual(['s_roguelike_map_layout data error', '2']);
});

it('knows what lies beside a place of the server battle', () => {
  const place = (sk_id: number, columns = {}) => ({ sk_id, sk_type: 1, ...columns });
  fillTable(s_server_battle_pos.Ins, [place(5, { sk_contact_pos1: 3, sk_contact_pos3: 8 }), place(7), place(5)], 'sk_id');
  expect([s_server_battle_pos.Ins.QueryType(1), s_server_battle_pos.Ins.QueryContact(9)]).toEqual([[5, 7], []]);
  fillTable(s_server_battle_pos.Ins, [place(6, { sk_contact_pos1: 3, sk_contact_pos3: 8 })]);
  expect(s_server_battle_pos.Ins.QueryContact(6)).toEqual([3, 8]);
});

it('groups the steps of a guide with their variants', () => {
  const step = (sk_id: number, sk_guide_type: number, sk_step: number, cls: string) => ({ sk_id, sk_guide_type, sk_step, cls });
  fillTable(s_guide.Ins, [step(1, 0, 1, 'start'), step(2, 4, 1, 'a'), step(3, 4, 2, 'b0'), step(4, 4, 2, 'b1')]);
  expect(s_guide.Ins.Query(4).map((variants) => variants.map((each) => each.cls))).toEqual([['a'], ['b0', 'b1']]);
  expect(s_guide.Ins.GetFirstStep()?.cls).toBe('start');
});
