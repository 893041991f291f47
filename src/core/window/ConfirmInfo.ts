import { onReset } from '#platform/reset';
import { WndConfirm } from './WndConfirm';

/** Shows the question of a `ConfirmInfo` to the player. */
export interface ConfirmDialog {
  Open(info: ConfirmInfo): void;
  /** Closes the dialog, unless it already shows another question. */
  Withdraw(info: ConfirmInfo): void;
}

type Callback = (...args: never[]) => void;

/** The keys of the questions that the player does not want to be asked again in this run. */
const answeredForGood = new Set<number>();
let dialog: ConfirmDialog | undefined;

onReset(() => {
  answeredForGood.clear();
  dialog = undefined;
});

/**
 * The description of a question to the player. A single shared object is filled and shown. It keeps its content until it is filled again.
 *
 * ```ts
 * tmpComfInfo.get().SetBtnNum(2).SetContent(strGet(50)).SetCbFunc(this.retry, this).OpenWnd();
 * ```
 */
export class ConfirmInfo {
  /** 1: only "yes"; 2: "yes" and "no"; any other number: no buttons. */
  BtnNum = 1;
  /** The text, which can contain markup. Texts by players must be inserted with `strHtmlFormat`, which escapes them. */
  Content = '';
  /** A second line, without markup. */
  Content1 = '';
  Title = '';
  /** Whether the dialog shows the warning about costs. */
  CostWarn = false;
  /** The key with which the player can disable this question for the rest of the run; 0 if he cannot. */
  CheckType = 0;
  /** Whether the dialog stays open after "yes". */
  NoClose = false;
  CbFunc?: Callback;
  CbObj: unknown;
  CbParams?: readonly unknown[];

  /** Empties the description for the next question. */
  get(): this {
    this.Reset();
    return this;
  }

  Reset(): void {
    Object.assign(this, new (this.constructor as new () => ConfirmInfo)());
  }

  SetBtnNum(count: number): this {
    this.BtnNum = count;
    return this;
  }

  SetContent(text: string): this {
    this.Content = text;
    return this;
  }

  SetContent1(text: string): this {
    this.Content1 = text;
    return this;
  }

  SetTitle(text: string): this {
    this.Title = text;
    return this;
  }

  SetCostWarn(warn: boolean): this {
    this.CostWarn = warn;
    return this;
  }

  SetCheckType(key: number): this {
    this.CheckType = key;
    return this;
  }

  SetNoClose(stays: boolean): this {
    this.NoClose = stays;
    return this;
  }

  /** Called on "yes". */
  SetCbFunc(callback: Callback, owner?: unknown, params?: readonly unknown[]): this {
    this.CbFunc = callback;
    this.CbObj = owner;
    this.CbParams = params;
    return this;
  }

  DoCBFunc(): void {
    this.CbFunc?.apply(this.CbObj, (this.CbParams ?? []) as never[]);
  }

  /** An independent copy of the question. Callback, owner and parameters are shared, not copied. */
  Clone(): this {
    return Object.assign(Object.create(Object.getPrototypeOf(this)), this);
  }

  OpenWnd(): void {
    (dialog ?? WndConfirm.Ins).Open(this);
  }

  /**
   * Closes a question that is no longer needed. This requires a separate `ConfirmInfo`, because the shared one may already contain another
   * question.
   */
  Withdraw(): void {
    (dialog ?? WndConfirm.Ins).Withdraw(this);
  }

  GCheckType(key: number): boolean {
    return answeredForGood.has(key);
  }

  GSetCheckType(key: number, ended: boolean): void {
    if (ended) answeredForGood.add(key);
    else answeredForGood.delete(key);
  }

  /** Replaces the dialog for all questions. */
  GSetConfirmWnd(next: ConfirmDialog): void {
    dialog = next;
  }
}

/** The launcher's shared description. */
export const tmpComfInfo = new ConfirmInfo();

onReset(() => tmpComfInfo.Reset());
