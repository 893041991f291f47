/** The text ids for the window of an event. */
import { type Grid, GridKind, isDone, Station } from '../maze';

export interface EventTexts {
  readonly name?: number;
  readonly desc1?: number;
  readonly desc2?: number;
}

const PORTAL = 420000616;
const NEXT_MAP_EARLY = 420000617;
const LEAVE_EARLY = 420000618;
const NEXT_MAP = 420000623;
const LEAVE = 420000624;

const CHESTS: Readonly<Record<number, EventTexts>> = {
  [GridKind.chest]: { name: 420000619, desc1: 420000620 },
  [GridKind.goldenChest]: { name: 420000621, desc1: 420000622 },
};

/** `desc2` is shown in place of the list of heroes if there is none to choose. */
const STATIONS: Readonly<Record<number, EventTexts>> = {
  [Station.information]: { name: 420000625, desc2: 420000626 },
  [Station.heal]: { name: 420000627, desc1: 420000628, desc2: 420000639 },
  [Station.revive]: { name: 420000629, desc1: 420000630, desc2: 420000638 },
};

/** `isLastMap` is undefined if the tables lack the camp. */
export function textsOfEvent(grid: Grid, allGrids: readonly Grid[], isLastMap: boolean | undefined): EventTexts {
  if (grid.nEventType === GridKind.station) return STATIONS[grid.nExtData1] ?? {};
  if (grid.nEventType !== GridKind.portal) return CHESTS[grid.nEventType] ?? {};
  if (isLastMap === undefined) return { name: PORTAL };
  const isExplored = allGrids.every((other) => other.nEventType === GridKind.portal || isDone(other));
  const [next, leave] = isExplored ? [NEXT_MAP, LEAVE] : [NEXT_MAP_EARLY, LEAVE_EARLY];
  return { name: PORTAL, desc2: isLastMap ? leave : next };
}
