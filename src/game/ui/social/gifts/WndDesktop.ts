/*
 * Replaces the step of `GiftWindow` with a request to the SDK to add the shortcut, and reports the
 * gift once that has succeeded. Claiming and drawing stay with the base class.
 */
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { GiftAct } from './GiftAct';
import { GiftWindow, giftParts } from './GiftWindow';
import { lineGift } from './gifts';

/** The gift for adding the game to the phone's home screen. */
export class WndDesktop extends GiftWindow {
  static get Ins(): WndDesktop {
    return singleton(this);
  }

  protected readonly windowId = WND.WndDesktop;
  protected readonly gift = lineGift(GiftAct.shortcut);

  protected override takeStep(): void {
    // Without an SDK the step counts as done at once. Otherwise a falsy answer changes nothing, so
    // the gift keeps running and the player can tap again.
    if (SDKProxy.Ins.IsNoneSDK) this.onAdded();
    else page.zx_allsdk?.ExtendAPI('SendToDesk', undefined, (isAdded: unknown) => isAdded && this.onAdded());
  }

  /**
   * Besides the report for the gift, this stores a mark in the user data and tells listeners about
   * the step.
   */
  private onAdded(): void {
    this.gift.report();
    UserDataMgr.Ins.SetData(UserData.shortcutReported, 1);
    Observer.dispatchEvent(Evt.shortcutStepReported);
  }
}

registerWindow('WndDesktop', WndDesktop, giftParts, DIALOG);
registerEntrance(Func.shortcutGift, { open: () => WndDesktop.Ins.Open() });
