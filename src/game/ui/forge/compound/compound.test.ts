import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_equip } from '#game/data/tables/s_equip';
import { s_equip_compose } from '#game/data/tables/s_equip_compose';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { tapObject } from '#platform/input/TouchInput';
import { WndCompEquip } from './WndCompEquip';
import './WndEquipAutoCompound';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/Msgh5new';
import { parseEquipAdd } from '#wire/MsgRoleAttr';

const [PLAIN, GOOD] = [21001, 21002];

let link: TestLink;
const arrive = (TypeID: number, ...ids: number[]) => {
  for (const ID of ids) receive(parseEquipAdd, { ID, TypeID, owner: 0, camp: 0 });
};

beforeEach(() => {
  link = TestLink.open();
  fillTable(s_config.Ins, [{ sk_id: 'EQUIP_COMPOSE_COST_NUM', sk_val: 3 }], 'sk_id');
  fillTable(
    s_equip.Ins,
    [
      { sk_id: PLAIN, sk_pos: 1, sk_star: 1 },
      { sk_id: GOOD, sk_pos: 1, sk_star: 2 },
    ],
    'sk_id',
  );
  fillTable(
    s_equip_compose.Ins,
    [
      { sk_star: 2, sk_cost_num: 10 },
      { sk_star: 3, sk_cost_num: 20 },
    ],
    'sk_star',
  );
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.gold, 100);
  arrive(PLAIN, 1, 2);
  arrive(GOOD, 3, 4, 5);
});

it('shows the choice that new pieces bring about, sends it once, and is free again after a refusal', () => {
  const { ui } = openTestWindow(WndCompEquip);
  expect(ui.cost_money.text).toBe('20');
  arrive(PLAIN, 6);
  expect(ui.cost_money.text).toBe('10');
  tapObject(ui.btnCompound);
  tapObject(ui.btnCompound);
  expect([link.taken(), ui.btnAuto.enabled]).toEqual([[['Msgh5new.CreateEquipCompound', { idEquips: [1, 2, 6] }]], false]);
  receive(wire.OnEquipCompoundRet, { ok: 0 });
  expect([ui.btnCompound.enabled, ui.btnAuto.enabled]).toEqual([true, true]);
});

it('keeps the choice when a day begins', () => {
  const wnd = openTestWindow(WndCompEquip);
  wnd.TouchCtrl('g_item2');
  wnd.OnUpdateUI();
  expect([...wnd.ui.item].map((slot) => slot?.visible)).toEqual([true, true, false, false, false]);
});
