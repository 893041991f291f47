import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The crystal, which lifts heroes to one level. */
export class WndCrystalSlot {
  static get Ins(): WndCrystalSlot {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndCrystalSlot.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndCrystalSlot);
  }

  InitModel(): void {
    later('WndCrystalSlot.InitModel');
  }

  GetArrModel(): readonly number[] {
    later('WndCrystalSlot.GetArrModel');
    return [];
  }
}

registerController('WndCrystalSlot', WndCrystalSlot);
