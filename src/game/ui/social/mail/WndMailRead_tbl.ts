import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Label } from '#platform/ui/Label';

const parts = { Title: Label };

/** The text of a mail. It is the only row of a list, so that it can be scrolled. Markup is not interpreted. */
export class WndMailRead_tbl extends BaseItemRenderer<typeof parts, string> {
  OnDataChg(): void {
    this.ui.Title.text = this.data;
  }
}

registerView('WndMailRead_tbl', WndMailRead_tbl, parts, 'mail_read_tblSkin');
