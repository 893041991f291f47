/** Shop records that no message refers to. The shop messages define their fields themselves. */
import { list, u8, u16, u32 } from './layout';

export const S_MSGNEWSHOP_ITEMDATA = { u32ItemType: u32, u32ItemAmount: u32, u8CellType: u8, u32CellPrice: u32, u8CellFlag: u8 };
export const S_MSGNEWSHOP_ITEMTOTALDATA = { u8ShopType: u8, u32RefreshTime: u32, data: list(u8, S_MSGNEWSHOP_ITEMDATA) };
export const S_MSGNEWSHOP_BUYITEM = { u8ShopType: u8, u32ItemIndex: u32 };
export const S_MSGNEWSHOP_CELLITEM = { u8ShopType: u8, u32ItemType: u32, u32Amount: u32 };
export const S_MSGNEWSHOP_REFRESH = { u8ShopType: u8, u8RMBFlag: u8 };
export const BuyVitReq = {};
export const BuyVitRet = { bSuc: u8 };
export const S_RAFFLE_SHOP_INFO = { idGift: u32, u8Amount: u8 };
export const S_RAFFLE_SHOP_INFO_TOTAL = { data: list(u16, S_RAFFLE_SHOP_INFO) };
