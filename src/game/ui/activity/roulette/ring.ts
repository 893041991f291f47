/** A turntable as it stands for the player. */

import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_turntable_gift } from '#game/data/tables/s_turntable_gift';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { SECOND_MS } from '#platform/time/durations';
import { BuyType } from '#wire/BuyType';
import { LuckyRouletteMgr } from './LuckyRouletteMgr';
import { isExhausted, type TURNTABLE_TYPE } from './turntables';

export interface RingSlot {
  /** The slot's place on the ring, from 0. */
  readonly place: number;
  readonly prize: ItemBase;
  readonly weight: number;
  /** Whether the prize was drawn as often as it can be. */
  readonly isGone: boolean;
}

/** The slots that have both a record and a row. */
export function slotsOfRing(type: TURNTABLE_TYPE): RingSlot[] {
  const ring = LuckyRouletteMgr.Ins.GetLuckTurnRec(type);
  return s_turntable_gift.Ins.Query(type).flatMap(({ sk_count, sk_weight: weight }, place) => {
    const slot = ring?.recArr.get(place + 1);
    return slot ? [{ place, weight, prize: new ItemBase(slot.ItemType, slot.itemNum), isGone: isExhausted(slot.num, sk_count) }] : [];
  });
}

export function refreshOf(type: TURNTABLE_TYPE): { hasFreeOnes: boolean; waitMs: number; price: number } {
  const { freeRefreshNum = 0, lastFreeTime = 0 } = LuckyRouletteMgr.Ins.GetSLuckTurnInfo(type) ?? {};
  const hasFreeOnes = freeRefreshNum < s_config.Ins.QueryVal('TURNTABLE_FREE_REFRESH_NUM');
  const waitMs = SECOND_MS * Math.max(0, lastFreeTime + s_config.Ins.QueryVal('TURNTABLE_FREE_REFRESH_CD') - TimeSeviceGet.Ins.NowSec);
  return { hasFreeOnes, waitMs, price: hasFreeOnes && !waitMs ? 0 : s_sacrifice_price.Ins.QueryPrice(BuyType.rouletteRefresh, 1) };
}
