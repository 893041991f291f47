import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_destiny_tower_rank_item } from '#game/data/tables/s_destiny_tower_rank';
import { s_pk_daypos_award } from '#game/data/tables/s_pk_daypos_award';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { FIRST_PLACE, MULTI_SERVER_REWARDS } from './schedule';
import { ZXDestinyTowerUserMgr } from './ZXDestinyTowerUserMgr';

const SLOTS = 4;

/** `gTbl` lies below the slots, so that a tap on one of them shows its tip and nothing else. */
const parts = { gTbl: Group, cur: UIComponent, rank_icon: Image, rank_name: Label, layers: Label, item: each(Component, 0, SLOTS - 1) };

/** One division, with the reward for its first place. */
export class WndClimbTowerRewardTbl extends BaseItemRenderer<typeof parts, s_destiny_tower_rank_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.gTbl, () => {
      getWnd('WndClimbTowerReward').SimpleClose();
      getWnd('WndTowerRank').Open(this.data.sk_rank);
    });
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_rank, sk_rank_png, sk_rank_name, sk_begin_map } = this.data;
    visible(ui.cur, sk_rank === ZXDestinyTowerUserMgr.Ins.UserInfo.Rank);
    ui.rank_icon.source = sk_rank_png;
    ui.rank_name.text = sk_rank_name;
    ui.layers.text = s_sgmap.Ins.Query(sk_begin_map)?.sk_nickname ?? '';
    item.SetGifts(s_pk_daypos_award.Ins.FilterAward(MULTI_SERVER_REWARDS, FIRST_PLACE, sk_rank)?.sk_gift ?? 0, 'item', SLOTS, this);
  }
}

registerView('WndClimbTowerRewardTbl', WndClimbTowerRewardTbl, parts, 'ClimbTower_Reward_tblSkin');
