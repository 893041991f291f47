/*
 * Builds the friend requests and sends each friend message that arrives to its handler. The lists
 * and the friend details go on to FriendMgr as raw buffers, while the other routes receive decoded
 * values, which they turn into changes in FriendMgr, events or an error text.
 */
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { FriendFlag } from '#game/flag/social/FriendFlag';
import { getWnd } from '#game/ui/getWnd';
import { FriendMgr } from '#game/ui/social/friends/FriendMgr';
import { Evt } from '#wire/Evt';
import { FriendOperation } from '#wire/FriendOperation';
import type { InBuffer } from '#wire/InBuffer';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgFriend';
import { Message } from './Message';
import { request } from './request';
import { on, pass, routes } from './routes';

/**
 * The text of a refusal is found by adding its code to this base, so code 7 gives text 21002167.
 */
const FIRST_FRIEND_ERROR = 21002160;

/** Friends: message type 6014. */
export class MsgFriend extends Message {
  static readonly Create_FriendOperateReq = request(wire.Create_FriendOperateReq, 'operate', 'idUser');
  static readonly Create_Friend_DetailReq = request(wire.Create_Friend_DetailReq, 'idUser');
  static readonly Create_Friend_OperateByNameReq = request(wire.Create_Friend_OperateByNameReq, 'operate', 'name');
  static readonly CreateRecommendUserListReq = request(wire.CreateRecommendUserListReq);

  override process(buf: InBuffer): void {
    // The table is declared below the class, which works because it is read when a message is
    // processed, after the module has loaded.
    answers(buf);
  }
}

/** The counter of the vitality that was received today. */
const RECEIVED_TODAY = 0;
const RECOMMENDED_TAB = 4;
/** This refusal arrives many times when the player applies to many others at once. */
const ALREADY_APPLIED = 4;

const answers = routes(
  pass(wire.parseFriendList, (buf) => FriendMgr.Ins.parseFriendList(buf)),
  pass(wire.parseFriendInfo, (buf) => FriendMgr.Ins.parseFriendInfo(buf)),
  on(wire.OnOperateRet, OnOperateRet),
  on(wire.SetAttr, ({ value }) => {
    FriendMgr.Ins.SetAttr(RECEIVED_TODAY, value);
    Observer.dispatchEvent(Evt.friendGiftsChanged, value);
  }),
  on(wire.OnOnline, ({ idUser, online }) => {
    const friend = FriendMgr.Ins.GetFriend(idUser);
    // The id may belong to nobody in the list. The event is raised all the same.
    if (friend) friend.online = online !== 0;
    Observer.dispatchEvent(Evt.onlineStateChanged, { idUser, bOnline: online !== 0 });
  }),
  pass(wire.parseFriendRecommendList, (buf) => FriendMgr.Ins.parseFriendRecommendList(buf)),
);

/**
 * The order of the branches matters. Code 4 on the recommended tab ends silently, even for giveAll
 * or takeAll. On another tab the same code reaches the later branches and, for other operations,
 * shows text 21002164.
 */
function OnOperateRet({ code, operate, idUser, name }: ValueOf<typeof wire.OnOperateRet.body>): void {
  if (code === 0) {
    Observer.dispatchEvent(Evt.friendOperationDone, { operate, idUser, name });
    FriendMgr.Ins.OnOperateRet(operate, idUser);
    FriendFlag.Ins.Notify();
  } else if (code === ALREADY_APPLIED && getWnd('WndFriend').GetSelType() === RECOMMENDED_TAB) {
    // The player is told nothing.
  } else if (operate === FriendOperation.giveAll || operate === FriendOperation.takeAll) {
    FriendMgr.Ins.SetRetAllGiveRec(operate, false);
  } else errorTip_strGet(FIRST_FRIEND_ERROR + code);
}
