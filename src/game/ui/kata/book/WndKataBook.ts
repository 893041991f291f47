import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_kata_card_relation } from '#game/data/tables/s_kata_card_relation';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { KATA_DIALOG } from '../cards/display';
import { bookCards, choicesOf, frameOf, NO_CHOICE, QUALITY_FILTER } from './bookFilters';
import { WndKataBook_Filter } from './WndKataBook_Filter';
import { WndKataBook_KataCard } from './WndKataBook_KataCard';

/** The texts of the filter buttons while nothing is chosen. */
const FILTER_NAMES = [320000466, 320000467, 320000468];
const NONE_OPEN = -1;

const parts = {
  list: rows(WndKataBook_KataCard),
  btnFilter: each(Button, 0, 2),
  g_filter: each(Group, 0, 2),
  list_filter0: rows(WndKataBook_Filter),
  list_filter1: rows(WndKataBook_Filter),
  list_filter2: rows(WndKataBook_Filter),
};

const noChoices = (): number[] => FILTER_NAMES.map(() => NO_CHOICE);

/** All kata cards that there are, filtered by two relations and a quality. */
export class WndKataBook extends UIBase<typeof parts> {
  static get Ins(): WndKataBook {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<number>();
  /** The filter whose choices are open. */
  private mShow = NONE_OPEN;
  private mFilter = noChoices();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataBook);
  }

  SetFilter(filter: number, value: number): void {
    this.mFilter[filter] = value;
    this.mShow = NONE_OPEN;
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.mList;
    for (const filter of [0, 1, 2] as const) ui[`list_filter${filter}`].dataProvider = new ArrayCollection(choicesOf(filter));
    this.tap(ui.btnFilter, (filter) => this.OnBtnFilter(filter));
  }

  override OnUpdateUI(): void {
    this.mList.source = bookCards(this.mFilter);
    MoveListFocus(this.ui.list, 0, 0);
    this.PartUI_Filters();
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mShow = NONE_OPEN;
    this.mFilter = noChoices();
  }

  private PartUI_Filters(): void {
    for (const [filter, button] of this.ui.btnFilter.entries()) {
      const isOpen = filter === this.mShow;
      const { label = strGet(FILTER_NAMES[filter]), icon = '' } = faceOf(filter, isOpen ? NO_CHOICE : this.mFilter[filter]);
      button.label = label;
      button.icon = icon;
      visible(this.ui.g_filter[filter], isOpen);
    }
  }

  /** A second tap on an open filter clears it. */
  private OnBtnFilter(filter: number): void {
    if (filter === this.mShow) {
      this.SetFilter(filter, NO_CHOICE);
      return;
    }
    this.mShow = filter;
    this.PartUI_Filters();
  }
}

function faceOf(filter: number, value: number): { label?: string; icon?: string } {
  if (value === NO_CHOICE) return {};
  if (filter === QUALITY_FILTER) return { label: frameOf(value)?.sk_quality };
  const relation = s_kata_card_relation.Ins.Query(value);
  return { label: relation?.sk_relation_name, icon: relation?.sk_relation_icon };
}

registerWindow('WndKataBook', WndKataBook, parts, KATA_DIALOG);
