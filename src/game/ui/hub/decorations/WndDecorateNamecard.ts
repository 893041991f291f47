import { registerView } from '#core/ui/views';
import type { s_decorate_item } from '#game/data/tables/s_decorate';
import type { DecorateState } from '#game/model/ZXDecorateMgr';
import { Label } from '#platform/ui/Label';
import { DecorationPage } from './DecorationPage';
import { nameFrames } from './decorationKinds';

const parts = { namecard_name: Label };

/** The page of the name frames. */
export class WndDecorateNamecard extends DecorationPage<typeof parts> {
  readonly kind = nameFrames;

  protected override showChoice(row: s_decorate_item, state: DecorateState): void {
    super.showChoice(row, state);
    this.ui.namecard.source = row.sk_decorate_img;
    this.ui.namecard_name.text = row.sk_item_desc;
  }
}

registerView('WndDecorateNamecard', WndDecorateNamecard, parts, 'appearance_namecardSkin');
