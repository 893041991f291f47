import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import type { NoParts, Parts, Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { loopWhile } from '#game/ui/common/loopWhile';
import { wearSkin } from '#game/ui/common/wearSkin';
import { Button } from '#platform/ui/controls/Button';
import { UIComponent } from '#platform/ui/UIComponent';

export interface StepButton {
  /** The id of its text. */
  readonly label: number;
  readonly skin: string;
  /** Whether the button can be tapped; true by default. */
  readonly enabled?: boolean;
}

const CLAIMABLE_EFFECT = 'kelingqu';

const rowParts = { btnGet: Button, flagGet: UIComponent };

/** A step of a pass: one button and its red dot. Rows add their slots (`tracks.ts`) and their rail (`rail.ts`). */
export abstract class LadderTbl<P extends Parts = NoParts, D = unknown> extends BaseItemRenderer<P & typeof rowParts, D> {
  override OnCreateTbl(): void {
    this.tap(this.common.btnGet, () => this.OnBtnGet());
  }

  protected abstract OnBtnGet(): void;

  protected showButton({ label, skin, enabled = true }: StepButton, hasDot: boolean, sparkles = false): void {
    const { btnGet, flagGet } = this.common;
    btnGet.label = strGet(label);
    btnGet.enabled = enabled;
    wearSkin(btnGet, skin, () => loopWhile(sparkles, btnGet, CLAIMABLE_EFFECT));
    visible(flagGet, hasDot);
  }

  private get common(): Ui<typeof rowParts> {
    return this.ui as Ui<typeof rowParts>;
  }
}

registerView('LadderTbl', LadderTbl, rowParts);
