import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetNameFrame } from '#game/ui/common/helpers';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { showPerson } from '#game/ui/reports/portraits';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { FIRST_PLACE } from './schedule';
import { isRanked, standingIn } from './standing';
import { ZXDestinyTowerUserMgr } from './ZXDestinyTowerUserMgr';
import { ZXTowerRankMgr } from './ZXTowerRankMgr';

const FIRST_BAND = 320000179;
const BAND = 320000165;
const OWN_BAND = 'ywbg307_4_1_png';
const OTHER_BAND = 'ywbg307_4_png';
const SLOTS = 4;

const parts = { img_bg: Image, percent: Label, item: each(Component, 0, SLOTS - 1), head: Component, player_name: Label, namecard: Image };

/** A range of standings with its reward. The range of the first place also shows the leader. */
export class WndTowerRank_tbl extends BaseItemRenderer<typeof parts, s_pk_daypos_award_item> {
  OnDataChg(): void {
    const { ui } = this;
    const { sk_high_pos: from, sk_low_pos: to, sk_gift } = this.data;
    const wnd = getWnd('WndTowerRank');
    const schedule = ZXTowerRankMgr.Ins.GetData();
    const isOwnRound = wnd.IsMyRank() && (schedule.mult_server || wnd.GetRound() === schedule.single_round);
    const standing = standingIn(schedule);
    ui.img_bg.source = isOwnRound && isRanked(schedule) && from <= standing && standing <= to ? OWN_BAND : OTHER_BAND;
    ui.percent.text = from === FIRST_PLACE ? strGet(FIRST_BAND) : strFormat(BAND, from / 100);
    item.SetGifts(sk_gift, 'item', SLOTS, this);
    const hasLeader =
      isOwnRound && from === FIRST_PLACE && (schedule.mult_server ? this.showGroupLeader() : this.showLeader(schedule.msg_toptype));
    for (const part of [ui.head, ui.player_name, ui.namecard]) visible(part, hasLeader);
  }

  /** Returns whether there is a leader. */
  private showLeader(topType: number): boolean {
    const { ui } = this;
    const leader = ZXToptenzMgr.Ins.GetTUInfo(topType, 1);
    if (!leader) return false;
    head.SetHead(ui.head, tmpHeadParam.get().SetRankInfo(leader));
    MainCommon.SetUserNameWithGrowthVip(ui.player_name, leader.name, leader.growthVip);
    SetNameFrame(ui.namecard, leader.nNameFrame);
    return true;
  }

  private showGroupLeader(): boolean {
    const { ui } = this;
    const { id, lookFace, lookFaceFrame, szName, growthVip } = ZXDestinyTowerUserMgr.Ins.FirstUserInfo;
    if (!id) return false;
    showPerson(
      { head: ui.head, name: ui.player_name },
      tmpHeadParam.get().SetCardType(lookFace).SetDecorate(lookFaceFrame),
      szName,
      growthVip,
    );
    ui.namecard.source = '';
    return true;
  }
}

registerView('WndTowerRank_tbl', WndTowerRank_tbl, parts, 'ClimbTower_Ranking_tblSkin');
