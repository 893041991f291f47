import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndActMain {
  static get Ins(): WndActMain {
    return singleton(this);
  }

  UpdateFlag(): void {
    later('WndActMain.UpdateFlag');
  }

  OpenForAct(_activity: number, ..._params: unknown[]): void {
    later('WndActMain.OpenForAct');
  }
}
