import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** Sells talents that nobody has. */
export class WndTalentSell {
  static get Ins(): WndTalentSell {
    return singleton(this);
  }

  Open(_talentType = 0): void {
    later('WndTalentSell.Open');
    UIMgr.Ins.OpenWindow(WND.WndTalentSell);
  }
}
