import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class Wnd_LevelSingleCharge {
  static get Ins(): Wnd_LevelSingleCharge {
    return singleton(this);
  }

  /** The activity that runs. */
  get ActType(): number {
    later('Wnd_LevelSingleCharge.ActType');
    return 0;
  }

  Open(): void {
    later('Wnd_LevelSingleCharge.Open');
    UIMgr.Ins.OpenWindow(WND.Wnd_LevelSingleCharge);
  }
}

registerController('Wnd_LevelSingleCharge', Wnd_LevelSingleCharge);
