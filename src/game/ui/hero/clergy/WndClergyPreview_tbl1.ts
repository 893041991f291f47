import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import type { EffectBase } from '#game/data/EffectBase';
import { GetEffectStr } from '#game/data/tables/s_effect';
import { Label } from '#platform/ui/Label';

const parts = { desc: Label };

/** What a hero's titles add to one attribute. */
export class WndClergyPreview_tbl1 extends BaseItemRenderer<typeof parts, EffectBase> {
  OnDataChg(): void {
    this.ui.desc.text = GetEffectStr(this.data.eType, this.data.val);
  }
}

registerView('WndClergyPreview_tbl1', WndClergyPreview_tbl1, parts, 'Clergypreview_tbl1Skin');
