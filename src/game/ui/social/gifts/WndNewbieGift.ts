/*
 * Offers the newcomer's gift after the game is entered, and claims it with a single tap. `Init`
 * must have run first, since it registers the listeners for opening the window and for the coins
 * that fly after the claim.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { Greetings } from '#game/ui/Greetings';
import { WND } from '#game/ui/windows';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { flyCoins } from './flyCoins';
import { GiftWindow, giftParts } from './GiftWindow';
import { goalGift, isClaimable } from './gifts';

/** The gift for new players. It opens automatically when they enter the game. */
export class WndNewbieGift extends GiftWindow {
  static get Ins(): WndNewbieGift {
    return singleton(this);
  }

  protected readonly windowId = WND.WndNewbieGift;
  protected readonly gift = goalGift(AchieveType.newbieGift);

  /** Called once, when the program starts. */
  Init(): void {
    // The check goes through `Greetings`, so the gift's state is read when its turn comes and not
    // when the event arrives.
    Observer.addEventListener(Evt.gameEntered, () => Greetings.Ins.Add(() => this.CheckOpen()), this);
    Observer.addEventListener(Evt.newbieGiftClaimed, flyCoins);
  }

  CheckOpen(): void {
    if (isClaimable(this.gift)) this.Open();
  }

  /**
   * There is no step to report, so the tap claims whatever the state is, and the window closes
   * without waiting for an answer.
   */
  protected override OnBtnGet(): void {
    this.gift.claim();
    this.SimpleClose();
    UserDataMgr.Ins.SetData(UserData.reviewNoticeAnswered, 1);
  }
}

registerWindow('WndNewbieGift', WndNewbieGift, giftParts, { ...DIALOG, opensByItself: true });
