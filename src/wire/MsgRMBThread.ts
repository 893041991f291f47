/** Recharge orders. */
import { countedText, i32, known, long, text, u8, u16, u32, u64, unused } from './layout';
import { messageType } from './message';

/**
 * Lays out the packets of message type 6020: requests that check or query an order, and the two
 * answers that describe one. Both answers carry the order, its package, count and amount, but in a
 * different field order.
 */
const { client, server } = messageType(6020);

export const CreateCheckOrder = client(1, { idRole: u64, order: long });
export const CreateQueryOrder = client(5, { idRole: u64, param: i32, amount: u32, packageId: u32, count: u32 });
/**
 * `length` stands before the text and gives its width, so it must match the text as encoded: 3 for
 * "abc".
 */
export const CreateCheckOrder_APPStart = client(8, { idRole: u64, a: u32, length: u16, text: text('length') });
export const CreateCheckOrder_SendBuyInfo = client(10, { idRole: u64, order: long, length: u16, text: text('length') });
export const CreateCheckOrder_SendBuyInfoEnd = client(11, { idRole: u64, order: long });
/** The widths of the two texts are not sent, because the server knows them. */
export const CreateCheckOrderAppNew = client(13, {
  length1: known,
  text1: text('length1'),
  length2: known,
  text2: text('length2'),
  idRole: u64,
});

/** `status` 5 means that the order is paid. */
export const OrderSuc = server(2, {
  unused1: unused(u64),
  status: u8,
  unused2: unused(u32),
  unused3: unused(u32),
  order: long,
  packageId: u32,
  count: u32,
  amount: u32,
  orderText: text(21),
});

/**
 * The order text brings its own u8 count here, whereas `OrderSuc` gives it a fixed width of 21.
 */
export const OnQueryOrderRet = server(6, { order: long, amount: u32, packageId: u32, count: u32, orderText: countedText(u8) });
export const OnIgnored7 = server(7);
export const OnIgnored9 = server(9);
export const OnIgnored12 = server(12);
export const OnIgnored14 = server(14);
