import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { PickList } from '../picking/PickList';
import { godKingsOf } from './godKingRules';
import { WndGodKingTemple } from './WndGodKingTemple';
import { WndGodKingTempleChoice_tbl } from './WndGodKingTempleChoice_tbl';

const parts = { DataList: rows(WndGodKingTempleChoice_tbl), btnConfirm: Button };

/** The player chooses the god king whom he hopes for at one position of the temple. */
export class WndGodKingTempleChoice extends UIBase<typeof parts> {
  static get Ins(): WndGodKingTempleChoice {
    return singleton(this);
  }

  private mGodType = 0;
  private mCamp = 0;
  /** The position in the temple for which the player chooses. */
  private mIdx = 0;
  private mCard = 0;
  private readonly mList = new PickList<number>(this);

  get GodType(): number {
    return this.mGodType;
  }

  Open(godType: number, camp: number, position: number, chosenType = 0): void {
    Object.assign(this, { mGodType: godType, mCamp: camp, mIdx: position, mCard: chosenType });
    UIMgr.Ins.OpenWindow(WND.WndGodKingTempleChoice);
  }

  IsSel(cardType: number): boolean {
    return cardType === this.mCard;
  }

  OnSel(cardType: number): void {
    this.mCard = this.IsSel(cardType) ? 0 : cardType;
    this.mList.redraw();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnConfirm, () => {
      WndGodKingTemple.Ins.SetTarget(this.mIdx, this.mCard);
      this.SimpleClose();
    });
  }

  override OnUpdateUI(): void {
    this.mList.show(this.ui.DataList, godKingsOf(this.mGodType, this.mCamp));
  }

  override OnHideWindow(): void {
    this.mList.clear();
    this.mGodType = this.mCamp = this.mIdx = this.mCard = 0;
  }
}

registerWindow('WndGodKingTempleChoice', WndGodKingTempleChoice, parts, DIALOG);
