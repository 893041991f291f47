import { beforeEach, expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import type { UIBase } from '#core/window/UIBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_config } from '#game/data/tables/s_config';
import { s_rune } from '#game/data/tables/s_rune';
import { s_rune_quality } from '#game/data/tables/s_rune_quality';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { tapObject } from '#platform/input/TouchInput';
import { Evt } from '#wire/Evt';
import { parseWickedEquipAddList } from '#wire/MsgRoleAttr';
import { parseUserRuneList } from '#wire/MsgVD';
import { WndRecGet2 } from './runeStars/WndRecGet2';
import { ZXRuneMgr } from './runes/ZXRuneMgr';
import { WndTipRune } from './runeTips/WndTipRune';
import { WndRecGet4 } from './talents/WndRecGet4';
import { WickedEquipMgr } from './wicked/WickedEquipMgr';
import { WndTipWickedEquip } from './wicked/WndTipWickedEquip';
import { WndWickedEquipDecompose } from './wicked/WndWickedEquipDecompose';

const [RUNE, HERO, SLOT, IDS] = [30001, 5, 1, [1, 2]];
const rune = (id: number) => ZXRuneMgr.Ins.GetRuneInfo(id) ?? expect.fail();
const talents = IDS.map((idTalent) => Object.assign(new UserTalentInfo(), { idTalent }));

beforeEach(() => {
  vi.spyOn(ZXComAttrMgr.Ins, 'QueryAmount').mockReturnValue(1000);
  fillTable(s_config.Ins, [{ sk_id: 'CS_GOODS_SALE_SELL_GOODS_NUM', sk_val: 1 }], 'sk_id');
  fillTable(s_rune.Ins, [{ sk_id: RUNE, sk_quality: 3 }], 'sk_id');
  fillTable(s_rune_quality.Ins, [{ sk_id: 3 }], 'sk_id');
  receive(
    parseUserRuneList,
    IDS.map((idRune) => ({ idRune, itemType: RUNE, idOwner: HERO, equipPos: SLOT })),
  );
  receive(
    parseWickedEquipAddList,
    IDS.map((idEquip) => ({ idEquip })),
  );
});

it.each([
  ['the tip of a rune', WndTipRune, 'btnIdx0', Evt.runeWornAnswered, (id: number) => WndTipRune.Ins.Open(rune(id), HERO, SLOT)],
  ['the sale of a rune', WndRecGet2, 'btnYes', Evt.runeSaleAnswered, (id: number) => WndRecGet2.Ins.Open(rune(id), true)],
  ['the reset of a talent', WndRecGet4, 'btnYes', Evt.talentResetAnswered, (id: number) => WndRecGet4.Ins.Open(talents[id - 1])],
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
