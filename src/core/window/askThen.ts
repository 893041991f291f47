import { tmpConfirmInfo } from './ConfirmInfo2';

/** Asks the player a question with "yes" and "no". `question` is markup, `secondLine` is plain. */
export function askThen(question: string, onYes: () => void, secondLine = ''): void {
  tmpConfirmInfo.get().SetBtnNum(2).SetContent(question).SetContent1(secondLine).SetCbFunc(onYes).OpenWnd();
}
