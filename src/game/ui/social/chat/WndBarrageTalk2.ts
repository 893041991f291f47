import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { forgetTouch, isAtEnd, MoveListFocus, readAsNews } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { registerEntrance } from '#game/ui/entrances';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { List } from '#platform/ui/list/List';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { cutToUtf8Bytes, getUtf8ByteLen } from '#wire/utf8';
import { FriendInfo } from '../friends/FriendInfo';
import { FriendMgr } from '../friends/FriendMgr';
import { addBelow } from './addBelow';
import { ChatSender, targetOf } from './ChatSender';
import { sendChannelOf } from './channels';
import { EudemonLookup } from './coded/EudemonLookup';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import type { RecvChatMsg } from './RecvChatMsg';
import { WndBarrageTalk2PriTbl } from './rows/WndBarrageTalk2PriTbl';
import { WndBarrageTalkFaceListTbl } from './rows/WndBarrageTalkFaceListTbl';
import { ROW_SKINS, rowOfLine } from './rows/WndBarrageTalkTbl';
import { UnsentLines } from './UnsentLines';
import { WndTalkButton } from './WndTalkButton';
import { WndTalkSetting } from './WndTalkSetting';
import { ZXChatMgr } from './ZXChatMgr';
import { ZXCSChatMgr } from './ZXCSChatMgr';

const { eCT_NONE, eCT_WORLD, eCT_GUILD, eCT_PRIVATE, CS_NORMAL, eCT_WORLD_sys, eCT_WORLD_chat } = E_CHAT_TYPE;

const SECONDS_LEFT = 310000106;
const TICK_MS = 500;
/** A scroll position below the end of every list. */
const FAR_DOWN = 99999;

const parts = {
  btnWorld: ToggleButton,
  btnSys: ToggleButton,
  btnChat: ToggleButton,
  btnGuild: ToggleButton,
  btnPriChat: ToggleButton,
  btnCs: ToggleButton,
  flagWorld: UIComponent,
  flagSys: UIComponent,
  flagChat: UIComponent,
  flagGuild: UIComponent,
  flagPri: UIComponent,
  flagCs: UIComponent,
  gCs: Group,

  DataList: List,
  g_none: Group,
  g_pri_list: Group,
  pri_list: rows(WndBarrageTalk2PriTbl),

  /** The input field with its buttons, and the note that replaces it on the system's tab. */
  s_send: Group,
  s_sendNone: Group,
  EditStr: TextInput,
  btnSend: Button,
  CdTime: Label,
  btnFace: Button,
  btnCloseFace: Button,
  g_Face: Group,
  FaceList: rows(WndBarrageTalkFaceListTbl),
  btnSetting: Button,
};

/** When the window opens, it shows the first of these channels that has unread lines. */
const TABS = [
  { channel: eCT_WORLD, button: 'btnWorld', dot: 'flagWorld', func: 0 },
  { channel: eCT_GUILD, button: 'btnGuild', dot: 'flagGuild', func: 0 },
  { channel: eCT_PRIVATE, button: 'btnPriChat', dot: 'flagPri', func: Func.privateChat },
  { channel: eCT_WORLD_sys, button: 'btnSys', dot: 'flagSys', func: 0 },
  { channel: eCT_WORLD_chat, button: 'btnChat', dot: 'flagChat', func: 0 },
  { channel: CS_NORMAL, button: 'btnCs', dot: 'flagCs', func: Func.csChat },
] as const;

/** The chat window. It shows one channel at a time, and the player can write there. */
export class WndBarrageTalk2 extends UIBase<typeof parts> {
  static get Ins(): WndBarrageTalk2 {
    return singleton(this);
  }

  /** `sender`: so that a relogin does not shorten the pause between two lines. `mCheckOnce`: invented lines are added only once. */
  static readonly keptAtRelogin = ['sender', 'mCheckOnce'];

  /** The private partner whose chat is shown. */
  mPriSel?: FriendInfo;

  private mCurChatType: number = eCT_NONE;
  /** The channels that the player has looked at since the window opened. */
  private readonly mArrReadType = new Set<number>();
  private mCheckOnce = false;
  private readonly mPriList = new ArrayCollection<FriendInfo>();
  private readonly mListChat = new ArrayCollection<RecvChatMsg>();
  /** The newest line of the list when it was drawn. */
  private newest?: RecvChatMsg;
  /** The channel and the partner whose lines the list shows. */
  private subject = '';
  private readonly unsent = new UnsentLines();
  private readonly sender = new ChatSender();
  private readonly subscriptions = new Subscriptions(this);

  /** Opens the chat at this channel, or by default at the first one with unread lines. */
  OpenWindow(channel?: number): void {
    this.mCurChatType = channel ?? TABS.find((tab) => hasUnread(tab.channel))?.channel ?? eCT_WORLD;
    ZXChatMgr.Ins.SetLatestReadTime(eCT_WORLD);
    UIMgr.Ins.OpenWindow(WND.WndBarrageTalk2);
  }

  GetChatType(): number {
    return this.mCurChatType;
  }

  /** Without a partner, the first one of the list is selected. */
  SetPriSel(partner: FriendInfo | undefined): void {
    this.mPriSel = partner;
    this.PartUI_Channel();
  }

  IsPriSelTarget(partner: FriendInfo): boolean {
    return partner.id === this.mPriSel?.id;
  }

  AddFaceCode(code: string): void {
    const line = this.ui.EditStr.text + code;
    if (getUtf8ByteLen(line) <= ZX_GLOBAL.BARRAGE_MAX_LENGTH) this.ui.EditStr.text = line;
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const { button, channel, func } of TABS) this.tap(ui[button], () => this.OnTab(channel, func));
    this.tap(ui.btnSend, () => this.OnBtnSend());
    this.tap(ui.btnFace, () => visible(ui.g_Face, !ui.g_Face.visible));
    this.tap(ui.btnCloseFace, () => visible(ui.g_Face, false));
    this.tap(ui.btnSetting, () => WndTalkSetting.Ins.Open());
    this.AddCtrlLsn(ui.EditStr, this.OnTyped, Events.CHANGE);
    ui.DataList.itemRendererFunction = rowOfLine;
    ui.DataList.dataProvider = this.mListChat;
    ui.pri_list.dataProvider = this.mPriList;
    ui.FaceList.dataProvider = new ArrayCollection(Array.from({ length: ZX_GLOBAL.EMOJI_NUM }, (_, i) => i + 1));
    if (!this.mCheckOnce) ZXChatMgr.Ins.CheckLogNum();
    this.mCheckOnce = true;
  }

  override OnInit(): void {
    this.mCurChatType ||= eCT_WORLD;
    UIMgr.Ins.CloseWindow(WND.WndTalkButton);
    visible(this.ui.g_Face, false);
    this.AddObserver(Evt.enterKeyReleased, this.OnBtnSend);
    this.AddObserver(Evt.chatLineStored, this.OnLineStored);
    this.AddObserver(Evt.friendListChanged, this.PartUI_Channel);
    this.AddObserver(Evt.friendOperationDone, this.PartUI_Channel);
    this.AddObserver(Evt.guildRecordChanged, this.PartUI_Marks);
    this.AddObserver(Evt.guildLeft, this.OnGuildLeft);
    this.AddObserver(Evt.newDay, this.OnNewDay);
    for (const level of [Attr.vipLevel, Attr.growthVipLevel]) this.subscriptions.on(AttrObser, level, this.PartUI_CD);
    this.subscriptions.every(TICK_MS, this.PartUI_CD);
    this.sender.Reset();
    if (FuncOpen(Func.csChat)) ZXCSChatMgr.Ins.Connect(this);
  }

  override OnUpdateUI(): void {
    const { ui, mCurChatType: channel } = this;
    ui.EditStr.maxChars = ZX_GLOBAL.BARRAGE_MAX_LENGTH;
    visible(ui.s_send, channel !== eCT_WORLD_sys);
    visible(ui.s_sendNone, channel === eCT_WORLD_sys);
    if (channel === eCT_WORLD_sys) visible(ui.g_Face, false);
    this.mArrReadType.add(channel);
    this.PartUI_Channel();
    this.PartUI_CD();
  }

  override OnHideWindow(): void {
    ZXCSChatMgr.Ins.Disconnect(this);
    EudemonLookup.Ins.Cancel();
    for (const channel of this.mArrReadType) ZXChatMgr.Ins.SetLatestReadTime(channel);
    this.unsent.TurnTo('', this.ui.EditStr);
    this.forgetChannel();
    WndTalkButton.Ins.OpenWindow();
  }

  ReloginClearData(): void {
    this.unsent.Clear(this.ui.EditStr);
    this.forgetChannel();
  }

  private forgetChannel(): void {
    this.mCurChatType = eCT_NONE;
    this.mPriSel = this.newest = undefined;
    this.subject = '';
    this.mArrReadType.clear();
    this.mListChat.removeAll();
    this.mPriList.removeAll();
  }

  // ---- drawing

  /** Showing lines makes them read, so the red dots are drawn afterwards. */
  private PartUI_Channel(): void {
    const isPrivate = this.mCurChatType === eCT_PRIVATE;
    if (isPrivate) this.choosePartner();
    this.unsent.TurnTo(this.readers, this.ui.EditStr);
    this.PartUI_Lines();
    ZXChatMgr.Ins.ClearUnread(this.mCurChatType, this.partner?.id);
    visible(this.ui.g_pri_list, isPrivate);
    this.PartUI_Marks();
  }

  /** On the private tab only. */
  private get partner(): FriendInfo | undefined {
    return this.mCurChatType === eCT_PRIVATE ? this.mPriSel : undefined;
  }

  /** Who gets what the player types. Two tabs with the same readers share a line. */
  private get readers(): string {
    const channel = sendChannelOf(this.mCurChatType);
    return `${channel},${targetOf(channel, this.partner)}`;
  }

  private get lines(): readonly RecvChatMsg[] {
    return ZXChatMgr.Ins.GetMsgChat(this.mCurChatType, this.partner?.id);
  }

  /** Adds friends who have written to the partners. Then it selects a new focus or, without one, the previous partner or the first one. */
  private choosePartner(): void {
    const store = ZXChatMgr.Ins;
    const partners = store.GetPriChatList();
    const isListed = (id?: number) => partners.some((partner) => partner.id === id);
    for (const id of store.GetPriAllUnreadID()) {
      const friend = FriendMgr.Ins.GetFriend(id);
      if (friend && FriendMgr.Ins.IsFriend(id) && !isListed(id)) partners.push(friend);
    }
    this.mPriSel = [store.mPriChatFocusInfo, this.mPriSel, partners.at(0)].find((partner) => isListed(partner?.id));
    store.mPriChatFocusInfo = undefined;
  }

  /** Whoever has scrolled up stays there while others talk, but sees what he says himself. */
  private PartUI_Lines(): void {
    const { lines, mListChat } = this;
    const { DataList, g_none } = this.ui;
    const newest = lines.at(0);
    const subject = `${this.mCurChatType},${this.partner?.id}`;
    const beginsAnew = subject !== this.subject || (newest?.isMe && newest !== this.newest);
    if (beginsAnew) forgetTouch(DataList);
    this.newest = newest;
    this.subject = subject;
    for (const line of lines) ZXChatMgr.Ins.SetTransInfo(line);
    const shown = lines.filter(({ transGetway }) => !transGetway || FuncOpen(transGetway)).reverse();
    if (beginsAnew || isAtEnd(DataList)) mListChat.source = shown;
    else addBelow(DataList, mListChat, shown);
    visible(g_none, !mListChat.length);
    // Not all lines come from the game server, and some come while a request waits for its answer.
    readAsNews(() => MoveListFocus(DataList, 1, FAR_DOWN));
  }

  /** The tabs with their red dots, and the private partners. */
  private PartUI_Marks(): void {
    const { ui } = this;
    for (const { channel, button, dot } of TABS) {
      ui[button].selected = channel === this.mCurChatType;
      visible(ui[dot], hasUnread(channel));
    }
    ui.btnGuild.enabled = FuncOpen(Func.guild) && hasGuild();
    visible(ui.gCs, FuncOpen(Func.csChat));
    const partners = ZXChatMgr.Ins.GetPriChatList();
    this.mPriList.source = partners.length ? [...partners] : [FriendInfo.of({ isAddFlag: true })];
  }

  private PartUI_CD(): void {
    const left = this.sender.SecondsLeft(this.mCurChatType);
    this.ui.CdTime.text = left > 0 ? strFormat(SECONDS_LEFT, left) : '';
  }

  // ---- what happens

  private OnTab(channel: number, func: number): void {
    if (channel === this.mCurChatType || (func && !FuncOpen(func, true))) {
      this.PartUI_Marks();
      return;
    }
    this.mCurChatType = channel;
    ZXChatMgr.Ins.SetLatestReadTime(channel);
    this.OnUpdateUI();
  }

  /** Redraws the list only if it has got a line, because that scrolls to its end. Some tabs have lines of several channels. */
  private OnLineStored({ data: channel }: Heard<'chatLineStored'>): void {
    if (channel === this.mCurChatType || this.lines.at(0) !== this.newest) this.PartUI_Channel();
    else this.PartUI_Marks();
  }

  private OnGuildLeft(): void {
    if (this.mCurChatType === eCT_GUILD) this.mCurChatType = eCT_WORLD;
    this.OnUpdateUI();
  }

  private OnNewDay(): void {
    if (FuncOpen(Func.csChat)) ZXCSChatMgr.Ins.Connect(this);
    this.PartUI_Marks();
  }

  private OnTyped(): void {
    const { EditStr } = this.ui;
    if (getUtf8ByteLen(EditStr.text) > ZX_GLOBAL.BARRAGE_MAX_LENGTH)
      EditStr.text = cutToUtf8Bytes(EditStr.text, ZX_GLOBAL.BARRAGE_MAX_LENGTH);
  }

  private OnBtnSend(): void {
    const { mCurChatType: shown, partner, readers } = this;
    if (shown === eCT_WORLD_sys) return;
    const done = () => {
      this.unsent.Sent(readers, this.ui.EditStr);
      visible(this.ui.g_Face, false);
    };
    this.sender.Send({ shown, partner, input: this.ui.EditStr.text, done });
  }
}

const hasGuild = (): boolean => !!ZXGuildMgr.Ins.GetMyGuildInfo();

function hasUnread(channel: number): boolean {
  if ((channel === eCT_GUILD && !hasGuild()) || (channel === CS_NORMAL && !FuncOpen(Func.csChat))) return false;
  return (channel === eCT_PRIVATE ? ZXChatMgr.Ins.GetPriAllUnreadNum() : ZXChatMgr.Ins.GetUnreadNum(channel)) > 0;
}

registerWindow('WndBarrageTalk2', WndBarrageTalk2, parts, { need_black: true, ani: true, needSkins: Object.values(ROW_SKINS) });
registerEntrance(Func.chat, { open: () => WndBarrageTalk2.Ins.OpenWindow() });
registerEntrance(Func.privateChat, { open: () => WndBarrageTalk2.Ins.OpenWindow(E_CHAT_TYPE.eCT_PRIVATE) });
