import { ZXTimer } from '#core/base/ZXTimer';
import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgWob } from '#game/msg/MsgWob';
import { WssMgr } from '#game/net/WssMgr';
import { Events } from '#platform/events/GameEvent';
import { Evt } from '#wire/Evt';
import { binayUtf8ToString } from '#wire/utf8';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import { RecvChatMsg } from './RecvChatMsg';
import { TalkType } from './TalkType';
import { ZXChatMgr } from './ZXChatMgr';

type NumberField = 'id' | 'userid' | 'vip' | 'gs' | 'time' | 'lookface' | 'lookfaceframe' | 'namframe' | 'chatbuble' | 'growthvip' | 'lev';

/** A message from the chat server. Numbers can be texts, and the name can be UTF-8 bytes. */
export type CF_Msg_Info = Readonly<Partial<Record<NumberField | 'name' | 'content', unknown>>>;

/** The highest id. After it, the server starts from the beginning. */
const ID_MAX = 2 ** 32 - 1;
const OK = 200;

/** The chat between servers. It receives lines only while a window shows them. Otherwise it asks regularly whether there are new ones. */
export class ZXCSChatMgr {
  static get Ins(): ZXCSChatMgr {
    return singleton(this);
  }

  /** The ids of the messages received since the login. */
  private readonly cacheArr = new Set<number>();
  private maxId = 0;
  private needRefresh = false;
  /** The open windows that show this chat. */
  private readonly readers = new Set<object>();
  private readonly mTimer = new ZXTimer(ZX_GLOBAL.CS_CHAT_FLAG_INTERVAL);

  constructor() {
    Observer.addEventListener(Evt.chatEntered, this.ConnectSer, this);
    this.mTimer.addEventListener(Events.TIMER, this.UpdateFlag, this);
  }

  /** Windows that show this chat call this when they open. It can be called again, to restore the connection. */
  Connect(reader: object): void {
    this.readers.add(reader);
    if (WssMgr.Ins.GetSocket() && WssMgr.Ins.CheckConnectSer()) MsgWob.StartRecv();
    else WssMgr.Ins.Connet();
    this.ResetTimer();
  }

  /** Windows that show this chat call this when they close. */
  Disconnect(reader: object): void {
    this.readers.delete(reader);
    if (this.readers.size) return;
    MsgWob.StopRecv();
    this.StartTimer();
  }

  ConnectSer(): void {
    MsgWob.init();
    // A broken connection also comes back while no window shows this chat.
    if (this.readers.size) MsgWob.StartRecv();
  }

  GetMaxId(): number {
    return this.maxId;
  }

  // ---- messages

  OnChat(message: CF_Msg_Info): void {
    this.ParseMsgItem(message);
    Observer.dispatchEvent(Evt.talkLinesArrived, TalkType.crossServer);
  }

  ParseMsgList(list?: { msgs?: readonly (CF_Msg_Info | undefined)[] }): void {
    if (!Array.isArray(list?.msgs) || !list.msgs.length) return;
    for (const message of list.msgs) this.ParseMsgItem(message, true);
    Observer.dispatchEvent(Evt.talkLinesArrived, TalkType.crossServerList);
  }

  /** `mayBeRead`: whether the player may have read it before, as the latest lines come once more after each login. */
  ParseMsgItem(message: CF_Msg_Info | undefined, mayBeRead = false): void {
    if (!message || this.IsInCache(message)) return;
    const id = numberOf(message.id);
    this.cacheArr.add(id);
    this.maxId = id >= ID_MAX ? 0 : Math.max(this.maxId, id);
    log.Debug('chat message', JSON.stringify(message));
    if (!ZXPlayerMgr.Ins.IsForbit(numberOf(message.userid))) ZXChatMgr.Ins.Receive(lineOf(message), mayBeRead);
  }

  IsInCache(message: CF_Msg_Info): boolean {
    return this.cacheArr.has(numberOf(message.id));
  }

  // ---- asking for new lines

  StartTimer(): void {
    this.mTimer.start();
  }

  ResetTimer(): void {
    this.mTimer.reset();
  }

  UpdateFlag(): void {
    MsgWob.Update();
  }

  /** `value` is the server's reply or, if `mode` is 1, the new value itself. */
  SetNeedRefresh(value: unknown, mode = 0): void {
    const reply = value as { code?: unknown; id?: unknown } | undefined;
    this.needRefresh = mode ? !!value : numberOf(reply?.code) === OK && numberOf(reply?.id) !== this.maxId;
  }

  GetNeedRefresh(): boolean {
    return this.needRefresh;
  }

  ClearCache(): void {
    this.cacheArr.clear();
    this.readers.clear();
    this.maxId = 0;
    this.needRefresh = false;
    this.ResetTimer();
  }

  ReloginClearData(): void {
    this.ClearCache();
  }
}

const numberOf = (value: unknown): number => Number(value) || 0;

function nameOf(name: unknown): string {
  if (!Array.isArray(name)) return String(name ?? '');
  const bytes = Uint8Array.from([...name, 0]);
  return binayUtf8ToString(bytes.subarray(0, bytes.indexOf(0)));
}

function lineOf(message: CF_Msg_Info): RecvChatMsg {
  return RecvChatMsg.of({
    type: E_CHAT_TYPE.CS_NORMAL,
    idSender: numberOf(message.userid),
    name: nameOf(message.name),
    vip: numberOf(message.vip),
    gs: numberOf(message.gs),
    nTime: numberOf(message.time),
    msg: String(message.content ?? ''),
    lookface: numberOf(message.lookface),
    headFrame: numberOf(message.lookfaceframe),
    nNameFrame: numberOf(message.namframe),
    nChatBubble: numberOf(message.chatbuble),
    growthVip: numberOf(message.growthvip),
    lev: numberOf(message.lev),
  });
}
