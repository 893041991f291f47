import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { Returns } from '#game/ui/hero/recovery/Returns';
import { WndRecMainTbl } from '#game/ui/hero/recovery/WndRecMainTbl';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { WickedEquipMgr } from './WickedEquipMgr';
import { onSuccess, POPUP_WITH_ITEMS } from './wickedWindows';

const TITLE = 320000649;

const parts = { title: Label, tips: Label, g_cost: Group, list: rows(WndRecMainTbl), btnYes: Button };

/** Shows what the player gets when he decomposes pieces, and sends the request. */
export class WndWickedEquipDecompose extends UIBase<typeof parts> {
  static get Ins(): WndWickedEquipDecompose {
    return singleton(this);
  }

  /** The pieces of the last request. */
  requested: readonly number[] = [];
  private mArrIDEquip: number[] = [];
  private readonly mList = new ArrayCollection<ItemBase>();
  private readonly guard = new RequestGuard(Evt.wickedEquipDecomposed);

  Open(ids: readonly number[]): void {
    this.mArrIDEquip = [...ids];
    UIMgr.Ins.OpenWindow(WND.WndWickedEquipDecompose);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    this.ui.title.text = strGet(TITLE);
    for (const unused of [this.ui.g_cost, this.ui.tips]) visible(unused, false);
    onSuccess(this, Evt.wickedEquipDecomposed, () => this.OnDecomposed());
  }

  override OnUpdateUI(): void {
    const returns = new Returns();
    for (const { row, idSuit } of this.mArrIDEquip.flatMap((id) => WickedEquipMgr.Ins.GetWEInfo(id) ?? []))
      if (row) returns.addPackage(idSuit ? row.sk_decompose_suit_package : row.sk_decompose_package);
    fillList(this.ui.list, returns.rows);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mArrIDEquip = [];
  }

  /** The window may have been opened again for pieces that were being decomposed. */
  private OnDecomposed(): void {
    if (this.mArrIDEquip.some((id) => WickedEquipMgr.Ins.GetWEInfo(id))) this.OnUpdateUI();
    else this.SimpleClose();
  }

  private OnBtnYes(): void {
    const { mArrIDEquip: ids } = this;
    if (this.guard.send(MsgCommon.WickedEquipDecompose(ids), this.thenClose(getWnd('WndWickedEquipBatchSell')))) this.requested = ids;
  }
}

registerWindow('WndWickedEquipDecompose', WndWickedEquipDecompose, parts, { ...POPUP_WITH_ITEMS, skin: 'Recovery_GetSkin' });
