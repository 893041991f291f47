/*
 * Draws another player's call for help: the map, the seeker and a gift. Taps on the head and the
 * button use `this.data` at the moment of the tap, so they act on the call that the row shows
 * then, even if the row has been given new data.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_config } from '#game/data/tables/s_config';
import { MainCommon } from '#game/ui/common/MainCommon';
import { helpMapText } from '#game/ui/social/chat/coded/codedLines';
import { type HelpInfo, hasCleared } from '#game/ui/social/seekHelp/HelpInfo';
import { ZXSeekHelpMgr } from '#game/ui/social/seekHelp/ZXSeekHelpMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { showFirstGift } from '../parts/showFirstGift';
import { Ground, openDefenceOf, showPlayer } from './helpRows';

const parts = { imgBg: Image, lblDesc: Label, seekName: Label, head: Component, item: Component, btnDo: Button };

/** The call of another player. */
export class WndSeekHelp_TblList extends BaseItemRenderer<typeof parts, HelpInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.head, () => openDefenceOf(this.data.nUserId));
    this.tap(this.ui.btnDo, () => ZXSeekHelpMgr.Ins.CheckHelpOtherReq(this.data.u32MapType, this.data.u32MapId, this.data.nEventId));
  }

  OnDataChg(): void {
    const { ui } = this;
    const { u32MapType: mapType, u32MapId: mapId, nUserId, userBaseInfo: seeker } = this.data;
    // A row can be filled again with another call, so a map without a text has to empty the label.
    ui.lblDesc.text = helpMapText(mapType, mapId) ?? '';
    // Depends on the map alone: two seekers who ask about the same map get the same background.
    ui.imgBg.source = hasCleared(mapType, mapId) ? Ground.cleared : Ground.waiting;
    MainCommon.SetUserNameWithGrowthVip(ui.seekName, seeker.szName, seeker.growth);
    showPlayer(ui.head, nUserId, seeker);
    // The gift comes from a general setting, so it is the same in each row.
    showFirstGift(ui.item, s_config.Ins.QueryVal('BATTLE_HELP_GIFT'));
  }
}

registerView('WndSeekHelp_TblList', WndSeekHelp_TblList, parts, 'SeekHelp_tbl_ListSkin');
