import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { s_inscription_word_item } from '#game/data/tables/s_inscription_word';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { wordIcon } from '../wicked/wickedViews';

const parts = { attr_num: Label, attr_icon: Image };

/** The attributes that one kind of inscription can have. */
export class WndInscriptionWordTbl extends BaseItemRenderer<typeof parts, s_inscription_word_item> {
  OnDataChg(): void {
    this.ui.attr_num.text = this.data.sk_desc;
    this.ui.attr_icon.source = wordIcon(this.data.sk_type);
  }
}

registerView('WndInscriptionWordTbl', WndInscriptionWordTbl, parts, 'Inscription_Word_tblSkin');
