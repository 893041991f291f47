import { UIMgr } from '#core/window/UIMgr';

/** Opens a window. If it is open already, opening it again would do nothing, so it is redrawn with what it shall show now. */
export function openOrRedraw(window: { OnUpdateUI(): void }, id: number): void {
  const wasOpen = UIMgr.Ins.IsWndVisible(id);
  UIMgr.Ins.OpenWindow(id);
  if (wasOpen) window.OnUpdateUI();
}
