import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { List } from '#platform/ui/list/List';
import type { EudemonInfo } from '../store/EudemonInfo';
import { isPlaced } from '../store/ZxEudemonMgr';
import { EudemonPicker } from './EudemonPicker';
import { batchFor, CallType, isFodder, isKin, NO_FILTERS, othersThan, type SwallowFilters } from './materials';
import {
  EudemonsChoiceAct_tbl,
  EudemonsChoiceActQua_tbl,
  EudemonsChoicePassive_tbl,
  EudemonsChoicePower_tbl,
  levelText,
  qualityText,
  WndEudemonsChoiceAll_tbl,
} from './rows';

const TITLE = 410000580;
const UNSET_LEVEL = 440000642;
const UNSET_QUALITY = 440000643;
const MOST_AT_ONCE = 100;

enum Tab {
  sameGroup = 1,
  fodder = 2,
}

const parts = {
  DataList: rows(WndEudemonsChoiceAll_tbl),
  tab: each(ToggleButton, 1, 2),
  fodderHint: Label,
  check: CheckBox,
  btnclear: Button,
  // The filter bar: each filter has a button, and a list in a group that drops down.
  normal_skill: Group,
  btnskill1lev: ToggleButton,
  g_skill1_lev: Group,
  skill1lev: rows(EudemonsChoicePower_tbl),
  btnskill2lev: ToggleButton,
  g_skill2_lev: Group,
  skill2lev: rows(EudemonsChoicePassive_tbl),
  btnskill3qua: ToggleButton,
  g_skill3_qua: Group,
  skill3qua: rows(EudemonsChoiceActQua_tbl),
  btnskill3lev: ToggleButton,
  g_skill3_lev: Group,
  skill3lev: rows(EudemonsChoiceAct_tbl),
};

const dropDowns = {
  choosePowerLev: { button: 'btnskill1lev', group: 'g_skill1_lev', list: 'skill1lev', entries: 'EU_POWER_LEV' },
  choosePassiveLev: { button: 'btnskill2lev', group: 'g_skill2_lev', list: 'skill2lev', entries: 'EU_PASSIVE_LEV' },
  chooseActiveQua: { button: 'btnskill3qua', group: 'g_skill3_qua', list: 'skill3qua', entries: 'EU_ACTIVE_QUA' },
  chooseActiveLev: { button: 'btnskill3lev', group: 'g_skill3_lev', list: 'skill3lev', entries: 'EU_ACTIVE_LEV' },
} as const;

/** Chooses a batch of eudemons to be swallowed, with filters and a box for all. */
export class WndEudemonsChoiceAll extends EudemonPicker<typeof parts> {
  static get Ins(): WndEudemonsChoiceAll {
    return singleton(this);
  }

  private mTab = Tab.fodder;
  private filters: SwallowFilters = NO_FILTERS;

  Open(kind: number, main: EudemonInfo | undefined, selected: readonly EudemonInfo[]): void {
    if (!main) return;
    this.prepare(kind, main, selected, CallType.swallow);
    UIMgr.Ins.OpenWindow(WND.WndEudemonsChoiceAll);
  }

  /** Whether it belongs on the tab that is open. */
  IsCanSwallow(main?: EudemonInfo, candidate?: EudemonInfo): boolean {
    return !!main?.row && (this.mTab === Tab.sameGroup ? isKin(main, candidate) : isFodder(candidate));
  }

  OnChoosePowerSkill(level: number): void {
    this.setFilter('choosePowerLev', level);
  }

  OnChoosePassiveSkill(level: number): void {
    this.setFilter('choosePassiveLev', level);
  }

  OnChooseActiveQuaSkill(quality: number): void {
    this.setFilter('chooseActiveQua', quality);
  }

  OnChooseActiveSkill(level: number): void {
    this.setFilter('chooseActiveLev', level);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    const { ui } = this;
    this.tap(ui.tab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnclear, () => this.OnBtnClear());
    this.AddCtrlLsn(ui.check, this.OnCheckAll, Events.CHANGE);
    for (const { button, list, entries } of Object.values(dropDowns)) {
      this.AddCtrlLsn(ui[button], this.PartUI_Filters, Events.CHANGE);
      ui[list].dataProvider = new ArrayCollection([...ZX_GLOBAL[entries]]);
    }
  }

  override OnUpdateUI(): void {
    const { ui, mMainEudemon: main } = this;
    ui.title.text = strGet(TITLE);
    this.PartUI_Tabs();
    this.PartUI_Filters();
    for (const { list } of Object.values(dropDowns)) MoveListFocus(ui[list], 0, 0);
    if (!main?.row) return;
    this.mNeedNum = MOST_AT_ONCE;
    const edible = othersThan(main).filter((eudemon) => this.IsCanSwallow(main, eudemon));
    this.showCandidates(main, batchFor(main, edible, this.filters));
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.mTab = Tab.fodder;
    this.resetFilters();
  }

  protected get list(): List {
    return this.ui.DataList;
  }

  private PartUI_Tabs(): void {
    selectOnly(this.ui.tab, this.mTab);
    visible(this.ui.normal_skill, this.mTab === Tab.sameGroup);
    visible(this.ui.fodderHint, this.mTab === Tab.fodder);
  }

  private PartUI_Filters(): void {
    const { ui, filters } = this;
    ui.btnskill1lev.label = levelText(filters.choosePowerLev, UNSET_LEVEL);
    ui.btnskill2lev.label = levelText(filters.choosePassiveLev, UNSET_LEVEL);
    ui.btnskill3qua.label = qualityText(filters.chooseActiveQua, UNSET_QUALITY);
    ui.btnskill3lev.label = levelText(filters.chooseActiveLev, UNSET_LEVEL);
    for (const { button, group } of Object.values(dropDowns)) visible(ui[group], ui[button].selected);
  }

  private OnBtnTab(tab: Tab): void {
    if (tab === this.mTab) this.PartUI_Tabs();
    else {
      this.mTab = tab;
      this.OnBtnClear();
    }
  }

  private OnBtnClear(): void {
    this.resetFilters();
    this.OnUpdateUI();
  }

  /** Eudemons in a formation are skipped without asking. */
  private OnCheckAll(): void {
    if (this.ui.check.selected) {
      for (const id of this.candidates.source) if (!isPlaced(id) && !this.IsSel(id)) this.OnSel(id);
    } else for (const id of this.mSelList) this.OnSel(id);
  }

  private setFilter(filter: keyof SwallowFilters, value: number): void {
    this.filters = { ...this.filters, [filter]: value };
    this.ui[dropDowns[filter].button].selected = false;
    this.dropChoice();
    this.OnUpdateUI();
  }

  private resetFilters(): void {
    this.filters = NO_FILTERS;
    for (const { button } of Object.values(dropDowns)) this.ui[button].selected = false;
    this.dropChoice();
  }

  private dropChoice(): void {
    this.mSelList = [];
    this.ui.check.selected = false;
  }
}

registerWindow('WndEudemonsChoiceAll', WndEudemonsChoiceAll, parts, DIALOG);
