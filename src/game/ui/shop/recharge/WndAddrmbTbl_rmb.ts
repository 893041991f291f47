import { strFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { getWnd } from '#game/ui/getWnd';
import { AND_BONUS, PackageRow, packageRowParts } from './PackageRow';

/** A package in the recharge window. */
export class WndAddrmbTbl_rmb extends PackageRow {
  protected buy(): void {
    getWnd('WndAddrmb').OnAddrmb(this.data);
  }

  protected extraOf(row: s_rmbpackage_lev_item): ItemBase | undefined {
    return s_gift.Ins.QueryFirstItem(row.sk_guild_gift_id);
  }

  protected isFourFold(row: s_rmbpackage_lev_item): boolean {
    return !!row.sk_first_reward;
  }

  protected withBonus(diamonds: number, bonus: number): string {
    return diamonds + strFormat(AND_BONUS, bonus);
  }
}

registerView('WndAddrmbTbl_rmb', WndAddrmbTbl_rmb, packageRowParts, 'addrmb_tblSkin');
