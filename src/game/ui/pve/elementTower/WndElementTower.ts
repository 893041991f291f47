import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndElementTower {
  static get Ins(): WndElementTower {
    return singleton(this);
  }

  /** The achievement type that rewards a tower. */
  GetCurAchiType(_mapType: number): number {
    later('WndElementTower.GetCurAchiType');
    return 0;
  }

  /** The tower that is shown. */
  get CurActMapType(): number {
    later('WndElementTower.CurActMapType');
    return 0;
  }

  OpenWindow(_mapType: number): void {
    later('WndElementTower.OpenWindow');
    UIMgr.Ins.OpenWindow(WND.WndElementTower);
  }

  /** A floor has been won. */
  OnBattleWind(_map: number): void {
    later('WndElementTower.OnBattleWind');
  }
}

registerController('WndElementTower', WndElementTower);
