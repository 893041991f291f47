import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndCompTalent {
  static get Ins(): WndCompTalent {
    return singleton(this);
  }

  RetBattleTalentRob(): void {
    later('WndCompTalent.RetBattleTalentRob');
  }
}

registerController('WndCompTalent', WndCompTalent);
