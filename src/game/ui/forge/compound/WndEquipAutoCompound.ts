/*
 * Works out in advance what compounding the pieces of one position would make and cost, shows it,
 * and sends a single request when the player agrees. Open plans first and shows the window only if
 * something can be made. While it is open, changes in equipment or gold lead through planAnew to a
 * fresh plan. The plan fills mPos, mCost and mList, from which the labels, the rows and the
 * request are taken.
 */
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rows } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_equip_compose } from '#game/data/tables/s_equip_compose';
import { neededText } from '#game/data/text/numberTexts';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import type { EquipEntry } from '../equipment/pieces';
import { cascade } from '../workbench/cascade';
import { Equip_AutoCompound_tbl } from './Equip_AutoCompound_tbl';
import { compoundMaterials } from './materials';

const NOTHING_TO_COMPOUND = 320000039;

const parts = { DataList: rows(Equip_AutoCompound_tbl), cost_money: Label, btnYes: Button };

/** What compounding all pieces of a position would bring and cost, and the button that does it. */
export class WndEquipAutoCompound extends UIBase<typeof parts> {
  static get Ins(): WndEquipAutoCompound {
    return singleton(this);
  }

  private mPos = 0;
  private mCost = 0;
  /**
   * The list in the window stays bound to this one collection, so a new plan replaces its source
   * and not the collection.
   */
  private readonly mList = new ArrayCollection<{ star: number; pos: number }>();
  private readonly guard = new RequestGuard(Evt.autoCompoundAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(pos: number, entries: readonly EquipEntry[]): void {
    const isGoldShort = this.plan(pos, entries);
    // An empty plan has two causes: too little gold for even one step, or too few pieces of a
    // star. The returned flag decides which tip the player gets.
    if (this.mList.length) UIMgr.Ins.OpenWindow(WND.WndEquipAutoCompound);
    else if (isGoldShort) MainCommon.ItemUnEnoughTips(Item.gold);
    else errorTip_strGet(NOTHING_TO_COMPOUND);
  }

  GetPos(): number {
    return this.mPos;
  }

  override OnCreateWindow(): void {
    this.ui.DataList.dataProvider = this.mList;
    this.tap(this.ui.btnYes, () => this.OnBtnYes());
  }

  /** The server compounds what is there when the player agrees, so the preview follows what arrives before that. */
  override OnInit(): void {
    this.AddObserver(Evt.equipmentChanged, this.planAnew);
    this.subscriptions.on(AttrObser, Item.gold, this.planAnew);
  }

  override OnUpdateUI(): void {
    this.ui.cost_money.text = neededText(this.mCost);
  }

  override OnHideWindow(): void {
    this.mPos = this.mCost = 0;
    this.mList.removeAll();
  }

  private planAnew(): void {
    // While a request is out, its own effects on pieces and gold also arrive here. Planning then
    // could empty the list and close the window before the answer is handled.
    if (this.guard.busy) return;
    this.plan(this.mPos, compoundMaterials(this.mPos));
    if (this.mList.length) this.OnUpdateUI();
    else this.SimpleClose();
  }

  /** Returns whether more could be made with more gold. */
  private plan(pos: number, entries: readonly EquipEntry[]): boolean {
    const stars = entries.map(({ star }) => star);
    const { made, spent, isGoldShort } = cascade(stars, {
      top: s_equip_compose.Ins.MaxStar,
      perStep: s_config.Ins.QueryVal('EQUIP_COMPOSE_COST_NUM'),
      gold: amountHeld(Item.gold),
      // Costs are stored under the star that is made, so pieces of star 1 look up row 2. With
      // three pieces per step and costs of 10 and 20 for stars 2 and 3, the stars 1, 1, 1, 2, 2, 2
      // cost 10 + 20 = 30.
      costOf: (star) => s_equip_compose.Ins.QueryCost(star + 1),
    });
    this.mPos = pos;
    this.mCost = spent;
    this.mList.source = made.map((star) => ({ star, pos }));
    return isGoldShort;
  }

  private OnBtnYes(): void {
    if (this.guard.busy || !MainCommon.CheckItemNum(Item.gold, this.mCost, true)) return;
    // Gets the result in either case, after the gained items have been handed on.
    const close = this.thenClose();
    this.guard.send(Msgh5new.CreateEquipAutoCompound(this.GetPos()), (ok) => {
      if (ok) WndFlyGetItem2.Ins.AddItem(AMDynInfoMgr.Ins.GetCache(), [], true, true, true);
      close(ok);
    });
  }
}

registerWindow('WndEquipAutoCompound', WndEquipAutoCompound, parts, { need_black: true, ani: true, needSkins: ['ItemSkin'] });
