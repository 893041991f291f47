import type { Numbered } from '#core/ui/parts';
import type { UIBase } from '#core/window/UIBase';
import { getWnd } from '#game/ui/getWnd';
import type { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import type { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { DataGroup } from '#platform/ui/list/DataGroup';
import { Evt } from '#wire/Evt';
import { ZXGuildMgr } from './ZXGuildMgr';

/** What the guild's windows share. */

export const GUILD_DIALOG = { need_black: true, ani: true } as const;
export const DONE = 20004072;
export const FAILED = 20004071;

/** For `OnInit`: the window closes when the player's guild is gone. `onRecord` runs for every other guild record. */
export function closeWithGuild(window: Pick<UIBase, 'AddObserver' | 'SimpleClose'>, onRecord?: () => void): void {
  window.AddObserver(Evt.guildRecordChanged, () => (ZXGuildMgr.Ins.GetMyGuildInfo() ? onRecord?.call(window) : window.SimpleClose()));
}

export const openRules = (textId: number): void => getWnd<WndTipRule>('WndTipRule').OpenFor(textId);

/** Shows these items in a list that was declared with its rows. */
export function fillList<T>(list: DataGroup, items: readonly T[]): void {
  if (list.dataProvider instanceof ArrayCollection) list.dataProvider.source = [...items];
  else list.dataProvider = new ArrayCollection([...items]);
}

/** Tabs and options: only the one with this number is selected. */
export function selectOnly(buttons: Numbered<ToggleButton>, chosen: number): void {
  for (const [n, button] of buttons.entries()) button.selected = n === chosen;
}
