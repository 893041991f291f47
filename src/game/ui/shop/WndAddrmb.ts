import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemBase } from '#game/data/ItemBase';
import type { Long } from '#wire/Long';
import { WND } from '../windows';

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
    UIMgr.Ins.OpenWindow(WND.WndAddrmb);
  }

  /** At the VIP levels. */
  OpenIntro(_vip = -1): void {
    later('WndAddrmb.OpenIntro');
    UIMgr.Ins.OpenWindow(WND.WndAddrmb);
  }

  /** Begins to buy a recharge package; false when it cannot be bought now. */
  PrePareToBuy(_package: number): boolean {
    later('WndAddrmb.PrePareToBuy');
    return false;
  }
}
