import { expect } from 'vitest';
import type { Gamer } from '#world/game/testing/Gamer';
import type { Path } from '#world/game/testing/paths';
import { describe, openWindows, shownIn, viewName } from '#world/game/testing/screen';

/** Dots are computed once a second. If one depends on another, this may take two seconds. */
const TWO_TURNS_MS = 2000;

async function expectDots(player: Gamer, shown: boolean, ...dots: Path[]): Promise<void> {
  await player.wait(TWO_TURNS_MS);
  expect(dots.filter((dot) => player.shows(...dot) !== shown)).toEqual([]);
}
export const lit = (player: Gamer, ...dots: Path[]) => expectDots(player, true, ...dots);
export const dark = (player: Gamer, ...dots: Path[]) => expectDots(player, false, ...dots);

/** The parts of these windows that show this picture: "WndBattle FlagMap". */
export const partsWith = (picture: string, ...windows: string[]): string[] =>
  openWindows()
    .filter((host) => windows.includes(viewName(host)))
    .flatMap((host) => shownIn(host))
    .flatMap((object) => ((object as { source?: unknown }).source === picture ? describe(object) : []));
