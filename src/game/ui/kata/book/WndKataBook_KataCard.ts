/*
 * Draws one card of the book from the id it gets as data and opens a preview on a tap. The handler
 * reads the data at the moment of the tap, so a renderer that was given another id previews that
 * one.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { item } from '#game/ui/common/item';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';

const parts = { pic: Image, img_qua: Image, img_bg: Image, star: each(Image, 0, 2), tag: each(Image, 0, 2) };

/** A card of the book, by its id. */
export class WndKataBook_KataCard extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.touchEnabled = true;
    this.tap(this, () => getWnd('WndTipKata').OpenPreview(this.data));
  }

  OnDataChg(): void {
    item.SetKata(this, this.data);
  }
}

registerView('WndKataBook_KataCard', WndKataBook_KataCard, parts, 'KataCard_PortraitSkin');
