import { strFormat } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_card_clergy_item } from '#game/data/tables/s_card_clergy';
import { GetEffectStr } from '#game/data/tables/s_effect';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';

export const CLERGY_LEVEL = 550020942;

const REACHED = 0x4efd00;
const AHEAD = 0x99978f;

const parts = { clergyLev: Label, clergyName: Label, desc: each(Label, 0, 3), imgLine: Image };

export interface ClergyLine {
  readonly row: s_card_clergy_item;
  readonly isReached: boolean;
  readonly isLast: boolean;
}

/** One clergy level with what it adds. */
export class WndClergyPreview_tbl2 extends BaseItemRenderer<typeof parts, ClergyLine> {
  OnDataChg(): void {
    const { ui } = this;
    const { row, isReached, isLast } = this.data;
    ui.clergyLev.text = strFormat(CLERGY_LEVEL, row.sk_lev);
    ui.clergyName.text = row.sk_name;
    ui.imgLine.visible = !isLast;
    for (const [n, label] of ui.desc.entries()) {
      const effect = row.arrEft[n];
      visible(label, !!effect);
      label.text = effect ? GetEffectStr(effect.eType, effect.val) : '';
      label.textColor = isReached ? REACHED : AHEAD;
    }
  }
}

registerView('WndClergyPreview_tbl2', WndClergyPreview_tbl2, parts, 'Clergypreview_tbl2Skin');
