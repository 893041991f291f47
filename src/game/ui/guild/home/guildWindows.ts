/** What the guild's windows share. */

import type { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { getWnd } from '#game/ui/getWnd';
import { Evt } from '#wire/Evt';
import { ZXGuildMgr } from './ZXGuildMgr';

type GuildWindow = Pick<UIBase, 'AddObserver' | 'SimpleClose'>;

export const DONE = 20004072;
export const FAILED = 20004071;

/** For `OnInit`: the window closes when the player's guild is gone. `onRecord` runs for every other guild record. */
export function closeWithGuild(window: GuildWindow, onRecord?: () => void): void {
  window.AddObserver(Evt.guildRecordChanged, () => (ZXGuildMgr.Ins.GetMyGuildInfo() ? onRecord?.call(window) : window.SimpleClose()));
}

/** For `OnInit`: as soon as the player has a guild, its home takes the place of the window. No button would bring it after that. */
export function closeForHome(window: GuildWindow): void {
  window.AddObserver(Evt.guildRecordChanged, () => {
    if (!ZXGuildMgr.Ins.GetMyGuildInfo()) return;
    window.SimpleClose();
    UIMgr.Ins.OpenPage(() => getWnd('WndGuildMain').CheckOpen());
  });
}
