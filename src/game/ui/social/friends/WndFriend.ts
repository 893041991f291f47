import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { FriendDot, FriendFlag } from '#game/flag/social/FriendFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgFriend } from '#game/msg/MsgFriend';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { CheckClickDT } from '#game/ui/common/helpers';
import { registerEntrance } from '#game/ui/entrances';
import { WndRename } from '#game/ui/hub/playerCard/WndRename';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import type { FriendOperation } from '#wire/FriendOperation';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { OnOperateRet } from '#wire/MsgFriend';
import { byPresence, type FriendInfo, FriendStatus } from './FriendInfo';
import { FriendMgr } from './FriendMgr';
import { applyTo, FriendTab, hasRoomForFriend, mostFriends } from './FriendTab';
import { WndFriend_tbl } from './WndFriend_tbl';

/** With this mode, the window for names asks for the name of a friend. */
const BY_NAME = 2;
const FRIEND_COUNT = 21002194;
const BLOCKED_COUNT = 21002195;
const ADD_FRIEND = 21002152;
const GIVE_AND_TAKE = 21002236;
const SHOW_OTHERS = 21002234;
const ASK_ALL = 21002235;
const ACCEPT_ALL = 21002191;
const ASKED_ALREADY = 21002164;

const parts = {
  btnFriend: ToggleButton,
  btnApply: ToggleButton,
  btnBlacklist: ToggleButton,
  btnFriendGet: ToggleButton,
  flagFriend: UIComponent,
  flagApply: UIComponent,
  DataList: rows(WndFriend_tbl),
  g_none: Group,
  noItemTips: Label,

  /** The bottom area for friends and recommended players. */
  g0: Group,
  curNum: Label,
  g_item: Group,
  price_icon: Image,
  price_num: Label,
  btnAdd: Button,
  btnGive: Button,

  /** The bottom area for applicants and the black list. */
  g1: Group,
  leftVit: Label,
  btnGet: Button,
};

/** For each tab: its button, the status of the players whom it lists, and the text that is shown if there are none. */
const TABS = [
  { tab: FriendTab.friends, button: 'btnFriend', status: FriendStatus.friend, none: 21002237 },
  { tab: FriendTab.applicants, button: 'btnApply', status: FriendStatus.applicant, none: 21002239 },
  { tab: FriendTab.blackList, button: 'btnBlacklist', status: FriendStatus.blackListed, none: 21002240 },
  { tab: FriendTab.recommended, button: 'btnFriendGet', status: FriendStatus.recommended, none: 21002238 },
] as const;

/** The tabs list friends, applicants, the black list, and recommended players. */
export class WndFriend extends UIBase<typeof parts> {
  static get Ins(): WndFriend {
    return singleton(this);
  }

  private m_eType = FriendTab.friends;
  private mRefreshTime = 0;
  private readonly listed = new ArrayCollection<FriendInfo>();
  private readonly guard = new ClaimGuard(OnOperateRet);
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    if (!FuncOpen(Func.friends, true)) return;
    this.m_eType = FriendTab.friends;
    UIMgr.Ins.OpenWindow(WND.WndFriend);
  }

  GetSelType(): FriendTab {
    return this.m_eType;
  }

  /** Carries out an operation for a row, one at a time. */
  Operate(operation: FriendOperation, idUser: number): void {
    this.guard.send(MsgFriend.Create_FriendOperateReq(operation, idUser));
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.listed;
    for (const { tab, button } of TABS) this.tap(ui[button], () => this.OnTab(tab));
    this.tap(ui.btnGive, () => (this.m_eType === FriendTab.friends ? this.giveAndTake() : this.applyToAll()));
    this.tap(ui.btnAdd, () => (this.m_eType === FriendTab.friends ? this.addByName() : this.showOthers()));
    this.tap(ui.btnGet, () => hasRoomForFriend() && FriendMgr.Ins.AgreeAll(true));
  }

  override OnInit(): void {
    for (const event of [Evt.friendListChanged, Evt.friendOperationDone, Evt.onlineStateChanged]) this.AddObserver(event, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Item.friendshipPoints, this.PartUI_Foot);
    this.subscriptions.onFlag(FriendFlag.Ins, this.PartUI_Tabs);
    MoveListFocus(this.ui.DataList, 0, 0);
  }

  /** Each answer brings other players, so those that he looks at stay. */
  override AskServer(): void {
    if (this.m_eType === FriendTab.recommended && this.listed.length) return;
    MsgFriend.CreateRecommendUserListReq().send();
  }

  override OnUpdateUI(): void {
    const { tab, status, none } = TABS.find((one) => one.tab === this.m_eType) ?? TABS[0];
    const store = FriendMgr.Ins;
    const players = tab === FriendTab.recommended ? [...store.GetRecommendList().values()] : store.withStatus(status);
    this.listed.replaceAll(players.sort(byPresence));
    visible(this.ui.g_none, !players.length);
    this.ui.noItemTips.text = strGet(none);
    this.PartUI_Tabs();
    this.PartUI_Foot();
  }

  override OnHideWindow(): void {
    this.m_eType = FriendTab.friends;
    this.listed.removeAll();
  }

  ReloginClearData(): void {
    this.mRefreshTime = 0;
  }

  private PartUI_Tabs(): void {
    const { ui } = this;
    const flag = FriendFlag.Ins;
    for (const { tab, button } of TABS) ui[button].selected = tab === this.m_eType;
    visible(ui.flagFriend, flag.GetFlag(FriendDot.toReceive) || flag.GetFlag(FriendDot.toGive));
    visible(ui.flagApply, flag.GetFlag(FriendDot.applicant));
  }

  private PartUI_Foot(): void {
    const { ui, m_eType: tab } = this;
    const [isFriends, isApplicants] = [tab === FriendTab.friends, tab === FriendTab.applicants];
    const friendCount = strFormat(FRIEND_COUNT, FriendMgr.Ins.curFriendNum, mostFriends());
    visible(ui.g0, isFriends || tab === FriendTab.recommended);
    visible(ui.g_item, isFriends);
    ui.curNum.text = friendCount;
    ui.price_icon.source = IconInfoMgr.Ins.QueryItem(Item.friendshipPoints);
    ui.price_num.text = String(amountHeld(Item.friendshipPoints));
    ui.btnAdd.label = strGet(isFriends ? ADD_FRIEND : SHOW_OTHERS);
    ui.btnGive.label = strGet(isFriends ? GIVE_AND_TAKE : ASK_ALL);

    visible(ui.g1, !ui.g0.visible);
    visible(ui.btnGet, isApplicants);
    ui.btnGet.label = strGet(ACCEPT_ALL);
    ui.leftVit.text = isApplicants ? friendCount : strFormat(BLOCKED_COUNT, FriendMgr.Ins.blacklistNUm, ZX_GLOBAL.FRIEND_BACKLIST_MAX_NUM);
  }

  private OnTab(tab: FriendTab): void {
    if (tab === this.m_eType) {
      this.PartUI_Tabs();
      return;
    }
    this.m_eType = tab;
    MoveListFocus(this.ui.DataList, 0, 0);
    this.OnUpdateUI();
  }

  private giveAndTake(): void {
    const store = FriendMgr.Ins;
    store.ResetRetAllGiveRec();
    store.GiveAllVit();
    store.GetAllVit();
  }

  private applyToAll(): void {
    if (!hasRoomForFriend()) return;
    // The answers to repeated requests are not shown.
    const players = this.listed.source;
    if (players.length && players.every(({ status }) => status === FriendStatus.applied)) errorTip_strGet(ASKED_ALREADY);
    for (const recommended of players) applyTo(recommended);
    this.OnUpdateUI();
  }

  private addByName(): void {
    if (hasRoomForFriend()) WndRename.Ins.Open(BY_NAME);
  }

  private showOthers(): void {
    if (!CheckClickDT(this.ui.btnAdd, SECOND_MS, this.mRefreshTime)) return;
    this.mRefreshTime = GetTime();
    MsgFriend.CreateRecommendUserListReq().send();
  }
}

registerWindow('WndFriend', WndFriend, parts, DIALOG);
registerEntrance(Func.friends, { open: () => WndFriend.Ins.Open() });
