import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

/** What a talent box can hold. */
export class WndOpenTalentBox {
  static get Ins(): WndOpenTalentBox {
    return singleton(this);
  }

  OpenTip(_itemType: number): void {
    later('WndOpenTalentBox.OpenTip');
    UIMgr.Ins.OpenWindow(WND.WndOpenTalentBox);
  }

  Open(_item: ZXItemInfo): void {
    later('WndOpenTalentBox.Open');
    UIMgr.Ins.OpenWindow(WND.WndOpenTalentBox);
  }
}

registerController('WndOpenTalentBox', WndOpenTalentBox);
