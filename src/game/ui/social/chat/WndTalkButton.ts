import { ZXRichText } from '#core/controls/text/ZXRichText';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { s_config } from '#game/data/tables/s_config';
import { FuncOpen } from '#game/flag/check';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { ReconnetMgr } from '#game/net/ReconnetMgr';
import { DraggedButton } from '#game/ui/common/DraggedButton';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { TouchEvents } from '#platform/input/TouchEvent';
import { escapeMarkup } from '#platform/text/markup';
import { laidOut } from '#platform/time/whenThere';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { FriendInfo } from '../friends/FriendInfo';
import { FriendMgr } from '../friends/FriendMgr';
import { isSwitchedOn, LINE_KINDS } from './channels';
import { E_CHAT_TYPE } from './E_CHAT_TYPE';
import { summaryOf } from './lineSummary';
import type { RecvChatMsg } from './RecvChatMsg';
import { ZXChatMgr } from './ZXChatMgr';

const MOST_COUNTED = 9;
/** The pause before the button gets its place. */
const PLACE_AFTER_MS = 50;
/** How far the finger may move during a tap. */
const DRAG_SLACK = 4;
/** How far the button sinks during a battle, to below the fighters. */
const OUT_OF_BATTLE = 180;
/** Removes the button's distance from the bottom edge, which the skin has set. Only then can it be dragged up and down. */
const FREE = { bottom: Number.NaN };

const parts = {
  g_talk: Group,
  btnTalk: Button,
  btnAbridge: ToggleButton,
  g_num: Group,
  num: Label,
  rightContent: Group,
  chatTypeImg: Image,
  g_Content: Group,
  Content: ZXRichText,
};

/** The button that opens the chat. It can be dragged. Folded, it shows how many lines are unread; unfolded, the latest one. */
export class WndTalkButton extends UIBase<typeof parts> {
  static get Ins(): WndTalkButton {
    return singleton(this);
  }

  /** The position is kept for the next player too. */
  static readonly keptAtRelogin = ['place', 'startY', 'mAutoAdjustOnce'];

  /** Whether it is folded. */
  private IsAbridge = true;
  /** Whether the player has folded or unfolded it since the last unread line. */
  private mClicked = false;
  private mLastRecv?: RecvChatMsg;
  private mAutoAdjustOnce = false;
  /** The button's position when it was last hidden. The skin may be created anew before the button is shown again. */
  private place?: { readonly x: number; readonly y: number };
  private cancelPlacing?: () => void;
  /** The distance from the bottom edge in the skin. */
  private startBottom = 0;
  /** Where the skin has placed the button, until the player drags it elsewhere. */
  private startY = Number.NaN;
  private readonly drag = new DraggedButton(() => this.ui.g_talk, DRAG_SLACK);
  private readonly subscriptions = new Subscriptions(this);

  OpenWindow(): void {
    if (!gGameAdp.GetData().IsIOSShopClose() && ReconnetMgr.Ins.IsConnectOK) UIMgr.Ins.OpenWindow(WND.WndTalkButton);
  }

  override OnCreateWindow(): void {
    const { ui, drag } = this;
    this.startBottom = Number(ui.g_talk.bottom);
    this.AddCtrlLsn(ui.btnTalk, drag.Begin, TouchEvents.BEGIN, drag);
    this.tap(ui.btnTalk, () => drag.IsTap() && this.OnBtnTalk());
    this.tap(ui.btnAbridge, () => this.OnBtnAbridge());
    if (this.place) Object.assign(ui.g_talk, this.place, FREE);
  }

  override OnInit(): void {
    for (const event of [Evt.chatLineStored, Evt.friendListChanged, Evt.friendOperationDone, Evt.guildLeft])
      this.AddObserver(event, this.OnUpdateUI);
    for (const event of [Evt.mainMapChanged, Evt.teamLevelChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.battleShowStarts, () => this.makeRoom(true));
    this.AddObserver(Evt.backOnRunningMap, () => this.makeRoom());
    this.makeRoom();
    this.subscriptions.on(ZXScrObserver, ZXScrObserver.SIZE_CHG, this.placeSoon);
    if (!this.mAutoAdjustOnce) this.placeSoon();
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    ui.g_talk.visible = FuncOpen(Func.mainChatButton);
    if (!ui.g_talk.visible) return;
    const store = ZXChatMgr.Ins;
    const unread = store.GetUnreadNum(E_CHAT_TYPE.eCT_WORLD) + store.GetUnreadNum(E_CHAT_TYPE.eCT_GUILD) + store.GetPriAllUnreadNum();
    if (unread) this.mClicked = false;
    else if (!this.mClicked) this.IsAbridge = true;
    ui.num.text = unread > MOST_COUNTED ? `+${MOST_COUNTED}` : String(unread);
    visible(ui.g_num, unread > 0 && this.IsAbridge);
    ui.btnAbridge.selected = this.IsAbridge;
    this.PartUI_LastMsg();
  }

  /** Shows the latest line of the kinds that the player has chosen for the button. */
  PartUI_LastMsg(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    const line = ZXChatMgr.Ins.GetUIAllRecv().find(isWanted);
    this.mLastRecv = line;
    visible(ui.rightContent, !!line);
    const isShown = !!line && !this.IsAbridge && (!line.transGetway || FuncOpen(line.transGetway));
    for (const part of [ui.chatTypeImg, ui.g_Content]) visible(part, isShown);
    if (!isShown) return;
    ui.chatTypeImg.source = line.ChatMsgTypeImg;
    ui.Content.text = escapeMarkup(summaryOf(line, s_config.Ins.QueryVal('TALK_CHAR_LIMIT')));
  }

  override OnHideWindow(): void {
    const { x, y } = this.ui.g_talk;
    this.place = { x, y };
    this.drag.Cancel();
  }

  ReloginClearData(): void {
    this.mLastRecv = undefined;
    this.IsAbridge = true;
    this.mClicked = false;
  }

  /** Lets the skin place the button above the bottom edge, because the screen may have a new height, and then frees it again. */
  private placeSoon(): void {
    this.mAutoAdjustOnce = false;
    this.ui.g_talk.bottom = this.startBottom;
    this.cancelPlacing?.();
    this.cancelPlacing = this.whenThere(laidOut, () => this.placeAtStart(), PLACE_AFTER_MS);
  }

  private placeAtStart(): void {
    const { width, y } = this.ui.g_talk;
    this.mAutoAdjustOnce = true;
    this.startY = y;
    Object.assign(this.ui.g_talk, FREE);
    this.drag.MoveTo(width + s_config.Ins.QueryVal('TALK_BUTTON_OFF_X'), y);
    this.makeRoom();
  }

  /** The button stands out of the way of a battle, unless the player has put it somewhere else. */
  private makeRoom(isInBattle = BattleMgr.Ins.hasScreen): void {
    const { g_talk } = this.ui;
    const places = [this.startY, this.startY + OUT_OF_BATTLE];
    if (places.includes(g_talk.y)) this.drag.MoveTo(g_talk.x, places[Number(isInBattle)]);
  }

  private OnBtnAbridge(): void {
    this.IsAbridge = !this.IsAbridge;
    this.mClicked = true;
    this.OnUpdateUI();
  }

  /** If the latest line is a private one, this opens the chat with its partner. */
  private OnBtnTalk(): void {
    const chat = getWnd('WndBarrageTalk2');
    const line = this.mLastRecv;
    const partner =
      line?.type === E_CHAT_TYPE.eCT_PRIVATE && !FriendMgr.Ins.IsInBlackList(line.otherID) ? partnerOf(line.otherID) : undefined;
    if (partner) {
      chat.mPriSel = partner;
      ZXChatMgr.Ins.AddPriChatList(partner);
    }
    // The chat hides this button only when it is shown. If its skin cannot be loaded, the button remains.
    chat.OpenWindow(partner && E_CHAT_TYPE.eCT_PRIVATE);
  }
}

function isWanted({ kind }: RecvChatMsg): boolean {
  const setting = LINE_KINDS[kind]?.setting;
  return !!setting && isSwitchedOn(UserDataMgr.Ins.GetData(setting));
}

function partnerOf(id: number): FriendInfo | undefined {
  const friend = FriendMgr.Ins.GetFriend(id);
  const known = ZXPlayerMgr.Ins.QueryPlayer(id, FormType.main);
  if (friend || !known) return friend;
  const { name, lev, vip, growthVip, lookface, nHeadFrame } = known;
  return FriendInfo.of({ id, name, level: lev, vipLev: vip, growthVip, lookface, nHeadFrameType: nHeadFrame });
}

// Directly above the map and the city, so that it does not cover other windows. Dialogs of the map lie deeper, but above the mask.
registerWindow('WndTalkButton', WndTalkButton, parts, { uiZIndex: WND.WndMapEntrance - 0.5, belowMask: true });
