/*
 * Lets the player pick the material pieces for a forging. `Open` notes what is wanted, and both
 * the candidates and the limit derive from that note. `OnConfirm` hands the IDs of the choice to
 * `WndEquipForge`, which keeps them.
 */
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { getWnd } from '#game/ui/getWnd';
import { ChoiceWindow } from '#game/ui/hero/choose/ChoiceWindow';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { freePieces } from './pieces';
import { WndChoiceEquip_tbl } from './WndChoiceEquip_tbl';

const TITLE = 440000097;
const NO_MATERIAL = 440000098;
const ENOUGH_CHOSEN = 22000384;

const parts = { DataList: rows(WndChoiceEquip_tbl), title: Label, lbl_none: Label, btnGo: Button };

/** Picks the pieces that forging consumes. */
export class WndChoiceEquip extends ChoiceWindow<ZXItemInfo, typeof parts> {
  static get Ins(): WndChoiceEquip {
    return singleton(this);
  }

  protected override readonly fullTip = ENOUGH_CHOSEN;
  /**
   * Undefined before the first `Open` and after a relogin. There are no candidates then, and the
   * limit is 0.
   */
  private mWanted?: { readonly targetId: number; readonly pos: number; readonly star: number; readonly needNum: number };

  Open(targetId: number, pos: number, star: number, needNum: number, chosenIds: readonly number[]): void {
    this.mWanted = { targetId, pos, star, needNum };
    // Rebuilds the choice from the IDs that the forge holds, so `mWanted` must be set before. A
    // piece that a hero has put on since then drops out, as `candidates` no longer has it.
    this.mChoice = this.candidates().filter(({ ID }) => chosenIds.includes(ID));
    UIMgr.Ins.OpenWindow(WND.WndChoiceEquip);
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.ui.title.text = strGet(TITLE);
    this.ui.lbl_none.text = strGet(NO_MATERIAL);
    this.tap(this.ui.btnGo, () => {
      // These windows would cover the forge.
      for (const id of [WND.WndEquipForge, WND.WndTipGodEquip]) UIMgr.Ins.CloseWindow(id);
      getWnd('WndCompMain').Open();
      this.SimpleClose();
    });
  }

  ReloginClearData(): void {
    this.mWanted = undefined;
  }

  protected get limit(): number {
    return this.mWanted?.needNum ?? 0;
  }

  /**
   * The forged piece may itself be free and of the wanted star, so it is left out by its ID.
   * Sorting by type and then by camp puts like pieces side by side.
   */
  protected candidates(): ZXItemInfo[] {
    const { mWanted: wanted } = this;
    if (!wanted) return [];
    return freePieces(wanted.pos)
      .filter(({ IInfo, star }) => star === wanted.star && IInfo.ID !== wanted.targetId)
      .map(({ IInfo }) => IInfo)
      .sort((a, b) => a.TypeID - b.TypeID || a.Camp - b.Camp);
  }

  protected OnConfirm(chosen: ZXItemInfo[]): void {
    getWnd('WndEquipForge').OnSel(chosen.map(({ ID }) => ID));
  }
}

registerWindow('WndChoiceEquip', WndChoiceEquip, parts, DIALOG);
