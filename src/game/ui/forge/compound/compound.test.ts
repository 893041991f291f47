/*
 * Plays server messages and taps against the compound windows and checks the choice on the bench,
 * the preview of the automatic compound and the loading of tabs in the forge. Every test starts
 * with the same tables, 100 gold and five pieces at position 1. Most cases then let one more piece
 * arrive or one go, and look at what the window keeps.
 */
import { beforeEach, expect, it } from 'vitest';
import { openTestWindow, startScene, useTestSkins } from '#core/window/testing/testWindows';
import { UIMgr } from '#core/window/UIMgr';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_equip } from '#game/data/tables/s_equip';
import { s_equip_compose } from '#game/data/tables/s_equip_compose';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { Attr } from '#wire/Attr';
import * as wire from '#wire/Msgh5new';
import { parseEquipAdd } from '#wire/MsgRoleAttr';
import { COMP_TYPE } from './COMP_TYPE';
import { compoundMaterials } from './materials';
import { WndCompEquip } from './WndCompEquip';
import { WndCompMain } from './WndCompMain';
import { WndEquipAutoCompound } from './WndEquipAutoCompound';
import { WndEquipCompoundFilter } from './WndEquipCompoundFilter';

const [PLAIN, GOOD] = [21001, 21002];

let link: TestLink;
const arrive = (TypeID: number, ...ids: number[]) => {
  for (const ID of ids) receive(parseEquipAdd, { ID, TypeID, owner: 0, camp: 0 });
};

beforeEach(() => {
  link = TestLink.open();
  // Three pieces make one compound, which is also the number that preChoice takes.
  fillTable(s_config.Ins, [{ sk_id: 'EQUIP_COMPOSE_COST_NUM', sk_val: 3 }], 'sk_id');
  fillTable(
    s_equip.Ins,
    [
      { sk_id: PLAIN, sk_pos: 1, sk_star: 1 },
      { sk_id: GOOD, sk_pos: 1, sk_star: 2 },
    ],
    'sk_id',
  );
  // The key is the star that is made: 10 gold for a piece of star 2, 20 for one of star 3.
  fillTable(
    s_equip_compose.Ins,
    [
      { sk_star: 2, sk_cost_num: 10 },
      { sk_star: 3, sk_cost_num: 20 },
    ],
    'sk_star',
  );
  ZXComAttrMgr.Ins.QueryDataSet(1).set(Attr.gold, 100);
  // Two pieces of star 1 are one too few, so the first choice falls on 3, 4 and 5 of star 2.
  arrive(PLAIN, 1, 2);
  arrive(GOOD, 3, 4, 5);
});

it('keeps the choice whose price it shows until part of it goes, sends it once, and is free again after a refusal', () => {
  const { ui } = openTestWindow(WndCompEquip);
  arrive(PLAIN, 6);
  // Piece 6 completes three of star 1, which would now come first in the sorted list. The price of
  // 20 shows that the choice has stayed.
  expect(ui.cost_money.text).toBe('20');
  receive(wire.parseEquipDel, [{ ID: 4, TypeID: GOOD }]);
  // Without piece 4 only two of star 2 are left, so the choice moves to 1, 2 and 6, at 10 gold.
  expect(ui.cost_money.text).toBe('10');
  tapObject(ui.btnCompound);
  // The second tap falls into the time before the answer and must not send another message.
  tapObject(ui.btnCompound);
  expect([link.taken(), ui.btnAuto.enabled]).toEqual([[['Msgh5new.CreateEquipCompound', { idEquips: [1, 2, 6] }]], false]);
  receive(wire.OnEquipCompoundRet, { ok: 0 });
  expect([ui.btnCompound.enabled, ui.btnAuto.enabled]).toEqual([true, true]);
});

it.each<[string, (wnd: WndCompEquip) => void, number[]]>([
  ['a day begins', (wnd) => wnd.OnUpdateUI(), [3, 4]],
  ['better materials arrive', () => arrive(PLAIN, 6), [3, 4]],
  ['one of the pieces goes', () => receive(wire.parseEquipDel, [{ ID: 4, TypeID: GOOD }]), [3]],
])('keeps what the player has chosen when %s', (_what, happen, ids) => {
  const wnd = openTestWindow(WndCompEquip);
  // Takes piece 5 out of the first choice of 3, 4 and 5, so that the choice is the player's own.
  wnd.TouchCtrl('g_item2');
  happen(wnd);
  // Opens the picker, whose mSel shows what the bench still holds.
  wnd.TouchCtrl('g_item4');
  expect(WndEquipCompoundFilter.Ins.mSel.map(({ IInfo }) => IInfo.ID)).toEqual(ids);
});

it('shows what compounding everything costs now, also when more arrives', () => {
  const { ui } = openTestWindow(WndEquipAutoCompound);
  WndEquipAutoCompound.Ins.Open(1, compoundMaterials(1));
  arrive(PLAIN, 6);
  // The pieces 1, 2 and 6 cost 10 and the pieces 3, 4 and 5 cost 20. Before piece 6 came, only the
  // 20 were due.
  expect(ui.cost_money.text).toBe('30');
});

it.each<[when: string, skins: Record<string, string>, leave: () => void, open: string]>([
  ['the player has gone back to another', { CompRuneSkin: '' }, () => tapObject(WndCompMain.Ins.ui.btnTab[0]), 'WndCompMain WndCompEquip'],
  ['the forge itself could not be loaded', { CompMainSkin: '', CompRuneSkin: '' }, () => {}, ''],
])('does not open a tab that comes late when %s', (_when, skins, leave, open) => {
  startScene();
  const windows = ['WndCompMain', 'WndCompEquip', 'WndCompRune'] as const;
  for (const name of windows) enterWindow(WND[name], name);
  useTestSkins(skins);
  WndCompMain.Ins.Open(COMP_TYPE.rune);
  testHost.frame();
  leave();
  // From here the skins can be loaded, after the player has left. The time that passes next gives
  // the late page its chance to open, which it must not take.
  useTestSkins();
  testHost.advance(5000, 500);
  expect(windows.filter((name) => UIMgr.Ins.IsWndVisible(WND[name])).join(' ')).toBe(open);
});
