import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import type { UIBase } from '#core/window/UIBase';
import { enterWindow } from '#core/window/WND_INFO';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_quality } from '#game/data/tables/s_rune_quality';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { WND } from '#game/ui/windows';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { OnWickedEquipMakeGetRet, parseMakeInfoList } from '#wire/MsgCommon';
import { parseUserTalentInfoList } from '#wire/Msgh5new';
import { parseWickedEquipAdd, parseWickedEquipAddList } from '#wire/MsgRoleAttr';
import { parseUserRuneList } from '#wire/MsgVD';
import { ZXStatisticMgr } from './market/ZXStatisticMgr';
import { WndRuneList } from './runeLists/WndRuneList';
import { WndRecGet2 } from './runeStars/WndRecGet2';
import { ZXRuneMgr } from './runes/ZXRuneMgr';
import { WndTipRune } from './runeTips/WndTipRune';
import { WndTipsRuneUp } from './runeTips/WndTipsRuneUp';
import { WndRecGet4 } from './talents/WndRecGet4';
import { WndTipTalent } from './talents/WndTipTalent';
import { WickedEquipMgr } from './wicked/WickedEquipMgr';
import { WndTipWickedEquip } from './wicked/WndTipWickedEquip';
import { WndTipWickedEquipDrop } from './wicked/WndTipWickedEquipDrop';
import { WndWickedEquipDecompose } from './wicked/WndWickedEquipDecompose';
import { WndWickedEquipMake } from './wickedMaking/WndWickedEquipMake';

const [RUNE, SWORD, HERO, SLOT, IDS] = [30001, 92001160, 5, 1, [1, 2]];
const rune = (id: number) => ZXRuneMgr.Ins.GetRuneInfo(id) ?? expect.fail();
const talents = IDS.map((idTalent) => Object.assign(new UserTalentInfo(), { idTalent, idOwner: HERO, u8Quality: 4, u16Lev: 1 }));

beforeEach(() => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  fillTable(s_config.Ins, [{ sk_id: 'CS_GOODS_SALE_SELL_GOODS_NUM', sk_val: 1 }], 'sk_id');
  fillTable(s_rune.Ins, [{ sk_id: RUNE, sk_quality: 3 }], 'sk_id');
  fillTable(s_rune_quality.Ins, [{ sk_id: 3 }], 'sk_id');
  fillTable(s_wicked_equip.Ins, [{ sk_id: SWORD, sk_lev: 200 }], 'sk_id');
  receive(
    parseUserRuneList,
    IDS.map((idRune) => ({ idRune, itemType: RUNE, idOwner: HERO, equipPos: SLOT })),
  );
  receive(
    parseWickedEquipAddList,
    IDS.map((idEquip) => ({ idEquip, itemType: SWORD, expireTime: TimeSeviceGet.Ins.NowRelSec2 + 60 })),
  );
  receive(parseUserTalentInfoList, talents);
});

it.each([
  ['the tip of a rune', WndTipRune, 'btnIdx0', Evt.runeWornAnswered, (id: number) => WndTipRune.Ins.Open(rune(id), HERO, SLOT)],
  ['the sale of a rune', WndRecGet2, 'btnYes', Evt.runeSaleAnswered, (id: number) => WndRecGet2.Ins.Open(rune(id), true)],
  ['the reset of a talent', WndRecGet4, 'btnYes', Evt.talentResetAnswered, (id: number) => WndRecGet4.Ins.Open(talents[id - 1])],
  ['the tip of a talent', WndTipTalent, 'btnDel', Evt.talentTakenOffAnswered, (id: number) => WndTipTalent.Ins.Open(id)],
  [
    'the tip of a piece',
    WndTipWickedEquip,
    'btnUninstall',
    Evt.wickedEquipWornAnswered,
    (id: number) => WndTipWickedEquip.Ins.OpenShow(id, HERO),
  ],
  [
    'the tip of a find',
    WndTipWickedEquipDrop,
    'btnGet',
    Evt.timeLimitedPieceAnswered,
    (id: number) => WndTipWickedEquipDrop.Ins.OpenTip(SWORD, id),
  ],
  [
    'the end of a piece',
    WndWickedEquipDecompose,
    'btnYes',
    Evt.wickedEquipDecomposed,
    (id: number) => WndWickedEquipDecompose.Ins.Open([id]),
  ],
  [
    'the offer of a piece',
    WndTipWickedEquip,
    'btnSell',
    Evt.marketOperationAnswered,
    (id: number) => WndTipWickedEquip.Ins.OpenSell(WickedEquipMgr.Ins.GetWEInfo(id)),
  ],
] as const)('%s stays open when an earlier one is answered, and closes with its own answer', (_, cls, button, answer, open) => {
  const link = TestLink.open();
  const show = (id: number) => {
    open(id);
    return openTestWindow<UIBase>(cls);
  };
  const isOpenAfterAnswer = () => {
    Observer.dispatchEvent(answer, 1);
    return !!cls.Ins.curSkin;
  };
  const wnd = show(1);
  const send = () => tapObject(wnd.ctr(button) ?? expect.fail());
  send();
  wnd.SimpleClose();
  show(2);
  const wasOpen = isOpenAfterAnswer();
  send();
  expect([wasOpen, isOpenAfterAnswer(), link.taken().length]).toEqual([true, false, 2]);
});

it.each([
  [
    'a rune',
    WndTipsRuneUp,
    WndRecGet2,
    Evt.runeSaleAnswered,
    (id: number) => WndTipsRuneUp.Ins.Open(rune(id)),
    (id: number) => WndRecGet2.Ins.Open(rune(id), true),
  ],
  [
    'a piece',
    WndTipWickedEquip,
    WndWickedEquipDecompose,
    Evt.wickedEquipDecomposed,
    (id: number) => WndTipWickedEquip.Ins.OpenShow(id),
    (id: number) => WndWickedEquipDecompose.Ins.Open([id]),
  ],
] as const)('the tip of %s closes when that one is given up, but not for another one', (_, tip, dialog, answer, show, giveUp) => {
  TestLink.open();
  enterWindow(WND.WndTipsRuneUp, 'WndTipsRuneUp');
  enterWindow(WND.WndTipWickedEquip, 'WndTipWickedEquip');
  openTestWindow<UIBase>(tip);
  show(2);
  const isOpenAfter = (id: number) => {
    giveUp(id);
    tapObject(openTestWindow<UIBase>(dialog).ctr('btnYes') ?? expect.fail());
    Observer.dispatchEvent(answer, 1);
    return !!tip.Ins.curSkin;
  };
  expect([1, 2].map(isOpenAfter)).toEqual([true, false]);
});

it('the list of runes closes when its own slot has got one, from the list or from a tip', () => {
  TestLink.open();
  enterWindow(WND.WndRuneList, 'WndRuneList');
  receive(parseUserRuneList, [{ idRune: 3, itemType: RUNE }]);
  const list = openTestWindow(WndRuneList);
  const fromList = () => list.Wear(rune(3));
  const fromTip = () => {
    WndTipRune.Ins.Open(rune(3), list.CardID, list.EquipPos);
    tapObject(openTestWindow(WndTipRune).ui.btnIdx2);
  };
  const isOpenAfter = (wear: () => void, slotAtLast: number) => {
    list.Open(HERO, 1);
    wear();
    list.Open(HERO, slotAtLast);
    Observer.dispatchEvent(Evt.runeWornAnswered, true);
    return list.mIsShow;
  };
  expect([fromList, fromTip].map((wear) => [2, 1].map((slot) => isOpenAfter(wear, slot)))).toEqual([
    [true, false],
    [true, false],
  ]);
});

it('no piece counts as made after the answer, though the window was closed before', () => {
  TestLink.open();
  fillTable(s_config.Ins, [{ sk_id: 'WICKED_EQUIP_PACKAGE_NUM', sk_val: 9 }], 'sk_id');
  receive(parseMakeInfoList, [{ pos: 1, idRecipe: 7, endTime: TimeSeviceGet.Ins.NowRelSec2 - 1 }]);
  const wnd = openTestWindow(WndWickedEquipMake);
  tapObject(wnd.ui.btnGetAll);
  wnd.SimpleClose();
  const isReported = (idEquip: number) => {
    ZXStatisticMgr.Ins.prepared = undefined;
    receive(parseWickedEquipAdd, { idEquip, itemType: SWORD });
    return !!ZXStatisticMgr.Ins.prepared;
  };
  const isCounted = isReported(8);
  receive(OnWickedEquipMakeGetRet, { ok: 1 });
  expect([isCounted, isReported(9)]).toEqual([true, false]);
});
