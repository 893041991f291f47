import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tasks that the family offers. */
export class WndFamilyOfferReward {
  static get Ins(): WndFamilyOfferReward {
    return singleton(this);
  }

  Open(): void {
    later('WndFamilyOfferReward.Open');
    UIMgr.Ins.OpenWindow(WND.WndFamilyOfferReward);
  }

  /** A reward can be taken. */
  GetFlag(): boolean {
    later('WndFamilyOfferReward.GetFlag');
    return false;
  }
}

registerController('WndFamilyOfferReward', WndFamilyOfferReward);
