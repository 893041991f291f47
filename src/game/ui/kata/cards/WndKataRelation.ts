/*
 * Keeps one shared controller and registers it under the name WndKataRelation, so other code can
 * look it up by name.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { registerController } from '#game/ui/getWnd';

/** What kata cards do for each other. */
export class WndKataRelation {
  static get Ins(): WndKataRelation {
    return singleton(this);
  }

  Open(_relation: number): void {
    later('WndKataRelation.Open');
  }
}

registerController('WndKataRelation', WndKataRelation);
