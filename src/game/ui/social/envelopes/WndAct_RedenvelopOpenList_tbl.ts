import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { EMoneyBoxLog } from '#game/model/ZXEMoneyBox';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { uName: Label, namecard: Image, num: Label };

/** A player who has claimed an envelope of the activity, and what he got. */
export class WndAct_RedenvelopOpenList_tbl extends BaseItemRenderer<typeof parts, EMoneyBoxLog> {
  OnDataChg(): void {
    const { name, growthVip, nNameFrame, param2 } = this.data;
    SetUserNameWithGrowthVip(this.ui.uName, name, growthVip);
    SetNameFrame(this.ui.namecard, nNameFrame, this.ui.uName);
    this.ui.num.text = String(param2);
  }
}

registerView('WndAct_RedenvelopOpenList_tbl', WndAct_RedenvelopOpenList_tbl, parts, 'redenvelope_OpenList_tblSkin');
