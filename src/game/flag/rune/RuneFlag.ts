import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { s_rune_merge } from '#game/data/tables/s_rune_merge';
import { s_rune_merge_gift } from '#game/data/tables/s_rune_merge_gift';
import { s_rune_skill_group } from '#game/data/tables/s_rune_skill_group';
import { FuncOpen, VipLev } from '#game/flag/check';
import { ZXFlagBase } from '#game/flag/ZXFlagBase';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { CardParam } from '#game/ui/common/CardParam';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { RUNE_MAX_QUA, type RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import {
  countByQuality,
  hasStarItems,
  isNextStarAffordable,
  mergePrice,
  nextQualityCost,
  RUNE_SLOTS,
  smeltGiftVipLevel,
} from '#game/ui/rune/runes/runeRules';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { HeroFlag } from '../hero/HeroFlag';

/** The essence has a dot only if the player has this many plain red runes. */
const RUNES_FOR_ESSENCE = 3;

/** The red dots of runes: a slot to fill, a star or a quality to gain, a merge, the smelt gift, and the essence. */
export class RuneFlag extends ZXFlagBase {
  static get Ins(): RuneFlag {
    return singleton(this);
  }

  /** The ids of the worn runes, by hero and slot. */
  private readonly mCardSet = new Map<number, Map<number, number>>();
  private mFlagCompound = false;
  private mFlagGift = false;
  private mFlagRuneUpQuality = false;
  private mFlagRuneEssence = false;

  GetFlagCompound(): boolean {
    return this.mFlagCompound || this.mFlagGift;
  }

  GetFlagTab(): boolean {
    return this.GetFlagCompound();
  }

  GetCanUpQuality(): boolean {
    return this.mFlagRuneUpQuality;
  }

  get FlagRuneEssence(): boolean {
    return this.mFlagRuneEssence;
  }

  /** Whether anything can be done in this slot of a hero. Slot 0 stands for either. */
  GetCardFlag(idCard: number, slot = 0, withStar = false): boolean {
    if (!slot) return this.GetCardFlag(idCard, 1, withStar) || this.GetCardFlag(idCard, 2, withStar);
    return this.GetCardRuneSet(idCard, slot, withStar) || ZXRuneMgr.Ins.GetRuneCanUpQua(this.wornIn(idCard, slot));
  }

  /** Whether the slot can get a rune, or a better one. With `withStar`, the next star of its rune counts, too. */
  GetCardRuneSet(idCard: number, slot = 0, withStar = false): boolean {
    if (!slot) return this.GetCardRuneSet(idCard, 1, withStar) || this.GetCardRuneSet(idCard, 2, withStar);
    const card = ZxCardMgr.Ins.GetCInfo(idCard);
    if (!card || !FuncOpen(RUNE_SLOTS[slot], false, new CardParam().SetCInfo(card).SetLev(card.CrystalLev))) return false;
    const rune = this.wornIn(idCard, slot);
    if (!rune) return ZXRuneMgr.Ins.CheckFree();
    if (withStar && rune.canStarUp && hasStarItems(rune)) return isNextStarAffordable(rune);
    return ZXRuneMgr.Ins.GetFreeRuneList().some(({ qua }) => qua > rune.qua);
  }

  override Init(): boolean {
    AttrObser.addEventListener(Attr.vipLevel, this.Notify, this);
    Observer.addEventListenerGroup([Evt.runeQualityUpAnswered, Evt.formationRead], this.Notify, this);
    Observer.addEventListener(Evt.bagRecordChanged, this.NotifyItem, this);
    this.UpdateOp();
    return super.Init();
  }

  /** Called when runes have come or gone. An update that was requested still takes place. */
  NotifyNum(): void {
    this.mFlagCompound = canMerge();
    this.mFlagRuneEssence = isEssenceWorthIt();
    this.NotifyAllListneners();
    HeroFlag.Ins.NotifyMain();
  }

  NotifyItem({ data: itemType }: Heard<'bagRecordChanged'>): void {
    if (itemType !== Item.smeltPoints) return;
    this.mFlagGift = canTakeGift();
    this.NotifyAllListneners();
  }

  override DoUpdate(): void {
    this.UpdateOp();
  }

  ReloginClearData(): void {
    this.mCardSet.clear();
    this.mFlagCompound = this.mFlagGift = this.mFlagRuneUpQuality = this.mFlagRuneEssence = false;
  }

  private UpdateOp(): void {
    this.mCardSet.clear();
    for (const { idOwner, equipPos, idRune } of ZXRuneMgr.Ins.GetAllRuneInfo().values())
      if (idOwner && equipPos) this.mCardSet.set(idOwner, new Map(this.mCardSet.get(idOwner)).set(equipPos, idRune));
    HeroFlag.Ins.NotifyMain();
    this.mFlagCompound = canMerge();
    this.mFlagGift = canTakeGift();
    this.mFlagRuneUpQuality = runesOfMainFormation().some(hasMoreThanEnoughForQuality);
    this.mFlagRuneEssence = isEssenceWorthIt();
  }

  private wornIn(idCard: number, slot: number): RuneInfo | undefined {
    return ZXRuneMgr.Ins.GetRuneInfo(this.mCardSet.get(idCard)?.get(slot) ?? 0);
  }
}

/** Only merges that cannot fail count. */
function canMerge(): boolean {
  return [...countByQuality(ZXRuneMgr.Ins.GetFreeRuneList())].some(([quality, count]) => {
    const row = s_rune_merge.Ins.QuerySucByQua(quality);
    return !!row && count >= row.sk_num && CheckItemNum(row.sk_cost_type, mergePrice(row));
  });
}

function canTakeGift(): boolean {
  const gift = s_rune_merge_gift.Ins.QueryDoing();
  return !!gift && VipLev(smeltGiftVipLevel()).bOpen && CheckItemNum(Item.smeltPoints, gift.sk_need_smelt);
}

function runesOfMainFormation(): RuneInfo[] {
  const heroes = ZxFormMgr.Ins.GetFInfo(FormType.main)?.posObj ?? [];
  return heroes.flatMap((idCard) => [...ZXRuneMgr.Ins.GetCardRune(idCard).values()]);
}

/** Whether the player has more material runes than the next quality costs. */
function hasMoreThanEnoughForQuality(rune: RuneInfo): boolean {
  const cost = rune.canUpQua && nextQualityCost(rune);
  return (
    !!cost &&
    CheckItemNum(cost.sk_item_type, cost.sk_item_num) &&
    ZXRuneMgr.Ins.GetFreeRuneList(cost.sk_rune_type).length > cost.sk_rune_num
  );
}

function isEssenceWorthIt(): boolean {
  const isPlain = ({ qua, skillArr }: RuneInfo) =>
    qua === RUNE_MAX_QUA && !skillArr.some((id) => s_rune_skill_group.Ins.Query(id)?.sk_evaluate);
  return ZXRuneMgr.Ins.GetFreeRuneList().filter(isPlain).length >= RUNES_FOR_ESSENCE && FuncOpen(Func.redRuneMerge);
}
