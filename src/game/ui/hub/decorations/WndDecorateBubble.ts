import { registerView } from '#core/ui/views';
import type { s_decorate_item } from '#game/data/tables/s_decorate';
import type { DecorateState } from '#game/model/ZXDecorateMgr';
import { Label } from '#platform/ui/Label';
import { DecorationPage } from './DecorationPage';
import { chatBubbles } from './decorationKinds';

const parts = { tip_name: Label };

/** The page of the chat bubbles. */
export class WndDecorateBubble extends DecorationPage<typeof parts> {
  readonly kind = chatBubbles;

  protected override showChoice(row: s_decorate_item, state: DecorateState): void {
    super.showChoice(row, state);
    this.ui.bubble.source = row.sk_decorate_img;
    this.ui.tip_name.text = row.sk_item_desc;
  }
}

registerView('WndDecorateBubble', WndDecorateBubble, parts, 'appearance_tipSkin');
