import { copyTextToClipboard } from '#core/base/device';
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { s_decorate } from '#game/data/tables/s_decorate';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { NumValFormate } from '#game/data/text/numberTexts';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import type { ICardMP } from '#game/model/ICardMP';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { DecorateKind, DecorateState, ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgFriend } from '#game/msg/MsgFriend';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { GetShowGs } from '#game/net/GetShowGs';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetNameFrame } from '#game/ui/common/helpers';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { SetArtifactBall } from '#game/ui/common/main/cards';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { CheckDistalk, heroOnShow, IsMe, IsUserID } from '#game/ui/common/main/players';
import { SetHead, SetMyHead } from '#game/ui/common/playerHeads';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { leadFromHere } from '#game/ui/leadTo';
import { PKRankToStr } from '#game/ui/pvp/arena/ZXPVP_PkData';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { ZXChatMgr } from '#game/ui/social/chat/ZXChatMgr';
import { FriendStatus } from '#game/ui/social/friends/FriendInfo';
import { FriendMgr } from '#game/ui/social/friends/FriendMgr';
import { NativeNotifyMgr } from '#game/ui/social/hosts/NativeNotifyMgr';
import { WND } from '#game/ui/windows';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { WndLogin } from '#loader/login/WndLogin';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { FriendOperation } from '#wire/FriendOperation';
import { Func } from '#wire/Func';
import { OnOperateRet } from '#wire/MsgFriend';
import { Ranking } from '#wire/Ranking';
import { WndDecorateMain } from '../decorations/WndDecorateMain';
import { ACCOUNT_CHANNEL } from '../hud/channel';
import { SettingPage } from '../SettingPage';
import { Subscriptions } from '../Subscriptions';
import { WndSetting } from '../WndSetting';
import { RenameMode } from './RenameMode';
import { WndRename } from './WndRename';
import { WndReplaceHead } from './WndReplaceHead';
import { WndTipOff } from './WndTipOff';

const ASK_UNMUTE = 310000261;
const ASK_MUTE = 310000262;
const UNMUTED = 310000263;
const MUTED = 310000264;
const NO_GUILD = 310000265;
const OWN_ID = 310000271;
const NO_FRIEND = 20010452;
const IS_MUTED = 20010463;

const parts = {
  head: Component,
  Name: Label,
  namecard: Image,
  Model: UIComponent,
  Artifact_g: Group,
  Power: Label,
  ServerID: Label,
  Lev: Label,
  ToptenzPos: Label,
  GuildName: Label,

  g_friend: Group,
  btnForbit: Button,
  btnForm: Button,
  btnContest: Button,
  btnContest3v3: Button,
  btnAddFriend: Button,
  btnDelFriend: Button,
  btnAddBlacklist: Button,
  btnRemoveBlack: Button,
  priChat: Button,
  btnTipoff: Button,

  g_setting: Group,
  gUid: Group,
  uid: Label,
  btnCopy: Button,
  btnRename: Button,
  btnDecorate: Button,
  flagDecorate: UIComponent,
  btnSetting: Button,
  btnNotice: Button,
  btnsever: Button,
  btnFB: Button,
  btnGP: Button,
  btnSA: Button,
};

/** What the card shows of any player. */
type Profile = Pick<PlayerInfo, 'name' | 'growthVip' | 'nNameFrame' | 'power' | 'gs_id' | 'lev' | 'pk_pos' | 'szLeagueName'>;

/**
 * A player's card. For other players it has buttons for friendship, chat, contests and reports; for the player himself it has his name,
 * decorations and settings.
 */
export class WndPlayerInfo extends UIBase<typeof parts> {
  static get Ins(): WndPlayerInfo {
    return singleton(this);
  }

  /** The id of the player who is shown; 0 for the player's own card. */
  private mPlayerID = 0;
  /** The formation under which his details are kept. */
  private mForm = 0;
  /** The faces whose details are on their way. The card of the last one opens. */
  private readonly asked = new Set<number>();
  /** Leads to the card from where its face was tapped. */
  private lead?: ReturnType<typeof leadFromHere>;
  private readonly subscriptions = new Subscriptions(this);
  /** No `ClaimGuard`: a card that opens under his finger must not end a friendship. */
  private readonly guard = new RequestGuard(OnOperateRet);

  get PlayerID(): number {
    return this.mPlayerID;
  }

  /** Opens the card as soon as the player's details have arrived. A window with faces that would cover it closes then. */
  Open(idUser: number, form = 0): void {
    this.mPlayerID = idUser;
    this.mForm = form;
    this.lead = leadFromHere();
    if (ZXPlayerMgr.Ins.QueryPlayer(idUser, form)) {
      this.showAsked();
      return;
    }
    this.asked.add(idUser);
    Observer.addEventListener(Evt.playerDetailsArrived, this.OnDetails, this);
    Observer.addEventListener(Evt.missedMessagesArrived, this.stopWaiting, this);
    MsgT7VQ2.CreateUserDetailInfoReq(idUser, form, E_QUERY_INFO_TYPE.eQIT_USER).send();
  }

  OpenMyInfo(): void {
    this.mPlayerID = 0;
    UIMgr.Ins.OpenWindow(WND.WndPlayerInfo);
  }

  /** Whether a player in a list has a card that can be opened. Robots and the player himself have none. */
  IsShowInfo(idUser: number): boolean {
    return IsUserID(idUser) && !IsMe(idUser);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnForbit, () => this.OnBtnForbit());
    this.tap(ui.btnForm, () => this.OnBtnForm());
    this.tap(ui.btnContest, () => this.OnBtnContest());
    this.tap(ui.btnContest3v3, () => this.OnBtnContest3v3());
    this.tap(ui.btnAddFriend, () => this.OnBtnAddFriend());
    this.tap(ui.btnDelFriend, () => this.OnBtnDelFriend());
    this.tap(ui.btnAddBlacklist, () => this.OnBtnAddBlackList());
    this.tap(ui.btnRemoveBlack, () => this.OnBtnRemoveBlack());
    this.tap(ui.priChat, () => this.OnPriChat());
    this.tap(ui.btnTipoff, () => this.onTipOff());

    this.tap(ui.head, () => this.mPlayerID || WndReplaceHead.Ins.Open());
    this.tap(ui.btnCopy, () => this.OnBtnCopy());
    this.tap(ui.btnRename, () => this.OnBtnRename());
    this.tap(ui.btnDecorate, () => this.OnBtnDecorate());
    this.tap(ui.btnSetting, () => this.OnBtnSetting());
    this.tap(ui.btnNotice, () => this.OnBtnNotice());
    this.tap(ui.btnsever, () => this.OnBtnServer());
    this.tap(ui.btnFB, () => this.OnBtnFB());
    this.tap(ui.btnGP, () => this.OnBtnGP());
    this.tap(ui.btnSA, () => this.OnBtnSA());
  }

  override OnInit(): void {
    this.AddObserver(Evt.muteListChanged, this.OnMuteChanged);
    this.AddObserver(Evt.friendOperationDone, this.OnFriendOperation);
    this.AddObserver(Evt.bagRecordChanged, this.OnFlag);
    for (const event of [Evt.lookFaceAnswered, Evt.roleNameChanged, Evt.decorationAnswered, Evt.wornDecorationAnswered])
      this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.rankingArrived, this.OnRanking);
    this.subscriptions.on(AttrObser, Attr.lookFace, this.OnUpdateUI);
  }

  /** Fights of others change the player's own place in the arena. */
  override AskServer(): void {
    if (!this.mPlayerID) ZXToptenzMgr.Ins.UpdateData(Ranking.arena, 0, 1, true);
  }

  override OnUpdateUI(): void {
    const { ui, details } = this;
    this.OnFlag();
    visible(ui.gUid, !this.mPlayerID);
    visible(ui.btnNotice, NativeNotifyMgr.Ins.CheckDoNotify());
    if (!this.mPlayerID) this.showOwn();
    else if (details) this.showOther(details);
  }

  override OnHideWindow(): void {
    this.mPlayerID = this.mForm = 0;
  }

  ReloginClearData(): void {
    this.stopWaiting();
    this.mPlayerID = this.mForm = 0;
  }

  /** However old the details have become: the buttons work as long as the card is open. */
  private get details(): PlayerInfo | undefined {
    return ZXPlayerMgr.Ins.QueryPlayer(this.mPlayerID, this.mForm, false);
  }

  private get status(): FriendStatus | undefined {
    return FriendMgr.Ins.GetFriend(this.mPlayerID)?.status;
  }

  private get isMuted(): boolean {
    return ZXPlayerMgr.Ins.IsForbit(this.mPlayerID);
  }

  /** Only waits for the next details. If they are of somebody else, the card stays closed, unless that was a face tapped before this one. */
  private OnDetails({ data: id }: Heard<'playerDetailsArrived'>): void {
    if (id === this.mPlayerID) {
      // These may be the details of another of his formations, for which the window behind has asked.
      if (ZXPlayerMgr.Ins.QueryPlayer(id, this.mForm)) this.showAsked();
    } else if (!this.asked.delete(id)) this.stopWaiting();
  }

  private showAsked(): void {
    this.stopWaiting();
    this.lead?.(() => UIMgr.Ins.OpenWindow(WND.WndPlayerInfo));
  }

  private stopWaiting(): void {
    this.asked.clear();
    Observer.removeEventListener(Evt.playerDetailsArrived, this.OnDetails, this);
    Observer.removeEventListener(Evt.missedMessagesArrived, this.stopWaiting, this);
  }

  /** Redraws only the place, because the hero would begin his movement anew. */
  private OnRanking({ data: ranking }: Heard<'rankingArrived'>): void {
    if (ranking === Ranking.arena && !this.mPlayerID) this.ui.ToptenzPos.text = PKRankToStr(ZXToptenzMgr.Ins.GetMyPos(Ranking.arena));
  }

  // ---- drawing

  private showOther(info: PlayerInfo): void {
    const { ui, status } = this;
    const contests = s_getway_detail.Ins.Query(Func.contestLineUps);
    this.showActions(false);
    visible(ui.btnContest3v3, FuncOpen(Func.contestLineUps) && !!contests && info.maxMapId >= contests.sk_map_id);
    visible(ui.btnAddFriend, status !== FriendStatus.friend && status !== FriendStatus.blackListed);
    visible(ui.btnDelFriend, status === FriendStatus.friend);
    visible(ui.btnAddBlacklist, status !== FriendStatus.blackListed);
    visible(ui.btnRemoveBlack, status === FriendStatus.blackListed);
    ui.btnForbit.icon = this.isMuted ? 'ufwd193_2_png' : 'ufwd193_1_png';
    const face = tmpHeadParam.get().SetCardType(info.lookface).SetPlayerID(info.id).SetDecorate(info.nHeadFrame);
    SetHead(ui.head, face.SetSvip(info.vip).SetTip(false));
    this.showProfile(info);
    this.showHero(info, info.u32FacadeCardGodWeapon, info.u8nFacadeCardGodWeaponStar);
  }

  private showOwn(): void {
    const { ui } = this;
    const attributes = ZXComAttrMgr.Ins;
    const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
    const hero = heroOnShow();
    this.showActions(true);
    for (const button of [ui.btnContest3v3, ui.btnRemoveBlack, ui.btnAddBlacklist]) visible(button, false);
    for (const button of [ui.btnsever, ui.btnFB, ui.btnGP, ui.btnSA]) visible(button, gGameCfg.sdkType === ACCOUNT_CHANNEL);
    visible(ui.btnDecorate, FuncPreShow(Func.decorations));
    ui.uid.text = strFormat(OWN_ID, attributes.Query(Attr.roleId));
    SetMyHead(ui.head);
    this.showProfile({
      name: attributes.Query(Attr.roleName, ''),
      growthVip: attributes.Query(Attr.growthVipLevel),
      nNameFrame: ZXDecorateMgr.Ins.GetUsingNameDecorate(),
      power: attributes.Query(Attr.battlePower),
      gs_id: ZXAccMgr.Ins.SELSVRID ?? 0,
      lev: attributes.Query(Attr.teamLevel),
      pk_pos: ZXToptenzMgr.Ins.GetMyPos(Ranking.arena),
      szLeagueName: guild?.guildName ?? '',
    });
    this.showHero(hero, hero?.u32GodWeaponType, hero?.u16GodWeaponStar);
  }

  private showActions(isOwn: boolean): void {
    const { ui } = this;
    visible(ui.g_setting, isOwn);
    for (const control of [ui.g_friend, ui.btnForbit, ui.btnContest, ui.btnTipoff]) visible(control, !isOwn);
  }

  private showProfile(profile: Profile): void {
    const { ui } = this;
    SetUserNameWithGrowthVip(ui.Name, profile.name, profile.growthVip);
    SetNameFrame(ui.namecard, profile.nNameFrame);
    ui.Power.text = NumValFormate(profile.power, 1);
    ui.ServerID.text = GetShowGs(profile.gs_id);
    ui.Lev.text = String(profile.lev);
    ui.ToptenzPos.text = PKRankToStr(profile.pk_pos);
    ui.GuildName.text = profile.szLeagueName || strGet(NO_GUILD);
  }

  private showHero(hero: ICardMP | undefined, godWeapon = 0, star = 0): void {
    UIEffect.DelSeqAni(this.ui.Model);
    if (hero && RoleInfoMgr.Ins.Query(hero.idCardType)) UIEffect.SetModel(this.ui.Model, tmpMdParams.get().SetCardMP(hero));
    if (this.curSkin) SetArtifactBall(this.curSkin, godWeapon, star);
  }

  /** The red dot means that a head frame from the bag can be activated. */
  private OnFlag(): void {
    const frames = s_decorate.Ins.QueryByType(DecorateKind.headFrame);
    const waits = frames.some(({ sk_id }) => ZXDecorateMgr.Ins.GetUDInfoState(sk_id) === DecorateState.unlockable);
    visible(this.ui.flagDecorate, waits && FuncPreShow(Func.decorations));
  }

  // ---- taps

  private OnBtnForbit(): void {
    const { mPlayerID, isMuted } = this;
    const change = () => ZXPlayerMgr.Ins.MsgForbit(mPlayerID, !isMuted);
    const question = strGet(isMuted ? ASK_UNMUTE : ASK_MUTE);
    askThen(question, change);
  }

  private OnMuteChanged({ data }: Heard<'muteListChanged'>): void {
    if (data !== this.mPlayerID) return;
    successTip_strGet(this.isMuted ? MUTED : UNMUTED);
    this.OnUpdateUI();
  }

  private OnBtnForm(): void {
    getWnd('WndPKDef').Open(this.mPlayerID);
  }

  private OnBtnContest(): void {
    const { details } = this;
    if (!details) return;
    ContestMgr.Ins.CreateContestMsg(details, Ranking.contest);
    this.SimpleClose();
  }

  private OnBtnContest3v3(): void {
    const { details } = this;
    if (!details) return;
    getWnd('WndContest3v3Ready').Open(details.id, FormType.contest1);
    this.SimpleClose();
  }

  private OnBtnAddFriend(): void {
    if (!this.status || this.status === FriendStatus.applicant) this.operate(FriendOperation.apply);
  }

  private OnBtnDelFriend(): void {
    if (this.status === FriendStatus.friend) this.operate(FriendOperation.delete);
  }

  private OnBtnAddBlackList(): void {
    if (this.status !== FriendStatus.blackListed) this.operate(FriendOperation.block);
  }

  private OnBtnRemoveBlack(): void {
    if (this.status === FriendStatus.blackListed) this.operate(FriendOperation.unblock);
  }

  private operate(operation: FriendOperation): void {
    if (this.details) this.guard.send(MsgFriend.Create_FriendOperateReq(operation, this.mPlayerID));
  }

  /** The answer may concern a player whose card was open before. */
  private OnFriendOperation({ data }: Heard<'friendOperationDone'>): void {
    if ((data as { idUser: number }).idUser === this.mPlayerID) this.SimpleClose();
  }

  private OnPriChat(): void {
    if (!this.mPlayerID) return;
    const friend = FriendMgr.Ins.GetFriend(this.mPlayerID);
    if (friend?.status !== FriendStatus.friend) {
      errorTip_strGet(NO_FRIEND);
      return;
    }
    if (!FuncOpen(Func.privateChat, true)) return;
    if (this.isMuted) {
      errorTip_strGet(IS_MUTED);
      return;
    }
    ZXChatMgr.Ins.AddPriChatList(friend);
    ZXGoFuncMgr.Ins.OnGoFunc(Func.privateChat);
    this.SimpleClose();
  }

  private onTipOff(): void {
    if (this.mPlayerID && !IsMe(this.mPlayerID) && FuncOpen(Func.reportPlayer, true)) WndTipOff.Ins.Open(this.mPlayerID, this.details);
  }

  private OnBtnRename(): void {
    if (CheckDistalk()) WndRename.Ins.Open(RenameMode.player);
  }

  private OnBtnDecorate(): void {
    WndDecorateMain.Ins.Open();
  }

  private OnBtnSetting(): void {
    WndSetting.Ins.Open(SettingPage.system);
  }

  private OnBtnNotice(): void {
    WndSetting.Ins.Open(SettingPage.notices);
  }

  private OnBtnServer(): void {
    WndLogin.Ins.CheckOpen();
  }

  private OnBtnFB(): void {
    page.zx_allsdk?.ExtendAPI('UserBind', { bindType: 'facebook' });
  }

  private OnBtnGP(): void {
    page.zx_allsdk?.ExtendAPI('UserBind', { bindType: 'google' });
  }

  private OnBtnSA(): void {
    page.zx_allsdk?.ExtendAPI('SwitchAccount');
  }

  /** The label reads "ID:1000042". */
  private OnBtnCopy(): void {
    const pieces = this.ui.uid.text.split(':');
    if (pieces.length === 2) copyTextToClipboard(pieces[1]);
  }
}

registerWindow('WndPlayerInfo', WndPlayerInfo, parts, DIALOG);
