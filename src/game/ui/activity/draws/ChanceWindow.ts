/*
 * Shows a list of prizes for the chosen tab, while a subclass supplies the prizes through
 * `prizesOn`. A tap stores the tab and redraws only if it is a different one; hiding the window
 * goes back to the first.
 */
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, optional, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { ChanceTbl, type PrizeChance } from './ChanceTbl';

const FIRST_TAB = 1;

/**
 * The tab buttons are optional, so a skin may have fewer than three, or none.
 */
const parts = { list_award: rows(ChanceTbl), btnTab: each(optional(ToggleButton), 1, 3) };

/** The prizes of a draw with their chances, on up to three tabs. It opens on the first. Its skin is a `t:ChanceWindow`. */
export abstract class ChanceWindow extends UIBase<typeof parts> {
  private tab = FIRST_TAB;

  /** Tabs count from 1. */
  protected abstract prizesOn(tab: number): readonly PrizeChance[];

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnUpdateUI(): void {
    this.PartUI_Tabs();
    fillList(this.ui.list_award, this.prizesOn(this.tab));
    // Each newly filled list starts at its top, whatever the scroll position of the tab before.
    MoveListFocus(this.ui.list_award, 0, 0);
  }

  override OnHideWindow(): void {
    this.tab = FIRST_TAB;
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.btnTab, this.tab);
  }

  private OnBtnTab(tab: number): void {
    const isOther = tab !== this.tab;
    this.tab = tab;
    // Tapping the current tab does not refill the list, but the buttons are set again so that this
    // one stays selected.
    if (isOther) this.OnUpdateUI();
    else this.PartUI_Tabs();
  }
}

registerView('ChanceWindow', ChanceWindow, parts);
