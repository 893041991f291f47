import { strGet } from '#core/base/strings';
import { onReset } from '#platform/reset';
import { ConfirmInfo } from './ConfirmInfo';

const OK = 500000068;

/** A question with the additional options of the game's dialog. */
export class ConfirmInfo2 extends ConfirmInfo {
  /** How many milliseconds "yes" is disabled at first. */
  BtnGrayTime = 0;
  OnHideFunc?: (isChecked: boolean) => void;
  OnHideObj: unknown;
  BtnYesLabel = strGet(OK);

  SetBtnGrayTime(ms: number): this {
    this.BtnGrayTime = ms;
    return this;
  }

  /** Called whenever the dialog closes, with the state of its check box. */
  SetOnHideFunc(callback: (isChecked: boolean) => void, owner?: unknown): this {
    this.OnHideFunc = callback;
    this.OnHideObj = owner;
    return this;
  }

  SetBtnYesStr(text: string): this {
    this.BtnYesLabel = text;
    return this;
  }
}

/** The game's shared description. */
export const tmpConfirmInfo = new ConfirmInfo2();

onReset(() => tmpConfirmInfo.Reset());
