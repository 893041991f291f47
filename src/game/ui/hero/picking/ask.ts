import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';

/** A question with two buttons. `question` is markup. */
export function askThen(question: string, onYes: () => void, secondLine = ''): void {
  tmpConfirmInfo.get().SetBtnNum(2).SetContent(question).SetContent1(secondLine).SetCbFunc(onYes).OpenWnd();
}
