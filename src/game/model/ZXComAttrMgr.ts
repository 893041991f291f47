import { log } from '#core/host/log';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { singleton } from '#core/host/singleton';
import { IsEquip, IsGodHeart, IsRune, IsTalent, IsWickedEquip } from '#game/data/itemKinds';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_special_talent } from '#game/data/tables/s_special_talent';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { AttrObser } from '#game/msg/AttrObser';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { ZxGodWeaponHeartMgr } from '#game/ui/forge/hearts/ZxGodWeaponHeartMgr';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { ZxTalentMgr } from '#game/ui/hero/talents/ZxTalentMgr';
import { ZxVoidMgr } from '#game/ui/pve/voidTower/ZxVoidMgr';
import { ZXRuneMgr } from '#game/ui/rune/runes/ZXRuneMgr';
import type { WickedEquipInfo } from '#game/ui/rune/wicked/WickedEquipInfo';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { ZXShopMgr } from '#game/ui/shop/goods/ZXShopMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { Attr } from '#wire/Attr';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgRoleAttr';
import { AMDynInfoMgr } from './AMDynInfoMgr';
import { OnUpdateAttrPost, OnUpdateAttrPre } from './attrEffects';
import { Bag } from './Bag';
import { ItemAttr, type TalentFilter, ZXItemInfo, ZXTalentItemInfo } from './ZXItemInfo';
import { ZxEquipMgr } from './ZxEquipMgr';

type DataSet = Map<number, unknown>;

/** Set 0 has the player's identity, set 1 the attributes of the role, and set 3 is the bag. */
const BAG = 3;
/** Stands for all sets. */
const ANY = 6;

/**
 * The player's attributes and items. Their ids (`Attr` and item types) never overlap: diamonds are an attribute and a summoning scroll is
 * an item, but `QueryAmount` works for both.
 */
export class ZXComAttrMgr {
  static get Ins(): ZXComAttrMgr {
    return singleton(this);
  }

  /** The name in the current request to rename the player. */
  mTmpNickName = '';
  /** The items in the bag according to the server: item type → object ids. */
  readonly checkItems = new Map<number, Set<number>>();
  private readonly arrAttrSet: DataSet[] = [];

  constructor() {
    // The request was lost with the link, so the next answer belongs to another name.
    Observer.addEventListener(Evt.missedMessagesArrived, () => (this.mTmpNickName = ''));
  }

  // ---- reading

  QueryDataSet(set: number): DataSet {
    return set === BAG ? this.Bag : (this.arrAttrSet[set] ??= new Map());
  }

  get Bag(): Bag {
    return (this.arrAttrSet[BAG] ??= new Bag()) as Bag;
  }

  /** Searches the sets in their order. 0 and '' count as found. */
  Query(key: number, otherwise?: number, set?: number): number;
  Query(key: number, otherwise: string, set?: number): string;
  Query(key: number, otherwise: unknown = 0, set = ANY): unknown {
    return this.find(key, set) ?? otherwise;
  }

  private find(key: number, set: number): unknown {
    if (set !== ANY) return this.arrAttrSet[set]?.get(key);
    for (const held of this.arrAttrSet) {
      const value = held?.get(key);
      if (value !== undefined) return value;
    }
    return undefined;
  }

  /** The amount of an item type or currency that the player holds. Equipment that a hero wears does not count. */
  QueryAmount(id: number, otherwise = 0, set = ANY): number {
    if (IsRune(id)) return ZXRuneMgr.Ins.GetRuneNum(id);
    if (IsTalent(id)) return ZxTalentMgr.Ins.GetNum(id);
    if (id === Item.voidEnergy) return ZxVoidMgr.Ins.GetCurZxNum();
    const held = this.find(id, set);
    if (typeof held === 'number') return held;
    return held instanceof Map ? amountOf(held.values(), IsEquip(id)) : otherwise;
  }

  /** With item type 0 it searches all types. */
  QueryItem(id: number, itemType = 0): ZXItemInfo | undefined {
    return this.Bag.Find(id, itemType);
  }

  GetItemByType(itemType: number): ZXItemInfo | undefined {
    for (const item of this.Bag.OfType(itemType)) return item;
    return undefined;
  }

  /** The items that belong to one of two packages. Those of package 99 are in every list, unless the caller names another second one. */
  GetItemInfoList(packageType: number, orPackageType = 99): ZXItemInfo[] {
    return this.GetIInfoList(({ TypeID }) => {
      const its = s_item_type.Ins.Query(TypeID)?.sk_package_type;
      return its !== undefined && (its === packageType || its === orPackageType);
    });
  }

  GetIInfoList(wanted: (item: ZXItemInfo) => boolean): ZXItemInfo[] {
    const found: ZXItemInfo[] = [];
    for (const item of this.Bag.All()) if (wanted(item)) found.push(item);
    return found;
  }

  TalentAmount(itemType: number, filter?: TalentFilter, all = false): number {
    let n = 0;
    for (const item of this.Bag.OfType(itemType)) if (all || (item instanceof ZXTalentItemInfo && item.SubEqualTo(filter))) n++;
    return n;
  }

  // ---- attributes

  /** Stores a value and tells everybody who depends on it. */
  Update(id: number, value: number, set: number): void {
    const values = this.QueryDataSet(set);
    OnUpdateAttrPre(id, values, value);
    const before = (values.get(id) as number | undefined) ?? 0;
    values.set(id, value);
    if (id === Attr.gold) values.set(Attr.goldBefore, value);
    OnUpdateAttrPost(id, value, before, values);
    AttrObser.dispatchEvent(id);
  }

  /** Reports the power to the channel's ranking. */
  ReportBtlPower(power: number): void {
    SDKProxy.Ins.TakeAction(SDK_ACTION.REPORT_RANK_DATA, { data: { battlepower: power } });
  }

  /** Called on a relogin, and before each login request. */
  ReLoadingClearData(): void {
    this.arrAttrSet.length = 0;
  }

  ReloginClearData(): void {
    this.ReLoadingClearData();
    this.checkItems.clear();
    this.mTmpNickName = '';
  }

  // ---- the bag

  /** Called when the amount of an item type has changed. */
  OnItemNumChged(itemType: number): void {
    ZXShopMgr.Ins.NotifyPrice(itemType);
    const packageType = s_item_type.Ins.Query(itemType)?.sk_package_type;
    if (packageType === undefined) return;
    AttrObser.dispatchEvent(itemType);
    AttrObser.dispatchEventPackage(packageType);
  }

  parseItemAdd(buf: InBuffer): void {
    const { ID, TypeID, amount, gainTime } = readRecord(buf, wire.item);
    this.Bag.Put(new ZXItemInfo(ID, TypeID).SetAttr(ItemAttr.amount, amount).SetAttr(ItemAttr.gainTime, gainTime));
    AMDynInfoMgr.Ins.AddItem(TypeID, amount);
    this.OnItemNumChged(TypeID);
    Observer.dispatchEvent(Evt.bagRecordChanged, TypeID);
  }

  parseEquipAdd(buf: InBuffer): void {
    const { ID, TypeID, owner, camp } = readRecord(buf, wire.equipment);
    const equip = wearable(ID, TypeID, owner).SetAttr(ItemAttr.camp, camp);
    this.putRaised(equip);
    ZxEquipMgr.Ins.UpdateEquip(equip);
    AMDynInfoMgr.Ins.AddUnStack(TypeID, ID);
    this.OnItemNumChged(TypeID);
    EquipFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.equipmentChanged, TypeID);
  }

  parseWickedEquipAdd({ idEquip, itemType, idOwner, idSuit }: Pick<WickedEquipInfo, 'idEquip' | 'itemType' | 'idOwner' | 'idSuit'>): void {
    this.putRaised(wearable(idEquip, itemType, idOwner).SetAttr(ItemAttr.wicked, 1).SetAttr(ItemAttr.suit, idSuit));
    AMDynInfoMgr.Ins.AddUnStack(itemType, idEquip);
    this.OnItemNumChged(itemType);
  }

  /** Equipment that was raised returns with the next item type. */
  private putRaised(equip: ZXItemInfo): void {
    this.Bag.Remove(equip.ID, equip.TypeID - 1);
    this.Bag.Put(equip);
  }

  parseItemDel(buf: InBuffer): void {
    const { ID, TypeID } = readRecord(buf, wire.parseItemDel);
    this.remove(ID, TypeID);
    if (IsGodHeart(TypeID)) ZxGodWeaponHeartMgr.Ins.DeleteHeart(ID);
    Observer.dispatchEvent(Evt.bagRecordChanged, TypeID);
  }

  /** Both lists have the same length. */
  parseEquipDel(ids: readonly number[], types: readonly number[]): void {
    for (const [i, id] of ids.entries()) this.remove(id, types[i]);
    Observer.dispatchEvent(Evt.equipmentChanged);
  }

  private remove(id: number, itemType: number): void {
    this.CheckItemDuplict(id, itemType);
    this.Bag.Remove(id, itemType);
    if (IsWickedEquip(itemType)) WickedEquipMgr.Ins.parseEquipDel(id);
  }

  /** A stack that is used up stays in the bag with amount 0 until the server deletes it. */
  parseItemUpdate(buf: InBuffer): void {
    const { ID, attrType, newValue, TypeID } = readRecord(buf, wire.parseItemUpdate);
    if (attrType === ItemAttr.amount && !newValue) this.CheckItemDuplict(ID, TypeID);
    const item = this.QueryItem(ID, TypeID);
    if (!item) return;
    const before = item.Amount;
    item.SetAttr(attrType, newValue);
    const wicked = !!item.GetAttr(ItemAttr.wicked);
    if (attrType === ItemAttr.amount) {
      AMDynInfoMgr.Ins.AddItem(item.TypeID, newValue - before);
      this.OnItemNumChged(item.TypeID);
    } else if (attrType === ItemAttr.owner) {
      if (wicked) WickedEquipMgr.Ins.parseEquipOwner(ID, newValue);
      else ZxEquipMgr.Ins.UpdateEquip(item);
    }
    if (wicked) WickedEquipFlag.Ins.Notify();
    else if (IsEquip(item.TypeID)) EquipFlag.Ins.Notify();
    Observer.dispatchEvent(Evt.bagRecordChanged, TypeID);
  }

  // ---- talents and reusable gifts. Their managers hold them; the bag shows those that nobody wears

  parseTalentItemAdd(talent: UserTalentInfo, notify: boolean): void {
    if (talent.idOwner) return;
    const { idTalent, nType } = talent;
    this.Bag.Put(withTalent(new ZXTalentItemInfo(idTalent, nType), talent));
    if (!notify) return;
    const shownAs = s_special_talent.Ins.QueryItem(nType, talent.ShowQua)?.sk_id ?? nType;
    AMDynInfoMgr.Ins.AddUnStack(shownAs, idTalent);
    this.OnItemNumChged(nType);
    Observer.dispatchEvent(Evt.bagRecordChanged, nType);
  }

  /** `oldType`: the talent's item type before; 0 if it has not changed. */
  parseTalentItemUpdate(talent: UserTalentInfo, oldType: number): void {
    const { idTalent, nType } = talent;
    if (oldType && oldType !== nType) this.parseTalentItemDel(talent, oldType);
    if (talent.idOwner) {
      this.parseTalentItemDel(talent);
      return;
    }
    const item = this.QueryItem(idTalent, nType);
    if (!item) {
      this.parseTalentItemAdd(talent, true);
      return;
    }
    withTalent(item, talent);
    Observer.dispatchEvent(Evt.bagRecordChanged, nType);
  }

  /** `type`: the item type under which the talent is stored, if that is not its current one; otherwise 0. */
  parseTalentItemDel({ idTalent, nType }: UserTalentInfo, type = 0): void {
    const itemType = type || nType;
    this.CheckItemDuplict(idTalent, itemType);
    this.Bag.Remove(idTalent, itemType);
    Observer.dispatchEvent(Evt.bagRecordChanged, itemType);
  }

  parseUserReuse({ mItemType }: { mItemType: number }): void {
    this.Bag.Put(new ZXTalentItemInfo(0, mItemType));
  }

  parseUserReuseDel(itemType: number): void {
    this.Bag.delete(itemType);
  }

  // ---- the server's check of the bag

  CheckItemBegin(): void {
    this.checkItems.clear();
  }

  CheckItemInfo(buf: InBuffer): void {
    for (const { ID, TypeID } of readRecord(buf, wire.CheckItemInfo)) {
      const ids = this.checkItems.get(TypeID) ?? new Set();
      this.checkItems.set(TypeID, ids.add(ID));
    }
  }

  /** Nothing is compared when the list is complete: the server's word counts. */
  CheckItemEnd(): void {}

  /** Looks for an object that is in the bag under a second item type, if the page asks for this check. */
  CheckItemDuplict(id: number, itemType: number): void {
    if (!page.CHECK_ITEM_ID || SDKProxy.Ins.IsNoneSDK) return;
    const other = this.GetIInfoList((item) => item.ID === id && item.TypeID !== itemType).pop();
    if (other) log.Alert(`重复id的类型有: itemType1: ${itemType}     itemType2: ${other.TypeID}`, true);
  }
}

/** `QueryAmount`, for the many who ask nothing else. */
export const amountHeld = (itemType: number): number => ZXComAttrMgr.Ins.QueryAmount(itemType);

function amountOf(items: Iterable<ZXItemInfo>, freeOnly: boolean): number {
  let amount = 0;
  for (const item of items) if (!freeOnly || !item.Owner) amount += item.Amount;
  return amount;
}

const wearable = (id: number, itemType: number, owner: number): ZXItemInfo =>
  new ZXItemInfo(id, itemType).SetAttr(ItemAttr.amount, 1).SetAttr(ItemAttr.owner, owner);

const withTalent = (item: ZXItemInfo, { u8Quality, u16Lev, u8Star }: UserTalentInfo): ZXItemInfo =>
  item.SetAttr(ItemAttr.quality, u8Quality).SetAttr(ItemAttr.level, u16Lev).SetAttr(ItemAttr.star, u8Star);
