/*
 * Asks for the subscription on QQ and reports the gift's step when that is answered; on other
 * channels the tap reports it directly. A later tap claims the gift, and listeners are told
 * through an event.
 */
import { gGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { LineState } from '#game/ui/activity/frame/page/lines';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { QQ_GAME } from '../hosts/hostKinds';
import { askForMessages } from '../hosts/subscriptionOffer';
import { WX_SUBSCRIBE_TYPE } from '../hosts/WX_SUBSCRIBE_TYPE';
import { WxSubMgr } from '../hosts/WxSubMgr';
import { GiftAct } from './GiftAct';
import { GiftWindow, giftParts } from './GiftWindow';
import { lineGift } from './gifts';

/** The gift for subscribing to the platform's message that the chest for idle rewards is full. */
export class WndQQSubscribe extends GiftWindow {
  static get Ins(): WndQQSubscribe {
    return singleton(this);
  }

  protected readonly windowId = WND.WndQQSubscribe;
  protected readonly gift = lineGift(GiftAct.subscription);

  /**
   * Unlike the base class, this does not claim again when the gift is claimed, but closes the
   * window.
   */
  protected override OnBtnGet(): void {
    const { state } = this.gift;
    if (state === LineState.claimable) this.gift.claim(() => Observer.dispatchEvent(Evt.subscriptionGiftClaimed));
    else if (state === LineState.claimed) this.SimpleClose();
    else this.takeStep();
  }

  /**
   * On QQ the window closes if there is no list of subscriptions or `DoSubType` refuses this type.
   * Otherwise the player is asked, and the callback checks the state again, because the gift may
   * have stopped running by then.
   */
  protected override takeStep(): void {
    const { eWST_OFFLINE } = WX_SUBSCRIBE_TYPE;
    if (gGameCfg.sdkType !== QQ_GAME) this.gift.report();
    else if (!WxSubMgr.Ins.WxSubscribeList || !gGameAdp.GetSDKAdp().DoSubType(eWST_OFFLINE)) this.SimpleClose();
    else askForMessages([eWST_OFFLINE], () => this.gift.state === LineState.running && this.gift.report());
  }
}

registerWindow('WndQQSubscribe', WndQQSubscribe, giftParts, DIALOG);
registerEntrance(Func.subscriptionGift, { open: () => WndQQSubscribe.Ins.Open() });
