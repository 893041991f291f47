import { tmpComfInfo } from '#core/window/ConfirmInfo';

/** Shows a message with one button. `then` runs when the player presses it. The text can contain markup. */
export function tellPlayer(text: string, then?: () => void, title = '', owner?: unknown): void {
  const info = tmpComfInfo.get().SetBtnNum(1).SetContent(text).SetTitle(title);
  if (then) info.SetCbFunc(then, owner);
  info.OpenWnd();
}
