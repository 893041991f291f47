import { strFormat } from '#core/base/strings';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { s_item_type } from '#game/data/tables/s_item_type';
import { Group } from '#platform/ui/Group';
import { type RecordLine, RecordRow } from './RecordRow';

/** Texts that take no values. */
export const PUT_IN = 310000044;
export const TOOK_OUT = 310000045;
const AMOUNT_OF = 310000079;

const recordParts = { List: rows(RecordRow), g_none: Group };

/** An amount of an item as markup, such as "Recruitment Scroll x2". */
export const goodsText = (itemType: number, amount: number): string =>
  strFormat(AMOUNT_OF, amount, s_item_type.Ins.Query(itemType)?.sk_name ?? '');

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
