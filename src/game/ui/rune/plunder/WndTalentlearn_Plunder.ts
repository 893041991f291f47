import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTalentlearn_Plunder {
  static get Ins(): WndTalentlearn_Plunder {
    return singleton(this);
  }

  PartUI_FreeBtn(): void {
    later('WndTalentlearn_Plunder.PartUI_FreeBtn');
  }

  SimpleClose(): void {
    later('WndTalentlearn_Plunder.SimpleClose');
  }
}

registerController('WndTalentlearn_Plunder', WndTalentlearn_Plunder);
