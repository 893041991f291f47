import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { askThen } from '#core/window/askThen';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import { s_wicked_equip_recipe_gift, type s_wicked_equip_recipe_gift_item } from '#game/data/tables/s_wicked_equip_recipe_gift';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { eachItem } from '#game/msg/routes';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { getWnd } from '#game/ui/getWnd';
import { readRecord } from '#wire/codec';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import * as wire from '#wire/MsgCommon';
import { ZXStatisticMgr } from '../market/ZXStatisticMgr';
import { ZxWickedEquipGoodsMgr } from '../market/ZxWickedEquipGoodsMgr';
import type { WickedEquipMakeInfo, WickedEquipRecipeInfo } from './makeRecords';
import { WICKED_CAMP, WickedEquipInfo } from './WickedEquipInfo';

const BAG_IS_FULL = 320000646;
const IS_ON_SALE = 31000000056;

/** The player's wicked equipment, the slots in which more is being made, and his progress with the recipes. */
export class WickedEquipMgr {
  static get Ins(): WickedEquipMgr {
    return singleton(this);
  }

  private readonly pieces = new Map<number, WickedEquipInfo>();
  private readonly slots = new Map<number, WickedEquipMakeInfo>();
  private readonly recipes = new Map<number, WickedEquipRecipeInfo>();

  // ---- pieces

  /** Id → piece, in ascending order. It includes pieces that heroes wear, and time-limited ones. */
  GetWEInfoAll(): ReadonlyMap<number, WickedEquipInfo> {
    return ascending(this.pieces);
  }

  GetWEInfo(idEquip: number): WickedEquipInfo | undefined {
    return this.pieces.get(idEquip);
  }

  /** Position → the piece that the hero wears there. */
  GetEquipedObj(idCard: number): ReadonlyMap<number, WickedEquipInfo> {
    const worn = new Map<number, WickedEquipInfo>();
    for (const piece of this.where(({ idOwner }) => idOwner === idCard)) if (piece.row) worn.set(piece.row.sk_pos, piece);
    return worn;
  }

  /** Position → the best piece that the hero could wear there. Of equally good ones, it is the one that he wears already. */
  GetBestObj(idCard: number): ReadonlyMap<number, WickedEquipInfo> {
    const best = new Map<number, WickedEquipInfo>();
    const hero = ZxCardMgr.Ins.GetCInfo(idCard);
    const card = hero && s_card.Ins.Query(hero.idCardType);
    if (!hero || card?.sk_camp !== WICKED_CAMP) return best;
    for (const piece of this.where((piece) => isFree(piece) || (piece.idOwner === idCard && !piece.expireTime))) {
      const { row } = piece;
      if (!row || row.sk_profession !== card.sk_profession || hero.CrystalLev < piece.neededLev) continue;
      const rival = best.get(row.sk_pos);
      if (!rival || piece.score > rival.score || (piece.score === rival.score && !rival.idOwner)) best.set(row.sk_pos, piece);
    }
    return best;
  }

  /** The ids of the time-limited pieces that have not expired yet. */
  GetHistoryAllEquipDic(): ReadonlySet<number> {
    return this.GetHistoryEquipDic();
  }

  GetHistoryEquipDic(except: readonly number[] = []): ReadonlySet<number> {
    const now = TimeSeviceGet.Ins.NowRelSec2;
    return new Set(this.where(({ idEquip, expireTime }) => expireTime > now && !except.includes(idEquip)).map(({ idEquip }) => idEquip));
  }

  GetIsTimerEquip(idEquip: number): boolean {
    return !!this.pieces.get(idEquip)?.expireTime;
  }

  // ---- the bag

  /** The pieces that fill the bag: those that nobody wears and that do not expire. */
  GetBagWEInfo(): WickedEquipInfo[] {
    return this.where(isInBag);
  }

  GetBagMaxNum(): number {
    return s_config.Ins.QueryVal('WICKED_EQUIP_PACKAGE_NUM');
  }

  /** The pieces of the bag that can be worn, sold or decomposed: all but those that are on sale. */
  GetFreeWEInfo(): WickedEquipInfo[] {
    return this.where(isFree);
  }

  /** Whether a piece can be worn, changed, sold or decomposed. If not, the player is told that it is on sale. */
  CheckFree(idEquip: number): boolean {
    const isOnSale = ZxWickedEquipGoodsMgr.Ins.IsOnSale(idEquip);
    if (isOnSale) errorTip_strGet(IS_ON_SALE);
    return !isOnSale;
  }

  /** How many more pieces the bag can hold. Negative if there are too many in it. */
  GetBagFreeNum(): number {
    return this.GetBagMaxNum() - this.GetBagWEInfo().length;
  }

  /** Whether the bag has room for this many pieces. If not and `ask` is set, the player is offered to decompose some. */
  CheckBag(count: number, ask = false): boolean {
    if (count <= this.GetBagFreeNum()) return true;
    const makeRoom = () => getWnd('WndWickedEquipBatchSell').Open();
    if (ask) askThen(strGet(BAG_IS_FULL), makeRoom);
    return false;
  }

  CheckBagBattle(count: number): boolean {
    return this.CheckBag(count);
  }

  // ---- making

  /** The item that a senior make costs if its piece will be bound. */
  get MakeBindItemType(): number {
    return s_config.Ins.QueryVal('WICKED_EQUIP_MAKE_BINDING_ITEM_TYPE');
  }

  get MakeUnbindItemType(): number {
    return s_config.Ins.QueryVal('WICKED_EQUIP_MAKE_SENIOR_ITEM_TYPE');
  }

  GetMakeInfoAll(): ReadonlyMap<number, WickedEquipMakeInfo> {
    return ascending(this.slots);
  }

  GetMakeInfo(pos: number): WickedEquipMakeInfo | undefined {
    return this.slots.get(pos);
  }

  /** The numbers of the slots in which a piece is finished. */
  GetDoneMakePos(): number[] {
    const now = TimeSeviceGet.Ins.NowRelSec2;
    return [...this.GetMakeInfoAll().values()].filter(({ idRecipe, endTime }) => idRecipe && endTime < now).map(({ pos }) => pos);
  }

  GetRecipeInfo(idRecipe: number): WickedEquipRecipeInfo | undefined {
    return this.recipes.get(idRecipe);
  }

  GetRecipeCurVal(idRecipe: number): number {
    return this.recipes.get(idRecipe)?.curVal ?? 0;
  }

  GetRecipeGetVal(idRecipe: number): number {
    return this.recipes.get(idRecipe)?.getVal ?? 0;
  }

  /** The next gift of a recipe that the player has not claimed. With `readyOnly`, undefined until he can claim it. */
  GetCurGift(idRecipe: number, readyOnly = false): s_wicked_equip_recipe_gift_item | undefined {
    const next = s_wicked_equip_recipe_gift.Ins.Query(idRecipe)?.find(({ sk_val }) => sk_val > this.GetRecipeGetVal(idRecipe));
    return next && (!readyOnly || this.GetRecipeCurVal(idRecipe) >= next.sk_val) ? next : undefined;
  }

  // ---- what the server sends

  parseEquipAdd(buf: InBuffer, notify = true): void {
    const idEquip = buf.popInt64();
    const piece = this.pieces.get(idEquip) ?? new WickedEquipInfo();
    piece.idEquip = idEquip;
    piece.parseMsg(buf, false);
    this.pieces.set(idEquip, piece);
    ZXComAttrMgr.Ins.parseWickedEquipAdd(piece);
    ZXStatisticMgr.Ins.WEquipMakeRet(piece);
    if (notify) tellOfPieces();
  }

  parseEquipAddList(buf: InBuffer): void {
    eachItem(buf.popUint32(), buf, () => this.parseEquipAdd(buf, false));
    tellOfPieces();
  }

  parseEquipDel(idEquip: number): void {
    this.pieces.delete(idEquip);
    tellOfPieces();
  }

  parseEquipOwner(idEquip: number, idOwner: number): void {
    const piece = this.pieces.get(idEquip);
    if (piece) piece.idOwner = idOwner;
    tellOfPieces();
  }

  parseMakeInfo(buf: InBuffer, notify = true): void {
    const slot = readRecord(buf, wire.makeSlot);
    update(this.slots, slot.pos, slot);
    if (notify) Observer.dispatchEvent(Evt.makeSlotsChanged);
  }

  parseMakeInfoList(buf: InBuffer): void {
    eachItem(buf.popUint32(), buf, () => this.parseMakeInfo(buf, false));
    Observer.dispatchEvent(Evt.makeSlotsChanged);
  }

  parseRecipeInfo(buf: InBuffer, notify = true): void {
    const recipe = readRecord(buf, wire.recipe);
    update(this.recipes, recipe.idRecipe, recipe);
    if (notify) Observer.dispatchEvent(Evt.recipesChanged);
  }

  parseRecipeInfoList(buf: InBuffer): void {
    eachItem(buf.popUint32(), buf, () => this.parseRecipeInfo(buf, false));
    Observer.dispatchEvent(Evt.recipesChanged);
  }

  OnClear(): void {
    for (const store of [this.pieces, this.slots, this.recipes]) store.clear();
  }

  ReloginClearData(): void {
    this.OnClear();
  }

  private where(fits: (piece: WickedEquipInfo) => boolean): WickedEquipInfo[] {
    return [...this.pieces.values()].filter(fits).sort((a, b) => a.idEquip - b.idEquip);
  }
}

const isInBag = ({ idOwner, expireTime }: WickedEquipInfo) => !idOwner && !expireTime;

const isFree = (piece: WickedEquipInfo) => isInBag(piece) && !ZxWickedEquipGoodsMgr.Ins.IsOnSale(piece.idEquip);

const ascending = <T>(store: ReadonlyMap<number, T>) => new Map([...store].sort(([a], [b]) => a - b));

/** Changes an existing record in place, so that windows which hold it see the new values. */
function update<T extends object>(store: Map<number, T>, key: number, record: T): void {
  store.set(key, Object.assign(store.get(key) ?? record, record));
}

function tellOfPieces(): void {
  WickedEquipFlag.Ins.Notify();
  Observer.dispatchEvent(Evt.wickedEquipChanged);
}
