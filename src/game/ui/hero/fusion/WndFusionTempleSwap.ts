/*
 * Lists the types a hero can be swapped into, and passes the chosen one to the temple. Open stores
 * the hero and any earlier choice before the window opens; the rows then ask this window for the
 * hero and, through the pick list, for the selection. A choice reaches the temple only on
 * confirmation, and hiding the window forgets both hero and choice.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { CardInfo } from '#game/model/CardInfo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { PickList } from '../picking/PickList';
import { swap } from './swapKinds';
import { WndFusionTemple2 } from './WndFusionTemple2';
import { WndFusionTempleSwap_Tbl } from './WndFusionTempleSwap_Tbl';

const NO_TARGET = 22000052;

const parts = { DataList: rows(WndFusionTempleSwap_Tbl), btnConfirm: Button };

/** The player chooses whom a swapped hero is to become. */
export class WndFusionTempleSwap extends UIBase<typeof parts> {
  static get Ins(): WndFusionTempleSwap {
    return singleton(this);
  }

  private mCard?: CardInfo;
  /**
   * Zero stands for no choice, here as well as in the argument of Open.
   */
  private mChoice = 0;
  private readonly mList = new PickList<number>({ IsSel: (type) => this.IsSel(type), OnSel: (type) => this.SetSel(type) });

  get CInfo(): CardInfo | undefined {
    return this.mCard;
  }

  Open(card: CardInfo, chosenType = 0): void {
    this.mCard = card;
    this.mChoice = chosenType;
    UIMgr.Ins.OpenWindow(WND.WndFusionTempleSwap);
  }

  IsSel(cardType: number): boolean {
    return cardType === this.mChoice;
  }

  SetSel(cardType: number): void {
    // A second tap on the chosen type clears it, while a tap on another type replaces it. The rows
    // are then redrawn, because the mark moves from one to another.
    this.mChoice = this.IsSel(cardType) ? 0 : cardType;
    this.mList.redraw();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnConfirm, () => this.OnBtnConfirm());
  }

  override OnUpdateUI(): void {
    // Without a hero there is nothing to derive targets from, so the list is shown empty.
    this.mList.show(this.ui.DataList, this.mCard ? swap.targetsOf(this.mCard) : []);
  }

  override OnHideWindow(): void {
    this.mList.clear();
    this.mCard = undefined;
    this.mChoice = 0;
  }

  private OnBtnConfirm(): void {
    if (!this.mChoice) {
      errorTip_strGet(NO_TARGET);
      return;
    }
    // The choice must be passed on before the window closes, because hiding sets it back to 0.
    WndFusionTemple2.Ins.SetSwapTarget(this.mChoice);
    this.SimpleClose();
  }
}

registerWindow('WndFusionTempleSwap', WndFusionTempleSwap, parts, DIALOG);
