import { singleton } from '#core/host/singleton';
import { registerWindow } from './WND_INFO';
import { WndConBase } from './WndConBase';

/** The launcher's dialog. */
export class WndConfirm extends WndConBase {
  static get Ins(): WndConfirm {
    return singleton(this);
  }
}

registerWindow('WndConfirm', WndConfirm, {});
