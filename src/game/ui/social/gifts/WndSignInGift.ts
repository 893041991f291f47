/*
 * Offers the gift until its achievement is done, and sends the reports about the new role from the
 * callback of the claim. The achievement table decides about opening and closing, while the gift
 * supplies the rewards and the button.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { WND } from '#game/ui/windows';
import { WndLogin } from '#loader/login/WndLogin';
import { SDKDataReporter } from '#loader/sdk/SDKDataReporter';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { GiftWindow, giftParts } from './GiftWindow';
import { goalGift } from './gifts';

/** The key of the player's account in `SDKDataReporter`. */
const ACCOUNT_ID = 1;

const parts = { ...giftParts, logo: UIComponent };

/** The gift for creating a role. When the player claims it, the new role is reported to the channel. */
export class WndSignInGift extends GiftWindow<typeof parts> {
  static get Ins(): WndSignInGift {
    return singleton(this);
  }

  protected readonly windowId = WND.WndSignInGift;
  protected readonly gift = goalGift(AchieveType.autoSignGifts);

  TryOpen(): void {
    if (!s_achieve.Ins.AchieveTypeIsDone(AchieveType.autoSignGifts)) this.Open();
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    // This is decided once, when the window is created; later redraws do not touch the logo.
    visible(this.ui.logo, !WndLogin.Ins.ChannelHasAgreeG() && !gGameCfg.cfgExt.hideNameLogo);
  }

  /**
   * A successful claim changes the achievement, and the redraw that follows closes the window.
   */
  override OnUpdateUI(): void {
    if (s_achieve.Ins.AchieveTypeIsDone(AchieveType.autoSignGifts)) this.SimpleClose();
    else super.OnUpdateUI();
  }

  protected override OnBtnGet(): void {
    // `reportRole` is passed on and not called here, so merely tapping or opening the window does
    // not report a role.
    this.gift.claim(reportRole);
  }
}

/**
 * Sends two separate reports; without `zx_allsdk` both are skipped.
 */
function reportRole(): void {
  page.zx_allsdk?.EventLog({ eventName: 'CreatedRole', sdkuid: String(SDKDataReporter.Ins.getData(ACCOUNT_ID)), data: {} });
  page.zx_allsdk?.ExtendAPI('EnReport', { type: 'g_loading_4' });
}

registerWindow('WndSignInGift', WndSignInGift, parts, { ...DIALOG, opensByItself: true });
