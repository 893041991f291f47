import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import type { WndForm } from '../editor/WndForm';
import type { WndForm3v3 } from '../fields/WndForm3v3';
import type { WndForm5v5 } from '../fields/WndForm5v5';
import { WndFormStyleTbl } from './WndFormStyleTbl';

const STYLES = [0, 1, 2, 3, 4, 5];

const parts = { list_style: rows(WndFormStyleTbl), btnYes: Button };

/** Lets the player choose the style of a formation, for the window that edits it. */
export class WndFormStyle extends UIBase<typeof parts> {
  static get Ins(): WndFormStyle {
    return singleton(this);
  }

  private mStyle = 0;
  private mPreWnd = 0;
  /** The field whose style is chosen; -1 if the editor has only one formation. */
  private mIdx = -1;
  private readonly styles = new ArrayCollection<number>();

  Open(style: number, preWnd: number, index: number): void {
    this.mStyle = style;
    this.mPreWnd = preWnd;
    this.mIdx = index;
    UIMgr.Ins.OpenWindow(WND.WndFormStyle);
  }

  SetSek(style: number): void {
    this.mStyle = style;
    for (const one of STYLES) this.styles.itemUpdated(one);
  }

  CheckSel(style: number): boolean {
    return style === this.mStyle;
  }

  /** Whether the formation has this style now. */
  GetStyle(style: number): boolean {
    const caller = this.caller();
    const index = Math.max(this.mIdx, 0);
    return !!caller && style === ('GetFormStyle' in caller ? caller.GetFormStyle(index) : caller.GetStyle(index));
  }

  override OnCreateWindow(): void {
    this.ui.list_style.dataProvider = this.styles;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnUpdateUI(): void {
    this.styles.source = [...STYLES];
    MoveListFocus(this.ui.list_style, 0, 0);
  }

  ReloginClearData(): void {
    this.mStyle = this.mPreWnd = 0;
    this.mIdx = -1;
    this.styles.removeAll();
  }

  private OnBtnYes(): void {
    this.caller()?.OnSetStyle(this.mStyle, this.mIdx);
    this.SimpleClose();
  }

  private caller(): WndForm | WndForm3v3 | WndForm5v5 | undefined {
    if (this.mPreWnd === WND.WndForm) return getWnd('WndForm');
    if (this.mPreWnd === WND.WndForm3v3) return getWnd('WndForm3v3');
    return this.mPreWnd === WND.WndForm5v5 ? getWnd('WndForm5v5') : undefined;
  }
}

registerWindow('WndFormStyle', WndFormStyle, parts, DIALOG);
