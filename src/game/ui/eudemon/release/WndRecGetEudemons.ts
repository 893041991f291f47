/*
 * Shows what a group of eudemons would yield and, on confirmation, sends their ids to the server
 * to be sold. `Open` stores the group before it opens the window, because the refresh computes the
 * list of returns from it. The eudemons themselves are not removed here. Hiding the window forgets
 * the group and empties the list.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import type { EudemonInfo } from '../store/EudemonInfo';
import { WndRecGetEudemonsTbl } from './rows';

const TITLE = 410000531;
const TIPS = 410000532;

const parts = { title: Label, tips: Label, list: rows(WndRecGetEudemonsTbl), btnYes: Button };

/** What comes back for eudemons that are released, and the last question before they are. */
export class WndRecGetEudemons extends UIBase<typeof parts> {
  static get Ins(): WndRecGetEudemons {
    return singleton(this);
  }

  private eudemons: readonly EudemonInfo[] = [];
  private readonly mList = new ArrayCollection<ItemBase>();
  /**
   * Tied to the same event that the selling window observes, the answer to a sale.
   */
  private readonly guard = new RequestGuard(Evt.eudemonSaleAnswered);

  /**
   * Without eudemons the window does not open at all, and a group set earlier stays as it is.
   */
  Open(...eudemons: readonly EudemonInfo[]): void {
    if (!eudemons.length) return;
    this.eudemons = eudemons;
    UIMgr.Ins.OpenWindow(WND.WndRecGetEudemons);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tips.text = strGet(TIPS);
    this.mList.source = returnsOf(this.eudemons);
    MoveListFocus(ui.list, 0, 0);
  }

  override OnHideWindow(): void {
    this.eudemons = [];
    this.mList.removeAll();
  }

  private OnBtnYes(): void {
    // An id of 0 becomes an empty array, which `flatMap` drops, so previews that nobody owns are
    // left out; if no id remains, nothing is sent.
    const ids = this.eudemons.flatMap(({ idEudemon }) => idEudemon || []);
    if (ids.length) this.guard.send(MsgT7VQ2.CreateEudemonSell(ids), this.thenClose());
  }
}

/** One entry for each item type, in the order of the table. */
function returnsOf(eudemons: readonly EudemonInfo[]): ItemBase[] {
  // Adds up amounts by item type. Rows with types [5, 7] and amounts [2, 0], then [5] and [3],
  // give a single entry, 5 with amount 5: a zero or absent amount adds no entry.
  const amounts = new Map<number, number>();
  for (const row of eudemons.flatMap(({ nType }) => s_item_sell.Ins.Query(nType) ?? []))
    for (const [i, type] of row.TypeArr.entries()) if (row.NumArr[i]) amounts.set(type, (amounts.get(type) ?? 0) + row.NumArr[i]);
  // A map iterates in the order of first insertion, so an item stands where it was first met,
  // however often its amount grew later.
  return [...amounts].map(([type, amount]) => new ItemBase(type, amount));
}

registerWindow('WndRecGetEudemons', WndRecGetEudemons, parts, DIALOG);
