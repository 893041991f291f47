/*
 * Draws one entry of the reward log. The tap on the head is set up once when the row is made,
 * while OnDataChg sets the parts again from whatever entry the row is given.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetRankPosFlag } from '#game/ui/common/main/badges';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { LeagueActGotLog } from './FamilyOfferRewardMgr';

const OWN_BAND = 'ywbg307_4_1_png';
const OTHER_BAND = 'ywbg307_4_png';

const parts = { bg: Image, rank: Label, head: Component, playerName: Label, completeTime: Label };

/** A member who has taken a task's reward; `index` counts from 1. */
export class WndFamilyOfferRewardLogTbl extends BaseItemRenderer<typeof parts, { logItem: LeagueActGotLog; index: number }> {
  override OnCreateTbl(): void {
    // Reads this.data at the moment of the tap, so a row that has since been given another entry
    // opens that member and not the first one.
    this.tap(this.ui.head, () => getWnd('WndPKDef').Open(this.data.logItem.idUser));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { logItem: taker, index } = this.data;
    const look = tmpHeadParam.get().SetCardType(taker.lookFace).SetLev(taker.userLev).SetSvip(taker.vipLev);
    head.SetHead(ui.head, look.SetAvatarUrl(taker.avatarUrl).SetDecorate(taker.lookFaceFrame).SetTip(false));
    SetUserNameWithGrowthVip(ui.playerName, taker.userName, taker.growthVip);
    SetRankPosFlag(ui.rank, index);
    // The log keeps seconds, but the formatter takes milliseconds.
    ui.completeTime.text = getTimeStamp2Str(taker.getTime * SECOND_MS);
    // A source is set in both cases. A row that last showed the player's own entry would otherwise
    // keep that band for another member.
    ui.bg.source = IsMe(taker.idUser) ? OWN_BAND : OTHER_BAND;
  }
}

registerView('WndFamilyOfferRewardLogTbl', WndFamilyOfferRewardLogTbl, parts, 'family_OfferReward_Expert_tblSkin');
