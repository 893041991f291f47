import { strFormat, strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_invite_task, type s_invite_task_item } from '#game/data/tables/s_invite_task';
import { InviteFlag } from '#game/flag/social/InviteFlag';
import { FrmTimeToStr } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { ActLine } from '#game/ui/activity/frame/page/lines';
import { Pager } from '#game/ui/common/Pager';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { canShare, claimedLast, cooldownLeftSec, hasSharedEnough } from './dailyShares';
import { InviteWindow } from './InviteWindow';
import { type Invitee, invite, inviteesOf } from './invitees';
import { InviteState, InviteTaskType } from './inviteTasks';
import { OVER_INVITE_WINDOW } from './layers';
import { WndActInviteFriendsList } from './rows/inviteeRows';
import { WndActMainTaskTbl, WndInviteFriendTbl } from './rows/rewardRows';
import type { Reply } from './service/inviteService';
import { DAILY_SHARES } from './shareRules';
import { ZXInviteMgr } from './ZXInviteMgr';
import { ZXShareMgr } from './ZXShareMgr';

enum Tab {
  shares = 0,
  friends = 1,
  count = 2,
  level = 3,
}

const PAGE_NUMBER = 20010102;
const NEXT_SHARE_IN = 20010105;
const TAB_TEXTS = [20010111, 20010112, 20010113, 20010114];
const FRIENDS_A_PAGE = 6;
const TASK_ORDER = [InviteState.claimable, InviteState.running, InviteState.claimed];

const parts = {
  btnTab: each(ToggleButton, 0, 3),
  /** The tab of the shares with its dot. It is hidden where players can invite only by code. */
  gTab0: UIComponent,
  /** The red dots. Their places are the keys of `InviteFlag`. The tab of the friends has none. */
  flag_tab: each(UIComponent, 0, 2),
  desc: Label,
  lbl_timeLimit: Label,

  g_other: UIComponent,
  DataList: rows(WndInviteFriendTbl),
  btnInvite: Button,
  in_flag: UIComponent,

  g_friends_list: UIComponent,
  DataList0: rows(WndActInviteFriendsList),
  g_sss: UIComponent,
  g_page: UIComponent,
  txt_page0: Label,
  btnPreview0: Button,
  btnNext0: Button,
  btnInvite0: Button,
  in_flag0: UIComponent,
};

/** Lists of everything about inviting: daily shares, invited friends, and tasks for their number and their levels. */
export class WndActInviteMain extends InviteWindow<typeof parts> {
  static get Ins(): WndActInviteMain {
    return singleton(this);
  }

  private mSelType = Tab.shares;
  /** How many seconds the player had to wait for his next share, one tick ago. */
  private mLastTm = 0;
  private readonly friends = new Pager<Invitee>(FRIENDS_A_PAGE);
  private readonly sourceArr = new ArrayCollection<ActLine | s_invite_task_item>();
  private readonly sourceArr2 = new ArrayCollection<Invitee>();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndActInviteMain);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTag(tab));
    for (const button of [ui.btnInvite, ui.btnInvite0]) this.tap(button, () => this.OnBtnInvite());
    this.tap(ui.btnPreview0, () => this.OnBtnPageChg(-1));
    this.tap(ui.btnNext0, () => this.OnBtnPageChg(1));
    ui.DataList.dataProvider = this.sourceArr;
    ui.DataList0.dataProvider = this.sourceArr2;
  }

  override OnInit(): void {
    super.OnInit();
    this.OnTimer();
    this.subscriptions.every(SECOND_MS, this.OnTimer);
    for (const part of [this.ui.g_page, this.ui.g_sss]) visible(part, false);
    visible(this.ui.gTab0, !gGameCfg.noShareInvite);
    if (gGameCfg.noShareInvite) this.mSelType = Tab.friends;
    this.showTab();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mSelType = Tab.shares;
    this.mLastTm = 0;
    this.friends.reset();
    this.sourceArr.removeAll();
    this.sourceArr2.removeAll();
  }

  protected AddList(): void {
    const { DataList } = this.ui;
    if (this.mSelType === Tab.friends) {
      ZXShareMgr.Ins.ReqUserData(ZXInviteMgr.Ins.GetAllInviteIDString(), (reply) => this.OnAllFriendsBack(reply));
      return;
    }
    this.sourceArr.removeAll();
    DataList.itemRenderer = this.mSelType === Tab.shares ? WndInviteFriendTbl : WndActMainTaskTbl;
    if (this.mSelType === Tab.shares) this.sourceArr.source = claimedLast(DAILY_SHARES);
    else this.sourceArr.source = sortedTasks(this.mSelType === Tab.count ? InviteTaskType.count : InviteTaskType.level);
    MoveListFocus(DataList, 0, 0);
  }

  protected OnUpdFlag(): void {
    const { ui } = this;
    const flag = InviteFlag.Ins;
    flag.DoUpdate();
    for (const [key, dot] of ui.flag_tab.entries()) visible(dot, flag.GetFlag(key));
    visible(ui.in_flag, flag.mCanShare && this.mSelType !== Tab.friends);
    visible(ui.in_flag0, flag.mCanShare && this.mSelType === Tab.friends);
  }

  private OnBtnTag(tab: Tab): void {
    const isAnother = tab !== this.mSelType;
    this.mSelType = tab;
    this.showTab();
    if (!isAnother) return;
    this.sourceArr2.removeAll();
    this.friends.reset();
    this.OnUpdateUI();
  }

  private showTab(): void {
    const { ui, mSelType } = this;
    selectOnly(ui.btnTab, mSelType);
    visible(ui.g_other, mSelType !== Tab.friends);
    visible(ui.g_friends_list, mSelType === Tab.friends);
    ui.desc.text = strGet(TAB_TEXTS[mSelType]);
  }

  // ---- the wait between two shares

  private OnTimer(): void {
    const left = cooldownLeftSec(InviteFlag.Ins.GetLastShareTm());
    if (this.mLastTm > 0 && !left) {
      Observer.dispatchEvent(Evt.shareCooldownOver);
      this.OnUpdFlag();
    }
    this.mLastTm = left;
    this.ui.lbl_timeLimit.text = strFormat(NEXT_SHARE_IN, FrmTimeToStr(left, true));
    visible(this.ui.lbl_timeLimit, left > 0 && !hasSharedEnough());
  }

  private OnBtnInvite(): void {
    const flag = InviteFlag.Ins;
    if (canShare() && !cooldownLeftSec(flag.GetLastShareTm())) flag.SetLastShareTm(TimeSeviceGet.Ins.NowSec);
    invite();
  }

  // ---- friends

  private OnAllFriendsBack(reply?: Reply): void {
    if (!this.curSkin) return;
    const { ui, friends } = this;
    friends.items = inviteesOf(reply) ?? [];
    visible(ui.g_page, friends.items.length > 0);
    visible(ui.g_sss, !friends.items.length);
    this.PartUI_Page();
  }

  private OnBtnPageChg(step: number): void {
    if (this.friends.turn(step)) this.PartUI_Page();
  }

  private PartUI_Page(): void {
    const { ui, friends } = this;
    const { page, count } = friends;
    this.sourceArr2.source = friends.shown;
    MoveListFocus(ui.DataList0, 0, 0);
    ui.txt_page0.text = strFormat(PAGE_NUMBER, page, count);
    visible(ui.btnPreview0, page > 1);
    visible(ui.btnNext0, page < count);
  }
}

function sortedTasks(type: InviteTaskType): s_invite_task_item[] {
  const rank = (row: s_invite_task_item) => TASK_ORDER.indexOf(ZXInviteMgr.Ins.GetCurState(row));
  return [...s_invite_task.Ins.QueryByType(type)].sort((a, b) => rank(a) - rank(b) || a.sk_id - b.sk_id);
}

registerWindow('WndActInviteMain', WndActInviteMain, parts, OVER_INVITE_WINDOW);
