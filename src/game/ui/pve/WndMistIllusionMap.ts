/*
 * Opens the map window through `UIMgr`. The map number is accepted but not passed on to the
 * window.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndMistIllusionMap {
  static get Ins(): WndMistIllusionMap {
    return singleton(this);
  }

  Open(_map: number): void {
    later('WndMistIllusionMap.Open');
    UIMgr.Ins.OpenWindow(WND.WndMistIllusionMap);
  }
}
