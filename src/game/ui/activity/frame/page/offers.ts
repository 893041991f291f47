/** A package that an activity sells: its prices, its diamonds, and the button that buys it and then claims its line. */

import { each, optional, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_rmbpackage_lev } from '#game/data/tables/s_rmbpackage_lev';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { GetType } from '#game/model/ActItem';
import { item } from '#game/ui/common/item';
import { sk_relRmb } from '#game/ui/common/money';
import { showRewards } from '#game/ui/common/showRewards';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { Component } from '#platform/ui/Component';
import type { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Item } from '#wire/Item';
import { ButtonSkin } from './ButtonSkin';
import { checkNotOver } from './ending';
import { type ActLine, LineState, showClaimBtn, stateOfLine } from './lines';
import { type Pack, priceOfPack } from './packs';
import { claimLine } from './requests';

export const hasPackage = (packageId: number): boolean => !!s_rmbpackage_lev.Ins.Query(packageId);

/** Begins the payment for a package of an activity, unless that has ended. */
export const buyInAct = (actId: number, packageId: number): boolean => checkNotOver(actId) && DoAddRmb(packageId);

/** The diamonds of a package as an item, even if there are none. `withExtra` adds its bonus. */
export function diamondsOfPack(packageId: number, withExtra = false): ItemBase {
  const { sk_emoney = 0, sk_extra_emoney = 0 } = s_rmbpackage_lev.Ins.Query(packageId) ?? {};
  return new ItemBase(Item.diamonds, sk_emoney + (withExtra ? sk_extra_emoney : 0));
}

/** The package's diamonds, if it has any, and then the items as they are. `itemsOfPack` adds up the diamonds of both instead. */
export function diamondsThen(packageId: number, items: readonly ItemBase[]): ItemBase[] {
  const diamonds = diamondsOfPack(packageId);
  return diamonds.itemNum ? [diamonds, ...items] : [...items];
}

/** The price of a package without its unit. */
export function barePriceOfPack(packageId: number): string {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return row ? sk_relRmb(row, false) : '';
}

/** The price of a package without its discount. Empty if the discount is 100 per cent. */
export function fullPriceOfPack(packageId: number, percentOff: number): string {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  return row && percentOff < 100 ? sk_relRmb(row, true, (100 - percentOff) / 100) : '';
}

/** A package that can be bought once for each line of its activity. Each purchase brings the items of the next line. */
export function packOfLines({ ArrActItem: lines, curPrg }: ActInfo, packageId: number): Required<Pack> {
  return { packageId, items: (lines[curPrg] ?? lines.at(-1))?.ArrItem ?? [], limit: lines.length, bought: curPrg };
}

// ---- a line that is bought first and claimed afterwards

export interface LineOffer extends ActLine {
  readonly packageId: number;
}

/** The first unclaimed line of an activity, or its last line, with the package that it names in `u32Param2`. */
export function currentOffer(ActID: number): LineOffer | undefined {
  const AItem = ActInfoMgr.Ins.QueryDoing(ActID);
  return AItem && { ActID, AItem, packageId: AItem.u32Param2 };
}

/** Shows the price on the button. After the purchase it reads "Claim", and in the end "Claimed". */
export function showOfferBtn(button: Button, offer: LineOffer): void {
  const state = stateOfLine(offer);
  showClaimBtn(button, state, state === LineState.running ? priceOfPack(offer.packageId) : undefined, ButtonSkin.main);
}

/** Does what the button of `showOfferBtn` says. */
export function takeOffer(offer: LineOffer): void {
  const state = stateOfLine(offer);
  if (state === LineState.claimable && offer.AItem.eGetType === GetType.byRequest) claimLine(offer.AItem.id);
  else if (state !== LineState.claimed) buyInAct(offer.ActID, offer.packageId);
}

// ---- slots with a holder and a name, as `t:ActGoods` lays them out

export const goodsParts = {
  item: each(optional(Component), 0, 5),
  g_item: each(optional(UIComponent), 0, 5),
  itemName: each(optional(Label), 0, 5),
};

/** Fills the slots in order. `coloured` gives each name the colour of its item's quality. */
export function showGoods({ item: slots, g_item, itemName }: Ui<typeof goodsParts>, goods: readonly ItemBase[], coloured = false): void {
  showRewards(slots, goods);
  for (const [i, [n]] of slots.entries().entries()) {
    const [good, name] = [goods.at(i), itemName[n]];
    visible(g_item[n], !!good);
    if (!good || !name) continue;
    if (coloured) item.SetTypeName(name, good.itemType);
    else name.text = s_item_type.Ins.QueryName(good.itemType);
  }
}
