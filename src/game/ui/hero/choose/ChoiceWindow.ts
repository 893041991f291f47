import { errorTip_strGet } from '#core/base/tips';
import { MoveListFocus } from '#core/ui/listFocus';
import { type NoParts, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { ChoiceItemTbl, type ChoiceRow, type Chooser } from './ChoiceItemTbl';

const choiceParts = { DataList: rows(ChoiceItemTbl), ratio: Label, g_none: Group, btnConfirm: Button };

/**
 * "Choose n of these": a grid of candidates, a limit, a count and a button. The choice is forgotten when the window hides.
 * A subclass declares `DataList` again, with its own `ChoiceItemTbl`. Candidates are compared by identity.
 */
export abstract class ChoiceWindow<T, P extends Parts = NoParts> extends UIBase<P & typeof choiceParts> implements Chooser<T> {
  /** In the order in which they were chosen. An `Open` puts an earlier choice in. */
  protected mChoice: T[] = [];
  /** The id of the text that appears when the player taps one more than the limit; 0 for none. */
  protected readonly fullTip: number = 0;
  private readonly mList = new ArrayCollection<ChoiceRow<T>>();

  /** What is offered, in the order of the grid. */
  protected abstract candidates(): readonly T[];
  /** How many may be chosen. */
  protected abstract get limit(): number;
  /** Called when the player has confirmed. The window closes afterwards. */
  protected abstract OnConfirm(chosen: T[]): void;

  private get frame(): Ui<typeof choiceParts> {
    return this.ui as Ui<typeof choiceParts>;
  }

  override OnCreateWindow(): void {
    this.frame.DataList.dataProvider = this.mList;
    this.tap(this.frame.btnConfirm, () => {
      if (!this.mayConfirm()) return;
      this.OnConfirm([...this.mChoice]);
      this.SimpleClose();
    });
  }

  override OnUpdateUI(): void {
    const { DataList, g_none } = this.frame;
    this.mList.source = this.candidates().map((item) => ({ item, chooser: this }));
    MoveListFocus(DataList, 0, 0);
    visible(g_none, !this.mList.length);
    this.PartUI_Ratio();
  }

  override OnHideWindow(): void {
    this.mChoice = [];
    this.mList.removeAll();
  }

  override OnNeverShown(): void {
    this.mChoice = [];
  }

  IsSel(item: T): boolean {
    return this.mChoice.includes(item);
  }

  /** A tap on a candidate. */
  OnSel(item: T): void {
    if (this.IsSel(item)) {
      this.mChoice = this.mChoice.filter((other) => other !== item);
      this.redraw(item);
    } else if (this.mChoice.length < this.limit) this.choose(item);
    else if (this.fullTip) errorTip_strGet(this.fullTip);
  }

  /** Called when there is room for one more. Override this to ask the player first. */
  protected choose(item: T): void {
    this.mChoice.push(item);
    this.redraw(item);
  }

  /** Override this to keep the window open. The override has to tell the player why. */
  protected mayConfirm(): boolean {
    return true;
  }

  protected ratioText(): string {
    return `${this.mChoice.length}/${this.limit}`;
  }

  protected redraw(item: T): void {
    const row = this.mList.source.find((one) => one.item === item);
    if (row) this.mList.itemUpdated(row);
    this.PartUI_Ratio();
  }

  private PartUI_Ratio(): void {
    this.frame.ratio.text = this.ratioText();
  }
}

registerView('ChoiceWindow', ChoiceWindow, choiceParts);
