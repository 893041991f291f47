/*
 * Draws the row of one tier: its normal gift, up to two privilege gifts and a button whose text
 * follows the player's standing. OnDataChg compares the tier with the rank and the gift phases in
 * ZXPKCSMgr and passes each privilege slot to showExtra. The row changes no standing itself: the
 * button hands the row's data to WndPKCSReward, and a tap on a gift of the player's choice opens
 * WndDiyGift.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IsDiyItem } from '#game/data/itemKinds';
import type { s_cs_arena_award_item } from '#game/data/tables/s_cs_arena_award';
import { s_diy_package } from '#game/data/tables/s_diy_package';
import { s_gift } from '#game/data/tables/s_gift';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { ZXDiyGiftMgr } from '#game/ui/shop/packs/ZXDiyGiftMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';
import type { CSArenaUserInfo } from './CSArenaUserInfo';
import { showTier, tierParts } from './showTier';
import { ZXPKCSMgr } from './ZXPKCSMgr';

const GO = 10400005;
const CLAIM = 30000065;
const CLAIMED = 30000066;
const UNLOCK = 320000436;

const parts = {
  ...tierParts,
  normal_item0: Component,
  g_normal_get0: UIComponent,
  g_extra: each(UIComponent, 0, 1),
  extra_item: each(Component, 0, 1),
  g_extra_get: each(UIComponent, 0, 1),
  extra_lock: each(UIComponent, 0, 1),
  /** Shown over a gift that the player can choose himself: `add` before he has chosen, `cho` afterwards. */
  gDiy: each(UIComponent, 0, 1),
  add: each(UIComponent, 0, 1),
  cho: each(UIComponent, 0, 1),
  btnGet: Button,
  flagGet: UIComponent,
};

/**
 * The label also decides the button's skin, greying and flag. With nRank 5, tier 6 gives GO. Tier
 * 3 gives CLAIM while a gift waits there; after that, nPrivilegeGiftPhase 2 gives UNLOCK, because
 * 2 < 3, and phase 3 gives CLAIMED.
 */
function labelOf(me: CSArenaUserInfo, tier: number): number {
  if (me.nRank < tier) return GO;
  if (me.hasGiftAt(tier)) return CLAIM;
  return me.nPrivilegeGiftPhase < tier ? UNLOCK : CLAIMED;
}

/** The gifts of one tier. */
export class WndPKCSReward_tbl extends BaseItemRenderer<typeof parts, s_cs_arena_award_item> {
  override OnCreateTbl(): void {
    // The data is read at the moment of the tap, so the handler, set up once, acts on the tier
    // that the row shows by then.
    this.tap(this.ui.btnGet, () => getWnd('WndPKCSReward').OnBtnGet(this.data));
    this.tap(this.ui.extra_item, (n) => this.OnChoose(n));
    this.tap(this.ui.gDiy, (n) => this.OnChoose(n));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { sk_rank: tier, sk_normal_gift } = this.data;
    const me = ZXPKCSMgr.Ins.GetUserInfo();
    showTier(ui, tier);
    item.SetGifts(sk_normal_gift, 'normal_item', 1, this);
    // A phase is the highest tier taken, not a count for this row: phase 4 marks the rows of tiers
    // 1 to 4 as taken.
    visible(ui.g_normal_get0, me.nNormalGiftPhase >= tier);
    for (const [n] of ui.g_extra.entries()) this.showExtra(n, me);

    const label = labelOf(me, tier);
    ui.btnGet.skinName = label === CLAIM ? 'Button_uf_redwSkin' : 'Button_uf_redw_blueSkin';
    ui.btnGet.label = strGet(label);
    MainCommon.setComponentGray(ui.btnGet, label === CLAIMED);
    // The flag can show on several rows at once, though OnBtnGet accepts just the lowest unclaimed
    // tier.
    visible(ui.flagGet, label === CLAIM);
  }

  /**
   * Draws privilege slot n, where n is also the index into the gift's item list. A slot beyond the
   * end of that list is hidden and the rest of its parts are left as they were.
   */
  private showExtra(n: number, me: CSArenaUserInfo): void {
    const { ui } = this;
    const { sk_rank, sk_privilege_gift } = this.data;
    const gift = s_gift.Ins.Query(sk_privilege_gift)[n];
    visible(ui.g_extra[n], !!gift);
    if (!gift) return;
    const isTaken = me.nPrivilegeGiftPhase >= sk_rank;
    const isChoice = IsDiyItem(gift.itemType);
    // The choice is stored per gift package and item type; 0 stands for no choice yet.
    const choice = isChoice ? ZXDiyGiftMgr.Ins.GetGroup(sk_privilege_gift, gift.itemType) : 0;
    // For a gift without a choice this result has no effect, since both uses below test isChoice
    // first.
    const chosen = s_diy_package.Ins.QueryItemBase(gift.itemType, choice);
    if (!isChoice) item.SetBase(ui.extra_item[n], gift);
    else if (chosen) item.SetType(ui.extra_item[n], chosen.itemType, chosen.itemNum);
    // A gift still to be chosen has no item to show, so its icon stays hidden until a choice is
    // found.
    visible(ui.extra_item[n], !isChoice || !!chosen);
    // Once the gift is taken the choice overlay goes away, while the chosen item stays visible
    // under the taken mark.
    visible(ui.gDiy[n], isChoice && !isTaken);
    visible(ui.cho[n], !!choice);
    visible(ui.add[n], !choice);
    visible(ui.g_extra_get[n], isTaken);
    visible(ui.extra_lock[n], !me.nPrivilegeState);
  }

  private OnChoose(n: number): void {
    const { sk_privilege_gift } = this.data;
    const gift = s_gift.Ins.Query(sk_privilege_gift)[n];
    // Taps on ordinary gifts arrive here too, because extra_item shares this handler with gDiy;
    // they are ignored.
    if (gift && IsDiyItem(gift.itemType)) getWnd('WndDiyGift').Open(sk_privilege_gift, gift.itemType);
  }
}

registerView('WndPKCSReward_tbl', WndPKCSReward_tbl, parts, 'PK_CS_Reward_tblSkin');
