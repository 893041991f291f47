import { strFormat, strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_guild_up } from '#game/data/tables/s_guild_up';
import { neededText, PowerFormate } from '#game/data/text/numberTexts';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import type { GuildListInfo } from '../home/guildRecords';
import { isStrongEnoughFor } from '../home/membership';
import { ZXGuildMgr } from '../home/ZXGuildMgr';

const LEVEL = 22000349;
const MEMBERS = 20004031;
const POWER = 510000358;
const NEEDS_APPROVAL = 30000000011;
const OPEN_TO_ALL = 510000374;
const NEEDS_POWER = 510000359;
const APPLY = 20004020;
const WITHDRAW = 20004021;

const parts = { guildName: Label, lev: Label, leaderName: Label, members: Label, power: Label, requirement: Label, BtnApply: Button };

/** A guild that the player may apply to. */
export class WndGuildList_tbl extends BaseItemRenderer<typeof parts, GuildListInfo> {
  override OnCreateTbl(): void {
    this.tap(this.ui.BtnApply, () => getWnd('WndGuildList').OnBtnApply(this.data));
  }

  OnDataChg(): void {
    const { ui, data: guild } = this;
    ui.guildName.text = guild.guildName;
    ui.lev.text = strFormat(LEVEL, guild.lev);
    ui.leaderName.text = guild.leaderName;
    ui.members.text = strFormat(MEMBERS, guild.memberNum, s_guild_up.Ins.GetMaxMember(guild.lev));
    ui.power.text = strFormat(POWER, PowerFormate(guild.battlePower));
    ui.requirement.text = requirementOf(guild);
    SetCommonTextColor(ui.requirement, isStrongEnoughFor(guild));
    ui.BtnApply.label = strGet(guild.bIsSendJoin ? WITHDRAW : APPLY);
    visible(ui.BtnApply, !ZXGuildMgr.Ins.GetMyGuildInfo());
  }
}

function requirementOf({ joinNeedPower, leaderAllow }: GuildListInfo): string {
  if (joinNeedPower > 0) return strFormat(NEEDS_POWER, neededText(joinNeedPower, 1));
  return strGet(leaderAllow ? NEEDS_APPROVAL : OPEN_TO_ALL);
}

registerView('WndGuildList_tbl', WndGuildList_tbl, parts, 'GuildList_tblSkin');
