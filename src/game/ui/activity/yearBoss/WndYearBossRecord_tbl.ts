/*
 * Draws one entry of a boss log, taking the player's name and frame and the item won from the
 * generic fields of a money-box record.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import type { EMoneyBoxLog } from '#game/model/ZXEMoneyBox';
import { SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

const parts = { uName: Label, namecard: Image, item: Image, num: Label };

/** A row of a year boss's log: who has got which item. */
export class WndYearBossRecord_tbl extends BaseItemRenderer<typeof parts, EMoneyBoxLog> {
  OnDataChg(): void {
    const { ui } = this;
    // The record has only numbered parameters; in this log the first holds the item type and the
    // second the amount, so swapping them would show a wrong icon.
    const { name, growthVip, nNameFrame, param1: itemType, param2: amount } = this.data;
    SetUserNameWithGrowthVip(ui.uName, name, growthVip);
    SetNameFrame(ui.namecard, nNameFrame);
    ui.item.source = IconInfoMgr.Ins.QueryAny(itemType);
    ui.num.text = String(amount);
  }
}

registerView('WndYearBossRecord_tbl', WndYearBossRecord_tbl, parts, 'Activity_challenge_recordtblSkin');
