import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getWnd } from '#game/ui/getWnd';
import { Image } from '#platform/ui/Image';

const parts = { btnFace: Image };

/** A face, by its number. A tap adds its code to the text in the input field. */
export class WndBarrageTalkFaceListTbl extends BaseItemRenderer<typeof parts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.btnFace, () => getWnd('WndBarrageTalk2').AddFaceCode(`#${this.data}#`));
  }

  OnDataChg(): void {
    visible(this.ui.btnFace, !!this.data);
    if (this.data) this.ui.btnFace.source = `emoji_${this.data}_png`;
  }
}

registerView('WndBarrageTalkFaceListTbl', WndBarrageTalkFaceListTbl, parts, 'Barrage_talk_tbl_faceSkin');
