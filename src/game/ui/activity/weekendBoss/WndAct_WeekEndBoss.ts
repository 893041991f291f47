import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

export class WndAct_WeekEndBoss {
  static get Ins(): WndAct_WeekEndBoss {
    return singleton(this);
  }

  /** Which of its rewards by place are paid this time. */
  GetBatch(): number {
    later('WndAct_WeekEndBoss.GetBatch');
    return 0;
  }

  /** The damage of the fight before. */
  GetPreDmg(): number {
    later('WndAct_WeekEndBoss.GetPreDmg');
    return 0;
  }
}

registerController('WndAct_WeekEndBoss', WndAct_WeekEndBoss);
