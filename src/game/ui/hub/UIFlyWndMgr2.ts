/*
 * Offers two calls on a shared instance, each of which passes its own name to `later`. The one for
 * achievements also returns a new empty object each time, so its caller gets an object and not
 * undefined.
 */
import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { s_achieve_item } from '#game/data/tables/s_achieve';

export class UIFlyWndMgr2 {
  static get Ins(): UIFlyWndMgr2 {
    return singleton(this);
  }

  openItemWindow(_itemType: number, _amount: number): void {
    later('UIFlyWndMgr2.openItemWindow');
  }

  openAchieveAccomplish(_row: s_achieve_item): object {
    later('UIFlyWndMgr2.openAchieveAccomplish');
    return {};
  }
}
