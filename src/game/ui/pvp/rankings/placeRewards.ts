import { strFormat } from '#core/base/strings';
import { visible } from '#core/ui/visible';
import { ItemBase } from '#game/data/ItemBase';
import { s_auction_goods } from '#game/data/tables/s_auction_goods';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { labelOf, partOf, setText, show } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { whenSkinned } from '#game/ui/common/wearSkin';
import { Component } from '#platform/ui/Component';

const FROM_TO = 21001692;
const LOTS = 10000362;

/** One kind of goods that is sold in an auction as the reward for a place, and how many lots of it. */
export interface AuctionLot {
  readonly goods: ItemBase;
  readonly lots: number;
}

/** Shows the places for which a reward is: a single place as a badge in `topPos`, a range as "4-10" in `pos`. */
export function showPlaces(
  control: Component,
  { sk_high_pos, sk_low_pos }: Pick<s_pk_daypos_award_item, 'sk_high_pos' | 'sk_low_pos'>,
): void {
  const isOne = sk_high_pos === sk_low_pos;
  SetRankPosFlag(labelOf(control, 'topPos'), isOne ? sk_high_pos : 0);
  show(control, 'topPos', isOne);
  setText(control, 'pos', isOne ? '' : strFormat(FROM_TO, sk_high_pos, sk_low_pos));
}

/** What a package gives to an auction. Its entries are ids of auction goods. Goods that the table lacks are left out. */
export function auctionLotsOf(idGift: number): AuctionLot[] {
  return s_gift.Ins.Query(idGift).flatMap(({ itemType, itemNum }) => {
    const goods = s_auction_goods.Ins.Query(itemType);
    return goods ? [{ goods: new ItemBase(goods.sk_item_type, goods.sk_item_num), lots: itemNum }] : [];
  });
}

/** Shows a lot. The control needs the parts `item` and `num0`. */
export function showLot(control: Component, { goods, lots }: AuctionLot): void {
  const slot = partOf(control, 'item');
  if (slot instanceof Component) item.SetBase(slot, goods);
  setText(control, 'num0', strFormat(LOTS, lots));
}

/** Shows the lots of a package in numbered controls, and hides the controls that are left over. */
export function showLots(controls: Iterable<Component>, idGift: number): void {
  const lots = auctionLotsOf(idGift);
  for (const [n, control] of [...controls].entries()) {
    visible(control, n < lots.length);
    if (control.visible) whenSkinned(control, () => showLot(control, lots[n]));
  }
}
