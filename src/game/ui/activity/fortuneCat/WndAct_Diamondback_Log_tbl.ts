/*
 * Turns one log entry into a line of rich text: the player's name in colours that follow his VIP
 * growth, the stake, the multiplier and the winnings.
 */
import { strHtmlFormateParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { EMoneyBoxLog } from '#game/model/ZXEMoneyBox';
import { GetColorWGrowthVIP, GetColorWStrokeGrowthVIP } from '#game/ui/common/main/colours';
import { Label } from '#platform/ui/Label';

const HAS_SPUN = 23000004;

const parts = { desc: Label };

/** A spin in the public log: what was paid, and what came of it. */
export class WndAct_Diamondback_Log_tbl extends BaseItemRenderer<typeof parts, EMoneyBoxLog> {
  OnDataChg(): void {
    const { name, growthVip, param1: paid, param2: won } = this.data;
    // The multiplier is worked out from the two amounts and rounded to two decimals: 100 paid and
    // 115 won give 1.15. A stake of 0 gives 0 instead of a division by zero.
    const multiplier = paid ? Math.round((100 * won) / paid) / 100 : 0;
    this.ui.desc.textFlow = strHtmlFormateParse(
      HAS_SPUN,
      GetColorWGrowthVIP(growthVip),
      GetColorWStrokeGrowthVIP(growthVip),
      name,
      paid,
      multiplier,
      won,
    );
  }
}

registerView('WndAct_Diamondback_Log_tbl', WndAct_Diamondback_Log_tbl, parts, 'Activity_FortuneCat_tbl');
