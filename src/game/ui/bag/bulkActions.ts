import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { s_equip } from '#game/data/tables/s_equip';
import { s_gift } from '#game/data/tables/s_gift';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { Msgh5new } from '#game/msg/Msgh5new';
import { GetCurCardMaxNum, GetEquipBagFreeNum } from '../common/helpers';
import { MainCommon } from '../common/MainCommon';
import { WickedEquipMgr } from '../rune/WickedEquipMgr';
import {
  type Heap,
  NO_ROOM_FOR_HEROES,
  pickSale,
  planComposes,
  planUses,
  type SaleChoice,
  type Thing,
  type Use,
  type Ware,
} from './bagRules';
import { Kind } from './pages';

/** What is done with a whole page of the bag at one touch. */

const NOTHING_TO_USE = 10100109;
const NOTHING_TO_COMPOSE = 10100108;
const NOTHING_TO_SELL = 22000332;

/** A box of information, of which the player can only hold so much. */
const INFORMATION_BOX = 56000;

function heroPlaces(): number {
  return Math.min(ZX_GLOBAL.BAG_HERO_MAX_NUM, GetCurCardMaxNum()) - ZxCardMgr.Ins.AllCardNum;
}

export function useAll(items: readonly ZXItemInfo[]): void {
  const room = { heroes: heroPlaces(), equipment: GetEquipBagFreeNum(), wickedEquip: WickedEquipMgr.Ins.GetBagFreeNum() };
  const { uses, tips } = planUses(items.map(thingOf), room);
  for (const use of uses) {
    if (use.type === INFORMATION_BOX) MainCommon.CheckInfoMax(informationIn(use), false, () => sendUse(use));
    else sendUse(use);
  }
  for (const tip of tips) errorTip_strGet(tip);
  if (!uses.length) errorTip_strGet(NOTHING_TO_USE);
}

function thingOf({ TypeID: type, Amount: amount }: ZXItemInfo): Thing {
  const row = s_item_type.Ins.Query(type);
  return { type, amount, isBox: row?.sk_package_type === Kind.boxes && !row.sk_multi_choice_package_id };
}

function informationIn({ type, count }: Use): number {
  return count * (s_gift.Ins.QueryFirstItem(s_item_type.Ins.Query(type)?.sk_package_id ?? 0)?.itemNum ?? 0);
}

function sendUse({ type, count }: Use): void {
  AMDynInfoMgr.Ins.SetAuto();
  MsgCard2.CreateUSEITEM_REQ(type, count).send();
}

export function composeAll(pieces: readonly ZXItemInfo[]): void {
  if (!pieces.length) {
    errorTip_strGet(NOTHING_TO_COMPOSE);
    return;
  }
  const { composes, isFull } = planComposes(pieces.flatMap(heapOf), heroPlaces());
  for (const { product, count } of composes) Msgh5new.CreateItemComposeReq(product, count).send();
  if (isFull) errorTip_strGet(NO_ROOM_FOR_HEROES);
  else if (!composes.length) errorTip_strGet(NOTHING_TO_COMPOSE);
}

function heapOf({ TypeID, Amount: amount }: ZXItemInfo): Heap[] {
  const row = s_item_compose.Ins.Query(TypeID);
  return row ? [{ product: row.sk_id, amount, needed: row.sk_item_num }] : [];
}

/** From `warnFrom` stars on the player is asked once more; 0 for never. */
export function sellAll(equipment: readonly ZXItemInfo[], choice: SaleChoice, warnFrom: number): void {
  const sold = pickSale(equipment.map(wareOf), choice);
  const total = sold.reduce((sum, { price = 0 }) => sum + price, 0);
  if (!total) {
    errorTip_strGet(NOTHING_TO_SELL);
    return;
  }
  const ask = (content: string, yes: () => void) => tmpConfirmInfo.get().SetBtnNum(2).SetContent(content).SetCbFunc(yes).OpenWnd();
  const sell = () => Msgh5new.CreateSellEquipReq(sold.map(({ id }) => id)).send();
  const askToSell = () => ask(strFormat(22000235, sold.length, MainCommon.NumValFormate(total)), sell);
  if (warnFrom && sold.some(({ starLevel }) => starLevel >= warnFrom)) ask(strGet(420000150), askToSell);
  else askToSell();
}

function wareOf({ ID: id, TypeID: type }: ZXItemInfo): Ware {
  return {
    id,
    quality: s_item_type.Ins.QueryQua(type),
    starLevel: s_equip.Ins.Query(type)?.sk_star ?? 0,
    price: s_item_sell.Ins.Query(type)?.sk_item_num,
  };
}
