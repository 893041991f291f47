import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getTimeStamp2Str } from '#game/model/timeTexts';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SECOND_MS } from '#platform/time/durations';
import { Label } from '#platform/ui/Label';
import type { GuildLogInfo } from '../home/guildRecords';

const HAS_INSPIRED = 320000415;

const parts = { Name: Label, desc: Label, time: Label };

/** A member who has inspired the guild. */
export class WndGuildBattleInspire_Tbl extends BaseItemRenderer<typeof parts, GuildLogInfo> {
  OnDataChg(): void {
    const { operatorName, operatorGrowthVip, timestamp } = this.data;
    SetUserNameWithGrowthVip(this.ui.Name, operatorName, operatorGrowthVip);
    this.ui.desc.text = strGet(HAS_INSPIRED);
    this.ui.time.text = getTimeStamp2Str(timestamp * SECOND_MS, false, false, false);
  }
}

registerView('WndGuildBattleInspire_Tbl', WndGuildBattleInspire_Tbl, parts, 'GuildBattle_Inspire_tblSkin');
