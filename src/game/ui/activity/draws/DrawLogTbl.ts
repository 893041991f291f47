/*
 * Shows one entry of a public log as a player's name and the item won, coloured by the item's
 * quality.
 */
import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { s_item_type } from '#game/data/tables/s_item_type';
import type { EMoneyBoxLog } from '#game/model/ZXEMoneyBox';
import { SetTextWithQua, SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Label } from '#platform/ui/Label';

const HAS_WON = 500000466;

const parts = { Playername: Label, itemName: Label };

/** A line of a public log: who has won what. Its skin is a `t:LogLine`, for a dark ground. */
export class DrawLogTbl extends BaseItemRenderer<typeof parts, EMoneyBoxLog> {
  OnDataChg(): void {
    // The log's general parameters are read here as item type and amount, so only entries that use
    // them this way fit this row.
    const { name, growthVip, param1: itemType, param2: amount } = this.data;
    const row = s_item_type.Ins.Query(itemType);
    SetUserNameWithGrowthVip(this.ui.Playername, name, growthVip);
    // An item type without a row gives an empty text and quality 0, while the player's name is
    // still shown.
    SetTextWithQua(this.ui.itemName, row ? strFormat(HAS_WON, row.sk_name, amount) : '', row?.sk_quantity ?? 0);
  }
}

registerView('DrawLogTbl', DrawLogTbl, parts, 'Activity_DrawLog_tblSkin');
