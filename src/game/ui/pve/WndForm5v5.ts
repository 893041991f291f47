import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The formation for maps with up to five fields. */
export class WndForm5v5 {
  static get Ins(): WndForm5v5 {
    return singleton(this);
  }

  /** Whether the player is free to go; else he is asked first. */
  CheckEnd(_leave: () => void, _then?: () => void): boolean {
    later('WndForm5v5.CheckEnd');
    return true;
  }

  Open(_map: number, _field: number): void {
    later('WndForm5v5.Open');
    UIMgr.Ins.OpenWindow(WND.WndForm5v5);
  }
}
