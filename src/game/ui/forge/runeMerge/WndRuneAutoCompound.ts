import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { neededText } from '#game/data/text/numberTexts';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ItemTbl } from '#game/ui/common/items/ItemTbl';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { previewAutoMerge } from './mergeRules';

const NOTHING_TO_MERGE = 320000066;

const parts = { list: rows(ItemTbl), cost_money: Label, btnYes: Button };

/** Shows what merging all free runes will bring and cost, and sends the request. */
export class WndRuneAutoCompound extends UIBase<typeof parts> {
  static get Ins(): WndRuneAutoCompound {
    return singleton(this);
  }

  private readonly mList = new ArrayCollection<ItemBase>();
  private mCost = 0;
  private readonly guard = new RequestGuard(Evt.runeAutoMergeAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    const isGoldShort = this.plan();
    if (this.mCost > 0 && this.mList.length) UIMgr.Ins.OpenWindow(WND.WndRuneAutoCompound);
    else if (isGoldShort) openWaysTo(Item.gold);
    else errorTip_strGet(NOTHING_TO_MERGE);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  /** The server merges what is there when the player agrees, at the price of that moment. The preview follows both. */
  override OnInit(): void {
    for (const event of [Evt.runeCountChanged, Evt.activityChanged]) this.AddObserver(event, this.planAnew);
    this.subscriptions.on(AttrObser, Item.gold, this.planAnew);
  }

  override OnUpdateUI(): void {
    this.ui.cost_money.text = neededText(this.mCost);
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mCost = 0;
  }

  private planAnew(): void {
    if (this.guard.busy) return;
    this.plan();
    if (this.mList.length) this.OnUpdateUI();
    else this.SimpleClose();
  }

  /** Returns whether more could be merged with more gold. */
  private plan(): boolean {
    const { gains, spent, isGoldShort } = previewAutoMerge();
    this.mList.source = gains;
    this.mCost = spent;
    return isGoldShort;
  }

  private OnBtnYes(): void {
    if (!MainCommon.CheckItemNum(Item.gold, this.mCost, true)) return;
    const close = this.thenClose();
    this.guard.send(MsgVD.CreateRuneAutoMerge(), (ok) => {
      if (ok) getWnd('WndFlyGetItem2').AddItem(AMDynInfoMgr.Ins.GetCache());
      close(ok);
    });
  }
}

registerWindow('WndRuneAutoCompound', WndRuneAutoCompound, parts, DIALOG);
