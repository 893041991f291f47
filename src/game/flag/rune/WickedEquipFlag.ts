import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_card } from '#game/data/tables/s_card';
import { s_wicked_equip_recipe } from '#game/data/tables/s_wicked_equip_recipe';
import { HeroFlag } from '#game/flag/hero/HeroFlag';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { WICKED_CAMP } from '#game/ui/rune/wicked/WickedEquipInfo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { ZXFlagBase } from '../ZXFlagBase';

/** The red dots of wicked equipment: a better piece for a hero in the main formation, a gift of a recipe, or a finished piece. */
export class WickedEquipFlag extends ZXFlagBase {
  static get Ins(): WickedEquipFlag {
    return singleton(this);
  }

  /** The id of the better piece, by hero and position. */
  private readonly mCardSet = new Map<number, Map<number, number>>();
  /** The positions with a gift to claim, by profession. */
  private readonly mRecipeGift = new Map<number, Set<number>>();
  /** Bit n stands for make slot n. */
  private mMakeFlag = 0;

  override Init(): boolean {
    this.Notify();
    Observer.addEventListener(Evt.serverTimeApplied, this.NotifyMake, this);
    Observer.addEventListener(Evt.recipesChanged, this.NotifyRecipeGift, this);
    Observer.addEventListenerGroup([Evt.crystalSlotChanged, Evt.crystalActivated], this.NotifyMain, this);
    return super.Init();
  }

  /** Position 0 stands for any. */
  GetFlag(idCard: number, pos = 0): boolean {
    const better = this.mCardSet.get(idCard);
    return !!better && (pos ? better.has(pos) : better.size > 0);
  }

  /** Slot 0 stands for any. */
  GetMakeFlag(pos: number): boolean {
    return !!(pos ? this.mMakeFlag & (1 << pos) : this.mMakeFlag);
  }

  /** Whether a recipe's gift can be claimed for this profession and position. One of them may be 0, which stands for any. */
  GetRecipeFlag(profession: number, pos: number): boolean {
    if (!profession) return [...this.mRecipeGift.values()].some((positions) => positions.has(pos));
    const positions = this.mRecipeGift.get(profession);
    return !!positions && (!pos || positions.has(pos));
  }

  GetAnyMakeFlag(): boolean {
    return this.GetMakeFlag(0) || this.mRecipeGift.size > 0;
  }

  // These three compute one part at once. An update that was requested still takes place.

  NotifyMain(): void {
    this.OnCheckCardCanSet();
    this.NotifyAllListneners();
  }

  NotifyMake(): void {
    const before = this.mMakeFlag;
    this.OnCheckMake();
    if (this.mMakeFlag !== before) this.NotifyAllListneners();
  }

  NotifyRecipeGift(): void {
    this.OnCheckRecipeGift();
    this.NotifyAllListneners();
  }

  override DoUpdate(): void {
    this.UpdateOp();
  }

  ReloginClearData(): void {
    this.mCardSet.clear();
    this.mRecipeGift.clear();
    this.mMakeFlag = 0;
  }

  private UpdateOp(): void {
    this.OnCheckCardCanSet();
    this.OnCheckRecipeGift();
    this.OnCheckMake();
  }

  private OnCheckCardCanSet(): void {
    this.mCardSet.clear();
    for (const idCard of ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj ?? []) {
      const hero = ZxCardMgr.Ins.GetCInfo(idCard);
      if (!hero || s_card.Ins.QueryCamp(hero.idCardType) !== WICKED_CAMP) continue;
      const better = [...WickedEquipMgr.Ins.GetBestObj(idCard)].filter(([, piece]) => !piece.idOwner);
      this.mCardSet.set(idCard, new Map(better.map(([pos, piece]) => [pos, piece.idEquip])));
    }
    HeroFlag.Ins.NotifyMain();
  }

  private OnCheckRecipeGift(): void {
    this.mRecipeGift.clear();
    for (const { sk_id, profession, equip_pos } of Object.values(s_wicked_equip_recipe.Ins.QueryAll())) {
      if (!CheckItemNum(sk_id, 1) || !WickedEquipMgr.Ins.GetCurGift(sk_id, true)) continue;
      this.mRecipeGift.set(profession, new Set(this.mRecipeGift.get(profession)).add(equip_pos));
    }
  }

  private OnCheckMake(): void {
    this.mMakeFlag = WickedEquipMgr.Ins.GetDoneMakePos().reduce((bits, pos) => bits | (1 << pos), 0);
  }
}
