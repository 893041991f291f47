/** How many red envelopes the player may open. */

import { strFormat } from '#core/base/strings';
import { s_config } from '#game/data/tables/s_config';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';

/** The VIP privilege to open more envelopes each day. Only players who have it may use keys. */
export const MORE_OPENINGS = 76;
const OPENED_TODAY = 500000516;

export const opensLeft = (): number => ZXComAttrMgr.Ins.Query(Attr.redEnvelopeOpensLeft, 0);

export const keysHeld = (): number => amountHeld(Item.envelopeKey);

export const mayUseKeys = (): boolean => s_vip2.Ins.QueryVipNum(MORE_OPENINGS) !== 0;

/** Whether opening an envelope takes a key now. */
export const takesKey = (): boolean => opensLeft() <= 0 && mayUseKeys();

export function openedTodayText(): string {
  const total = s_config.Ins.QueryVal('RED_PACKAGE_DAILY_NUM') + s_vip2.Ins.QueryVipNum(MORE_OPENINGS);
  return strFormat(OPENED_TODAY, total - opensLeft(), total);
}
