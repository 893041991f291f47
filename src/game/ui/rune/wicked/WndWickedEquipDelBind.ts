import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { SECOND_MS } from '#platform/time/durations';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { PieceRequests } from './PieceRequests';
import { WickedEquipMgr } from './WickedEquipMgr';
import { WndWickedEquipDelBindTbl } from './WndWickedEquipDelBindTbl';
import { showClaimCost } from './wickedViews';
import { onSuccess, POPUP_WITH_ITEMS } from './wickedWindows';

const NONE = -1;

const parts = { hislist: rows(WndWickedEquipDelBindTbl), his_g: Group, cost_g: Group, costnum: Label, btnGet: Button, btnGratis: Button };

/** The player's time-limited pieces. He can claim the ticked one. When there are none left, the window closes. */
export class WndWickedEquipDelBind extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipDelBind {
    return singleton(this);
  }

  /** The pieces from the last battle. The list shows earlier ones too. */
  curEquipArr: readonly number[] = [];
  private readonly hisList = new ArrayCollection<number>();
  /** The id of the ticked piece. */
  private mSelIdx = NONE;
  private readonly subscriptions = new Subscriptions(this);

  OpenWindow(ids: readonly number[] = []): void {
    this.curEquipArr = ids;
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipDelBind);
  }

  GetSel(): number {
    return this.mSelIdx;
  }

  SetSel(idEquip: number): void {
    this.mSelIdx = idEquip;
    this.redrawRows();
    this.PartUI_Btn();
  }

  override OnCreateWindow(): void {
    this.ui.hislist.dataProvider = this.hisList;
    this.tap(this.ui.btnGet, () => PieceRequests.Ins.claimByPaying(this.mSelIdx));
    this.tap(this.ui.btnGratis, () => PieceRequests.Ins.claimForFree(this.mSelIdx));
  }

  override OnInit(): void {
    onSuccess(this, Evt.timeLimitedPieceAnswered, () => this.OnClaimed());
    this.subscriptions.every(SECOND_MS, this.OnTimer);
  }

  override OnUpdateUI(): void {
    const ids = [...WickedEquipMgr.Ins.GetHistoryAllEquipDic()];
    if (!ids.includes(this.mSelIdx)) this.mSelIdx = ids[0] ?? NONE;
    this.hisList.source = ids;
    visible(this.ui.his_g, ids.length > 0);
    this.PartUI_Btn();
  }

  override OnHideWindow(): void {
    this.hisList.removeAll();
    this.mSelIdx = NONE;
    this.curEquipArr = [];
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    const row = WickedEquipMgr.Ins.GetWEInfo(this.mSelIdx)?.row;
    for (const button of [ui.btnGet, ui.btnGratis]) visible(button, this.mSelIdx > 0);
    visible(ui.cost_g, !!row);
    if (row) showClaimCost(ui.costnum, row);
  }

  private redrawRows(): void {
    this.hisList.allUpdated();
  }

  private OnTimer(): void {
    const held = WickedEquipMgr.Ins.GetHistoryAllEquipDic();
    if (!held.size) this.SimpleClose();
    else if (this.hisList.source.every((id) => held.has(id))) this.redrawRows();
    else this.OnUpdateUI();
  }

  private OnClaimed(): void {
    this.curEquipArr = this.curEquipArr.filter((id) => WickedEquipMgr.Ins.GetIsTimerEquip(id));
    this.OnUpdateUI();
    if (!this.hisList.length) this.SimpleClose();
  }
}

registerWindow('WndWickedEquipDelBind', WndWickedEquipDelBind, parts, POPUP_WITH_ITEMS);
