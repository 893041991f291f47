/** The player's stone, and how stones and their stars look. */

import { strGet } from '#core/base/strings';
import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_gift } from '#game/data/tables/s_gift';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { ZXKataMgr } from '#game/ui/kata/cards/ZXKataMgr';
import type { Image } from '#platform/ui/Image';
import { UserRecord } from '#wire/UserRecord';

const NAME_OF_NO_STONE = 440000530;

/** The slots of the player's record. */
export const StoneSlot = { kind: 1, stars: 2, spins: 3, bundles: 4, bestStars: 5 } as const;

export function myStone(): { kind: number; stars: number; spins: number; bundles: number } {
  const record = UserDataMgr.Ins.GetUserDataInfo(UserRecord.stoneLottery);
  const [kind, stars, spins, bundles] = [StoneSlot.kind, StoneSlot.stars, StoneSlot.spins, StoneSlot.bundles].map((slot) =>
    record.GetData(slot),
  );
  return { kind, stars, spins, bundles };
}

export const stoneName = (kind: number): string => strGet(NAME_OF_NO_STONE + kind);

/** Kind 0 is the empty socket. */
export const stonePicture = (kind: number): string => `ywbg696_${kind}_png`;

/** Lights the first `stars` stars of a row. Places beyond the highest star count are left out. */
export function showStarRow(row: Numbered<Image>, stars: number): void {
  for (const [place, star] of row.entries()) {
    star.source = place <= stars ? 'ywbg692_1_png' : 'ywbg692_0_png';
    visible(star, place <= Math.max(stars, ZX_GLOBAL.STONE_LOTTERY_MAX_STAR));
  }
}

/** How many spins of the present cycle are made. At its end this is the full cycle, not 0. */
export const spinsInCycle = (spins: number, cycle: number): number => spins && (spins % cycle || cycle);

/** Whether the player has room for the kata cards of a package. If not, he is told. */
export function hasRoomForGift(packageId: number): boolean {
  const cards = s_gift.Ins.Query(packageId).filter(({ itemType }) => s_kata_card.Ins.Query(itemType));
  return ZXKataMgr.Ins.hasRoomFor(cards.reduce((sum, { itemNum }) => sum + itemNum, 0));
}
