import { strFormat } from '#core/base/strings';
import { ZXTimer } from '#core/base/ZXTimer';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { InviteFlag } from '#game/flag/social/InviteFlag';
import { item } from '#game/ui/common/item';
import { loopWhile } from '#game/ui/common/loopWhile';
import { setComponentGray } from '#game/ui/common/main/colours';
import { openRules } from '#game/ui/common/openTips';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { inviteRules } from './dailyShares';
import { HostFriends, hasHostFriends } from './HostFriends';
import { InviteWindow } from './InviteWindow';
import { type Invitee, invite, inviteesOf } from './invitees';
import { countTrack, levelTrack, type Reward, shareTrack } from './rewardTracks';
import { ActInviteFriendsTbl } from './rows/inviteeRows';
import type { Reply } from './service/inviteService';
import { WndActInviteMain } from './WndActInviteMain';
import { ZXInviteMgr } from './ZXInviteMgr';
import { ZXShareMgr } from './ZXShareMgr';

/** Rewards for daily shares, for the number of invited players, and for their levels. */
type Tab = 0 | 1 | 2;
const TABS: readonly Tab[] = [0, 1, 2];
const [SHARES, COUNT, LEVELS] = TABS;
const TRACKS = [shareTrack, countTrack, levelTrack];

const INVITED_SO_FAR = 20010005;
const REFRESH_MS = 30_000;
const FRIEND_WIDTH = 127;

/** The parts for the rewards of a tab. For example, "item1_3" is the fourth one of the second tab. */
const placesOf = <T extends Tab>(tab: T, last: number) => {
  const slots = each(Component, 0, last, `item${tab}_#`);
  const titles = each(Label, 0, last, `desc${tab}_#`);
  const marks = (name: string) => each(UIComponent, 0, last, `${name}${tab}_#`);
  return { [`item${tab}`]: slots, [`desc${tab}`]: titles, [`get${tab}`]: marks('get_'), [`flagBox${tab}`]: marks('flagBox') } as Record<
    `item${T}`,
    typeof slots
  > &
    Record<`desc${T}`, typeof titles> &
    Record<`get${T}` | `flagBox${T}`, ReturnType<typeof marks>>;
};

const parts = {
  btnTab: each(ToggleButton, 0, 2),
  flag_tab: each(UIComponent, 0, 2),
  gTab0: UIComponent,
  btnTip: Button,
  btnOverview: Button,
  btnInvite1: Button,
  inFlag: UIComponent,

  g_reward: each(UIComponent, 0, 2),
  ProBar: each(ProgressBar, 0, 1),
  ...placesOf(0, 4),
  ...placesOf(1, 3),
  ...placesOf(2, 4),
  adesc: each(Label, 0, 4, 'adesc2_#'),

  g_friends_list: UIComponent,
  invite_num: Label,
  DataList: rows(ActInviteFriendsTbl),

  // Three of the player's WeChat friends, or a button with which he allows the game to show them.
  g_invite_all: UIComponent,
  g_invite: UIComponent,
  btnInvite: Button,
  g_role_all: UIComponent,
  renderNode: Image,
  BtnIn: each(Button, 0, 2),
  chg_invite_firends: Button,
};

/** The rewards for inviting players, and below them the invited friends. */
export class WndActInvite extends InviteWindow<typeof parts> {
  static get Ins(): WndActInvite {
    return singleton(this);
  }

  /** Once the player has allowed it, WeChat does not need to be asked again after a relogin. */
  static readonly keptAtRelogin = ['hostFriends'];

  private mSelType = SHARES;
  /** The rewards that are shown. */
  private rewards: readonly Reward[] = [];
  /** How many invited players there were when their profiles were last requested; 0 if they were not. */
  private mLastInviteNum = 0;
  private readonly mTimer = new ZXTimer(REFRESH_MS);
  private readonly sourceArr = new ArrayCollection<Invitee>();
  private readonly hostFriends = new HostFriends();

  Open(tab = SHARES): void {
    this.mSelType = AdjustSelType(tab);
    UIMgr.Ins.OpenWindow(WND.WndActInvite);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTag(TABS[tab]));
    for (const tab of TABS) this.tap(ui[`item${tab}`], (place) => this.OnBtnGet(place));
    this.tap(ui.btnTip, () => openRules(inviteRules()));
    this.tap(ui.btnOverview, () => WndActInviteMain.Ins.Open());
    this.tap(ui.btnInvite1, invite);
    this.tap(ui.BtnIn, (slot) => this.hostFriends.OnBtnAppointInvite(slot));
    for (const button of [ui.chg_invite_firends, ui.btnInvite]) this.tap(button, () => this.QuerySdkInfo());
    this.AddCtrlLsn(this.mTimer, () => this.mSelType !== SHARES && this.OnUpdateUI(), Events.TIMER);
    ui.DataList.dataProvider = this.sourceArr;
    visible(ui.gTab0, !gGameCfg.noShareInvite);
  }

  override OnInit(): void {
    super.OnInit();
    this.mLastInviteNum = 0;
    this.SelTag();
    this.QuerySdkInfo(true);
    this.mTimer.start();
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mLastInviteNum = 0;
    this.mSelType = AdjustSelType(SHARES);
    this.rewards = [];
    this.sourceArr.removeAll();
    this.hostFriends.close();
    this.mTimer.reset();
  }

  protected AddList(): void {
    const { ui, mSelType: tab } = this;
    const { rewards, bar } = TRACKS[tab]();
    this.rewards = rewards;
    for (const [n, group] of ui.g_reward.entries()) visible(group, n === tab);
    for (const [place] of ui[`item${tab}`].entries()) this.showReward(place, rewards.at(place));
    if (bar?.maximum) Object.assign(ui.ProBar[tab], { maximum: bar.maximum, value: bar.value });
    this.PartUI_Friends();
  }

  protected OnUpdFlag(): void {
    const flag = InviteFlag.Ins;
    flag.DoUpdate();
    for (const [key, dot] of this.ui.flag_tab.entries()) visible(dot, flag.GetFlag(key) && (key !== SHARES || flag.mCanShare));
    visible(this.ui.inFlag, flag.mCanShare);
  }

  private OnBtnTag(tab: Tab): void {
    const isAnother = tab !== this.mSelType;
    this.mSelType = tab;
    this.SelTag();
    if (isAnother) this.OnUpdateUI();
  }

  private SelTag(): void {
    selectOnly(this.ui.btnTab, this.mSelType);
  }

  // ---- rewards

  private showReward(place: number, reward?: Reward): void {
    const { ui, mSelType: tab } = this;
    const slot = ui[`item${tab}`][place];
    const { item: gift, title = '', note = '', canClaim = false, isClaimed = false } = reward ?? {};
    visible(slot, !!gift);
    // A tap on this slot claims the reward, so it must not show a tip as well.
    if (gift && canClaim) item.SetType(slot, gift.itemType, gift.itemNum);
    else if (gift) item.SetBase(slot, gift);
    loopWhile(canClaim, slot, 'ui_lingqu');
    setComponentGray(slot, isClaimed);
    ui[`desc${tab}`][place].text = title;
    if (tab === LEVELS) ui.adesc[place].text = note;
    visible(ui[`get${tab}`][place], isClaimed);
    visible(ui[`flagBox${tab}`][place], canClaim);
  }

  private OnBtnGet(place: number): void {
    const reward = this.rewards.at(place);
    if (reward?.canClaim) reward.claim();
  }

  // ---- friends

  private PartUI_Friends(): void {
    const { ui } = this;
    const isOfHost = this.mSelType === SHARES && hasHostFriends();
    const { mIsAppoint } = this.hostFriends;
    visible(ui.g_invite_all, isOfHost);
    visible(ui.g_invite, !mIsAppoint);
    for (const part of [ui.g_role_all, ui.renderNode]) visible(part, mIsAppoint);
    visible(ui.g_friends_list, !isOfHost);
    if (!isOfHost) this.OnFriendsList();
  }

  private OnFriendsList(): void {
    const invited = ZXInviteMgr.Ins.GetInviteTotalNum();
    this.ui.invite_num.text = strFormat(INVITED_SO_FAR, invited);
    if (invited && invited === this.mLastInviteNum) return;
    this.mLastInviteNum = invited;
    this.sourceArr.removeAll();
    ZXShareMgr.Ins.ReqUserData(ZXInviteMgr.Ins.GetAllInviteIDString(), (reply) => this.OnAllFriendsBack(reply));
  }

  private OnAllFriendsBack(reply?: Reply): void {
    const friends = this.curSkin && inviteesOf(reply);
    if (!friends) return;
    this.sourceArr.source = [...friends, {}];
    MoveListFocus(this.ui.DataList, friends.length, FRIEND_WIDTH);
  }

  private QuerySdkInfo(silent = false): void {
    this.hostFriends.authorise(silent, () => {
      if (!this.curSkin) return;
      this.hostFriends.showIn(this.ui.renderNode);
      this.PartUI_Friends();
    });
  }
}

/** On channels that cannot share, there is no tab for shares. */
const AdjustSelType = (tab: Tab): Tab => (tab === SHARES && gGameCfg.noShareInvite ? COUNT : tab);

registerWindow('WndActInvite', WndActInvite, parts, DIALOG);
