/*
 * Opens the biography level window through `UIMgr`, after `OpenEnd` has passed its name to
 * `later`; callers reach it through `Ins`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

export class WndHeroicBiographyLevel {
  static get Ins(): WndHeroicBiographyLevel {
    return singleton(this);
  }

  OpenEnd(): void {
    later('WndHeroicBiographyLevel.OpenEnd');
    UIMgr.Ins.OpenWindow(WND.WndHeroicBiographyLevel);
  }
}
