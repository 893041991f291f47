/** The rows of the logs of the rebate and the welcome gift. What a player got is worded by their skins. */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { EMoneyBoxLog } from '#game/model/ZXEMoneyBox';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Label } from '#platform/ui/Label';

export const GiftLog = { rebate: 14, welcome: 15 } as const;

const parts = { Playername: Label };

abstract class WndAct_ReturnGift_LogTbl extends BaseItemRenderer<typeof parts, EMoneyBoxLog> {
  OnDataChg(): void {
    SetUserNameWithGrowthVip(this.ui.Playername, this.data.name, this.data.growthVip);
  }
}

export class WndAct_ReturnGiftLogTbl extends WndAct_ReturnGift_LogTbl {}
export class WndAct_WelcomeGiftLogTbl extends WndAct_ReturnGift_LogTbl {}

registerView('WndAct_ReturnGiftLogTbl', WndAct_ReturnGiftLogTbl, parts, 'Activity_Return_Gift_tblSkin');
registerView('WndAct_WelcomeGiftLogTbl', WndAct_WelcomeGiftLogTbl, parts, 'Activity_Welcome_Gift_tblSkin');
