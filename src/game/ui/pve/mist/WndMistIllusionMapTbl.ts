import { registerView } from '#core/ui/views';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { setText } from '#game/ui/common/fill';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';

/** An item that monsters may drop. It shows the chance where other slots show the amount. */
export class WndMistIllusionMapTbl extends ItemTbl {
  override OnDataChg(): void {
    super.OnDataChg();
    setText(this, 'num', ZX_GLOBAL.GetMistIllusionItemDrop(this.data.itemType));
  }
}

registerView('WndMistIllusionMapTbl', WndMistIllusionMapTbl, {}, 'ItemSkin');
