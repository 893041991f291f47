/*
 * Draws one guild member as a row, with a button that leads to the things that can be done about
 * him. showMember fills the labels shared with the member's card, and OnDataChg adds the name
 * frame, the online state and two parts that depend on who is looking. The button opens
 * WndGuildAffair with the record the row holds when it is tapped.
 */
import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_guild_job } from '#game/data/tables/s_guild_job';
import { GetOfflineTime } from '#game/model/timeTexts';
import { SetNameFrame } from '#game/ui/common/helpers';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { GuildJob } from '#wire/GuildJob';
import type { GuildMemberInfo } from '../home/guildRecords';
import { hasApplicants } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';
import { memberParts, msSinceLogin, ONLINE, showMember } from './memberLooks';

const MANAGE = 20004006;

/**
 * Spreading memberParts keeps this row acceptable to showMember, which needs all of those parts.
 */
const parts = { ...memberParts, namecard: Image, onLineTime: Label, btnAffair: Button, FlagRatify: UIComponent };

/** A member in the list. */
export class WndGuildMember_tbl extends BaseItemRenderer<typeof parts, GuildMemberInfo> {
  override OnCreateTbl(): void {
    this.ui.btnAffair.label = strGet(MANAGE);
    this.tap(this.ui.btnAffair, () => getWnd('WndGuildAffair').Open(this.data));
  }

  OnDataChg(): void {
    const { ui, data: member } = this;
    const isOwn = IsMe(member.idMember);
    showMember(ui, member);
    SetNameFrame(ui.namecard, member.nNameFrame, ui.userName);
    ui.onLineTime.text = member.bIsOnline ? strGet(ONLINE) : GetOfflineTime(msSinceLogin(member.loginTimeStamp));
    // The player's own row has the button whatever his job. For others the table decides by the
    // member's job.
    visible(ui.btnAffair, isOwn || s_guild_job.IsShowAffair(member.job));
    // Appears only on the player's own row, and only from deputy upwards, so it relies on higher
    // jobs having higher numbers in GuildJob.
    visible(ui.FlagRatify, isOwn && ZXGuildMgr.Ins.GetMyJob() >= GuildJob.deputy && hasApplicants());
  }
}

registerView('WndGuildMember_tbl', WndGuildMember_tbl, parts, 'GuildMember_tblSkin');
