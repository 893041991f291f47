/*
 * Draws one camp of the ring from its `CampEntry`: pictures, name and a mark if the camp is
 * finished. The entry brings its own `choose` callback, so this renderer needs no knowledge of the
 * window around it.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { campName } from '../mazeViews';
import { RoguelikeMgr } from '../RoguelikeMgr';

export interface CampEntry {
  readonly camp: number;
  choose(): void;
}

const parts = { g_sel: UIComponent, img: Image, imgCamp: Image, campName: Label, imgPass: UIComponent };

/** A camp on the ring. A tap brings it to the front. */
export class WndRoguelike_Camp_tbl extends BaseItemRenderer<typeof parts, CampEntry> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_sel, () => this.data.choose());
  }

  OnDataChg(): void {
    const { ui } = this;
    const { camp } = this.data;
    // With the anchor in the middle, the position of the item refers to its centre and not to its
    // top left corner.
    this.anchorOffsetX = this.width / 2;
    this.anchorOffsetY = this.height / 2;
    ui.img.source = `Nywbg078_${camp}_png`;
    ui.imgCamp.source = `ywbg091_${camp}_png`;
    ui.campName.text = campName(camp);
    // Without the player's run data the mark stays hidden.
    ui.imgPass.visible = !!RoguelikeMgr.Ins.GetUserInfo()?.hasFinished(camp);
  }
}

registerView('WndRoguelike_Camp_tbl', WndRoguelike_Camp_tbl, parts, 'Roguelike_Camp_tblSkin');
