import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each, namesOfPart } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { hide, partOf, setText, show } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { showLots, showPlaces } from '#game/ui/pvp/rankings/placeRewards';
import { Component } from '#platform/ui/Component';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Ranking } from '#wire/Ranking';

const NEEDS_POINTS = 34500277;
/** The points that a reward needs are stored in the table divided by 10. */
const POINTS_A_COND = 10;
const ITEMS = 3;

const parts = {
  topPos: Label,
  pos: Label,
  s_text: Label,
  g_item: UIComponent,
  item: each(Component, 0, ITEMS - 1),
  g_auction: UIComponent,
  lot: each(Component, 0, 4),
};

/** The reward for a range of places in a ranking of the mine. In the guilds' daily ranking, it is sold in the guild's auction. */
export class WndMineRewardTbl extends BaseItemRenderer<typeof parts, s_pk_daypos_award_item> {
  OnDataChg(): void {
    showReward(this, this.data);
  }
}

/** Shows the reward of a place. The player's own line uses this, too, and may have no reward. */
export function showReward(control: Component, reward: s_pk_daypos_award_item | undefined): void {
  const isAuction = reward?.sk_rank_type === Ranking.mineGuildsDay;
  show(control, 'g_auction', isAuction);
  show(control, 'g_item', !!reward && !isAuction);
  show(control, 's_text', !!reward?.sk_cond);
  show(control, 'no_reward', !reward);
  if (!reward) {
    hide(control, 'topPos');
    setText(control, 'pos', '');
    return;
  }
  showPlaces(control, reward);
  setText(control, 's_text', strFormat(NEEDS_POINTS, POINTS_A_COND * reward.sk_cond));
  const lots = namesOfPart('lot', parts.lot).map((name) => partOf(control, name));
  if (isAuction)
    showLots(
      lots.filter((lot) => lot instanceof Component),
      reward.sk_gift,
    );
  else item.SetGifts(reward.sk_gift, 'item', ITEMS, control);
}

registerView('WndMineRewardTbl', WndMineRewardTbl, parts, 'MineMap_Rank_Reward_tblSkin');
