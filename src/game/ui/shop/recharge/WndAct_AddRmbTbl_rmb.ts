import { strFormat } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { ItemBase } from '#game/data/ItemBase';
import type { s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { FuncOpen } from '#game/flag/check';
import { getWnd } from '#game/ui/getWnd';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { AND_BONUS, PackageRow, packageRowParts } from './PackageRow';
import { RechargeMgr } from './RechargeMgr';

const DIAMONDS_AND_BONUS = 320000071;

/** The items for the void tower that belong to a package. Undefined until the tower is open. */
export const wickedMoneyOf = (row: s_rmbpackage_lev_item): ItemBase | undefined =>
  FuncOpen(Func.voidTower) ? new ItemBase(Item.voidCoins, row.sk_wicked_money_num) : undefined;

/** A package in the recharge centre. */
export class WndAct_AddRmbTbl_rmb extends PackageRow {
  protected buy(): void {
    getWnd('WndAct_AddRmb').OnAddrmb(this.data);
  }

  protected extraOf(row: s_rmbpackage_lev_item): ItemBase | undefined {
    return wickedMoneyOf(row);
  }

  protected isFourFold(row: s_rmbpackage_lev_item): boolean {
    return RechargeMgr.Ins.CheckAct4Rate(row.sk_lev_id);
  }

  protected withBonus(diamonds: number, bonus: number): string {
    return strFormat(DIAMONDS_AND_BONUS, diamonds, bonus);
  }

  protected override multiplied(diamonds: number): string {
    return diamonds + strFormat(AND_BONUS, diamonds * (RechargeMgr.Ins.ActMultiple - 1));
  }
}

registerView('WndAct_AddRmbTbl_rmb', WndAct_AddRmbTbl_rmb, packageRowParts, 'addrmb_tblSkin');
