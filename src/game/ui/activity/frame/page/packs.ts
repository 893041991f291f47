/** Packs that are sold for money, on a page or in a row. */

import { strFormat, strGet } from '#core/base/strings';
import { each, optional, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import { CalcuEmoney } from '#game/ui/common/main/rewards';
import { sk_relRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const BUYS_LEFT = 714010001;
const BOUGHT_OUT = 714010002;

export interface Pack {
  /** The package's row in `s_rmbpackage_lev`. */
  readonly packageId: number;
  /** The items beside the package's diamonds. By default those of the package's own gift. */
  readonly items?: readonly ItemBase[];
  /** The package's own name by default. */
  readonly title?: string;
  /** How often it can be bought; without a limit, as often as one likes. */
  readonly limit?: number;
  readonly bought?: number;
}

/** What a page or a row that shows a pack spreads into its own parts. */
export const packParts = {
  item: each(optional(Component), 0, 5),
  btnBuy: Button,
  packName: optional(Label),
  buysLeft: optional(Label),
  /** A stamp in place of the button, when the pack is bought out. Without this part the button says so. */
  boughtOut: optional(UIComponent),
};

export const buysLeftOf = ({ limit, bought = 0 }: Pack): number => (limit ? Math.max(0, limit - bought) : Number.POSITIVE_INFINITY);

/** The package's goods, with its diamonds first. */
export function itemsOfPack({ packageId, items }: Pack): ItemBase[] {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return CalcuEmoney(items ?? s_gift.Ins.Query(row?.sk_package ?? 0), row?.sk_emoney ?? 0);
}

/** The price of a package with its unit; empty for a package without a row. */
export function priceOfPack(packageId: number): string {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return row ? sk_relRmb(row) : '';
}

export function showPack({ item, btnBuy, packName, buysLeft, boughtOut }: Ui<typeof packParts>, pack: Pack): void {
  const left = buysLeftOf(pack);
  showRewards(item, itemsOfPack(pack));
  if (packName) packName.text = pack.title ?? s_rmbpackage_lev.Ins.Query(pack.packageId)?.sk_name ?? '';
  if (buysLeft) buysLeft.text = pack.limit ? strFormat(BUYS_LEFT, left, pack.limit) : '';
  btnBuy.label = left ? priceOfPack(pack.packageId) : strGet(BOUGHT_OUT);
  btnBuy.enabled = left > 0;
  visible(btnBuy, left > 0 || !boughtOut);
  visible(boughtOut, !left);
}

/** Begins the payment, unless the pack is bought out. */
export const buyPack = (pack: Pack): boolean => buysLeftOf(pack) > 0 && DoAddRmb(pack.packageId);
