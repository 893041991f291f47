/*
 * Gives access to one shared object whose `OpenWindow` just calls `later`.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';

export class WndVoidTower {
  static get Ins(): WndVoidTower {
    return singleton(this);
  }

  OpenWindow(): void {
    later('WndVoidTower.OpenWindow');
  }
}
