import { beforeEach, expect, it } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { receive, TestLink } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import * as wire from '#wire/MsgPackage';
import { MailDataMgr } from './MailDataMgr';
import { WndMail } from './WndMail';
import type { WndMail_tbl } from './WndMail_tbl';
import { WndMailRead } from './WndMailRead';

const [OLD_NOTE, GIFT, NEW_NOTE, DONE] = [1, 2, 3, 4];
const gold = { u32ItemMainType: 1, u32ItemSubType: 0, nNum: 500 };

let link: TestLink;
let player: TestPlayer;

/** A mail arrives. The id is also its time, so higher ids are newer. */
const arrives = (idMail: number, { bIsExtraInfo = 0, bGeted = 0 } = {}) =>
  receive(wire.parseMailAdd, { idMail, i64Time: idMail, bIsExtraInfo, bGeted, strTitle: `mail ${idMail}`, strDesc: '' });

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
  arrives(OLD_NOTE);
  arrives(GIFT, { bIsExtraInfo: 1 });
  receive(wire.parseMailExtraItem, { idMail: GIFT, items: [gold] });
  arrives(NEW_NOTE);
  arrives(DONE, { bGeted: 1 });
});

function listed(): [id: number, envelope: unknown][] {
  testHost.frame();
  const list = WndMail.Ins.ui.DataList;
  const rows = Array.from({ length: list.numElements }, (_, i) => list.getVirtualElementAt(i) as WndMail_tbl);
  return rows.map((row) => [row.data, row.ui.imgMail.source]);
}

it('replaces a mail that comes again, and drops attachments of one that it does not hold', () => {
  expect(MailDataMgr.Ins.GetMailData(GIFT)?.arrItem).toEqual([gold]);
  arrives(GIFT, { bIsExtraInfo: 1 });
  receive(wire.parseMailExtraItem, { idMail: 99, items: [gold] });
  expect([...MailDataMgr.Ins.GetAllMailData().values()].map((mail) => mail.arrItem)).toEqual([[], [], [], []]);
});

it('lists waiting mails first, the newer above, and moves a read one only with the next list', () => {
  const [sealed, opened] = ['ywbg110_1_png', 'ywbg110_2_png'];
  openTestWindow(WndMail);
  receive(wire.parseMailRead, { idMail: NEW_NOTE });
  expect(listed()).toEqual([
    [NEW_NOTE, opened],
    [GIFT, sealed],
    [OLD_NOTE, sealed],
    [DONE, opened],
  ]);
  receive(wire.parseMailListEnd);
  expect(listed().map(([id]) => id)).toEqual([GIFT, OLD_NOTE, DONE, NEW_NOTE]);
});

it('asks once for all attachments, and tells of success when the server has answered', () => {
  const { ui } = openTestWindow(WndMail);
  tapObject(ui.BtnGet);
  tapObject(ui.BtnGet);
  expect([link.taken(), player.tips]).toEqual([[['MsgPackage.CreateTakeAllItem', {}]], []]);
  receive(wire.parseMailRead, { idMail: GIFT });
  tapObject(ui.BtnGet);
  expect([link.taken(), player.tips]).toEqual([[], ['#20003000', '#20003001']]);
});

it.each([
  ['a plain mail marks it as read', OLD_NOTE, [['MsgPackage.CreateTakeItem', { idMail: OLD_NOTE }]]],
  ['a mail with attachments leaves them there', GIFT, []],
  ['a mail that is done with sends nothing', DONE, []],
])('closing %s', (_, idMail, sent) => {
  openTestWindow(WndMailRead).OpenMail(idMail);
  WndMailRead.Ins.SimpleClose();
  expect(link.taken()).toEqual(sent);
});

it('keeps a mail open when the answer about the last one arrives', () => {
  openTestWindow(WndMailRead).OpenMail(OLD_NOTE);
  WndMailRead.Ins.SimpleClose();
  WndMailRead.Ins.OpenMail(GIFT);
  tapObject(WndMailRead.Ins.ui.BtnGet);
  const answer = (idMail: number) => {
    receive(wire.parseMailRead, { idMail });
    WndMailRead.Ins.SetItemArr([]);
    return WndMailRead.Ins.MData?.idMail;
  };
  expect([answer(OLD_NOTE), answer(GIFT)]).toEqual([GIFT, undefined]);
});
