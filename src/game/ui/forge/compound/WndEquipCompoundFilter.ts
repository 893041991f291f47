/*
 * Lets the player toggle pieces in a list and gives the choice back through a callback. Open
 * copies the choice and the list and keeps the caller's functions in mCaller, which OnSel and
 * IsUsable consult. Each accepted tap builds a new mSel and redraws rows and counter. Hiding the
 * window drops the choice, the list and the caller.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { EquipEntry } from '../equipment/pieces';
import { Equip_CompoundFilter_tbl } from './Equip_CompoundFilter_tbl';
import { isAmong } from './materials';

const TITLE = 21001432;
const HINT = 21001430;

const parts = { title: Label, tips: Label, DataList: rows(Equip_CompoundFilter_tbl), tip_error: Group, sel_num: Label, btnYes: Button };

type Test = (entry: EquipEntry) => boolean;

/** Picks several pieces for the workbench. The caller says what may be picked, and reads `mSel` when the player confirms. */
export class WndEquipCompoundFilter extends UIBase<typeof parts> {
  static get Ins(): WndEquipCompoundFilter {
    return singleton(this);
  }

  mSel: EquipEntry[] = [];
  private readonly mList = new ArrayCollection<EquipEntry>();
  private mCaller?: { readonly max: number; readonly confirm: () => void; readonly mayToggle: Test; readonly isUsable?: Test };

  /** `onFilter` says whether a tap may toggle a piece, `onDisable` whether it is shown as usable. */
  Open(
    selected: readonly EquipEntry[],
    all: readonly EquipEntry[],
    max: number,
    owner: unknown,
    onConfirm: () => void,
    onFilter: Test,
    onDisable?: Test,
  ): void {
    // A copy, so that the caller's own choice stays untouched if the player leaves without
    // confirming.
    this.mSel = [...selected];
    this.mList.source = [...all];
    // Bound to the owner, so callers can pass plain methods that use `this`. Without `onDisable`,
    // IsUsable answers true.
    this.mCaller = { max, confirm: onConfirm.bind(owner), mayToggle: onFilter.bind(owner), isUsable: onDisable?.bind(owner) };
    UIMgr.Ins.OpenWindow(WND.WndEquipCompoundFilter);
  }

  IsUsable(entry: EquipEntry): boolean {
    return this.mCaller?.isUsable?.(entry) ?? true;
  }

  OnSel(entry: EquipEntry): void {
    // `max` only feeds the counter. Keeping to that limit is up to `mayToggle`.
    if (!this.mCaller?.mayToggle(entry)) return;
    // Compares IDs, not objects, so an entry from a newly built list still matches. With 3 and 4
    // chosen, a tap on 4 leaves 3, and a tap on 5 gives 3, 4, 5.
    this.mSel = isAmong(entry, this.mSel) ? this.mSel.filter(({ IInfo }) => IInfo.ID !== entry.IInfo.ID) : [...this.mSel, entry];
    // The entries themselves have not changed, so the rows must be told to draw their mark again.
    this.mList.allUpdated();
    this.OnUpdateUI();
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => {
      // Has to come before closing, because OnHideWindow empties mSel, which the caller reads
      // here.
      this.mCaller?.confirm();
      this.SimpleClose();
    });
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.title.text = strGet(TITLE);
    ui.tips.text = strGet(HINT);
    ui.sel_num.text = `${this.mSel.length}/${this.mCaller?.max ?? 0}`;
    visible(ui.tip_error, !this.mList.length);
  }

  override OnHideWindow(): void {
    this.mSel = [];
    this.mList.removeAll();
    this.mCaller = undefined;
  }
}

registerWindow('WndEquipCompoundFilter', WndEquipCompoundFilter, parts, DIALOG);
