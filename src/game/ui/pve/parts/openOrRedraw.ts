import { UIMgr } from '#core/window/UIMgr';

/** Opens a window that is told what to show, or redraws it: opening it again would not. */
export function openOrRedraw(window: { OnUpdateUI(): void }, id: number): void {
  const wasOpen = UIMgr.Ins.IsWndVisible(id);
  UIMgr.Ins.OpenWindow(id);
  if (wasOpen) window.OnUpdateUI();
}
