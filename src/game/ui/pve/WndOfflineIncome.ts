import { later } from '#core/host/later';
import { singleton } from '#core/host/singleton';
import { UIMgr } from '#core/window/UIMgr';
import type { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { WND } from '../windows';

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

  /** What the chest holds; it fills for so many seconds. */
  GetOfflineBtlPrice(): { readonly nMaxMinVal: number } {
    later('WndOfflineIncome.GetOfflineBtlPrice');
    return { nMaxMinVal: 60 * s_config.Ins.QueryVal('SG_OFFLINE_MAX_MINUTES') };
  }

  /** Asks for what the chest holds. */
  OnBtnDone(_event: unknown, _share = true): void {
    later('WndOfflineIncome.OnBtnDone');
    UIMgr.Ins.OpenWindow(WND.WndOfflineIncome);
  }

  /** Notes how long the chest had been filling. */
  RecoredTime(): void {
    later('WndOfflineIncome.RecoredTime');
  }
}
