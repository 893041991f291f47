import { UIMgr } from '#core/window/UIMgr';

/** For a window that is told what to show: opening one that is open already would not draw it anew. */
export function openOrRedraw(window: { OnUpdateUI(): void }, id: number): void {
  const wasOpen = UIMgr.Ins.IsWndVisible(id);
  UIMgr.Ins.OpenWindow(id);
  if (wasOpen) window.OnUpdateUI();
}
