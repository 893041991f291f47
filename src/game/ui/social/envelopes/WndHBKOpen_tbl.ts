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
import type { RedPackageGet } from './RedPackageInfo';

const parts = { bg: UIComponent, Name: Label, item_icon: Image, num: Label, sel_flag: UIComponent, max_flag: UIComponent };

/** A player who has taken a share of the envelope. */
export class WndHBKOpen_tbl extends BaseItemRenderer<typeof parts, RedPackageGet> {
  OnDataChg(): void {
    const { ui, data: share } = this;
    SetUserNameWithGrowthVip(ui.Name, share.userName, share.growthVip);
    ui.item_icon.source = IconInfoMgr.Ins.QueryAny(share.itemType);
    ui.num.text = String(share.itemNum);
    visible(ui.sel_flag, IsMe(share.idUser));
    visible(ui.max_flag, getWnd('WndHBKOpen').IsLuckyGuy(share.userName));
    visible(ui.bg, this.itemIndex % 2 === 1);
  }
}

registerView('WndHBKOpen_tbl', WndHBKOpen_tbl, parts, 'RedEnvelopes_OpentblSkin');
