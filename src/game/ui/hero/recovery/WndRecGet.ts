import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { CardInfo } from '#game/model/CardInfo';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

interface ChosenHero {
  readonly CInfo: CardInfo;
  readonly cardType: number;
  readonly lev: number;
  readonly star: number;
  readonly camp: number;
}

/** What comes back for heroes that are given up or reset. */
export class WndRecGet {
  static get Ins(): WndRecGet {
    return singleton(this);
  }

  Open(_mode: number, _chosen: readonly ChosenHero[], _isAuto = false): void {
    later('WndRecGet.Open');
    UIMgr.Ins.OpenWindow(WND.WndRecGet);
  }
}

registerController('WndRecGet', WndRecGet);
