import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { item } from '#game/ui/common/item';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { showPlaces } from './placeRewards';

export const REWARD_SLOTS = 3;

const parts = { topPos: Label, pos: Label, item: each(Component, 0, REWARD_SLOTS - 1) };

/** The reward for a range of places. Use it as `list: rows(RewardRow)`, filled with `s_pk_daypos_award.Ins.QueryAll(topType, batch)`. */
export class RewardRow extends BaseItemRenderer<typeof parts, s_pk_daypos_award_item> {
  OnDataChg(): void {
    showPlaces(this, this.data);
    item.SetGifts(this.data.sk_gift, 'item', REWARD_SLOTS, this);
  }
}

registerView('RewardRow', RewardRow, parts, 'PK_Reward_tblSkin');
