/*
 * Gets the player's permission for his profile, reports it for the gift, and takes over his name
 * and avatar if the channel delivers them. There are two sources: `askHost` looks for a permission
 * through the host, and `askChannel` goes through the SDK and returns the profile. Both end in
 * `onGranted`, which sets `mIsEmpower`, and the button and later taps depend on that flag.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { gPlatUserInfo, type PlatformUserInfo } from '#game/model/PlatformUserInfo';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgVD } from '#game/msg/MsgVD';
import { gamePF } from '#game/net/gamePF';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { gGameLogic } from '#loader/start/GameLogic';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { WECHAT } from '../hosts/hostKinds';
import { GiftAct } from './GiftAct';
import { CLAIM, type GiftButton, GiftWindow, giftParts } from './GiftWindow';
import { isClaimable, lineGift } from './gifts';
import { roleNameOf } from './roleNameOf';

const AUTHORISE = 20010115;
const NAME_UNUSABLE = 20004112;
/** Tells the server that the new name comes from WeChat. */
const FROM_HOST = 1;

type Profile = Partial<PlatformUserInfo>;

/** The gift for allowing the game to read the player's WeChat profile. The game then uses the profile's name. */
export class WndEmpowerGift extends GiftWindow {
  static get Ins(): WndEmpowerGift {
    return singleton(this);
  }

  protected readonly windowId = WND.WndEmpowerGift;
  protected readonly gift = lineGift(GiftAct.authorisation);

  private mIsEmpower = false;

  /**
   * On other platforms, or when the gift has no state, the call does nothing.
   */
  override Open(): void {
    if (gamePF === WECHAT && this.gift.state) super.Open();
  }

  override OnInit(): void {
    this.InitEmpower();
  }

  /** The next player must report this for his own gift. */
  ReloginClearData(): void {
    this.mIsEmpower = false;
  }

  /** `force`: the SDK asks the player, even if WeChat would provide the profile without that. */
  OnEmpower(force: boolean): void {
    if (gamePF !== WECHAT) return;
    // With a known permission the tap claims. Otherwise the host is asked: success claims a
    // claimable gift or reports a running one, and failure falls back to the channel.
    if (force) this.askChannel();
    else if (this.mIsEmpower) this.gift.claim();
    else
      askHost(
        () => (isClaimable(this.gift) ? this.gift.claim() : this.onGranted()),
        () => this.askChannel(),
      );
  }

  protected override OnBtnGet(): void {
    this.OnEmpower(false);
  }

  protected override button(state: LineState): GiftButton {
    if (state !== LineState.running) return super.button(state);
    // After the permission the button shows `CLAIM` but stays disabled until the report has
    // changed the state, so the player cannot claim too early.
    return { label: strGet(this.mIsEmpower ? CLAIM : AUTHORISE), enabled: !this.mIsEmpower };
  }

  /** The player may have allowed it already. If the gift is still running then, the report was lost and is repeated. */
  private InitEmpower(): void {
    if (SDKProxy.Ins.IsNoneSDK || gamePF !== WECHAT) return;
    // A failure here just redraws the window. The channel is not asked until `OnEmpower` is
    // called, so opening the window does not start that request.
    if (!this.mIsEmpower)
      askHost(
        () => this.onGranted(),
        () => this.OnUpdateUI(),
      );
    else if (this.gift.state === LineState.running) this.gift.report();
  }

  private askChannel(): void {
    const cb = (_ok: unknown, profile?: Profile) => {
      takeOver(profile);
      this.onGranted();
    };
    SDKProxy.Ins.TakeAction(SDK_ACTION.USER_INFO2, { cb });
  }

  private onGranted(): void {
    // The flag must be set before the redraw, because `button` reads it.
    this.mIsEmpower = true;
    this.gift.report();
    this.OnUpdateUI();
  }
}

/**
 * If the host has no `getUserInfo`, neither callback runs.
 */
const askHost = (success: () => void, fail: () => void): void => gGameLogic.PTCtr?.getUserInfo?.({ success, fail });

/**
 * Name and avatar are handled separately: an unusable name opens a message, but the avatar is
 * still taken.
 */
function takeOver(profile?: Profile): void {
  const name = roleNameOf(profile?.nickName ?? '');
  if (name) {
    const request = MsgCard2.CreateMSGCARD_SETUSERNAME(name, FROM_HOST);
    request.whenSent(() => (ZXComAttrMgr.Ins.mTmpNickName = name)).send();
  } else tmpConfirmInfo.get().SetBtnNum(1).SetContent(strGet(NAME_UNUSABLE)).OpenWnd();

  // A field that the profile lacks is stored as an empty string. With only a nickname, for
  // example, `avatarUrl` becomes empty and the function ends at the next check. Without a profile
  // the former values stay, so an avatar known from before is still sent.
  if (profile) Object.assign(gPlatUserInfo, { nickName: profile.nickName ?? '', avatarUrl: profile.avatarUrl ?? '' });
  if (!gPlatUserInfo.avatarUrl) return;
  MsgVD.CreateModifyLookface(0, gPlatUserInfo.avatarUrl).send();
  UserDataMgr.Ins.SetData(UserData.platformAvatarTaken, 1);
}

registerWindow('WndEmpowerGift', WndEmpowerGift, giftParts, DIALOG);
registerEntrance(Func.authorisationGift, {
  open: () => WndEmpowerGift.Ins.Open(),
  // The dot needs both an open function and a claimable gift.
  dot: (func) => FuncOpen(func) && WndEmpowerGift.Ins.GetFlag(),
});
