import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** The tip of wicked equipment. */
export class WndTipWickedEquip {
  static get Ins(): WndTipWickedEquip {
    return singleton(this);
  }

  /** A piece that the player has. */
  OpenShow(_idEquip: number, _idCard = 0): void {
    later('WndTipWickedEquip.OpenShow');
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquip);
  }

  /** Any piece of the type. */
  OpenTip(_itemType: number): void {
    later('WndTipWickedEquip.OpenTip');
    UIMgr.Ins.OpenWindow(WND.WndTipWickedEquip);
  }
}

registerController('WndTipWickedEquip', WndTipWickedEquip);
