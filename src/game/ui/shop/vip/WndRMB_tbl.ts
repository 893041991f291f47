import { registerView } from '#core/ui/views';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';

/** One item of a VIP gift. */
export class WndRMB_tbl extends ItemTbl {}

registerView('WndRMB_tbl', WndRMB_tbl, {}, 'ItemSkin');
