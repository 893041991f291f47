import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndGuildMain {
  static get Ins(): WndGuildMain {
    return singleton(this);
  }

  UpdateGuildBossFighting(): void {
    later('WndGuildMain.UpdateGuildBossFighting');
  }
}
