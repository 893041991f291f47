import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { page } from '#core/host/page';
import { s_rmbpackage_lev, type s_rmbpackage_lev_item } from '#game/data/tables/s_rmbpackage_lev';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { SDK_ACTION } from '#game/net/SDK_ACTION';
import { getWnd } from '#game/ui/getWnd';
import { inCurrency } from '#game/ui/shop/pay/purchase';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { SDKProxy } from '#loader/sdk/SDKProxy';
import { ZXDCMgr } from '#loader/sdk/ZXDCMgr';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import type { InBuffer } from '#wire/InBuffer';
import type { Long } from '#wire/Long';
import type { ValueOf } from '#wire/layout';
import * as wire from '#wire/MsgRMBThread';
import { compose, Message } from './Message';
import { on, routes } from './routes';

const NOT_ON_SALE = 510000001;

/** A finished payment, in the form that the channel's data collection needs. */
export class ZX_PAYPARAM {
  orderID = '';
  rmb = 0;
  goodsID = 0;
  goodsCount = 0;
  goodsName = '';
  goodsDesc = '';
}

/** The status of a paid order. */
const PAID = 5;
/** The greatest length of a text in an app store's order. */
const LONGEST_STORE_TEXT = 31;

/** Recharge orders: message type 6020. The server creates an order, the channel collects the payment, and the server reports the result. */
export class MsgRMBThread extends Message {
  static CreateQueryOrder(packageId: number, count: number, amount: number, param: number): Message {
    return compose(wire.CreateQueryOrder, { idRole: ownId(), param, amount, packageId, count });
  }

  static CreateCheckOrder(order: Long): Message {
    return compose(wire.CreateCheckOrder, { idRole: ownId(), order });
  }

  static CreateCheckOrder_APPStart(a: number, text: string, length: number): Message {
    return compose(wire.CreateCheckOrder_APPStart, { idRole: ownId(), a, length, text });
  }

  static CreateCheckOrder_SendBuyInfo(order: Long, text: string, length: number): Message {
    return compose(wire.CreateCheckOrder_SendBuyInfo, { idRole: ownId(), order, length, text });
  }

  static CreateCheckOrder_SendBuyInfoEnd(order: Long): Message {
    return compose(wire.CreateCheckOrder_SendBuyInfoEnd, { idRole: ownId(), order });
  }

  /** Undefined if a text is missing, or longer than the server accepts. */
  static CreateCheckOrderAppNew(text1: string, length1: number, text2: string, length2: number): Message | undefined {
    const fits = (length: number) => length > 0 && length <= LONGEST_STORE_TEXT;
    if (!text1 || !text2 || !fits(length1) || !fits(length2)) return undefined;
    return compose(wire.CreateCheckOrderAppNew, { text1, text2, idRole: ownId() }, { length1, length2 });
  }

  override process(buf: InBuffer): void {
    answers(buf);
  }
}

const answers = routes(on(wire.OnQueryOrderRet, OnQueryOrderRet), on(wire.OrderSuc, OrderSuc));

const ownId = (): number => ZXComAttrMgr.Ins.Query(Attr.roleId, 0);

/** Each server numbers its own orders. */
const orderId = (orderText: string): string => `${ZXAccMgr.Ins.SELSVRID}-${orderText}`;

/** Called when the order was created. Starts the payment. */
function OnQueryOrderRet({ order, amount, packageId, count, orderText }: ValueOf<typeof wire.OnQueryOrderRet.body>): void {
  const row = s_rmbpackage_lev.Ins.Query(packageId);
  if (!row) {
    errorTip_strGet(NOT_ON_SALE);
    return;
  }
  getWnd('WndAddrmb').DelayCheckBegin(order);
  Observer.dispatchEvent(Evt.rechargeOrderCreated, row);
  SDKProxy.Ins.Pay(orderId(orderText), packageId, count, inCurrency(packageId, amount), row.sk_emoney_desc);
  LogBuyEnd2SDK(row);
}

/** Tells the channel that a purchase has begun. */
export function LogBuyEnd2SDK(row: s_rmbpackage_lev_item | undefined): void {
  if (!row) return;
  const rmb = inCurrency(row.sk_lev_id, row.sk_rmb);
  const name = row.sk_emoney_desc;
  page.zx_allsdk?.EventLog({
    eventName: 'pzt_purchase',
    sdkuid: ZXAccMgr.Ins.SDKUID,
    data: { goodsName: name, rmb, itemName: name, itemAmount: 1, price: rmb },
  });
}

function OrderSuc({ status, order, packageId, count, amount, orderText }: ValueOf<typeof wire.OrderSuc.body>): void {
  if (status !== PAID) return;
  getWnd('WndAddrmb').OrderSuc();
  Observer.dispatchEvent(Evt.paymentDone);
  SDKProxy.Ins.TakeAction(SDK_ACTION.PAY_DONE);
  if (!amount || !orderText) return;

  const row = s_rmbpackage_lev.Ins.Query(packageId);
  if (!ZXComAttrMgr.Ins.Query(Attr.rechargedEMoney, 0)) Observer.dispatchEvent(Evt.firstRechargePaid, row);
  const payment = new ZX_PAYPARAM();
  payment.orderID = orderId(orderText);
  payment.rmb = amount;
  payment.goodsID = packageId;
  payment.goodsCount = count;
  payment.goodsName = payment.goodsDesc = row?.sk_emoney_desc ?? '';
  ZXDCMgr.Ins.OnPayDone(payment.orderID, amount, packageId, count, payment);
  SDKProxy.Ins.TakeAction(SDK_ACTION.PAY_OUT_REPORT, {
    server: ZXAccMgr.Ins.SELSVRID,
    level: ZXComAttrMgr.Ins.Query(Attr.teamLevel, 0),
    goodsID: packageId,
    orderID: payment.orderID,
    order_number: order,
    currency: ZXAccMgr.Ins.GetLoginParam('currency'),
    rmb: row ? inCurrency(packageId, amount) : amount,
  });
}
