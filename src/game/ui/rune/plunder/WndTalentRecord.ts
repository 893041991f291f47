import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndTalentRecord {
  static get Ins(): WndTalentRecord {
    return singleton(this);
  }

  OnUpdateUI(): void {
    later('WndTalentRecord.OnUpdateUI');
  }

  SimpleClose(): void {
    later('WndTalentRecord.SimpleClose');
  }
}

registerController('WndTalentRecord', WndTalentRecord);
