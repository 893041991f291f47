import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndVoyagePrivilegeTips {
  static get Ins(): WndVoyagePrivilegeTips {
    return singleton(this);
  }

  /** The activity of the card that the page of privilege cards is to show; -1 for none. */
  get mGoActIdx(): number {
    later('WndVoyagePrivilegeTips.mGoActIdx');
    return -1;
  }
  set mGoActIdx(_activity: number) {
    later('WndVoyagePrivilegeTips.mGoActIdx');
  }
}

registerController('WndVoyagePrivilegeTips', WndVoyagePrivilegeTips);
