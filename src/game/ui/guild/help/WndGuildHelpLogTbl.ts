import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_config } from '#game/data/tables/s_config';
import { tmpTimeParam } from '#game/model/TimeStrParam';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import type { GuildHelpLog } from './helpRules';

const parts = { time: Label, helper: Label, helped: Label, given: Label };

/** An entry of the log: a member who has given something to another. */
export class WndGuildHelpLogTbl extends BaseItemRenderer<typeof parts, GuildHelpLog> {
  OnDataChg(): void {
    const { ui, data: line } = this;
    const time = tmpTimeParam.get().SetTimeStamp(line.nTime * SECOND_MS);
    ui.time.text = time.SetDay(false).Str.trim();
    ui.given.text = `${item.GetName(line.nItemType)} x${s_config.Ins.QueryVal('GUILD_HELP_ADD_PROGRESS')}`;
    SetUserNameWithGrowthVip(ui.helper, line.szHelpName, line.u8HelpGrowthVip);
    SetUserNameWithGrowthVip(ui.helped, line.szBeHelpName, line.u8BeHelpGrowthVip);
  }
}

registerView('WndGuildHelpLogTbl', WndGuildHelpLogTbl, parts, 'GuildHelpLog_tblSkin');
