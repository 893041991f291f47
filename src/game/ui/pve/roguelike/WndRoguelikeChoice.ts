import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import { registerController } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';

export class WndRoguelikeChoice {
  static get Ins(): WndRoguelikeChoice {
    return singleton(this);
  }

  Open(): void {
    later('WndRoguelikeChoice.Open');
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeChoice);
  }
}

registerController('WndRoguelikeChoice', WndRoguelikeChoice);
