/*
 * Fills one row with an applicant to the guild and passes the player's decision on. OnCreateTbl
 * wires both buttons, and OnDataChg redraws the row from the record it holds. The tap handlers
 * read this.data when they run, so they act on the applicant shown at that moment. The row sends
 * nothing itself: WndGuildMemberRatify carries out the decision.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { NumValFormate } from '#game/data/text/numberTexts';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import type { GuildJoinInfo } from '../home/guildRecords';
import { absenceText, msSinceLogin, ONLINE } from './memberLooks';

const parts = { head: Component, userName: Label, power: Label, onLineTime: Label, btnYES: Button, btnNO: Button };

/** An application. */
export class WndGuildMemberRatifyTbl extends BaseItemRenderer<typeof parts, GuildJoinInfo> {
  override OnCreateTbl(): void {
    const window = () => getWnd('WndGuildMemberRatify');
    // Approve and Refuse take a list of applicants, so a single row passes an array of one.
    this.tap(this.ui.btnYES, () => window().Approve([this.data]));
    this.tap(this.ui.btnNO, () => window().Refuse([this.data]));
  }

  OnDataChg(): void {
    const { ui, data: applicant } = this;
    const face = tmpHeadParam.get().SetPlayerID(applicant.idTarget).SetCardType(applicant.lookFace).SetAvatarUrl(applicant.LookfaceUrl);
    head.SetHead(ui.head, face.SetLev(applicant.lev).SetSvip(applicant.vipLev).SetDecorate(applicant.lookFaceFrame));
    SetUserNameWithGrowthVip(ui.userName, applicant.userName, applicant.GrowthVip);
    ui.power.text = NumValFormate(applicant.battlePower);
    // The login stamp matters only for somebody offline, where absenceText turns the milliseconds
    // since then into words.
    ui.onLineTime.text = applicant.isOnline ? strGet(ONLINE) : absenceText(msSinceLogin(applicant.LoginTimeStamp));
  }
}

registerView('WndGuildMemberRatifyTbl', WndGuildMemberRatifyTbl, parts, 'GuildMemberRatify_tblSkin');
