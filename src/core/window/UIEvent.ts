/** What the window manager tells; the event's data is the window id. The mask and the top bar are never spoken of. */
export const UIEvent = {
  /** Before the skin is ready. */
  ON_OPEN_WINDOW: 'ui_open',
  ON_SHOW_WINDOW: 'ui_show',
  ON_CLOSE_WINDOW: 'ui_close',
  /** Another window covers the screen now; 0 when none does. */
  ON_FULL_SCR_WND_UPDATE: 'ui_fullscr',
  /** There is no window with the id that somebody wants to open. */
  ON_MISSING_WINDOW: 'ui_missing',
  /** A skin that the window needs is not to be had. Told once an opening, however often it is tried again. */
  ON_SKIN_FAILED: 'ui_skin_failed',
} as const;
