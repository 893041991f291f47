import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndMistIllusionMap {
  static get Ins(): WndMistIllusionMap {
    return singleton(this);
  }

  Open(_map: number): void {
    later('WndMistIllusionMap.Open');
    UIMgr.Ins.OpenWindow(WND.WndMistIllusionMap);
  }
}

registerController('WndMistIllusionMap', WndMistIllusionMap);
