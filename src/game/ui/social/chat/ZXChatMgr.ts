import { RandRange } from '#core/base/random';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_growth_vip } from '#game/data/tables/s_growth_vip';
import { s_team } from '#game/data/tables/s_team';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetFuncLev } from '#game/flag/check';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import type { Heard } from '#game/msg/EventData';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { USER_ID_FIRST } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { HOUR_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import { FriendOperation } from '#wire/FriendOperation';
import type { InBuffer } from '#wire/InBuffer';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgVD';
import { UserData } from '#wire/UserData';
import type { FriendInfo } from '../friends/FriendInfo';
import { FriendMgr } from '../friends/FriendMgr';
import { CHANNEL_FUNCS, READ_TIME_KEYS } from './channels';
import { codedText, decodeLine } from './coded/codedLines';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import { inventSpeaker } from './inventedSpeaker';
import { RecvChatMsg } from './RecvChatMsg';

const { eCT_WORLD, eCT_GUILD, eCT_PRIVATE, eCT_PEERSVR_PUSH, eCT_END, eCT_WORLD_sys, eCT_WORLD_chat } = E_CHAT_TYPE;

/** Channel → private partner → value. In all other channels, the partner is 0. */
type ByPartner<T> = Map<number, Map<number, T>>;

/** All lines of chat, how many of them are unread, and the player's private partners. */
export class ZXChatMgr {
  static get Ins(): ZXChatMgr {
    return singleton(this);
  }

  /** The partner who will be selected when the private channel is shown next. */
  mPriChatFocusInfo?: FriendInfo;
  /** The last line that the player has sent, and the partner of his last private line. */
  mLastSendStr = '';
  mLastSendID = 0;

  /** In each list, the newest line comes first. */
  private readonly mAllMsg: ByPartner<RecvChatMsg[]> = new Map();
  private readonly mAllUnread: ByPartner<number> = new Map();
  private mPriList: FriendInfo[] = [];

  constructor() {
    Observer.addEventListener(Evt.gameEntered, this.CheckLogNum, this);
    Observer.addEventListener(Evt.friendOperationDone, this.OnFriendOperation, this);
    Observer.addEventListener(Evt.guildLeft, this.OnGuildLeft, this);
  }

  /** The player can also block or delete a friend while the chat is closed. */
  private OnFriendOperation({ data }: Heard<'friendOperationDone'>): void {
    if (data?.operate === FriendOperation.block || data?.operate === FriendOperation.delete) this.DelPriChatList(undefined, data.idUser);
  }

  private OnGuildLeft(): void {
    for (const store of [this.mAllMsg, this.mAllUnread]) store.delete(eCT_GUILD);
  }

  // ---- lines

  /** The lines may not be decoded yet; call `SetTransInfo` before you show them. */
  GetMsgChat(channel: number, idPartner = 0): readonly RecvChatMsg[] {
    return this.mAllMsg.get(channel)?.get(idPartner) ?? [];
  }

  /** All lines, decoded, with the newest first. Some are contained twice, because lists share them. */
  GetUIAllRecv(): RecvChatMsg[] {
    const lines = [...this.mAllMsg.values()].flatMap((lists) => [...lists.values()].flat());
    for (const line of lines) this.SetTransInfo(line);
    return lines.sort(newestFirst);
  }

  SetTransInfo(line: RecvChatMsg): void {
    decodeLine(line);
  }

  /** Adds a line as unread, and notifies the windows. */
  Receive(line: RecvChatMsg, testReadTime = false): void {
    this.AddRecv(line, true, testReadTime);
    if (BattleMgr.Ins.IsEnteredGame()) Observer.dispatchEvent(Evt.chatLineStored, line.type);
  }

  /** Old lines do not count as unread if `testReadTime` is set, or if the player has not entered the game yet. */
  AddRecv(line: RecvChatMsg | undefined, countUnread: boolean, testReadTime = false): void {
    if (!line || ZXPlayerMgr.Ins.IsForbit(line.idSender)) return;
    const mayBeOld = testReadTime || !BattleMgr.Ins.IsEnteredGame();
    const counts = countUnread && !(mayBeOld && isOld(line));
    if (!line.idSender && line.type !== eCT_GUILD) this.put(eCT_WORLD_sys, line.Clone(), counts);
    else if (line.type === eCT_WORLD) this.put(eCT_WORLD_chat, line.Clone(), counts);
    this.put(line.type, line, counts);
    getWnd('WndTalkButton').PartUI_LastMsg();
  }

  /** Removes all lines of the guild that are about the same request for help as this one. */
  ClearRepeatOld(line: RecvChatMsg): void {
    const eventOf = ({ msg }: RecvChatMsg) => msg.split(',')[3] ?? '0';
    const others = this.GetMsgChat(eCT_GUILD).filter((one) => eventOf(one) !== eventOf(line));
    this.mAllMsg.get(eCT_GUILD)?.set(0, others);
  }

  /** `max`: how many lines are kept. `min`: invented ones are added until there are this many. */
  GetLimitNum(channel: number): { max: number; min: number } {
    return ZX_GLOBAL.MAP_CHAT_LOG_NUN[channel] ?? { max: 1, min: 1 };
  }

  ChatType2Getway(channel: number): number {
    return CHANNEL_FUNCS[channel] ?? 0;
  }

  /** Adds lines of invented players to channels that are nearly empty. They are older than the real ones. */
  CheckLogNum(): void {
    let oldest = TimeSeviceGet.Ins.NowSec;
    for (let channel: number = eCT_WORLD; channel < eCT_END; channel++) {
      const lines = this.listOf(channel, 0);
      oldest = Math.min(oldest, ...lines.map(({ nTime }) => nTime));
      const lacking = this.GetLimitNum(channel).min - lines.length;
      for (let i = 0; i < lacking; i++) this.AddRecv(this.inventLine(channel, oldest), false);
      lines.sort(newestFirst);
    }
    this.listOf(eCT_WORLD_chat, 0).sort(newestFirst);
  }

  // ---- what is unread

  GetUnreadNum(channel: number, idPartner = 0): number {
    return this.mAllUnread.get(channel)?.get(idPartner) ?? 0;
  }

  GetPriAllUnreadNum(): number {
    return this.GetPriAllUnreadID().reduce((sum, id) => sum + this.GetUnreadNum(eCT_PRIVATE, id), 0);
  }

  /** Leaves out those whose lines the chat window cannot show any more, because they are no longer friends. */
  GetPriAllUnreadID(): number[] {
    const isReachable = (id: number) => FriendMgr.Ins.IsFriend(id) || this.mPriList.some((partner) => partner.id === id);
    return [...(this.mAllUnread.get(eCT_PRIVATE)?.keys() ?? [])].filter(isReachable);
  }

  ClearUnread(channel: number, idPartner = 0): void {
    this.mAllUnread.get(channel)?.delete(idPartner);
  }

  SetLatestReadTime(channel: number): void {
    const key = READ_TIME_KEYS[channel];
    if (key) UserDataMgr.Ins.SetData(key, TimeSeviceGet.Ins.NowSec);
  }

  // ---- private partners

  /** The chat window adds partners to this list. */
  GetPriChatList(): FriendInfo[] {
    return this.mPriList;
  }

  AddPriChatList(partner: FriendInfo): void {
    if (!this.mPriList.some(({ id }) => id === partner.id)) this.mPriList.unshift(partner);
    this.mPriChatFocusInfo = partner;
  }

  /** Only a partner who is given as an object also loses his unread lines. */
  DelPriChatList(partner: FriendInfo | undefined, idPartner = 0): void {
    if (partner && this.mPriList.includes(partner)) this.ClearUnread(eCT_PRIVATE, partner.id);
    this.mPriList = this.mPriList.filter((one) => one !== partner && one.id !== idPartner);
  }

  // ---- what the server sends

  parseRecvChatMsg(buf: InBuffer): void {
    const { time, nameFrame, chatBubble, text, ...same } = readRecord(buf, wire.parseRecvChatMsg);
    this.Receive(RecvChatMsg.of({ ...same, nTime: time, nNameFrame: nameFrame, nChatBubble: chatBubble, msg: text }));
  }

  /** Adds a line of the player that was not sent to anybody. */
  parseRecvMySelfChatMsg(msg: string, type: number, idReceiver = 0): void {
    const [attr, worn] = [ZXComAttrMgr.Ins, ZXDecorateMgr.Ins];
    const idSender = attr.Query(Attr.roleId, 0);
    const line = RecvChatMsg.of({
      type,
      msg,
      idSender,
      idReceiver: idReceiver || idSender,
      name: attr.Query(Attr.roleName, ''),
      lev: attr.Query(Attr.teamLevel, 0),
      vip: attr.Query(Attr.vipLevel, 0),
      lookface: attr.Query(Attr.lookFace, 0, 0),
      growthVip: attr.Query(Attr.growthVipLevel, 0),
      nTime: TimeSeviceGet.Ins.NowSec,
      headFrame: worn.GetUsingDecorate(),
      nNameFrame: worn.GetUsingNameDecorate(),
      nChatBubble: worn.GetUsingChatBubble(),
    });
    this.Receive(line);
  }

  parseFortuneCatInfoMsg(spin: RecordOf<typeof wire.parseFortuneCatInfoMsg.body>): void {
    const msg = codedText('fortune', spin.szName, spin.nCostNum, spin.nAwardNum, spin.nMultiplePercent);
    this.AddRecv(RecvChatMsg.of({ type: eCT_WORLD, growthVip: spin.nGrowthVip, nTime: TimeSeviceGet.Ins.NowSec, msg }), true, true);
  }

  /** Their number is not limited, and they never count as unread. */
  parseServerPKPushInfo(buf: InBuffer): void {
    this.listOf(eCT_PEERSVR_PUSH, 0).unshift(pushedLine(readRecord(buf, wire.pushedLine)));
  }

  parseServerPKPushInfoList(buf: InBuffer): void {
    this.listOf(eCT_PEERSVR_PUSH, 0).push(...readRecord(buf, wire.parseServerPKPushInfoList).map(pushedLine));
  }

  ReloginClearData(): void {
    this.mPriChatFocusInfo = undefined;
    this.mPriList = [];
    this.mAllMsg.clear();
    this.mAllUnread.clear();
    this.mLastSendStr = '';
    this.mLastSendID = 0;
  }

  private put(channel: number, line: RecvChatMsg, counts: boolean): void {
    const idPartner = channel === eCT_PRIVATE ? line.otherID : 0;
    const lines = this.listOf(channel, idPartner);
    // Requests for help have the time at which they were made, so they may not be in order.
    if (channel === eCT_GUILD) lines.sort(newestFirst);
    if (lines.length >= this.GetLimitNum(line.type).max) lines.pop();
    lines.unshift(line);
    if (counts) partnersOf(this.mAllUnread, channel).set(idPartner, this.GetUnreadNum(channel, idPartner) + 1);
  }

  private listOf(channel: number, idPartner: number): RecvChatMsg[] {
    const lists = partnersOf(this.mAllMsg, channel);
    const lines = lists.get(idPartner) ?? [];
    lists.set(idPartner, lines);
    return lines;
  }

  private inventLine(type: number, before: number): RecvChatMsg {
    const { name, lev, vip, quality, lookface, phrase, age } = inventSpeaker(ZX_GLOBAL.COMMON_HEAD, {
      lev: [GetFuncLev(this.ChatType2Getway(type)), s_team.Ins.MAX_LEV],
      vip: [0, s_vip2.MaxVip],
      quality: [0, s_growth_vip.Ins.MaxGroupVip],
    });
    const speaker = { idSender: RandRange(1, USER_ID_FIRST - 1), name, lev, vip, growthVip: quality, lookface: lookface ?? 0 };
    return RecvChatMsg.of({ type, ...speaker, nTime: before - age, msg: phrase ?? '' });
  }
}

const newestFirst = (a: RecvChatMsg, b: RecvChatMsg) => b.nTime - a.nTime;

function partnersOf<T>(all: ByPartner<T>, channel: number): Map<number, T> {
  const partners = all.get(channel) ?? new Map<number, T>();
  all.set(channel, partners);
  return partners;
}

/** Whether the player has already read the line, or it was written more than an hour before he logged in. */
function isOld({ type, nTime }: RecvChatMsg): boolean {
  const login = ZXComAttrMgr.Ins.Query(Attr.onlineGiftSetAt, TimeSeviceGet.Ins.NowSec);
  return nTime <= UserDataMgr.Ins.GetData(READ_TIME_KEYS[type] ?? UserData.worldChatRead) || nTime < login - HOUR_S;
}

function pushedLine({ own, vip, text }: RecordOf<typeof wire.pushedLine>): RecvChatMsg {
  return RecvChatMsg.of({ type: eCT_PEERSVR_PUSH, idSender: own ? ZXComAttrMgr.Ins.Query(Attr.roleId, 0) : 0, vip, msg: text });
}
