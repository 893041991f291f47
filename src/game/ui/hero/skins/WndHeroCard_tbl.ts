import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { getWnd } from '#game/ui/getWnd';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { canActivate, OWN_LOOK, OWN_LOOK_NAME, OWN_LOOK_QUALITY, skinCost } from './skinRules';

const WORN = 'ywwd572_1_png';
const OWNED = 'ywwd572_2_png';

const parts = { g_tbl: Group, quality: Image, pic: Image, sName: Label, lock: Group, imgState: Image, choose: Image, flag: Image };

/** One look of a hero, by the id of its skin. */
export class WndHeroCard_tbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_tbl, () => getWnd('WndHeroCard').OnSel(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const wnd = getWnd('WndHeroCard');
    const row = s_card_skin.Ins.Query(this.data);
    const id = row ? this.data : OWN_LOOK;
    const isOwned = ZxCardMgr.Ins.CheckSkinActive(id);
    ui.quality.source = `ywtybg043_${row?.sk_quality ?? OWN_LOOK_QUALITY}_png`;
    ui.pic.source = IconInfoMgr.Ins.QueryCardPic(id || wnd.GetCard());
    ui.sName.text = row?.sk_name ?? strGet(OWN_LOOK_NAME);
    ui.lock.visible = !isOwned;
    ui.imgState.source = wnd.GetCurSkin() === id ? WORN : isOwned ? OWNED : undefined;
    ui.choose.visible = wnd.CheckSel(id);
    ui.flag.visible = !!wnd.mCard.idCard && canActivate(id, [skinCost(id, false), skinCost(id, true)]);
  }
}

registerView('WndHeroCard_tbl', WndHeroCard_tbl, parts, 'Hero_Card_tblSkin');
