/** The rows of the achievements for sharing: the types on the left, and the steps on the right. */

import { strFormat, strGet } from '#core/base/strings';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_achieve, type s_achieve_item } from '#game/data/tables/s_achieve';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { s_getway_detail } from '#game/data/tables/s_getway_detail';
import { s_gift } from '#game/data/tables/s_gift';
import { AchiState, GetAchiCheckTip, GetAchiState } from '#game/flag/achi';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { showRewards } from '#game/ui/common/showRewards';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { claimAchievement } from '../claims';

/** Text ids of the first type's name, in two ranges of types. The others follow. */
const FIRST_NAMES = 550010778;
const SECOND_NAMES = 550010750;
const GO = 21001564;
const SHARE_AND_CLAIM = 21002151;
const CLAIMED = 500000499;
const PROGRESS = 550010812;
const GO_SKIN = 'Button_uf_redw_blueSkin';
const CLAIM_SKIN = 'Button_uf_redwSkin';

/** This achievement is about a rank. Its values are `LOWEST_RANK` minus the rank, so that a better rank has a higher value. */
const RANK_TYPE = 220509;
const LOWEST_RANK = 100_000;

export function shownProgress(type: number, value: number, goal: number): number[] {
  return (type === RANK_TYPE ? [LOWEST_RANK - value + 1, LOWEST_RANK - goal] : [value, goal]).map((n) => Math.max(0, n));
}

const page = () => getWnd('WndAct_InviteFriend_Ach');

const typeParts = { btnTab: ToggleButton, flag: UIComponent };

export class WndInviteFirendAch_LTbl extends BaseItemRenderer<typeof typeParts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnTab, () => page().SetCurAch(this.data));
  }

  OnDataChg(): void {
    const { ui, data: type } = this;
    const { shareFirst, shareSecond } = AchieveType;
    ui.btnTab.label = strGet(type >= shareSecond ? SECOND_NAMES + type - shareSecond : FIRST_NAMES + type - shareFirst);
    ui.btnTab.selected = type === page().lSelAch;
    visible(ui.flag, !!s_achieve.Ins.QueryCanGet(type));
  }
}

const stepParts = {
  desc: Label,
  item1: Component,
  geted: UIComponent,
  flagG: UIComponent,
  btnGet: Button,
  flag: UIComponent,
  /** The button with which the player can claim without sharing. */
  flag2G: UIComponent,
  btnGet2: Button,
  flag2: UIComponent,
};

export class WndInviteFirendAch_RTbl extends BaseItemRenderer<typeof stepParts, s_achieve_item> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnGet, () => this.goOrClaim(claimThroughShare));
    this.tap(this.ui.btnGet2, () => this.goOrClaim(claimAchievement));
  }

  OnDataChg(): void {
    const { ui, data: row } = this;
    const state = GetAchiState(row.sk_id);
    const isReached = state === AchiState.claimable || state === AchiState.blocked;
    for (const part of [ui.flag2G, ui.flag, ui.flag2]) visible(part, isReached);
    visible(ui.flagG, isReached || state === AchiState.running);
    visible(ui.geted, state === AchiState.claimed);
    ui.btnGet.label = strGet(isReached ? SHARE_AND_CLAIM : state === AchiState.claimed ? CLAIMED : GO);
    ui.btnGet.enabled = isReached || !!s_getway_detail.Ins.Query(this.way);
    wearSkin(ui.btnGet, isReached ? CLAIM_SKIN : GO_SKIN, () => {});
    ui.desc.text = strFormat(PROGRESS, row.desc, ...shownProgress(row.sk_achieveType, row.GetCurVal(), row.sk_goalVal));
    showRewards([ui.item1], s_gift.Ins.Query(row.sk_achieveItem));
  }

  private get way(): number {
    return s_achieve_getway.Ins.Query(this.data.sk_achieveType);
  }

  private goOrClaim(claim: (id: number) => void): void {
    const state = GetAchiState(this.data.sk_id);
    if (state === AchiState.running) ZXGoFuncMgr.Ins.OnGoFunc(this.way, [WND.WndAct_InviteFriend_Ach]);
    else if (GetAchiCheckTip(state)) claim(this.data.sk_id);
  }
}

function claimThroughShare(id: number): void {
  gGameAdp.GetSDKAdp().AddShareCB(() => claimAchievement(id));
  getWnd('WndAct_InviteFriend_Share').TimeOutShareSuc(0, false);
}

registerView('WndInviteFirendAch_LTbl', WndInviteFirendAch_LTbl, typeParts, 'Invite_friend_achievement_tlbLSkin');
registerView('WndInviteFirendAch_RTbl', WndInviteFirendAch_RTbl, stepParts, 'Invite_friend_achievement_tlbRSkin');
