import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { PowerFormate } from '#game/data/text/numberTexts';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { msUntil } from '#game/model/packedTimes';
import { GetOfflineTime } from '#game/model/timeTexts';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { head } from '#game/ui/common/head';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip, setComponentGray } from '#game/ui/common/main/colours';
import { CheckDistalk } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { PKRankToStr } from '#game/ui/pvp/arena/ZXPVP_PkData';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { FriendOperation } from '#wire/FriendOperation';
import { Func } from '#wire/Func';
import { ZXChatMgr } from '../chat/ZXChatMgr';
import { FriendGift, type FriendInfo, FriendStatus } from './FriendInfo';
import { FriendMgr } from './FriendMgr';
import { applyTo, hasRoomForFriend } from './FriendTab';
import { headOfFriend } from './friendHead';

const ARENA = 21002199;
const POWER = 21002200;
const GUILD = 21002201;
const NO_GUILD = 310000265;
const ONLINE = 20004043;
const ACCEPT = 21002196;
const UNBLOCK = 21002197;
const RECEIVED_ENOUGH = 21002433;
const IS_MUTED = 20010463;

const parts = {
  head: Component,
  namecard: Image,
  UserName: Label,
  GuildName: Label,
  Power: Label,
  PkPos: Label,
  OnLineTime: Label,

  BtnSend: Button,
  BtnRecv: Button,
  privateChat: Button,
  g_apply: Group,
  Agree: Button,
  Refuse: Button,
  btnAddFriend: Button,
  hasApplied: UIComponent,
};

/** One player in the friends window. His status decides which buttons the row has. */
export class WndFriend_tbl extends BaseItemRenderer<typeof parts, FriendInfo> {
  override OnCreateTbl(): void {
    const { ui } = this;
    this.tap(ui.BtnSend, () => this.operate(FriendOperation.giveVitality));
    this.tap(ui.BtnRecv, () => (FriendMgr.Ins.mayReceive ? this.operate(FriendOperation.takeVitality) : errorTip_strGet(RECEIVED_ENOUGH)));
    this.tap(ui.Agree, () => this.operate(this.data.status === FriendStatus.applicant ? FriendOperation.agree : FriendOperation.unblock));
    this.tap(ui.Refuse, () => this.operate(FriendOperation.refuse));
    this.tap(ui.btnAddFriend, () => this.OnBtnAddFriend());
    this.tap(ui.privateChat, () => this.OnPrivateChat());
  }

  OnDataChg(): void {
    const { ui, data: info } = this;
    head.SetHead(ui.head, headOfFriend(info));
    SetNameFrame(ui.namecard, info.nNameFrameType, ui.UserName);
    SetUserNameWithGrowthVip(ui.UserName, info.name, info.growthVip);
    ui.GuildName.text = strGet(GUILD) + (info.szLeagueName || strGet(NO_GUILD));
    ui.Power.text = strGet(POWER) + PowerFormate(info.power);
    ui.PkPos.text = strGet(ARENA) + PKRankToStr(info.pkPos);
    ui.OnLineTime.text = info.online ? strGet(ONLINE) : GetOfflineTime(-msUntil(info.lastLoginTime));
    setComponentGray(ui.OnLineTime, !info.online);
    this.showButtons();
  }

  private showButtons(): void {
    const { ui } = this;
    const { status, givingVit, receiverVit } = this.data;
    const isFriend = status === FriendStatus.friend;
    visible(ui.privateChat, isFriend);
    visible(ui.BtnSend, isFriend);
    visible(ui.BtnRecv, isFriend && receiverVit !== FriendGift.none);
    setUsable(ui.BtnSend, !givingVit);
    setUsable(ui.BtnRecv, receiverVit !== FriendGift.received);
    visible(ui.g_apply, status === FriendStatus.applicant || status === FriendStatus.blackListed);
    visible(ui.Refuse, status === FriendStatus.applicant);
    ui.Agree.label = strGet(status === FriendStatus.applicant ? ACCEPT : UNBLOCK);
    visible(ui.btnAddFriend, status === FriendStatus.recommended);
    visible(ui.hasApplied, status === FriendStatus.applied);
  }

  private operate(operation: FriendOperation): void {
    getWnd('WndFriend').Operate(operation, this.data.id);
  }

  private OnBtnAddFriend(): void {
    if (!hasRoomForFriend()) return;
    applyTo(this.data);
    this.showButtons();
  }

  private OnPrivateChat(): void {
    if (!FuncOpen(Func.privateChat, true) || !CheckDistalk()) return;
    if (ZXPlayerMgr.Ins.IsForbit(this.data.id)) {
      errorTip_strGet(IS_MUTED);
      return;
    }
    ZXChatMgr.Ins.AddPriChatList(this.data);
    ZXGoFuncMgr.Ins.OnGoFunc(Func.privateChat);
  }
}

function setUsable(button: Button, isUsable: boolean): void {
  button.enabled = isUsable;
  setComponentGray(button, !isUsable);
}

registerView('WndFriend_tbl', WndFriend_tbl, parts, 'friends_list_tblSkin');
