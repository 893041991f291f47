/*
 * Draws one row of the fight records and opens its battle report on a tap. OnDataChg works out the
 * result from the player's side and picks WON or LOST, from which the texts, the arrow and the
 * usual colours come. The same event reads differently for attacker and defender, so `isAttack`
 * decides the result, the wording and whose id the head gets.
 */
import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import { PVPFlag } from '#game/flag/pvp/PVPFlag';
import { RobTimeStr } from '#game/model/timeTexts';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { MainCommon } from '#game/ui/common/MainCommon';
import { resultBadge } from '#game/ui/reports/marks';
import { SECOND_MS } from '#platform/time/durations';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Ranking } from '#wire/Ranking';
import type { EventInfo } from './EventInfo';

export interface RecordLine {
  readonly event: EventInfo;
  readonly kind: number;
  readonly isAttack: boolean;
}

/**
 * WON and LOST share the same keys, so `look` can stand for either. `points` is a format that
 * takes the number, while `attack` and `defence` are plain texts.
 */
const WON = { colour: 0x399f0c, attack: 10000110, defence: 10000112, points: 10000101, arrow: 'ywbg376_1_png' };
const LOST = { colour: 0xfb4230, attack: 10000111, defence: 10000113, points: 10000102, arrow: 'ywbg376_2_png' };
const NO_CHANGE = 10000103;
const NO_CHANGE_COLOUR = 0x8a6a48;

const parts = {
  winPic: Image,
  fightRes: Label,
  score: Label,
  arrow: Image,
  desc: Label,
  head: Component,
  itemVal: Label,
  flagNew: UIComponent,
  btnReport: Button,
};

/** One fight of the records. */
export class WndPKRecord_tbl extends BaseItemRenderer<typeof parts, RecordLine> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnReport, () => this.OnBtnReport());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { event, isAttack } = this.data;
    // The event says whether the attacker won. If he did and the player defended, `true === false`
    // makes it a loss; if he did not, `false === false` makes it a win for the defender.
    const isWon = event.atkwin === isAttack;
    const look = isWon ? WON : LOST;
    // Winner and loser have separate fields, so the amounts of one fight can differ.
    const points = isWon ? event.i32Money : event.i32ChangeValue;
    ui.winPic.source = resultBadge(isWon);
    ui.fightRes.text = strGet(isAttack ? look.attack : look.defence);
    ui.fightRes.textColor = look.colour;
    // With 0 points the row says that nothing changed, in a colour of its own and without an
    // arrow, whoever won.
    ui.score.text = points ? strFormat(look.points, points) : strGet(NO_CHANGE);
    ui.score.textColor = points ? look.colour : NO_CHANGE_COLOUR;
    ui.arrow.source = look.arrow;
    visible(ui.arrow, !!points);

    MainCommon.SetUserNameWithGrowthVip(ui.desc, event.other_name, event.u8GrowthVip);
    const face = tmpHeadParam.get().SetCardType(event.other_lookface).SetLev(event.other_lev).SetSvip(event.u8Vip);
    // The head is the other player's, so the id comes from the side that the player was not on.
    head.SetHead(ui.head, face.SetDecorate(event.nHeadFrame).SetPlayerID(isAttack ? event.defender : event.atker));
    // `NowSec` and `time` are in seconds and the text is made from milliseconds: now 5000 and a
    // fight at 4400 give 600 s, passed as 600000.
    ui.itemVal.text = RobTimeStr((TimeSeviceGet.Ins.NowSec - event.time) * SECOND_MS);
    // Only a fight later than the last look is marked; one at exactly that time is not.
    visible(ui.flagNew, event.time > PVPFlag.Ins.lastLook.time);
  }

  private OnBtnReport(): void {
    const { event, kind } = this.data;
    if (kind === Ranking.arena) ReportMgr.Ins.QueryPKReport(event);
    else ReportMgr.Ins.QueryPKCSReport(event);
  }
}

registerView('WndPKRecord_tbl', WndPKRecord_tbl, parts, 'Destiny_Battle_Record_tblSkin');
