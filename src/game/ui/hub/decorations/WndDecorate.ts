import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_decorate_item } from '#game/data/tables/s_decorate';
import { DecorateState } from '#game/model/ZXDecorateMgr';
import { SetMyHead } from '#game/ui/common/playerHeads';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { DecorationPage } from './DecorationPage';
import { headFrames } from './decorationKinds';

const parts = { itemDesc: Label, flag: UIComponent };

/** The page of the head frames. Its button is always visible. For a frame that the player does not have, it opens the way to get it. */
export class WndDecorate extends DecorationPage<typeof parts> {
  readonly kind = headFrames;

  protected override showChoice(row: s_decorate_item, state: DecorateState): void {
    const { ui } = this;
    SetMyHead(ui.myHead, row.sk_id);
    ui.itemDesc.text = row.sk_item_desc;
    ui.btnUse.enabled = state !== DecorateState.worn;
    visible(ui.getDesc, state < DecorateState.owned);
    visible(ui.flag, state === DecorateState.unlockable);
  }
}

registerView('WndDecorate', WndDecorate, parts, 'appearance_decorateSkin');
