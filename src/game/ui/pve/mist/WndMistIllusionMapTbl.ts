import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setText } from '#game/ui/common/fill';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';

/** Something that may drop, with its chance in place of an amount. */
export class WndMistIllusionMapTbl extends ItemTbl {
  override OnDataChg(): void {
    super.OnDataChg();
    setText(this, 'num', ZX_GLOBAL.GetMistIllusionItemDrop(this.data.itemType));
  }
}

registerView('WndMistIllusionMapTbl', WndMistIllusionMapTbl, {}, 'ItemSkin');
