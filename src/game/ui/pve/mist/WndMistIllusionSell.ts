/*
 * Lets the player choose loot by kind or by quality and sells the choice after a question. The
 * selection is a set of item types kept apart from the list, and rows, quality boxes and totals
 * are all derived from it. Both the rows and the boxes change it through Toggle, which redraws the
 * touched rows and then the totals. The list is read again at each update, and selection and list
 * are emptied when the window hides.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';

import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { countOf, heldLoot, type Loot, worthOf } from './loot';
import { WndMistIllusionSellTbl } from './WndMistIllusionSellTbl';

const NOTHING_CHOSEN = 320000488;
const REALLY_SELL = 320000489;
/** When the window opens, loot of this quality or a higher one is ticked. */
const LOWEST_QUALITY = 4;

const parts = {
  list: rows(WndMistIllusionSellTbl),
  g_none: UIComponent,
  check_qua: each(CheckBox, 0, 3),
  total_num: Label,
  price_num0: Label,
  btnSell: Button,
};

/** Sells what the player has found in the mist illusion, always all pieces of a kind. */
export class WndMistIllusionSell extends UIBase<typeof parts> {
  static get Ins(): WndMistIllusionSell {
    return singleton(this);
  }

  /**
   * Handed to the list control once, in OnCreateWindow. Later only its content changes, so the
   * control keeps its provider.
   */
  private readonly mList = new ArrayCollection<Loot>();
  /** The types of the chosen loot. */
  private readonly mSel = new Set<number>();
  /**
   * Pairs the sale request with the event that answers it.
   */
  private readonly selling = new RequestGuard(Evt.itemSaleAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndMistIllusionSell);
  }

  /**
   * Compares types and not objects, because heldLoot builds new Loot objects at each call.
   */
  CheckSel(loot: Loot): boolean {
    return this.mSel.has(loot.itemType);
  }

  /** Selects all of these, or none of them if all were selected. */
  Toggle(rows: readonly Loot[]): void {
    // Has to be read before the loop, which changes the selection. If 2 of 3 rows are chosen, the
    // first call adds the third, and a second call removes all 3.
    const wereSelected = this.areSelected(rows);
    for (const loot of rows) {
      if (wereSelected) this.mSel.delete(loot.itemType);
      else this.mSel.add(loot.itemType);
      // Makes the list draw this row again, and with it the tick that the row reads from CheckSel.
      this.mList.itemUpdated(loot);
    }
    this.PartUI_Totals();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    this.tap(ui.check_qua, (box) => this.Toggle(this.rowsOfBox(box)));
    this.tap(ui.btnSell, () => this.OnBtnSell());
  }

  override OnUpdateUI(): void {
    this.mList.source = heldLoot();
    visible(this.ui.g_none, !this.mList.length);
    MoveListFocus(this.ui.list, 0, 0);
    this.PartUI_Totals();
  }

  override OnHideWindow(): void {
    // The window is a singleton, so without this the old choice would still be there at the next
    // opening.
    this.mSel.clear();
    this.mList.removeAll();
  }

  /**
   * Box 0 covers quality 4, box 1 quality 5, and so on upwards.
   */
  private rowsOfBox(box: number): Loot[] {
    return this.mList.source.filter(({ quality }) => quality === LOWEST_QUALITY + box);
  }

  /**
   * Goes through the rows now listed, so a selected type that the player no longer holds adds
   * nothing to the totals or the request.
   */
  private get chosen(): Loot[] {
    return this.mList.source.filter((loot) => this.CheckSel(loot));
  }

  private areSelected(rows: readonly Loot[]): boolean {
    // The length test is needed because every is true for an empty array, and a box without any
    // loot would appear ticked.
    return rows.length > 0 && rows.every((loot) => this.CheckSel(loot));
  }

  private PartUI_Totals(): void {
    const { ui } = this;
    // Sets the boxes from the selection, whatever a tap did to them. Choosing the last open row of
    // a quality thus ticks its box as well.
    for (const [box, check] of ui.check_qua.entries()) check.selected = this.areSelected(this.rowsOfBox(box));
    // Counts pieces, not kinds: 3 pieces at 10 and 2 pieces at 5 give a total of 5 and a price of
    // 40.
    ui.total_num.text = String(countOf(this.chosen));
    ui.price_num0.text = NumValFormate(worthOf(this.chosen));
  }

  private OnBtnSell(): void {
    // Taken once before the question, so the request holds the rows chosen when the button was
    // tapped.
    const { chosen } = this;
    if (chosen.length) askThen(strGet(REALLY_SELL), () => this.selling.send(MsgT7VQ2.ItemSellReq(chosen), this.thenClose()));
    else errorTip_strGet(NOTHING_CHOSEN);
  }
}

registerWindow('WndMistIllusionSell', WndMistIllusionSell, parts, DIALOG);
