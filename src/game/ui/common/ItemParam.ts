import type { ItemBase } from '#game/data/ItemBase';
import { IsCard, IsEquip, IsEudemon, IsTalent, IsWickedEquip } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_card_talent } from '#game/data/tables/s_card_talent';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_config } from '#game/data/tables/s_config';
import { s_equip } from '#game/data/tables/s_equip';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_skill } from '#game/data/tables/s_skill';
import { s_wicked_equip_suit } from '#game/data/tables/s_wicked_equip_suit';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import type { EudemonInfo } from '#game/ui/eudemon/store/EudemonInfo';
import type { RuneInfo } from '#game/ui/rune/runes/RuneInfo';
import type { WickedEquipInfo } from '#game/ui/rune/wicked/WickedEquipInfo';
import type { CardParam } from './CardParam';
import { ItemTip } from './ItemTip';
import { UIEftParam } from './UIEftParam';

/** Numbered attributes of an item slot: those that things in the bag have, and more. */
export const SlotAttr = {
  amount: 1,
  /** The hero who wears the item. */
  owner: 2,
  camp: 3,
  /** The id of the player's own item, hero or rune that is shown. */
  id: 10001,
  lev: 10002,
  star: 10003,
  quality: 10004,
  /** How many the player needs. If he has fewer, a tap tells where to get them. */
  needed: 10005,
  tipItemButtons: 10006,
  tipEquipButtons: 10007,
  /** A hero whom a friend has lent. */
  lent: 10008,
  talentQuality: 10009,
  /** For a eudemon that nobody owns. */
  aptitude: 10010,
  /** A gem that is set into something. */
  isSet: 10011,
  cardSkin: 10012,
  isWicked: 10013,
  suit: 10014,
} as const;

/** Items of this quality and above glow. */
const GLOWS_FROM = 5;
const SUIT_GLOW = 9;

/**
 * What an item slot shows: a kind of item, how many, how good, and the owned thing behind it. Whatever is not set is worked out from
 * the tables when it is first read.
 *
 * ```ts
 * item.SetParam(this.ui.slot, tmpItemParam.get().SetItemType(101).SetItemNum(500));
 * ```
 */
export class ItemParam {
  private mItemType = 0;
  private readonly attrObj = new Map<number, number>();
  private mName = '';
  private mTip: ItemTip = ItemTip.ofKind;
  private mEft?: UIEftParam;
  /** The camp of a rune. */
  private mCamp = 0;

  // The model's records that the slot shows. They are only read here.
  private mIInfo?: ZXItemInfo;
  private mCInfo?: CardInfo;
  private mRInfo?: RuneInfo;
  private mWEInfo?: WickedEquipInfo;
  private mEudemonsInfo?: EudemonInfo;

  get(): this {
    this.Reset();
    return this;
  }

  Reset(): void {
    this.mItemType = this.mCamp = 0;
    this.attrObj.clear();
    this.mName = '';
    this.mTip = ItemTip.ofKind;
    this.mEft = this.mIInfo = this.mCInfo = this.mRInfo = this.mWEInfo = this.mEudemonsInfo = undefined;
  }

  /** Copies neither the eudemon's record nor the rune's camp. Attributes of `target` that this record lacks stay as they are. */
  CloneTo(target: ItemParam): void {
    target.mItemType = this.mItemType;
    for (const [id, value] of this.attrObj) target.attrObj.set(id, value);
    target.mIInfo = this.mIInfo;
    target.mCInfo = this.mCInfo;
    target.mRInfo = this.mRInfo;
    target.mWEInfo = this.mWEInfo;
    target.mName = this.mName;
    target.mTip = this.mTip;
    target.mEft = this.mEft;
  }

  CloneFrom(other: ItemParam | undefined): this {
    other?.CloneTo(this);
    return this;
  }

  /** Reads the model's record again, after a change. */
  UpdateInfo(): void {
    if (this.mIInfo) this.SetIInfo(this.mIInfo);
    else if (this.mCInfo) this.SetCardInfo(this.mCInfo);
    else if (this.mRInfo) this.SetRuneInfo(this.mRInfo);
    else if (this.mWEInfo) this.SetWEInfo(this.mWEInfo);
  }

  // ---- plain values

  /** `id` is one of `SlotAttr`. */
  SetAttr(id: number, value: number): this {
    this.attrObj.set(id, value);
    return this;
  }

  GetAttr(id: number): number {
    return this.attrObj.get(id) ?? 0;
  }

  SetItemType(type: number): this {
    this.mItemType = type;
    return this;
  }
  get itemType(): number {
    return this.mItemType;
  }

  SetItemNum(amount: number): this {
    return this.SetAttr(SlotAttr.amount, amount);
  }
  get itemNum(): number {
    return this.GetAttr(SlotAttr.amount);
  }

  SetHeartId(id: number): this {
    return this.SetAttr(SlotAttr.id, id);
  }
  get ID(): number {
    return this.GetAttr(SlotAttr.id);
  }

  SetLev(lev: number): this {
    return this.SetAttr(SlotAttr.lev, lev);
  }
  get lev(): number {
    return this.GetAttr(SlotAttr.lev);
  }

  SetStarLev(star: number): this {
    return this.SetAttr(SlotAttr.star, star);
  }

  SetQua(quality: number): this {
    return this.SetAttr(SlotAttr.quality, quality);
  }

  SetTalentQua(quality: number): this {
    return this.SetAttr(SlotAttr.talentQuality, quality);
  }

  SetIsEquipGem(isSet: boolean): this {
    return this.SetAttr(SlotAttr.isSet, Number(isSet));
  }

  SetTipItemBtn(): this {
    return this.SetAttr(SlotAttr.tipItemButtons, 1);
  }

  SetTipEquipBtn(): this {
    return this.SetAttr(SlotAttr.tipEquipButtons, 1);
  }

  SetTip(tip: ItemTip | boolean): this {
    this.mTip = Number(tip);
    return this;
  }
  SetTipNone(): this {
    return this.SetTip(ItemTip.none);
  }
  get tip(): ItemTip {
    return this.mTip;
  }

  SetCamp(camp: number): this {
    this.mCamp = camp;
    return this;
  }
  get TmpCamp(): number {
    return this.mCamp;
  }

  SetName(name: string): this {
    this.mName = name;
    return this;
  }

  SetEft(effect: UIEftParam | undefined): this {
    this.mEft = effect;
    return this;
  }
  ResetEft(): this {
    return this.SetEft(undefined);
  }

  // ---- records

  get IInfo(): ZXItemInfo | undefined {
    return this.mIInfo;
  }
  get CInfo(): CardInfo | undefined {
    return this.mCInfo;
  }
  get RInfo(): RuneInfo | undefined {
    return this.mRInfo;
  }
  get WEInfo(): WickedEquipInfo | undefined {
    return this.mWEInfo;
  }
  get EUDInfo(): EudemonInfo | undefined {
    return this.mEudemonsInfo;
  }

  SetIInfo(item: ZXItemInfo | undefined): this {
    this.mIInfo = item;
    this.mName = '';
    this.SetQua(0);
    if (!item) return this;
    const { amount, owner, camp } = SlotAttr;
    return this.SetItemType(item.TypeID)
      .SetHeartId(item.ID)
      .SetAttr(amount, item.Amount)
      .SetAttr(owner, item.Owner)
      .SetAttr(camp, item.Camp);
  }

  SetCardInfo(card: CardInfo | undefined): this {
    this.mCInfo = card;
    this.mName = '';
    this.SetQua(0);
    return card ? this.takeCard(card) : this;
  }

  SetCardParam(card: CardParam): this {
    this.mCInfo = card.CInfo;
    this.mName = '';
    return this.SetQua(0).takeCard(card);
  }

  private takeCard({ idCard, idCardType, u32Star, u8Lev, nSkinId }: CardInfo): this {
    return this.SetItemType(idCardType).SetHeartId(idCard).SetStarLev(u32Star).SetLev(u8Lev).SetAttr(SlotAttr.cardSkin, nSkinId);
  }

  SetRuneInfo(rune: RuneInfo | undefined): this {
    this.mRInfo = rune;
    this.mName = '';
    if (!rune) return this;
    return this.SetCamp(rune.camp).SetItemType(rune.itemType).SetStarLev(rune.starLev).SetQua(rune.qua).SetHeartId(rune.idRune);
  }

  SetWEInfo(equip: WickedEquipInfo | undefined): this {
    this.mWEInfo = equip;
    this.mName = '';
    if (!equip) return this;
    const { owner, isWicked, suit } = SlotAttr;
    const { itemType, idEquip, idOwner, idSuit } = equip;
    return this.SetItemType(itemType).SetHeartId(idEquip).SetItemNum(1).SetAttr(owner, idOwner).SetAttr(isWicked, 1).SetAttr(suit, idSuit);
  }

  SetEudInfo(eudemon: EudemonInfo | undefined): this {
    this.mEudemonsInfo = eudemon;
    this.mName = eudemon?.GetName() ?? '';
    return eudemon ? this.SetItemType(eudemon.nType).SetHeartId(eudemon.idEudemon) : this;
  }

  SetItemBase({ itemType, itemNum, ID }: ItemBase): this {
    return this.SetItemType(itemType).SetItemNum(itemNum).SetHeartId(ID);
  }

  // ---- worked out when first read

  get name(): string {
    return (this.mName ||= this.findName());
  }

  private findName(): string {
    const { mItemType: type } = this;
    const plain = s_item_type.Ins.QueryName(type);
    if (IsCard(type)) return s_card.Ins.Query(type)?.sk_name ?? '';
    if (IsTalent(type)) {
      const quality = this.mIInfo ? this.mIInfo.GetAttr(SlotAttr.talentQuality, 1) : this.talentQua;
      return s_skill.Ins.QueryItem(s_card_talent_quality.Ins.QueryItem(type, quality)?.sk_skill_id ?? 0)?.sk_name ?? plain;
    }
    const suit = IsWickedEquip(type) && plain && s_wicked_equip_suit.Ins.QueryName(this.GetAttr(SlotAttr.suit));
    return suit ? `${suit}-${plain}` : plain;
  }

  get qua(): number {
    if (!this.GetAttr(SlotAttr.quality)) this.SetQua(this.findQuality());
    return this.GetAttr(SlotAttr.quality);
  }

  private findQuality(): number {
    const { mItemType: type } = this;
    if (IsCard(type)) return ZX_GLOBAL.Star2Qua(this.star_lev);
    if (IsEquip(type)) return ZX_GLOBAL.GetEquipQua(this.star_lev);
    if (!IsTalent(type)) return s_item_type.Ins.QueryQua(type);
    return s_card_talent_quality.Talent2Item(this.mIInfo ? this.mIInfo.GetAttr(SlotAttr.talentQuality) : this.talentQua);
  }

  get star_lev(): number {
    if (!this.GetAttr(SlotAttr.star)) this.SetStarLev(this.findStar());
    return this.GetAttr(SlotAttr.star);
  }

  private findStar(): number {
    const { mItemType: type } = this;
    if (IsCard(type)) return s_card.Ins.Query(type)?.sk_star ?? 0;
    if (IsEquip(type)) return s_equip.Ins.Query(type)?.sk_star ?? 0;
    return IsEudemon(type) ? (s_eudemon.Ins.Query(type)?.sk_quality ?? 0) : 0;
  }

  /** A talent's quality on the talents' own scale, which differs from that of items. */
  get talentQua(): number {
    const { mItemType: type } = this;
    const own = this.GetAttr(SlotAttr.talentQuality) || s_card_talent.Ins.Query(type)?.sk_quality;
    return own || Math.max(1, s_card_talent_quality.TalentQuq2ItemQua(s_item_type.Ins.QueryQua(type)));
  }

  /** The glow over the item, if it is good enough for one. */
  get eft(): UIEftParam | undefined {
    if (!this.mEft) {
      const glow = this.findGlow();
      if (glow) this.mEft = new UIEftParam().SetEft(`ui_wpk${String(glow).padStart(2, '0')}`);
    }
    return this.mEft;
  }

  private findGlow(): number {
    const { qua } = this;
    if (IsWickedEquip(this.mItemType)) {
      if (this.GetAttr(SlotAttr.suit)) return SUIT_GLOW;
      if (qua === SUIT_GLOW) return qua + 1;
    }
    return qua >= GLOWS_FROM ? qua : 0;
  }

  // Heroes of certain stars have a light beside their head; those of the last one have a second.

  get CardEftRight(): string | undefined {
    const at = starsWithLight().indexOf(this.star_lev);
    return at < 0 ? undefined : `ui_jbxx0${at + 1}`;
  }

  get CardEftLeft(): string | undefined {
    const stars = starsWithLight();
    return stars.length && stars.at(-1) === this.star_lev ? `ui_jbxx0${stars.length + 1}` : undefined;
  }
}

function starsWithLight(): number[] {
  return s_config.Ins.QueryComment('CARD_EFF_LEFT_RIGHT').map((star) => Number.parseInt(star, 10));
}

/** Shared by all callers, who fill it with `get()` and use it at once. Never keep it. */
export const tmpItemParam = new ItemParam();
