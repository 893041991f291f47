/*
 * Draws one shrine of the ring from its kind of draw, which selects the name, the pictures and a
 * tween. It keeps no selection of its own: a tap reports the position to the temple window, which
 * turns the ring.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { CAMP_DRAWS } from './campDraws';

const parts = { g_sel: Group, name: Label, img: Image, img_camp: Image, btnRule: Button, sx: each(TweenGroup, 1, 6) };

/** The shrine of a camp on the temple's ring, by its kind of draw. */
export class WndCampTempleTblLottery extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_sel, () => getWnd('WndCampTemple').OnSelLottery(this.itemIndex));
    this.tap(this.ui.btnRule, () => getWnd('WndTipProbability').Open(this.data));
  }

  OnDataChg(): void {
    const { ui } = this;
    const look = ZX_GLOBAL.CAMP_LOTTERY_SHOW[this.data];
    if (!look) return;
    // Moves the anchor to the middle, so that scaling and rotation work about the centre.
    this.anchorOffsetX = this.width / 2;
    this.anchorOffsetY = this.height / 2;
    ui.name.text = look.name;
    ui.img.source = look.img;
    ui.img_camp.source = look.img_camp;
    // `sx` is numbered from 1 and positions from 0, hence the + 1: kind 5 is at position 2 and
    // plays `sx[3]`.
    this.PlayUITween(ui.sx[CAMP_DRAWS.indexOf(this.data) + 1], 0);
  }
}

registerView('WndCampTempleTblLottery', WndCampTempleTblLottery, parts, 'CampTemple_tblSkin');
