/** Prices in the player's own money. Some channels have their own prices, and some their own coins. */

import { strFormat, strGet } from '#core/base/strings';
import { gGameCfg } from '#core/host/GameCfg';
import { s_en_rmb } from '#game/data/tables/s_en_rmb';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXAccMgr } from '#loader/account/ZXAccMgr';
import { Attr } from '#wire/Attr';

const IN_DOLLARS = [639, 61201];
const COIN_CHANNEL = 639;
/** How many coins of a channel make one unit of money. */
const COINS = 10;
const HOME = 'CNY';

const DOLLARS = 10410015;
const YUAN = 440000711;
const DIAMONDS = 510000339;
const IN_COINS = 420000113;
const IN_MONEY = 10000341;

const hasCoins = () => gGameCfg.sdkType === COIN_CHANNEL;
const currency = () => String(ZXAccMgr.Ins.GetLoginParam('currency') || '');

const UNITS: Readonly<Record<string, string>> = {
  1: 'VK',
  2: 'ОК',
  3: 'MM',
  101: '$',
  ФМ: 'ФМ',
  RUB: '₽',
  YAN: 'YAN',
  RBK: 'RBK',
  EUR: '€',
  PLN: 'zł',
  CZK: 'Kč',
  USD: '$',
};

export function GetUnitByCurrency(code: string): string {
  return Object.hasOwn(UNITS, code) ? UNITS[code] : '$';
}

export function GetUnit(): string {
  if (hasCoins()) return strGet(DOLLARS);
  return ZX_GLOBAL.IS_NEED_UNIT_CONVERSION ? GetUnitByCurrency(currency()) : ZX_GLOBAL.GetUnitByCurrencyForEn(currency());
}

/** What the price of a recharge package depends on. */
interface Priced {
  readonly sk_lev_id: number;
  /** The price in hundredths of the currency. */
  readonly sk_rmb: number;
  readonly sk_usd?: number;
}

/**
 * What a recharge package costs. If the price is already reduced by 20 per cent, a `divisor` of 0.8 gives the full one. Prices in dollars
 * are never divided.
 */
export function sk_relRmb({ sk_lev_id, sk_rmb, sk_usd = 0 }: Priced, withUnit = true, divisor = 1): string {
  if (IN_DOLLARS.includes(gGameCfg.sdkType)) return withUnit ? strFormat(IN_COINS, sk_usd) : String(sk_usd);
  const own = currency();
  if (own && own !== HOME) {
    const price = (s_en_rmb.Ins.QueryRmbShowByCurrency(sk_lev_id, own) / divisor).toFixed(3).slice(0, -1);
    return withUnit ? price + GetUnit() : price;
  }
  const price = (sk_rmb / 100 / (withUnit ? divisor : 1)).toFixed(3);
  return withUnit ? strFormat(IN_MONEY, price) : price;
}

/** An amount of money as a text, or without its unit as a number. */
export function GetRmb(amount: number, withUnit?: true): string;
export function GetRmb(amount: number, withUnit: false): number;
export function GetRmb(amount: number, withUnit = true): string | number {
  const [value, unit] = hasCoins()
    ? [amount * COINS, GetUnit]
    : ZX_GLOBAL.IS_NEED_UNIT_CONVERSION
      ? [Number((amount * ZX_GLOBAL.DIAMOND_TO_RMB_RATE).toFixed(2)), () => strGet(YUAN)]
      : [amount, GetUnit];
  return withUnit ? value + unit() : value;
}

export function Diamond(amount: number, withText = true): string {
  return withText ? strFormat(DIAMONDS, amount) : String(amount);
}

/** The text with a place for the price. */
export function GetStrIDBySDK(): number {
  return hasCoins() ? IN_COINS : IN_MONEY;
}

/** The picture behind a price. */
export function GetBG(): string {
  return hasCoins() ? 'ywwd271_1_png' : 'ywwd271_png';
}

/** Whether the player has ever recharged. */
export const hasPaid = (): boolean => amountHeld(Attr.rechargeTotal) > 0;
