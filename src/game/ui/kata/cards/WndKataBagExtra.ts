/*
 * Lists the extra bag in rows of cells. One collection is bound to the list when the window is
 * created and then refilled in place: on an update, when the cards change and when their flags do.
 * The cells and their order come from `KataBag`, and taps are handled by the row renderer.
 */
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { KATA_DIALOG } from './display';
import { KataBag } from './KataBag';
import type { KataInfo } from './KataInfo';
import { CELLS_A_ROW, WndKataBagExtra_Tbl } from './WndKataBagExtra_Tbl';

const parts = { list: rows(WndKataBagExtra_Tbl) };

/** The positions beyond the main bag, for owners of the kata privilege card. */
export class WndKataBagExtra extends UIBase<typeof parts> {
  static get Ins(): WndKataBagExtra {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<readonly (KataInfo | 0)[]>();
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataBagExtra);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
  }

  override OnInit(): void {
    this.AddObserver(Evt.kataCardsChanged, this.OnUpdateUI);
    this.subscriptions.onFlag(KataFlag.Ins, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const cells = KataBag.Ins.cellsOf('extra');
    const length = Math.ceil(cells.length / CELLS_A_ROW);
    // With 10 cells and 4 a row, `length` is 3 and the slices start at 0, 4 and 8; the last holds
    // only 2 cells, because `slice` stops at the end of the array.
    this.mList.replaceAll(Array.from({ length }, (_, row) => cells.slice(row * CELLS_A_ROW, (row + 1) * CELLS_A_ROW)));
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
  }
}

registerWindow('WndKataBagExtra', WndKataBagExtra, parts, KATA_DIALOG);
