import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { setComponentGray } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { AchieveType } from '#wire/AchieveType';
import { type GiftButton, GiftWindow, giftParts } from './GiftWindow';
import { goalGift } from './gifts';

const review = goalGift(AchieveType.reviewNotice);

/** Asks the player to review the game. The server gives him the gift as soon as the client has reported that. */
export class WndSDKNotify extends GiftWindow {
  static get Ins(): WndSDKNotify {
    return singleton(this);
  }

  protected readonly windowId = WND.WndSDKNotify;
  protected readonly gift = review;

  CheckOpen(): void {
    if (!s_achieve.Ins.AchieveTypeIsDone(AchieveType.reviewNotice)) this.Open();
  }

  protected override OnBtnGet(): void {
    if (SDKProxy.Ins.IsNoneSDK) OnGameReview();
    else page.zx_allsdk?.ExtendAPI('GameReview', undefined, OnGameReview);
  }

  /** The player can go to his review again, so the button stays enabled. It is grey when there is nothing more to claim. */
  protected override button(state: LineState): GiftButton {
    return { ...super.button(state), enabled: true };
  }

  protected override showButton(button: GiftButton): void {
    super.showButton(button);
    setComponentGray(this.ui.btnGet, review.state === LineState.claimed);
  }
}

export function OnGameReview(): void {
  if (review.state) review.report();
}

registerWindow('WndSDKNotify', WndSDKNotify, giftParts, { ...DIALOG, opensByItself: true });
