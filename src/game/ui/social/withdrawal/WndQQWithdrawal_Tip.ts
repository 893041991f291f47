/*
 * A notice at the top of the screen shows a text handed over beforehand, and fades when it is
 * tapped.
 */
import { registerView } from '#core/ui/views';
import { TopNotice } from '#game/ui/common/notices/TopNotice';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const parts = { desc: Label, g_tip: UIComponent };

/** Tells the player why he cannot withdraw money. */
export class WndQQWithdrawal_Tip extends TopNotice<typeof parts> {
  private text = '';

  override GetFlyType(): number {
    return 103;
  }

  /**
   * Must be called before `OnCreate`, which copies the text to the label once; a later call
   * doesn't change the label.
   */
  SetErrStr(text: string): void {
    this.text = text;
  }

  override OnCreate(): void {
    this.ui.desc.text = this.text;
    this.UpdatePos();
    this.tap(this.ui.g_tip, () => this.fade());
  }
}
registerView('zx.core.WndQQWithdrawal_Tip', WndQQWithdrawal_Tip, parts, 'QQWithdrawal_TipsSkin');
