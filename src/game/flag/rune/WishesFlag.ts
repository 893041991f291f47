import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { FuncOpen } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { hasStepToClaim, hasVowsLeft } from '#game/ui/rune/vows/vowRules';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';

/** The red dot of the vows: one can be made and the player has not looked yet, or the reward of a step can be claimed. */
export class WishesFlag extends ZXFlagBase {
  static get Ins(): WishesFlag {
    return singleton(this);
  }

  private mFlagNum = false;
  private mFlagGet = false;
  private mFlagOpen = false;

  get FlagCache(): boolean {
    return (this.mFlagNum && !this.mFlagOpen) || this.mFlagGet;
  }

  override Init(): boolean {
    for (const attribute of [Item.wishingCoin, Attr.vipLevel]) AttrObser.addEventListener(attribute, this.Notify, this);
    Observer.addEventListener(Evt.talentVowArrived, this.Notify, this);
    this.mFlagOpen = false;
    this.DoUpdate();
    return super.Init();
  }

  SetFlagOpen(): void {
    this.mFlagOpen = true;
    this.DoUpdate();
    this.UpdateDone();
  }

  override DoUpdate(): void {
    const isOpen = FuncOpen(Func.talentVows);
    const vow = ZxTalentMgr.Ins.VowInfo;
    this.mFlagNum = isOpen && amountHeld(Item.wishingCoin) > 0 && hasVowsLeft(vow);
    this.mFlagGet = isOpen && hasStepToClaim(vow);
  }

  ReloginClearData(): void {
    this.mFlagNum = this.mFlagGet = this.mFlagOpen = false;
  }
}
