import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { SetTextWithQua } from './main/colours';

const rowParts = { qua: Label, selFlag: CheckBox };

const NAMES: Readonly<Record<number, number>> = { 2: 21001510, 3: 21001511, 4: 21001512 };

/** A quality, and whether things of it are to be sold. */
export class WndSellChoose_tbl extends BaseItemRenderer<typeof rowParts, number> {
  override OnCreateTbl(): void {
    this.tap(this.ui.selFlag, () => this.OnSel());
  }

  OnDataChg(): void {
    const { data: quality, ui } = this;
    SetTextWithQua(ui.qua, quality in NAMES ? strGet(NAMES[quality]) : '', quality);
    ui.selFlag.selected = WndSellChoose.Ins.QueryPos(quality) >= 0;
  }

  private OnSel(): void {
    this.ui.selFlag.selected = WndSellChoose.Ins.AddSel(this.data);
  }
}
registerView('WndSellChoose_tbl', WndSellChoose_tbl, rowParts, 'Sell_ChooseSkin_tbl');

const parts = { btnClose2: Button, list: rows(WndSellChoose_tbl) };

/** The qualities that are offered. */
const OFFERED = [3, 4];

/** Asks which qualities are to be sold. The choice is forgotten when the window closes. */
export class WndSellChoose extends UIBase<typeof parts> {
  static get Ins(): WndSellChoose {
    return singleton(this);
  }

  /** The chosen entries, in the order in which they were ticked. */
  private m_listSel: number[] = [];
  private readonly myCollection = new ArrayCollection();

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndSellChoose);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnClose2, () => this.SimpleClose());
    this.ui.list.dataProvider = this.myCollection;
  }

  override OnUpdateUI(): void {
    this.AddFilters();
  }

  AddFilters(): void {
    this.myCollection.source = [...OFFERED];
  }

  override OnHideWindow(): void {
    super.OnHideWindow();
    this.m_listSel = [];
  }

  /** The quality's index among the ticked ones, or -1. */
  QueryPos(quality: number): number {
    return this.m_listSel.indexOf(quality);
  }

  /** Ticks a quality, or takes its tick away; returns whether it is ticked now. */
  AddSel(quality: number): boolean {
    const isNew = !this.m_listSel.includes(quality);
    this.m_listSel = isNew ? [...this.m_listSel, quality] : this.m_listSel.filter((other) => other !== quality);
    return isNew;
  }
}
registerWindow('WndSellChoose', WndSellChoose, parts, { skin: 'Sell_ChooseSkin', need_black: true });
