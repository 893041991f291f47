/*
 * Draws one row of the popup that lists reached tiers: the icon, the name, and the text that
 * tierText builds from the card count and the description. OnDataChg sets every part anew, so a
 * reused row keeps nothing of its former tier.
 */
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_kata_card_relation_item } from '#game/data/tables/s_kata_card_relation';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { tierText } from './relations';

const parts = { icon: Image, relation_name: Label, desc: Label };

/** One tier that has just been reached. */
export class WndKataRelationGet_Tbl extends BaseItemRenderer<typeof parts, s_kata_card_relation_item> {
  OnDataChg(): void {
    const { ui, data: tier } = this;
    ui.icon.source = tier.sk_relation_icon;
    ui.relation_name.text = tier.sk_relation_name;
    ui.desc.text = tierText(tier);
  }
}

registerView('WndKataRelationGet_Tbl', WndKataRelationGet_Tbl, parts, 'KataCard_RelationGetTblSkin');
