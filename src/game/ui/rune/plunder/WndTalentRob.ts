import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTalentRob {
  static get Ins(): WndTalentRob {
    return singleton(this);
  }

  PartUI_FreeBtn(): void {
    later('WndTalentRob.PartUI_FreeBtn');
  }

  OnUpdateUI(): void {
    later('WndTalentRob.OnUpdateUI');
  }

  Open(): void {
    later('WndTalentRob.Open');
  }
}

registerController('WndTalentRob', WndTalentRob);
