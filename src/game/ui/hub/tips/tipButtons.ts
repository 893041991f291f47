import { gGameAdp } from '#core/host/ZXGameAdp';
import { IsCardChip, IsDecorate, IsEudemonEgg, IsMistIllusionTicket, IsTalent } from '#game/data/itemKinds';
import { s_eudemon_egg } from '#game/data/tables/s_eudemon_egg';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import type { s_item_type_item } from '#game/data/tables/s_item_type';
import { hasWays } from './itemWays';

const COMPOSE = 10000423;
const ACTIVATE = 10000550;
const USE = 10000427;
const DETAILS = 10000429;
const HATCH = 10000431;
const SELL = 22000354;
const WAYS = 22000353;

/** What a button of the item tip does. */
export enum TipAction {
  use = 1,
  getWay = 2,
  details = 3,
  compose = 4,
  hatch = 6,
  sell = 7,
}

export interface TipButton {
  readonly action: TipAction;
  readonly text: number;
  /** An item whose picture stands on the button. */
  readonly icon?: number;
}

export function buttonRight({ sk_id, is_chip }: s_item_type_item): TipButton {
  if (is_chip) return { action: TipAction.compose, text: COMPOSE };
  return { action: TipAction.use, text: IsDecorate(sk_id) ? ACTIVATE : USE };
}

/** Undefined for an item that can only be used. */
export function buttonLeft({ sk_id: type }: s_item_type_item): TipButton | undefined {
  if (gGameAdp.GetData().IsIOSShopClose()) return undefined;
  if (IsCardChip(type)) return { action: TipAction.details, text: DETAILS };
  if (IsEudemonEgg(type)) return { action: TipAction.hatch, text: HATCH, icon: s_eudemon_egg.Ins.Query(type)?.sk_fast_hatch_item };
  const canBeSold = (IsTalent(type) || IsMistIllusionTicket(type)) && s_item_sell.Ins.Query(type);
  if (canBeSold) return { action: TipAction.sell, text: SELL };
  return hasWays(type) ? { action: TipAction.getWay, text: WAYS } : undefined;
}
