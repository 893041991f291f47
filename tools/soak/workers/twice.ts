import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { TouchInput } from '#platform/input/TouchInput';
import { resetAll } from '#platform/reset';
import { Fault } from '#world/game/testing/Witness';
import { type Road, walk } from '#world/game/testing/walk';
import { Audit } from '../players/Audit';
import { examineRoads } from '../shared/examineRoads';
import { type Report, workIfAsked } from '../shared/inProcesses';

const play = (file: string): Promise<Report> => examineRoads(file, walkTwice);

/**
 * Walks a road and doubles each tap that sends a request. If the second tap opens, chooses or shows something else, the road cannot go on.
 * It is then walked again with a single tap at that place, so that the rest is tested, too.
 */
export async function walkTwice(road: Road): Promise<Report> {
  const [problems, reached] = [new Set<string>(), new Set<string>()];
  const once = new Set<number>();
  while (true) {
    const { audit, twice, failure } = await tapTwice(road, once);
    for (const problem of audit?.take() ?? []) problems.add(problem);
    for (const request of audit?.requests ?? []) reached.add(request);
    const last = twice.at(-1);
    const isLost = failure && !(failure instanceof Fault) && last !== undefined;
    if (isLost) once.add(last);
    else return { problems: [...problems, ...(failure ? [failure.message] : [])], reached: [...reached] };
  }
}

interface Walk {
  readonly audit?: Audit;
  /** The numbers of the taps that were doubled. */
  readonly twice: readonly number[];
  readonly failure?: Error;
}

async function tapTwice(road: Road, once: ReadonlySet<number>): Promise<Walk> {
  useTestHost();
  resetAll();
  let audit: Audit | undefined;
  const twice: number[] = [];
  const { begin, end } = TouchInput.prototype;
  const steps: Road['steps'] = async (player) => {
    const watching = (audit = new Audit(player));
    let taps = 0;
    TouchInput.prototype.end = function (x, y) {
      const { sent } = player.world.gameLine;
      const [before, windows] = [sent.length, String(player.windows)];
      watching.expectOneDeal();
      end.call(this, x, y);
      if (once.has(++taps) || sent.length === before || String(player.windows) !== windows) return;
      twice.push(taps);
      begin.call(this, x, y);
      end.call(this, x, y);
    };
    await road.steps(player);
  };
  const failure = await walk({ ...road, steps }).then(
    () => undefined,
    (error: Error) => error,
  );
  TouchInput.prototype.end = end;
  audit?.leave();
  return { audit, twice, failure };
}

workIfAsked(import.meta.url, play);
