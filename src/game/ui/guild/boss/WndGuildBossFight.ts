import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndGuildBossFight {
  static get Ins(): WndGuildBossFight {
    return singleton(this);
  }

  Open(): void {
    later('WndGuildBossFight.Open');
    UIMgr.Ins.OpenWindow(WND.WndGuildBossFight);
  }

  OnBattleEndShow(): void {
    later('WndGuildBossFight.OnBattleEndShow');
  }
}

registerController('WndGuildBossFight', WndGuildBossFight);
