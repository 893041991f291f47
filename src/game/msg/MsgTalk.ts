import { Observer } from '#core/host/Observer';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { BarrageItem } from '#game/ui/social/barrage/BarrageItem';
import { BarrageLog } from '#game/ui/social/barrage/BarrageLog';
import { ZXBarrageMgr } from '#game/ui/social/barrage/ZXBarrageMgr';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgTalk';
import { ConnectSvrMgr } from '../net/ConnectSvrMgr';
import { Refusal } from '../net/Refusal';
import { TimeSeviceGet } from '../net/TimeSeviceGet';
import { compose, Message } from './Message';

type Line = ValueOf<typeof wire.line>;

/** The text attributes, which tell the kind of a line. Any other number is a broadcast for the marquee. */
export enum TalkAttribute {
  /** Only for the barrage log. Operators' commands are sent like this, too. */
  log = 2007,
  barrage = 2008,
  barrageThrice = 2009,
  barrageThriceToo = 2010,
  barrageUnlogged = 2012,
  refusal = 2100,
  refusalToo = 2101,
}

/** How often a line flies across the screen, and whether it is logged. */
const BARRAGES: { readonly [attribute: number]: { readonly flies: number; readonly logged: boolean } | undefined } = {
  [TalkAttribute.log]: { flies: 0, logged: true },
  [TalkAttribute.barrage]: { flies: 1, logged: true },
  [TalkAttribute.barrageThrice]: { flies: 3, logged: true },
  [TalkAttribute.barrageThriceToo]: { flies: 3, logged: true },
  [TalkAttribute.barrageUnlogged]: { flies: 1, logged: false },
};

/** Words in the server's reason for refusing a login. The first one that is found decides. */
const REFUSALS: readonly (readonly [string, Refusal])[] = [
  ['MAX_PLAYER', Refusal.full],
  ['SERVER_BUSY', Refusal.busy],
  ['SERVER_NOW_NOT_OPEN', Refusal.notOpen],
  ['LOWER_VERSION', Refusal.oldCode],
  ['LOWER_RESVERSION', Refusal.oldResources],
  ['LOGIN_AGAIN', Refusal.loggedInElsewhere],
];

/** The log that all players share. */
const WORLD_LOG = 1;
/** The data of the event for new talk lines, if they are for the barrage. */
const BARRAGE_LINES = 1;

/** Single lines of text, with a short profile of the sender: message type 1004. */
export class MsgTalk extends Message {
  static createTestTalk(text: string): Message {
    return MsgTalk.BuildMsg(TalkAttribute.log, text);
  }

  static createBarrage(text: string, attribute: number): Message {
    return MsgTalk.BuildMsg(attribute, text);
  }

  /** A line that the player sends. It is cut after 255 bytes. */
  static BuildMsg(unTxtAttribute: number, szTalk: string): Message {
    const attr = ZXComAttrMgr.Ins;
    return compose(wire.createBarrage, {
      unTxtAttribute,
      u32SenderLookface: attr.Query(Attr.lookFace, 0),
      u8SenderVipLev: attr.Query(Attr.vipLevel, 0),
      u8SenderLev: attr.Query(Attr.teamLevel, 0),
      u32Timestamp: TimeSeviceGet.Ins.NowRelSec,
      u8Quantity: MainCommon.GetMainCardQua(),
      idSendUser: attr.Query(Attr.roleId, 0),
      szSender: 'sender',
      szReceiver: 'rec',
      szTalk,
    });
  }

  override process(buf: InBuffer): void {
    const line = readRecord(buf, wire.OnTalk);
    if (ZXPlayerMgr.Ins.IsForbit(line.idSendUser)) return;
    const kind = line.unTxtAttribute;
    const barrage = BARRAGES[kind];
    if (barrage) {
      if (barrage.flies) fly(line, barrage.flies);
      if (barrage.logged) keep(line);
    } else if (kind === TalkAttribute.refusal || kind === TalkAttribute.refusalToo) tellRefusal(line.szTalk);
    else getWnd('WndRadio').SetDesc(line.szTalk, kind);
  }
}

function tellRefusal(text: string): void {
  const known = REFUSALS.find(([word]) => text.includes(word));
  if (known) ConnectSvrMgr.Ins.OnConnectSvrFaild(known[1]);
  else if (!text.includes('ANSWER')) ConnectSvrMgr.Ins.OnConnectSvrFaild(Refusal.other, text);
}

/** Lets the line fly across the screen. */
function fly(line: Line, times: number): void {
  const item = new BarrageItem();
  item.userid = line.idSendUser;
  item.name = line.szSender;
  item.content = line.szTalk;
  item.talkType = line.unTxtAttribute;
  item.times = times;
  ZXBarrageMgr.Ins.AddItem(item);
}

function keep(line: Line): void {
  const entry = new BarrageLog();
  entry.userid = line.idSendUser;
  entry.name = line.szSender;
  entry.content = line.szTalk;
  entry.logtime = line.u32Timestamp;
  entry.lookface = line.u32SenderLookface;
  entry.lev = line.u8SenderLev;
  entry.vip = line.u8SenderVipLev;
  entry.qua = line.u8Quantity;
  ZXBarrageMgr.Ins.AddLog(entry, WORLD_LOG);
  Observer.dispatchEvent(Evt.talkLinesArrived, BARRAGE_LINES);
}
