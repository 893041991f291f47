import { onReset } from '#platform/reset';
import { WndConfirm } from './WndConfirm';

/** Asks the player what a description says. */
export interface ConfirmDialog {
  Open(info: ConfirmInfo): void;
  /** Closes, unless another question has taken the place of this one. */
  Withdraw(info: ConfirmInfo): void;
}

type Callback = (...args: never[]) => void;

/** Questions that the player does not want to be asked again in this run, by their keys. */
const answeredForGood = new Set<number>();
let dialog: ConfirmDialog | undefined;

onReset(() => {
  answeredForGood.clear();
  dialog = undefined;
});

/**
 * A question to the player. One shared description is filled and shown; it keeps its last contents until it is filled again.
 *
 * ```ts
 * tmpComfInfo.get().SetBtnNum(2).SetContent(strGet(50)).SetCbFunc(this.retry, this).OpenWnd();
 * ```
 */
export class ConfirmInfo {
  /** 1: yes only; 2: yes and no; any other number leaves both out. */
  BtnNum = 1;
  /** May hold markup: put what a player wrote into it with `strHtmlFormat`, which escapes. */
  Content = '';
  /** A second line, without markup. */
  Content1 = '';
  Title = '';
  /** Shows the warning that this costs something. */
  CostWarn = false;
  /** Key under which the player can end this question for the rest of the run; 0 for questions that always come. */
  CheckType = 0;
  /** "Yes" leaves the dialog open. */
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

  /** Takes a question back that has lost its point. It needs a description of its own: a shared one may be asking something else. */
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

  /** Replaces the dialog of all descriptions. */
  GSetConfirmWnd(next: ConfirmDialog): void {
    dialog = next;
  }
}

/** The launcher's shared description. */
export const tmpComfInfo = new ConfirmInfo();

onReset(() => tmpComfInfo.Reset());
