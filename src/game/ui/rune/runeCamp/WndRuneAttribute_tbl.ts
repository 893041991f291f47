/*
 * Draws one row of a list of camp attributes: the row's record supplies both the source of the
 * background image and the text, and the view is registered with its own skin,
 * RuneAttribute_tblSkin.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_rune_camp_attr_preview_item } from '#game/data/tables/s_rune_camp_attr_preview';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { attributeText } from '../runes/runeViews';

const parts = { bg: Image, desc: Label };

/** A camp attribute that runes can get. */
export class WndRuneAttribute_tbl extends BaseItemRenderer<typeof parts, s_rune_camp_attr_preview_item> {
  OnDataChg(): void {
    this.ui.bg.source = this.data.sk_iconid;
    this.ui.desc.text = attributeText(this.data);
  }
}

registerView('WndRuneAttribute_tbl', WndRuneAttribute_tbl, parts, 'RuneAttribute_tblSkin');
