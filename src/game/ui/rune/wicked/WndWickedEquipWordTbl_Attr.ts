import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_wicked_equip_word_item } from '#game/data/tables/s_wicked_equip_word';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { wordIcon } from './wickedViews';

const parts = { attr_num: Label, attr_icon: Image };

/** A random attribute that pieces can have. */
export class WndWickedEquipWordTbl_Attr extends BaseItemRenderer<typeof parts, s_wicked_equip_word_item> {
  OnDataChg(): void {
    this.ui.attr_num.text = this.data.sk_skill_desc;
    this.ui.attr_icon.source = wordIcon(this.data.sk_type);
  }
}

registerView('WndWickedEquipWordTbl_Attr', WndWickedEquipWordTbl_Attr, parts, 'Equip_Word_1tblSkin');
