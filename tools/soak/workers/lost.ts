import '#core/controls/elements';
import { pathText } from '#world/game/testing/paths';
import type { Road } from '#world/game/testing/walk';
import type { Loss } from '../players/LostFiles';
import { LostFilesWalk } from '../players/LostFilesWalk';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';

/** A road is walked again at most so many times, each time without the taps up to the one after which it could not go on. */
const MOST_WALKS = 4;
/** Pictures and sounds are all asked for in the same way. They are lost with the other files, but no tap is chosen for them alone. */
const ALIKE = /\.(webp|mp3)$/;
/** The operators' console, which no player has. */
const CONSOLE = 'WndPM';
/** So long the player waits at a tap that he has not reached. */
const USUAL_MS = 15_000;

/** The files that this process has lost already, by what came in their place. */
const known: ReadonlyMap<Loss, Set<string>> = new Map([
  ['nothing', new Set<string>()],
  ['a page', new Set<string>()],
]);

const play = (file: string): Promise<Report> => examineRoads(file, (road) => loseFiles(road, known));

/**
 * Walks a road, and again for each kind of loss. There the taps that need files not in `tried` yet do not get them at first. What the player
 * then has before him must be the same as if he had only taken his time.
 */
export async function loseFiles(road: Road, tried: ReadonlyMap<Loss, Set<string>>): Promise<Report> {
  const problems = new Set<string>();
  const reached = new Set<string>();
  const plain = await new LostFilesWalk(road).run();
  // Some roads count on a player who never stops to look.
  if (plain.failure) return { problems: [] };
  plain.note();
  for (const [loss, lost] of tried) {
    const left = new Map<number, number>();
    for (const [n, { asked, path }] of plain.taps.entries()) {
      const news = asked.filter((file) => !lost.has(file));
      if (path[0] === CONSOLE || !news.some((file) => !ALIKE.test(file))) continue;
      left.set(n, 0);
      for (const file of news) for (const files of [lost, reached]) files.add(file);
    }
    for (let walks = 0; left.size && walks < MOST_WALKS; walks++) {
      const walk = await new LostFilesWalk(road, loss, plain.taps, left).run();
      const last = Math.max(...[...walk.taps.keys()].filter((n) => left.has(n)));
      const found = [...walk.found].flatMap(([n, faults]) => faults.map((fault) => ({ n, fault })));
      if (walk.failure && !walk.lacksResult)
        found.push({ n: last, fault: `the road cannot go on: ${walk.failure.message.split('\n')[0]}` });
      if (found.length) {
        // Time alone brings changes, too. So the player is also compared with one who has taken as long, undisturbed.
        const times = new Map([...left.keys()].map((n) => [n, walk.taps[n]?.tookMs || USUAL_MS]));
        const patient = await new LostFilesWalk(road, undefined, plain.taps, times).run();
        for (const { n, fault } of found)
          if (!isOfTime(fault, patient, n)) problems.add(`${loss} in place of files at ${pathText(plain.taps[n].path)}: ${fault}`);
      }
      if (!walk.failure && !walk.isLeft) break;
      for (const n of [...left.keys()]) if (n <= last) left.delete(n);
    }
  }
  return { problems: [...problems], reached: [...reached] };
}

/** Whether the same comes about if the player only waits. */
function isOfTime(fault: string, { failure, taps }: LostFilesWalk, n: number): boolean {
  if (fault.startsWith('the road cannot go on')) return !!failure;
  const [, names] = /^(.*?) does not come/.exec(fault) ?? [];
  return !!names && !!taps[n] && names.split(', ').every((name) => !taps[n].windows.includes(name));
}

workIfAsked(import.meta.url, play);
