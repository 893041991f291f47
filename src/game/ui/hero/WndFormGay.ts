import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

/** The bonds that a line-up earns. */
export class WndFormGay {
  static get Ins(): WndFormGay {
    return singleton(this);
  }

  Open(_cardTypes: Readonly<Record<number, number>>): void {
    later('WndFormGay.Open');
    UIMgr.Ins.OpenWindow(WND.WndFormGay);
  }

  /** How many heroes of which camps there are. */
  GetGayData(_cardTypes: Readonly<Record<number, number>>): { nLight: number; nCamp1: number; nCamp2: number; nGodKing: number } {
    later('WndFormGay.GetGayData');
    return { nLight: 0, nCamp1: 0, nCamp2: 0, nGodKing: 0 };
  }
}
