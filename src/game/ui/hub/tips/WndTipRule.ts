/*
 * Shows one text, chosen by its string id, in a dialog. OpenFor stores the id before it asks for
 * the window, because OnUpdateUI reads it from the field; an id of 0 leaves the label as it is.
 */
import { strGet, strHtmlParse } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { Label } from '#platform/ui/Label';
import { WND } from '../../windows';

const parts = { Desc: Label };

/** Shows a text with rules. */
export class WndTipRule extends UIBase<typeof parts> {
  static get Ins(): WndTipRule {
    return singleton(this);
  }

  private mStrId = 0;

  OpenFor(textId: number): void {
    this.mStrId = textId;
    UIMgr.Ins.OpenWindow(WND.WndTipRule);
  }

  override OnUpdateUI(): void {
    if (this.mStrId) this.ui.Desc.textFlow = strHtmlParse(strGet(this.mStrId));
  }
}

registerWindow('WndTipRule', WndTipRule, parts, DIALOG);
