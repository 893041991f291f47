import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { fillList } from '#game/ui/guild/home/guildWindows';
import { Group } from '#platform/ui/Group';
import { type RecordLine, RecordRow } from './RecordRow';

/** Words without places for values. */
export const [PUT_IN, TOOK_OUT] = [310000044, 310000045];

const recordParts = { List: rows(RecordRow), g_none: Group };

/** A dialog that lists who has done what. */
export abstract class RecordWindow extends UIBase<typeof recordParts> {
  /** The newest first. */
  protected abstract get lines(): RecordLine[];

  override OnUpdateUI(): void {
    const { ui, lines } = this;
    fillList(ui.List, lines);
    MoveListFocus(ui.List, 0, 0);
    visible(ui.g_none, !lines.length);
  }
}

registerView('FamilyRecordWindow', RecordWindow, recordParts);
