import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';

export class WndOfflineIncome {
  static get Ins(): WndOfflineIncome {
    return singleton(this);
  }

  Open(_items: readonly ItemBase[], _showType: number, _box = 0, _boxes = 0): void {
    later('WndOfflineIncome.Open');
  }

  CheckOpen(_item: unknown, _atEntry: boolean): void {
    later('WndOfflineIncome.CheckOpen');
  }
}
