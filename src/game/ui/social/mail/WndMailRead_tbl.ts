import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Label } from '#platform/ui/Label';

const parts = { Title: Label };

/** The body of a mail, as the one row of a list that scrolls. It is plain text: tags in it show as they stand. */
export class WndMailRead_tbl extends BaseItemRenderer<typeof parts, string> {
  OnCreateTbl(): void {}

  OnDataChg(): void {
    this.ui.Title.text = this.data;
  }
}

registerView('WndMailRead_tbl', WndMailRead_tbl, parts, 'mail_read_tblSkin');
