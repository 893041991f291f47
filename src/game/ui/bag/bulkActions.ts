/** What the buttons below a page do with everything on it: use, compose or sell. */

import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { askThen } from '#core/window/askThen';
import { s_equip } from '#game/data/tables/s_equip';
import { s_item_compose } from '#game/data/tables/s_item_compose';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import type { Message } from '#game/msg/Message';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Evt } from '#wire/Evt';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { GetEquipBagFreeNum } from '../common/helpers';
import { MainCommon } from '../common/MainCommon';
import { heroPlaces } from '../hub/boxes/boxRoom';
import { informationIn } from '../hub/boxes/information';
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

const REALLY_SELL = 22000235;
const HAVE_MANY_STARS = 420000150;
const NOTHING_TO_USE = 10100109;
const NOTHING_TO_COMPOSE = 10100108;
const NOTHING_TO_SELL = 22000332;

/** Free places are known only after the answer, so a second tap has to wait for it: it would fill the bag beyond its end. */
const using = new RequestGuard(Evt.itemUsed, OnUSEITEMRet);
const composing = new RequestGuard(Evt.itemComposeAnswered);
const selling = new RequestGuard(Evt.equipmentSaleAnswered);

/** A tap can send several requests. The guard waits for the answer to the first; the others are sent past it, unless it has held that one back. */
const sendNext = (guard: RequestGuard, request: Message): unknown => guard.send(request) || (guard.busy && request.send());

export function useAll(items: readonly ZXItemInfo[]): void {
  const room = { heroes: heroPlaces(), equipment: GetEquipBagFreeNum(), wickedEquip: WickedEquipMgr.Ins.GetBagFreeNum() };
  const { uses, tips } = planUses(items.map(thingOf), room);
  if (uses.length && using.busy) return;
  for (const use of uses) {
    const information = informationIn(use.type, use.count);
    if (information) MainCommon.CheckInfoMax(information, false, () => sendUse(use));
    else sendUse(use);
  }
  for (const tip of tips) errorTip_strGet(tip);
  if (!uses.length) errorTip_strGet(NOTHING_TO_USE);
}

function thingOf({ TypeID: type, Amount: amount }: ZXItemInfo): Thing {
  const row = s_item_type.Ins.Query(type);
  return { type, amount, isBox: row?.sk_package_type === Kind.boxes && !row.sk_multi_choice_package_id };
}

function sendUse({ type, count }: Use): void {
  if (sendNext(using, MsgCard2.CreateUSEITEM_REQ(type, count))) AMDynInfoMgr.Ins.SetAuto();
}

export function composeAll(pieces: readonly ZXItemInfo[]): void {
  if (!pieces.length) {
    errorTip_strGet(NOTHING_TO_COMPOSE);
    return;
  }
  const { composes, isFull } = planComposes(pieces.flatMap(heapOf), heroPlaces());
  if (composes.length && composing.busy) return;
  for (const { product, count } of composes) sendNext(composing, Msgh5new.CreateItemComposeReq(product, count));
  if (isFull) errorTip_strGet(NO_ROOM_FOR_HEROES);
  else if (!composes.length) errorTip_strGet(NOTHING_TO_COMPOSE);
}

function heapOf({ TypeID, Amount: amount }: ZXItemInfo): Heap[] {
  const row = s_item_compose.Ins.Query(TypeID);
  return row ? [{ product: row.sk_id, amount, needed: row.sk_item_num }] : [];
}

/** If anything to be sold has `warnFrom` stars or more, the player is asked a second time. 0 never asks. */
export function sellAll(equipment: readonly ZXItemInfo[], choice: SaleChoice, warnFrom: number): void {
  const sold = pickSale(equipment.map(wareOf), choice);
  const total = sold.reduce((sum, { price = 0 }) => sum + price, 0);
  if (!total) {
    errorTip_strGet(NOTHING_TO_SELL);
    return;
  }
  const sell = () => selling.send(Msgh5new.CreateSellEquipReq(sold.map(({ id }) => id)));
  const askToSell = () => askThen(strFormat(REALLY_SELL, sold.length, MainCommon.NumValFormate(total)), sell);
  if (warnFrom && sold.some(({ starLevel }) => starLevel >= warnFrom)) askThen(strGet(HAVE_MANY_STARS), askToSell);
  else askToSell();
}

/** How many pieces such a choice would sell at once. */
export function countForSale(equipment: readonly ZXItemInfo[], choice: SaleChoice): number {
  return pickSale(equipment.map(wareOf), choice).length;
}

function wareOf({ ID: id, TypeID: type }: ZXItemInfo): Ware {
  return {
    id,
    quality: s_item_type.Ins.QueryQua(type),
    starLevel: s_equip.Ins.Query(type)?.sk_star ?? 0,
    price: s_item_sell.Ins.Query(type)?.sk_item_num,
  };
}
