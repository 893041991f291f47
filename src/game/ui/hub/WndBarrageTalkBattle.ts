/*
 * Lets callers reach `UpdFlag` on a shared instance; it passes its name to `later` and holds no
 * state.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndBarrageTalkBattle {
  static get Ins(): WndBarrageTalkBattle {
    return singleton(this);
  }

  UpdFlag(): void {
    later('WndBarrageTalkBattle.UpdFlag');
  }
}
