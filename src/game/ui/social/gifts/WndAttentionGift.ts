/*
 * Leads the player to follow the account, and lets him claim once `isFollowing` is true. That
 * flag, and not the gift's state alone, decides what the button shows and does. It becomes true
 * through an event, through the answer of the channel, or at once when there is no SDK.
 */
import { strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { GiftAct } from './GiftAct';
import { type GiftButton, GiftWindow, giftParts } from './GiftWindow';
import { lineGift } from './gifts';

const FOLLOW = 560015676;
/** Only this channel can tell whether the player is following the account. */
const KNOWS_FOLLOWERS = 473;

/** The gift for following the game's account on the platform. */
export class WndAttentionGift extends GiftWindow {
  static get Ins(): WndAttentionGift {
    return singleton(this);
  }

  protected readonly windowId = WND.WndAttentionGift;
  protected readonly gift = lineGift(GiftAct.follow);

  /**
   * While this is false, a tap starts the follow step, even if the gift is already claimable.
   */
  private isFollowing = false;

  override OnInit(): void {
    // The reset must come before the checks below, because without an SDK the flag is set to true
    // during this call.
    this.isFollowing = false;
    // The event updates the window without sending a report from here.
    this.AddObserver(Evt.followStepDone, this.showFollowing);
    if (SDKProxy.Ins.IsNoneSDK) this.onKnownToFollow();
    else if (gGameCfg.sdkType === KNOWS_FOLLOWERS)
      page.zx_allsdk?.ExtendAPI('CheckFocus', undefined, (follows: unknown) => follows && this.onKnownToFollow());
  }

  /**
   * The next account may not follow yet, so it must not inherit the answer.
   */
  ReloginClearData(): void {
    this.isFollowing = false;
  }

  protected override OnBtnGet(): void {
    if (this.isFollowing) this.gift.claim();
    else if (SDKProxy.Ins.IsNoneSDK) gGameAdp.GetSDKAdp().onFocusCB();
    else SDKProxy.Ins.TakeAction(SDK_ACTION.ATTENTION);
  }

  protected override button(state: LineState): GiftButton {
    // After following, the label is `CLAIM`, but the button stays disabled while the gift is
    // running. It becomes enabled when the state changes to claimable.
    return this.isFollowing ? { ...super.button(state), enabled: state === LineState.claimable } : { label: strGet(FOLLOW), enabled: true };
  }

  private onKnownToFollow(): void {
    this.gift.report();
    this.showFollowing();
  }

  private showFollowing(): void {
    this.isFollowing = true;
    this.OnUpdateUI();
  }
}

// The skin "AttentionGiftSkin" is already used by the window `WND_ATTENTION`.
registerWindow('WndAttentionGift', WndAttentionGift, giftParts, { ...DIALOG, skin: 'FollowGiftSkin' });
registerEntrance(Func.followAccount, { open: () => WndAttentionGift.Ins.Open() });
