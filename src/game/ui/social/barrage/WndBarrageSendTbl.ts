import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { getWnd } from '#game/ui/getWnd';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';

const parts = { g_content: Group, Content: Label };

/** A quick phrase. A tap puts it into the input field. */
export class WndBarrageSendTbl extends BaseItemRenderer<typeof parts, string> {
  override OnCreateTbl(): void {
    this.tap(this.ui.g_content, () => getWnd('WndBarrageSend').SetText(this.data));
  }

  OnDataChg(): void {
    this.ui.Content.text = this.data;
  }
}

registerView('WndBarrageSendTbl', WndBarrageSendTbl, parts, 'BarrageSend_tblSkin');
