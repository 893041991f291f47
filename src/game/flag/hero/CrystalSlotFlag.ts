/*
 * Works out three dots for the crystal and keeps them in public fields that FlagAll joins. Changes
 * of slots, prices and the crystal level go to the inherited Notify, while a new team level runs
 * DoUpdate directly. ReloginClearData puts all three back to false.
 */
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_crystal_lev } from '#game/data/tables/s_crystal_lev';
import { AttrObser } from '#game/msg/AttrObser';
import { CheckItemArr, CheckItemNum } from '#game/ui/common/main/spending';
import { lastPosition, nextSlotPrice, ZxCrystalSlotMgr } from '#game/ui/hero/crystal/ZxCrystalSlotMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { FuncOpen } from '../check';
import { ZXFlagBase } from '../ZXFlagBase';

/** The items that slots and levels cost: keys, gold, stones and experience. */
const PRICES = [26, 101, 104, 300];

/** The red dots of the crystal: a slot can be bought, it can be activated, or it can be raised. */
export class CrystalSlotFlag extends ZXFlagBase {
  static get Ins(): CrystalSlotFlag {
    return singleton(this);
  }

  FlagAdd = false;
  FlagWakeUp = false;
  FlagLevUp = false;

  get FlagAll(): boolean {
    return this.FlagAdd || this.FlagWakeUp || this.FlagLevUp;
  }

  override Init(): boolean {
    Observer.addEventListener(Evt.teamLevelChanged, this.DoUpdate, this);
    Observer.addEventListenerGroup([Evt.crystalSlotChanged, Evt.crystalLevelArrived], this.Notify, this);
    // The crystal level is no price, but it selects the row of costs and decides about activation,
    // so it is watched too.
    for (const id of [...PRICES, Attr.crystalLevel]) AttrObser.addEventListener(id, this.Notify, this);
    this.DoUpdate();
    return super.Init();
  }

  override DoUpdate(): void {
    const crystal = ZxCrystalSlotMgr.Ins;
    const isOpen = FuncOpen(Func.crystalSlots);
    // There is a row only after activation, whereas FlagWakeUp requires that there was none yet.
    // One update therefore cannot set both FlagWakeUp and FlagLevUp.
    const row = crystal.IsActivate ? s_crystal_lev.Ins.Query(crystal.CrystalLev) : undefined;
    this.FlagAdd = isOpen && crystal.GetSlotTotal() < lastPosition() && this.CanUnlockByitem();
    this.FlagWakeUp = isOpen && this.IsWakeUp();
    // Paying is not enough: GetPrayerByStar must also reach sk_need_num. If that is 5, a count of
    // 5 passes and 4 does not.
    this.FlagLevUp = isOpen && !!row && CheckItemArr(row.Cost) && crystal.GetPrayerByStar(row.sk_need_star) >= row.sk_need_num;
  }

  IsWakeUp(): boolean {
    const crystal = ZxCrystalSlotMgr.Ins;
    // The lowest level of the table already counts. Whether the function is open is not asked
    // here; DoUpdate does that.
    return !crystal.IsActivate && crystal.CrystalLev >= s_crystal_lev.Ins.MinLev;
  }

  CanUnlockByitem(): boolean {
    return CheckItemNum(Item.crystalKey, nextSlotPrice());
  }

  ReloginClearData(): void {
    this.FlagAdd = this.FlagWakeUp = this.FlagLevUp = false;
  }
}
