export const SPIN_PLACES = 6;
export const SPIN_MOVE_MS = 100;

/** The camp of the god kings is shown on the place of camp 7, which nothing can belong to. */
const GOD_KINGS = 8;
const FULL_ROUNDS = 3;

/** The camps on the places of the wheel: the first six besides the present one. */
export function otherCamps(camp: number): number[] {
  return [1, 2, 3, 4, 5, 6, 7].filter((other) => other !== camp).slice(0, SPIN_PLACES);
}

export function campOnPlace(place: number, camp: number): number {
  return place === SPIN_PLACES - 1 && camp !== GOD_KINGS ? GOD_KINGS : otherCamps(camp)[place];
}

/** How many steps the light makes until it rests on the new camp. Undefined if that camp has no place. */
export function movesTo(newCamp: number, candidates: readonly number[]): number | undefined {
  const place = candidates.indexOf(newCamp === GOD_KINGS ? GOD_KINGS - 1 : newCamp);
  return place < 0 ? undefined : FULL_ROUNDS * SPIN_PLACES + place;
}
