import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndGuildBattleFortress {
  static get Ins(): WndGuildBattleFortress {
    return singleton(this);
  }

  get TargetPos(): number {
    later('WndGuildBattleFortress.TargetPos');
    return 0;
  }
}
