/** The events of the window manager. Their data is the window id. There are no events for the mask and the top bar. */
export const UIEvent = {
  /** A window is being opened. Its skin may not be loaded yet. */
  ON_OPEN_WINDOW: 'ui_open',
  ON_SHOW_WINDOW: 'ui_show',
  ON_CLOSE_WINDOW: 'ui_close',
  /** The full-screen window has changed. The data is 0 if there is none. */
  ON_FULL_SCR_WND_UPDATE: 'ui_fullscr',
  /** The window that should be opened does not exist. */
  ON_MISSING_WINDOW: 'ui_missing',
  /** The window keeps the player waiting for its skin. */
  ON_SKIN_LATE: 'ui_skin_late',
  /** A skin of the window could not be loaded. This is sent once for each opening, even if loading is retried. */
  ON_SKIN_FAILED: 'ui_skin_failed',
} as const;
