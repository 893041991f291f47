import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { type Letter, Postbox } from './Postbox';

const parts = { txt_title: Label, btnTake: Button };

/** A row with a letter. */
export class WndPostbox_Tbl extends BaseItemRenderer<typeof parts, Letter> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnTake, () => Postbox.Ins.Take(this.data.id));
  }

  OnDataChg(): void {
    const { title, taken } = this.data;
    this.ui.txt_title.text = title;
    this.ui.btnTake.enabled = !taken;
  }
}

registerView('WndPostbox_Tbl', WndPostbox_Tbl, parts, 'postbox_tblSkin');
