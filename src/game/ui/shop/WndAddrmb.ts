import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import type { ItemBase } from '#game/data/ItemBase';
import type { Long } from '#wire/Long';

export class WndAddrmb {
  static get Ins(): WndAddrmb {
    return singleton(this);
  }

  DelayCheckBegin(_order: Long): void {
    later('WndAddrmb.DelayCheckBegin');
  }

  OrderSuc(): void {
    later('WndAddrmb.OrderSuc');
  }

  SetFirstRechargeItems(_items: readonly ItemBase[]): void {
    later('WndAddrmb.SetFirstRechargeItems');
  }

  /** At the packages. */
  OpenAddrmb(): void {
    later('WndAddrmb.OpenAddrmb');
  }

  /** At the VIP levels. */
  OpenIntro(_vip = -1): void {
    later('WndAddrmb.OpenIntro');
  }
}
