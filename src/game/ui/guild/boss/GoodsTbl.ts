import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import { type AuctionLot, showLot } from '#game/ui/pvp/rankings/placeRewards';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';

/** An item. With `lots`, that many lots of it go to the auction. */
export type ShownGoods = Pick<AuctionLot, 'goods'> & Partial<AuctionLot>;

const parts = { item: Component, num0: Label };

/** One entry of a row of rewards. */
export class GoodsTbl extends BaseItemRenderer<typeof parts, ShownGoods> {
  OnDataChg(): void {
    const { goods, lots } = this.data;
    visible(this.ui.num0, lots !== undefined);
    showLot(this, { goods, lots: lots ?? 0 });
  }
}

export const goodsOf = (idGift: number): ShownGoods[] => s_gift.Ins.Query(idGift).map((goods) => ({ goods }));

registerView('GoodsTbl', GoodsTbl, parts, 'Guild_goods_tblSkin');
