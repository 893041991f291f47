import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { item } from '#game/ui/common/item';
import { showPlaces } from '#game/ui/pvp/rankings/placeRewards';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { Item } from '#wire/Item';

const HOLD_FOR = 440000551;
const SECONDS_A_POINT = 10;
const SLOTS = 5;

const parts = { topPos: Label, pos: Label, get_limit: Label, item: each(Component, 0, SLOTS - 1) };

/** What some places among a fort's holders bring. The first also brings points. */
export class WndGuildFortRank_tbl_reward extends BaseItemRenderer<typeof parts, s_pk_daypos_award_item> {
  OnDataChg(): void {
    const { sk_high_pos, sk_cond, sk_gift } = this.data;
    const points = sk_high_pos === 1 ? s_config.Ins.QueryVal('GUILD_BATTLE_FIGHT_AWARD_SCORE') : 0;
    showPlaces(this, this.data);
    this.ui.get_limit.text = strFormat(HOLD_FOR, SECONDS_A_POINT * sk_cond);
    item.SetArrItemBase([...s_gift.Ins.Query(sk_gift), ...(points ? [new ItemBase(Item.siegePoints, points)] : [])], 'item', SLOTS, this);
  }
}

registerView('WndGuildFortRank_tbl_reward', WndGuildFortRank_tbl_reward, parts, 'GuildFortress_Ranking_tbl_rewardSkin');
