import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { s_limit_gift_item } from '#game/data/tables/s_limit_gift';
import { WND } from '#game/ui/windows';
import { HeroOffer } from './HeroOffer';
import { USER_LIMIT_GIFT_TYPE } from './ZxLimitgiftMgr';

/** The limited offer of a hero. */
export class WndCardStarGift extends HeroOffer {
  static get Ins(): WndCardStarGift {
    return singleton(this);
  }

  protected readonly kind = USER_LIMIT_GIFT_TYPE.card_star;

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndCardStarGift);
  }

  protected showSubject(offer: s_limit_gift_item): boolean {
    return this.showHero(offer);
  }
}

registerWindow('WndCardStarGift', WndCardStarGift, {}, DIALOG);
