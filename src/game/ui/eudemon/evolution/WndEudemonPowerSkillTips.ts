import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';
import type { EudemonInfo } from '../store/EudemonInfo';

/** What the power skill of a eudemon can become. */
export class WndEudemonPowerSkillTips {
  static get Ins(): WndEudemonPowerSkillTips {
    return singleton(this);
  }

  Open(_eudemon: EudemonInfo, _skillId: number, _isTip = false): void {
    later('WndEudemonPowerSkillTips.Open');
  }
}

registerController('WndEudemonPowerSkillTips', WndEudemonPowerSkillTips);
