import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { WND } from '../windows';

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
