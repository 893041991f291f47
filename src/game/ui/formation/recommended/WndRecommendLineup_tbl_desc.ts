import { strHtmlParse } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Label } from '#platform/ui/Label';

const parts = { desc: Label };

/** One line of the explanation of a line-up. */
export class WndRecommendLineup_tbl_desc extends BaseItemRenderer<typeof parts, string> {
  OnDataChg(): void {
    this.ui.desc.textFlow = strHtmlParse(this.data);
  }
}

registerView('WndRecommendLineup_tbl_desc', WndRecommendLineup_tbl_desc, parts, 'RecommendLineup_tbl_labelSkin');
