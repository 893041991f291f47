/** Which heroes can be sent on a voyage, and on which positions. */

export interface Sailor {
  readonly idCard: number;
  readonly star: number;
  readonly camp: number;
  readonly sort: number;
}

export const GOD_KING_CAMP = 8;
/** Heroes of this camp and of those with higher numbers fit every position. */
const FIRST_WILDCARD = 5;
/** The automatic choice treats heroes of these camps alike. */
const WILDCARDS = [5, 6, GOD_KING_CAMP];

export const satisfiesCamp = (camp: number, required: number): boolean => !required || camp === required || camp >= FIRST_WILDCARD;

const isWildcard = ({ camp }: Sailor) => WILDCARDS.includes(camp);
const groupOf = (sailor: Sailor) => (isWildcard(sailor) ? FIRST_WILDCARD : sailor.camp);

/**
 * Chooses a hero for each position that requires a camp. They have as few stars as possible, but at least one of them has `star` stars.
 * `camps` holds the required camp of each position, or 0 if it is not used. Returns the ids by position; undefined if heroes are missing.
 */
export function placeAutomatically(sailors: readonly Sailor[], camps: readonly number[], star: number): number[] | undefined {
  const required = camps.filter(Boolean);
  const lowestFirst = [...sailors].sort((a, b) => a.star - b.star);
  const chosen: Sailor[] = [];
  for (const camp of required) {
    const sailor = lowestFirst.find((one) => groupOf(one) === camp && !chosen.includes(one));
    if (sailor) chosen.push(sailor);
  }
  chosen.push(...lowestFirst.filter((one) => isWildcard(one) && !chosen.includes(one)).slice(0, required.length));
  if (!required.length || chosen.length < required.length) return undefined;

  const crew = chosen
    .sort((a, b) => a.star - b.star || a.camp - b.camp)
    .slice(0, required.length)
    .reverse();
  if (crew[0].star >= star) return seat(crew, camps);

  const captain = lowestFirst
    .filter((one) => one.star >= star && (isWildcard(one) || required.includes(one.camp)))
    .sort((a, b) => a.star - b.star || groupOf(a) - groupOf(b))[0];
  if (!captain) return undefined;
  const ofHisCamp = crew.findIndex(({ camp }) => camp === captain.camp);
  if (isWildcard(captain)) crew[0] = captain;
  else crew[ofHisCamp >= 0 ? ofHisCamp : crew.findIndex(isWildcard)] = captain;
  return seat(crew, camps);
}

/** Puts heroes on the positions of their own camps first. The others get the remaining positions. */
function seat(crew: readonly Sailor[], camps: readonly number[]): number[] {
  const seats = camps.map(() => 0);
  const sit = (sailor: Sailor, fits: (camp: number) => boolean) => {
    const pos = camps.findIndex((camp, n) => !seats[n] && fits(camp));
    if (pos >= 0) seats[pos] = sailor.idCard;
  };
  for (const sailor of [...crew].reverse()) sit(sailor, (camp) => camp === sailor.camp);
  for (const sailor of crew) if (!seats.includes(sailor.idCard)) sit(sailor, Boolean);
  return seats;
}
