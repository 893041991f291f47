/*
 * Lets the player mark free eudemons in a list and hands the marked ones to the window that asks
 * for confirmation; nothing is sent to the server from here. The choice is kept in one set of
 * objects, which the rows query through `IsSel` and change through `OnSel`. Each refresh rebuilds
 * the list from the store and drops chosen eudemons that are no longer free. A successful answer
 * to a sale triggers that refresh, and hiding the window empties both the choice and the list.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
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
import { Evt } from '#wire/Evt';
import { ENOUGH_CHOSEN } from '../picker/EudemonPicker';
import { othersThan } from '../picker/materials';
import type { EudemonInfo } from '../store/EudemonInfo';
import { orderedBy } from '../store/orderedBy';
import { isPlaced } from '../store/ZxEudemonMgr';
import { WndEudemonsSell_tbl } from './rows';
import { WndRecGetEudemons } from './WndRecGetEudemons';

const CHOSEN_OF_MOST = 410000541;
const NONE_CHOSEN = 410000542;
const MOST_AT_ONCE = 100;

const parts = { DataList: rows(WndEudemonsSell_tbl), g_none: Group, text_sel: Label, btnSell: Button };

/** Chooses several free eudemons to release at once. The least valuable come first. */
export class WndEudemonsSell extends UIBase<typeof parts> {
  static get Ins(): WndEudemonsSell {
    return singleton(this);
  }

  private readonly offered = new ArrayCollection<EudemonInfo>();
  /**
   * Holds the objects themselves, so membership goes by identity. That works across refreshes
   * because the store keeps the same object for a eudemon it already knows.
   */
  private readonly chosen = new Set<EudemonInfo>();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndEudemonsSell);
  }

  IsSel(eudemon: EudemonInfo): boolean {
    return this.chosen.has(eudemon);
  }

  /**
   * Taking a eudemon back works even at the limit, since removal is tested first; only the 101st
   * choice is refused with a message.
   */
  OnSel(eudemon: EudemonInfo): void {
    if (this.IsSel(eudemon)) this.chosen.delete(eudemon);
    else if (this.chosen.size < MOST_AT_ONCE) this.chosen.add(eudemon);
    else errorTip_strGet(ENOUGH_CHOSEN);
    // The choice lives outside the eudemon, so the list has to be told that this entry needs
    // redrawing.
    this.offered.itemUpdated(eudemon);
    this.PartUI_Count();
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.offered;
    // Spreading the set passes a separate array, so clearing the choice here later does not empty
    // the confirmation.
    this.tap(this.ui.btnSell, () => (this.chosen.size ? WndRecGetEudemons.Ins.Open(...this.chosen) : errorTip_strGet(NONE_CHOSEN)));
  }

  override OnInit(): void {
    this.AddObserver(Evt.eudemonSaleAnswered, ({ data }) => data && this.OnUpdateUI());
  }

  override OnUpdateUI(): void {
    const free = othersThan().filter(({ idEudemon }) => !isPlaced(idEudemon));
    // Deleting from a set while looping over it is well defined in JavaScript: the remaining
    // entries are still visited.
    for (const eudemon of this.chosen) if (!free.includes(eudemon)) this.chosen.delete(eudemon);
    this.offered.source = orderedBy(free, [(e) => e.IsAwake(), (e) => e.GetSQua(), (e) => e.GetScore()]);
    MoveListFocus(this.ui.DataList, 0, 0);
    visible(this.ui.g_none, !free.length);
    this.PartUI_Count();
  }

  override OnHideWindow(): void {
    this.chosen.clear();
    this.offered.removeAll();
  }

  private PartUI_Count(): void {
    // With 30 on offer and 2 chosen the numbers are 2 and 30; with 250 on offer the second stays
    // at 100. It reads the length of the list, so `offered` has to be filled first.
    this.ui.text_sel.text = strFormat(CHOSEN_OF_MOST, this.chosen.size, Math.min(MOST_AT_ONCE, this.offered.length));
  }
}

registerWindow('WndEudemonsSell', WndEudemonsSell, parts, DIALOG);
