/** The packs of the pages that list a run of activities, one package each. */
import { strFormat, strGet } from '#core/base/strings';
import type { ActInfo } from '#game/model/ActInfo';
import { packOfLines } from '../frame/page/offers';
import type { Pack } from '../frame/page/packs';

const LIMIT_OF_KIND = 30000000416;
const OTHER_LIMIT = 30000000417;
const NO_LIMIT = 30000000418;

/** How long purchases count towards the limit of a pack: the third parameter of its activity. The server resets the count. */
export enum BuyLimit {
  none = 0,
  day = 1,
  cycle = 2,
}

const KIND_NAMES: Readonly<Record<number, number | undefined>> = { [BuyLimit.day]: 30000000419, [BuyLimit.cycle]: 30000000420 };

export interface ListedPack extends Required<Pack> {
  readonly actInfo: ActInfo;
  readonly IsSellAll: boolean;
}

/** Each purchase moves the activity on by one line, whatever the kind of its limit. */
export function limitedByLines(actInfo: ActInfo): ListedPack {
  const pack = packOfLines(actInfo, actInfo.u32Param2);
  return { ...pack, actInfo, IsSellAll: pack.bought >= pack.limit };
}

/** Every purchase brings the first line, whose goal is the limit. */
export function limitedByGoal(actInfo: ActInfo): ListedPack {
  const { ArrActItem, u32Param2: packageId, u32Param3: kind, curPrg: bought } = actInfo;
  const { ArrItem: items = [], maxPrg: limit = 0 } = ArrActItem.at(0) ?? {};
  return { packageId, items, limit, bought, actInfo, IsSellAll: kind !== BuyLimit.none && bought >= limit };
}

export const soldOutLast = (a: ListedPack, b: ListedPack): number => Number(a.IsSellAll) - Number(b.IsSellAll);

export function GetAstrictDes(kind: number, limit: number): string {
  const name = KIND_NAMES[kind];
  if (name) return strFormat(LIMIT_OF_KIND, strGet(name), limit);
  return strGet(kind === BuyLimit.none ? NO_LIMIT : OTHER_LIMIT);
}
