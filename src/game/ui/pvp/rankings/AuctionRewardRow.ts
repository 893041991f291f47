import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { showLots, showPlaces } from './placeRewards';

const parts = { topPos: Label, pos: Label, lot: each(Component, 0, 4) };

/** What is sold in an auction as the reward for a range of places. */
export class AuctionRewardRow extends BaseItemRenderer<typeof parts, s_pk_daypos_award_item> {
  OnDataChg(): void {
    showPlaces(this, this.data);
    showLots(this.ui.lot, this.data.sk_cond_gift);
  }
}

registerView('AuctionRewardRow', AuctionRewardRow, parts, 'Auction_Reward_tblSkin');
