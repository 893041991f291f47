/** The two kinds of lines in the rankings. Both are used for the rows of the list, and for the player's own line below it. */
import { strGet } from '#core/base/strings';
import { each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import type { s_pk_daypos_award_item } from '#game/data/tables/s_pk_daypos_award';
import { NumValFormate } from '#game/data/text/numberTexts';
import { item } from '#game/ui/common/item';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { showLots } from '../../rankings/placeRewards';

const UNRANKED = 10200001;
const MEDALS = 3;

/** A server or a player in a ranking. */
export interface Standing {
  /** The place in the ranking; 0 without one. */
  readonly place: number;
  readonly name: string;
  readonly growthVip?: number;
  readonly score: number;
  readonly power: number;
}

export interface Prize {
  /** Undefined if the server is not ranked. */
  readonly row: s_pk_daypos_award_item | undefined;
  readonly isAuction: boolean;
}

const placeParts = { bg: Image, pos: Label };
export const standingParts = { ...placeParts, sName: Label, score: Label, power: Label };
export const prizeParts = { ...placeParts, g_item: UIComponent, g_auction: UIComponent, item: each(Component, 0, 7) };

/** Slots from this one on show lots for the auction. Those before it show items. */
const FIRST_LOT = 3;

/** The first places have medals, but not in the player's own line. */
function showPlaces({ bg, pos }: Ui<typeof placeParts>, first: number, last: number, isOwn: boolean): void {
  const hasMedal = !isOwn && first >= 1 && first <= MEDALS;
  const places = last > first ? `${first}-${last}` : String(first);
  visible(bg, hasMedal);
  visible(pos, !hasMedal);
  if (hasMedal) bg.source = `ywwd567_${first}_png`;
  pos.text = first > 0 ? places : strGet(UNRANKED);
}

export function showStanding(ui: Ui<typeof standingParts>, { place, name, growthVip, score, power }: Standing, isOwn = false): void {
  showPlaces(ui, place, place, isOwn);
  SetUserNameWithGrowthVip(ui.sName, name, growthVip);
  ui.score.text = String(score);
  ui.power.text = NumValFormate(power);
}

export function showPrize(ui: Ui<typeof prizeParts>, { row, isAuction }: Prize, isOwn = false): void {
  const slots = [...ui.item];
  const gifts = s_gift.Ins.Query(row?.sk_gift ?? 0);
  showPlaces(ui, row?.sk_high_pos ?? 0, row?.sk_low_pos ?? 0, isOwn);
  visible(ui.g_item, !isAuction);
  visible(ui.g_auction, isAuction);
  showLots(slots.slice(FIRST_LOT), row?.sk_cond_gift ?? 0);
  for (const [n, slot] of slots.slice(0, FIRST_LOT).entries()) {
    visible(slot, n < gifts.length);
    if (n < gifts.length) item.SetBase(slot, gifts[n]);
  }
}
