import '#core/controls/elements';
import { roadsOf } from '#tools/tour/Tour';
import { pathText } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import { RedrawnWalk } from '../players/RedrawnWalk';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { inOneLine } from '../shared/looks';
import { mayBeRedrawn } from '../shared/mayBeRedrawn';

async function play(file: string): Promise<Report> {
  const problems: string[] = [];
  const roads = await roadsOf(file);
  for (const road of roads) problems.push(...(await redraw(road)).map((problem) => `${file}, "${road.title}": ${problem}`));
  return { problems, reached: roads.map(({ title }) => `${file}, "${title}"`) };
}

/** Walks a road on which all windows are redrawn and hear news after each tap. Returns what they lose by it, and why the road cannot go on. */
export async function redraw(road: Road): Promise<string[]> {
  const { changes, failure } = await new RedrawnWalk(road, true).run();
  if (!changes.size && !failure) return [];
  // A player who takes as long sees what changes by itself, and which roads count on more haste.
  const calm = await new RedrawnWalk(road, false).run();
  const problems = new Set<string>();
  const known = new Set<string>();
  for (const [when, { path, window, differences }] of changes) {
    const itself = calm.changes.get(when)?.differences;
    const isNew = (part: string) => !known.has(part) && !mayBeRedrawn(part);
    // Some texts of a window belong to no part. They are known by their words.
    const partOf = ([place, text]: readonly [string, string]) => `${window} ${place || text}`;
    const lost = [...differences].filter((one) => !itself?.has(one[0]) && isNew(partOf(one)));
    for (const one of lost) known.add(partOf(one));
    if (lost.length) problems.add(`${window}, after ${pathText(path)}: ${inOneLine(lost.map(([, text]) => text))}`);
  }
  if (failure && !calm.failure) problems.add(`the road cannot go on: ${failure.message.split('\n')[0]}`);
  return [...problems];
}

workIfAsked(import.meta.url, play);
