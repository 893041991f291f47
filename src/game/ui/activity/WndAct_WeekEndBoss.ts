import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndAct_WeekEndBoss {
  static get Ins(): WndAct_WeekEndBoss {
    return singleton(this);
  }

  /** The damage of the fight before. */
  GetPreDmg(): number {
    later('WndAct_WeekEndBoss.GetPreDmg');
    return 0;
  }
}
