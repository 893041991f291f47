import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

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
}
