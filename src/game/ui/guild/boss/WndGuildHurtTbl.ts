/*
 * Draws a row of the damage ranking and lets the player replay the fight behind it. OnDataChg
 * decides by place whether the replay button is seen; a tap reads the row's current data, so the
 * handler is attached just once.
 */
import { errorTip_strGet } from '#core/base/tips';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { playerLine, showRankLine } from '#game/ui/pvp/rankings/rankLines';
import type { ToptenzUserInfo } from '#game/ui/pvp/rankings/ToptenzUserInfo';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';

const NO_REPORT = 310403002;
const REPLAYED_PLACES = 3;

const parts = { pos: Label, Name: Label, namecard: Image, score: Label, imgReport: Button };

/** A member's damage to the boss. The fights of the best can be replayed. */
export class WndGuildHurtTbl extends BaseItemRenderer<typeof parts, ToptenzUserInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.imgReport, () => this.OnReport());
  }

  OnDataChg(): void {
    showRankLine(this, playerLine(this.data));
    // Places 1 to 3 have the button, place 4 does not.
    visible(this.ui.imgReport, this.data.pos <= REPLAYED_PLACES);
  }

  private OnReport(): void {
    // The || also replaces a current map of 0, not just missing info, by the first map of this map
    // type.
    const map = ZXActivityMapMgr.Ins.GetInfo(MapType.guildBoss)?.nCurMap || s_sgmap.Ins.GetBeginMapId(MapType.guildBoss);
    // extData names the report to ask for. A row without it gives a tip instead of a request.
    if (this.data.extData) ReportMgr.Ins.QueryMapReport(this.data.extData, map, Func.guildBoss);
    else errorTip_strGet(NO_REPORT);
  }
}

registerView('WndGuildHurtTbl', WndGuildHurtTbl, parts, 'Guild_Boss_hurt_tblSkin');
