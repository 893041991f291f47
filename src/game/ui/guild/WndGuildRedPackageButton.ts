import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndGuildRedPackageButton {
  static get Ins(): WndGuildRedPackageButton {
    return singleton(this);
  }

  InitListener(): void {
    later('WndGuildRedPackageButton.InitListener');
  }
}
