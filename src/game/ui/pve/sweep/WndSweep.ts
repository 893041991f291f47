import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { SortItemBase } from '#game/flag/sort';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { WndSweepTbl, WndSweepTblBox } from './sweepRows';
import { totalOf } from './totals';
import type { SweepInterface, SweepRow } from './ZXSweepMgr';
import { SweepRowKind, ZXSweepMgr } from './ZXSweepMgr';

const parts = { DataList: rows(WndSweepTbl), btnDone: Button };

/** A scroll position beyond the end of any list. */
const TO_THE_END = 99_999;

/** The rewards of several sweeps: a row for each, and then their total. Open this window before you send the request. */
export class WndSweep extends UIBase<typeof parts> implements SweepInterface {
  static get Ins(): WndSweep {
    return singleton(this);
  }

  readonly m_Delay = 500;
  m_TblList: SweepRow[] = [];
  private m_MapID = 0;
  private readonly shown = new ArrayCollection<SweepRow>();

  Open(mapId: number): void {
    this.forget();
    this.m_MapID = mapId;
    ZXSweepMgr.Ins.Begin(this);
    UIMgr.Ins.OpenWindow(WND.WndSweep);
  }

  AddItem(items: readonly ItemBase[]): void {
    this.m_TblList.push({ ItemArr: items, eType: SweepRowKind.single, MapID: this.m_MapID, Index: this.m_TblList.length });
  }

  AddTbl(row: SweepRow): void {
    this.shown.addItem({ ...row, ItemArr: [...row.ItemArr].sort(SortItemBase) });
    this.OnUpdateUI();
  }

  /** If the server has refused the sweep, there is nothing to show and the window closes. */
  OnRetSweep(): void {
    const m_TotalItem = this.m_TblList.flatMap(({ ItemArr }) => ItemArr);
    if (this.m_TblList.length) this.AddTbl({ ItemArr: totalOf(m_TotalItem), eType: SweepRowKind.total, MapID: this.m_MapID, Index: 0 });
    else UIMgr.Ins.CloseWindow(WND.WndSweep);
  }

  override OnCreateWindow(): void {
    const { DataList, btnDone } = this.ui;
    DataList.itemRendererFunction = (row) => ((row as SweepRow).eType === SweepRowKind.single ? WndSweepTbl : WndSweepTblBox);
    DataList.dataProvider = this.shown;
    this.tap(btnDone, () => this.SimpleClose());
  }

  override OnUpdateUI(): void {
    MoveListFocus(this.ui.DataList, 1, TO_THE_END);
  }

  override OnHideWindow(): void {
    this.forget();
  }

  override OnNeverShown(): void {
    this.forget();
  }

  private forget(): void {
    ZXSweepMgr.Ins.End();
    this.m_MapID = 0;
    this.m_TblList = [];
    this.shown.removeAll();
  }
}

registerWindow('WndSweep', WndSweep, parts, { needSkins: ['Sweep_tbl2Skin'], need_black: true, ani: true });
