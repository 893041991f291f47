/*
 * Draws one entry of a red package's log: who took a share, which item and how many. It marks the
 * player's own entry and the best one, and asks WndGuildRedPackageOpen about the latter because
 * the entry itself does not know.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe } from '#game/ui/common/main/players';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { GuildRedPackageLog } from './redPackages';

const parts = { userName: Label, img_self: UIComponent, item_icon: Image, item_num: Label, max_flag: UIComponent };

/** One member's share. */
export class WndGuildRedPackageOpen_tbl extends BaseItemRenderer<typeof parts, GuildRedPackageLog> {
  OnDataChg(): void {
    const { ui, data: share } = this;
    SetUserNameWithGrowthVip(ui.userName, share.name, share.groupVip);
    ui.item_icon.source = IconInfoMgr.Ins.QueryItem(share.itemType);
    ui.item_num.text = String(share.itemNum);
    visible(ui.img_self, IsMe(share.idReceiver));
    // The row's index stands for its place in the log, so the list must show the log unsorted. The
    // window is fetched by name, as it imports this row and importing it back would form a cycle.
    visible(ui.max_flag, getWnd('WndGuildRedPackageOpen').IsMaxRed(share.idRedPackage, this.itemIndex));
  }
}

registerView('WndGuildRedPackageOpen_tbl', WndGuildRedPackageOpen_tbl, parts, 'GuildRedPackageOpen_tblSkin');
