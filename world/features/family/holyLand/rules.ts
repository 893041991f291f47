import { chestsOf } from '#game/ui/family/holyLand/holyLines';
import { DAY_S } from '#platform/time/durations';
import { FormType } from '#wire/FormType';
import { parseHolyLandMapInfoList } from '#wire/MsgVD';
import { type MapMode, rulesOfModes } from '#world/features/pve/progress/modes';
import { mapsOfMode, nextMapIn, progressIn, tellModes } from '#world/features/pve/progress/progress';
import type { Actor } from '#world/game/Actor';
import { startOfDay } from '#world/game/calendar';
import { type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { playerPart } from '#world/game/parts';
import { ownMembership, serverDay } from '../league/league';
import { addPoints } from '../league/telling';
import { LINES } from './lines';

const POINTS_A_MAP = 10;

/** The current chapter by map type; 1 if there is no entry. */
const chapters = playerPart('family/holyLand', (): Record<number, number> => ({}));

const chapterOf = ({ player }: Actor, mapType: number) => chapters.of(player)[mapType] ?? 1;

/** Negative until the holy land opens. */
const daysOpen = (server: GameServer) => serverDay(server) - server.tables.setting('HOLY_LAND_OPEN_MAP_DAY');
const daysSinceReset = (server: GameServer) => daysOpen(server) % server.tables.setting('HOLY_LAND_RESET_MAP_DAY');

/** The five lines of the holy land, with one chapter at a time. */
export const rules = (): Feature => ({
  ...rulesOfModes(...LINES.map(({ mapType }, line) => modeOfLine(mapType, line))),
  atLogin: tellChapters,
  newDay(actor) {
    if (daysOpen(actor.server) <= 0 || daysSinceReset(actor.server)) return;
    for (const { mapType } of LINES) reset(actor, mapType);
    tellModes(actor, ...LINES.map(({ mapType }) => mapType));
    tellChapters(actor);
  },
});

const modeOfLine = (type: number, line: number): MapMode => ({
  type,
  form: FormType.holyLand1 + line,
  goal: chestsOf(line),
  check(actor, { sk_id, sk_chapter }) {
    ownMembership(actor);
    refuseUnless(daysOpen(actor.server) >= 0 && sk_chapter === chapterOf(actor, type), `the chapter of ${sk_id} is not open`);
  },
  onWon: (actor) => addPoints(actor, POINTS_A_MAP),
});

/**
 * After a finished chapter the next one begins. The last chapter can be repeated, for its gifts and points. An unfinished chapter is not
 * changed.
 */
function reset(actor: Actor, mapType: number): void {
  const next = nextMapIn(actor, mapType);
  if (next) chapters.of(actor.player)[mapType] = next.sk_chapter;
  else {
    const passed = mapsOfMode(actor.server, mapType).findLast(({ sk_chapter }) => sk_chapter < chapterOf(actor, mapType))?.sk_id ?? 0;
    Object.assign(progressIn(actor, mapType), { passed, highest: passed });
  }
}

function tellChapters(actor: Actor): void {
  const { server, now } = actor;
  const nLastResetTime = daysOpen(server) < 0 ? 0 : startOfDay(now) - daysSinceReset(server) * DAY_S;
  const lines = LINES.map(({ mapType }) => ({ nMapType: mapType, nChapter: chapterOf(actor, mapType), nLastResetTime }));
  actor.send(parseHolyLandMapInfoList, lines);
}
