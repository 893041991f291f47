import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiBtn, GetAchiState } from '#game/flag/achi';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { loopWhile } from '#game/ui/common/loopWhile';
import { showRewards } from '#game/ui/common/showRewards';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { claimAchievement } from './claims';
import { codeOf, isSuccess, numberOf, ownRoleId, type Reply } from './service/inviteService';
import { ShareMainRole } from './service/ShareMainRole';
import { ZXInviteMgr } from './ZXInviteMgr';
import { UNKNOWN_CODE, ZXShareMgr } from './ZXShareMgr';

const OWN_CODE = 550010805;
const OWN_INVITEE = 550010806;
const NO_NEWCOMER = 550010807;

const parts = {
  gFriend: UIComponent,
  head0: Component,
  Name0: Label,
  gNoShareInvite: UIComponent,
  inviteCode: TextInput,
  BtnOK: Button,
  item: each(Component, 0, 3),
  btn_do: Button,
};

const gifts = () => s_achieve.Ins.QueryAllAchiData(AchieveType.inviteeGift);

/** For players who were invited: it shows who has invited them, or a field for an invite code, and a gift. */
export class WndAchInvitee extends UIBase<typeof parts> {
  static get Ins(): WndAchInvitee {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly binding = new RequestGuard(Evt.inviteeStateChanged);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndAchInvitee);
  }

  GetState(): AchiState {
    const gift = gifts().at(0);
    return gift ? GetAchiState(gift.sk_id, false) : AchiState.none;
  }

  /** Whether the button that opens this window is shown. */
  CheckCanShow(): boolean {
    const [share, attributes, state] = [ZXShareMgr.Ins, ZXComAttrMgr.Ins, this.GetState()];
    const canClaim = state === AchiState.claimable;
    if (share.IsAccountBind()) return canClaim && attributes.Query(Attr.inviteMainRole, 0) === ownRoleId();
    if (share.IsInviter()) return canClaim;
    if ((share.IsRegister() || share.IsInvitee()) && (canClaim || state === AchiState.running)) return true;
    return !!gGameCfg.noShareInvite && attributes.Query(Attr.teamLevel, 0) <= s_config.Ins.QueryVal('BE_INVITEE_LEVEL_LIMIT_H5');
  }

  override OnCreateWindow(): void {
    this.ui.inviteCode.verbatim = true;
    this.tap(this.ui.btn_do, () => this.GetState() === AchiState.claimable && claimAchievement(gifts()[0].sk_id));
    this.tap(this.ui.BtnOK, () => this.OnBtnOK());
  }

  override OnInit(): void {
    this.askForInviter();
    this.AddObserver(Evt.inviteeStateChanged, this.OnInviteeChanged);
    this.AddObserver(Evt.inviteRegisterAnswered, this.OnUpdateUI);
    this.subscriptions.on(AchieveObserver, AchieveType.inviteeGift, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const state = this.GetState();
    showRewards(ui.item, s_gift.Ins.Query(gifts().at(-1)?.sk_achieveItem ?? 0));
    ui.btn_do.enabled = GetAchiBtn(state).btnEnable;
    loopWhile(state === AchiState.claimable, ui.btn_do, 'kelingqu');
  }

  private askForInviter(): void {
    ZXShareMgr.Ins.InviteeQueryInviter((reply) => this.UpdInviter(reply));
  }

  private UpdInviter(reply?: Reply): void {
    const { ui } = this;
    const inviter = isSuccess(reply) ? new ShareMainRole().SetData(reply, false) : undefined;
    if (!this.curSkin || !reply || (!inviter && !gGameCfg.noShareInvite)) return;
    visible(ui.gFriend, !!inviter);
    visible(ui.gNoShareInvite, !inviter);
    if (!inviter) return;
    head.SetHead(ui.head0, tmpHeadParam.get().SetPlayerID(inviter.userid).SetCardType(inviter.lookface));
    ui.Name0.text = inviter.userName;
  }

  private OnInviteeChanged(): void {
    if (gGameCfg.noShareInvite) this.askForInviter();
    this.OnUpdateUI();
  }

  private OnBtnOK(): void {
    const code = this.ui.inviteCode.text.trim();
    const levelLimit = s_config.Ins.QueryVal('BE_INVITEE_LEVEL_LIMIT_H5');
    if (!code) return;
    if (ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0) > levelLimit) errorTip_strFormat(NO_NEWCOMER, levelLimit);
    else if (code === ZXShareMgr.Ins.InviteCode) errorTip_strGet(OWN_CODE);
    else ZXShareMgr.Ins.QueryCodeOwner(code, (owner) => this.bind(code, owner));
  }

  /** The server's answer gives no reason. So a code that cannot work is not sent; if the invite service is silent, the server decides. */
  private bind(code: string, owner?: Reply): void {
    if (codeOf(owner) > 0) errorTip_strGet(UNKNOWN_CODE);
    else if (ZXInviteMgr.Ins.GetUserDataById(numberOf(owner?.userid))) errorTip_strGet(OWN_INVITEE);
    else this.binding.send(MsgVD.CreateBindInviteeInfo(code));
  }
}

registerWindow('WndAchInvitee', WndAchInvitee, parts, DIALOG);
