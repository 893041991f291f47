/** What the guild's windows share. */

import type { UIBase } from '#core/window/UIBase';
import { Evt } from '#wire/Evt';
import { ZXGuildMgr } from './ZXGuildMgr';

export const DONE = 20004072;
export const FAILED = 20004071;

/** For `OnInit`: the window closes when the player's guild is gone. `onRecord` runs for every other guild record. */
export function closeWithGuild(window: Pick<UIBase, 'AddObserver' | 'SimpleClose'>, onRecord?: () => void): void {
  window.AddObserver(Evt.guildRecordChanged, () => (ZXGuildMgr.Ins.GetMyGuildInfo() ? onRecord?.call(window) : window.SimpleClose()));
}
