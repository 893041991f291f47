import { MoveListFocus } from '#core/ui/listFocus';
import { visible } from '#core/ui/visible';
import type { CardInfo } from '#game/model/CardInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import type { UIComponent } from '#platform/ui/UIComponent';
import type { ChoiceRow, Chooser } from '../choose/ChoiceItemTbl';

/** The items of a list from which the player chooses. `chooser` knows which ones are chosen, and handles the taps. */
export class PickList<T> {
  private readonly entries = new ArrayCollection<ChoiceRow<T>>();

  constructor(private readonly chooser: Chooser<T>) {}

  get items(): T[] {
    return this.entries.source.map((row) => row.item);
  }

  /** Fills the list. `none` is shown if there is nothing to list. */
  show(list: List, items: readonly T[], none?: UIComponent, toTop = true): void {
    this.entries.source = items.map((item) => ({ item, chooser: this.chooser }));
    list.dataProvider = this.entries;
    if (toTop) MoveListFocus(list, 0, 0);
    visible(none, !items.length);
  }

  /** Call this when the choice has changed. The list does not scroll. */
  redraw(): void {
    this.entries.allUpdated();
  }

  clear(): void {
    this.entries.removeAll();
  }
}

export const ownHeroes = (): CardInfo[] => [...ZxCardMgr.Ins.GetCInfoAll().values()];
