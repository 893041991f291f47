import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The formation for maps with three fields. */
export class WndForm3v3 {
  static get Ins(): WndForm3v3 {
    return singleton(this);
  }

  /** Whether the player is free to go; else he is asked first. */
  CheckEnd(_leave: () => void, _then?: () => void): boolean {
    later('WndForm3v3.CheckEnd');
    return true;
  }

  Open(_map: number, _field: number): void {
    later('WndForm3v3.Open');
    UIMgr.Ins.OpenWindow(WND.WndForm3v3);
  }
}
