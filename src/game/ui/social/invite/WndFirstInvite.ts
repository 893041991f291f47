import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { NumValFormateEx } from '#game/data/text/numberTexts';
import { FuncOpen } from '#game/flag/check';
import { InviteFlag } from '#game/flag/social/InviteFlag';
import { isClaimableLine, linesOf } from '#game/ui/activity/frame/page/lines';
import { priceOfPack } from '#game/ui/activity/frame/page/packs';
import { claimLine } from '#game/ui/activity/frame/page/requests';
import { openRules } from '#game/ui/common/openTips';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { claimInviteTask } from './claims';
import { inviteRules, nextDailyLine } from './dailyShares';
import { type Invitee, invite, inviteesOf, showInvitee } from './invitees';
import { InviteState } from './inviteTasks';
import type { Reply } from './service/inviteService';
import { DAILY_SHARES } from './shareRules';
import { WndActInvite } from './WndActInvite';
import { WndInviteGift } from './WndInviteGift';
import { ZXInviteMgr } from './ZXInviteMgr';
import { ZXShareMgr } from './ZXShareMgr';

const INVITE = 20010008;
const CLAIM = 20010009;
const HERO = 100500;
const HERO_STAR = 13;
/** The player can buy this recharge package in place of inviting a friend. */
const INVITEE_PACKAGE = 72;

const parts = {
  btnCardDetail: Button,
  btnTip: Button,
  item: each(Component, 0, 3),
  head1: Component,
  Name0: Label,
  btnAdd: Button,
  g_daily_gift: UIComponent,
  cost_icon0: Image,
  cost_num0: Label,
  btn_do: Button,
  flag: UIComponent,
  g_pay: UIComponent,
  btn_pay: Button,
};

/** Shows what the player gets if he invites his first friend. */
export class WndFirstInvite extends UIBase<typeof parts> {
  static get Ins(): WndFirstInvite {
    return singleton(this);
  }

  private mUserInfo?: Invitee;

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndFirstInvite);
  }

  /** Opens this window until its reward is claimed. After that, it opens `WndActInvite`. */
  OpenInvitations(): void {
    const { firstTask } = ZXInviteMgr.Ins;
    if (firstTask && ZXInviteMgr.Ins.GetCurState(firstTask) !== InviteState.claimed) this.Open();
    else WndActInvite.Ins.Open();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btn_pay, () => DoAddRmb(INVITEE_PACKAGE));
    this.tap(ui.btn_do, () => this.OnBtnDo());
    this.tap(ui.btnAdd, invite);
    this.tap(ui.btnTip, () => openRules(inviteRules()));
    this.tap(ui.btnCardDetail, () => this.OnBtnCardDetail());
    this.tap(ui.g_daily_gift, () => WndInviteGift.Ins.Open());
  }

  override OnInit(): void {
    showRewards(this.ui.item, s_gift.Ins.Query(ZXInviteMgr.Ins.firstTask?.sk_package_id ?? 0));
    showInvitee(this.ui.head1, this.ui.Name0, {});
    this.ui.btn_pay.label = priceOfPack(INVITEE_PACKAGE);
    this.askForFriend();
    for (const event of [Evt.activityChanged, Evt.activityLineClaimed]) this.AddObserver(event, this.OnUpdateUI);
    for (const event of [Evt.inviteTaskArrived, Evt.playerFlagsChanged]) this.AddObserver(event, this.OnRetTask);
    this.AddObserver(Evt.invitedPlayerArrived, this.askForFriend);
    this.AddObserver(Evt.shareStateChanged, this.OnShared);
  }

  override OnUpdateUI(): void {
    this.PartUI_Daily();
    this.OnRetTask();
  }

  override OnHideWindow(): void {
    this.mUserInfo = undefined;
  }

  private PartUI_Daily(): void {
    const { ui } = this;
    const line = nextDailyLine();
    const gift = line?.AItem.ArrItem.at(0);
    ui.cost_icon0.source = gift && IconInfoMgr.Ins.QueryItem(gift.itemType);
    ui.cost_num0.text = gift ? NumValFormateEx(gift.itemNum) : '';
    visible(ui.g_daily_gift, !!line && !gGameCfg.noShareInvite);
  }

  private OnRetTask(): void {
    const { ui } = this;
    const hasAny = ZXInviteMgr.Ins.GetInviteTotalNum(true) > 0;
    const hasReal = ZXInviteMgr.Ins.GetInviteTotalNum() > 0;
    InviteFlag.Ins.DoUpdate();
    ui.btn_do.label = strGet(hasAny ? CLAIM : INVITE);
    visible(ui.btnAdd, !hasReal);
    visible(ui.head1, hasReal);
    visible(ui.flag, (hasAny || InviteFlag.Ins.mCanShare) && !gGameCfg.noShareInvite);
    visible(ui.g_pay, !hasAny);
  }

  private askForFriend(): void {
    if (!this.mUserInfo) ZXShareMgr.Ins.ReqUserData(ZXInviteMgr.Ins.GetAllInviteIDString(), (reply) => this.OnAllFriendsBack(reply));
  }

  private OnAllFriendsBack(reply?: Reply): void {
    if (!this.curSkin) return;
    this.mUserInfo = reply && inviteesOf(reply)?.at(0);
    showInvitee(this.ui.head1, this.ui.Name0, this.mUserInfo ?? {});
    this.OnRetTask();
  }

  /** Each share has a reward, which is claimed immediately. */
  private OnShared(): void {
    const line = linesOf(DAILY_SHARES).find(isClaimableLine);
    if (line) claimLine(line.AItem.id);
    this.OnUpdateUI();
  }

  private OnBtnDo(): void {
    if (!this.mUserInfo && !ZXInviteMgr.Ins.BuyInvitee) invite();
    else if (claimInviteTask(ZXInviteMgr.Ins.firstTask)) {
      this.SimpleClose();
      WndActInvite.Ins.Open();
    }
  }

  private OnBtnCardDetail(): void {
    getWnd('WndHeroMain').Open({ card: HeroInfo.preview(HERO, HERO_STAR), bSingle: true });
    this.SimpleClose();
  }
}

registerWindow('WndFirstInvite', WndFirstInvite, parts, DIALOG);
registerEntrance(Func.invites, {
  open: () => WndFirstInvite.Ins.OpenInvitations(),
  shown: (func) => ZXShareMgr.Ins.IsOpen() && FuncOpen(func),
  dot: () => InviteFlag.Ins.GetAllFlag(),
});
