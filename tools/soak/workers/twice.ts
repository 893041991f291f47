import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { TouchInput } from '#platform/input/TouchInput';
import { resetAll } from '#platform/reset';
import { roadsOf } from '#tools/tour/Tour';
import { type Road, walk } from '#world/game/testing/walk';
import { Audit } from '../players/Audit';
import { type Report, workIfAsked } from '../shared/inProcesses';

async function play(file: string): Promise<Report> {
  const [problems, reached]: [string[], string[]] = [[], []];
  for (const road of await roadsOf(file)) {
    const audit = await walkTwice(road);
    problems.push(...(audit?.take() ?? []).map((problem) => `${file}, "${road.title}": ${problem}`));
    reached.push(...(audit?.requests ?? []));
  }
  return { problems, reached };
}

/**
 * Each tap that sends something comes twice. Where the second one opens, chooses or shows something else, the road loses its way and ends
 * there.
 */
export async function walkTwice(road: Road): Promise<Audit | undefined> {
  useTestHost();
  resetAll();
  let audit: Audit | undefined;
  const { begin, end } = TouchInput.prototype;
  const steps: Road['steps'] = async (player) => {
    const watching = (audit = new Audit(player));
    TouchInput.prototype.end = function (x, y) {
      const { sent } = player.world.gameLine;
      const [before, windows] = [sent.length, String(player.windows)];
      watching.expectOneDeal();
      end.call(this, x, y);
      if (sent.length === before || String(player.windows) !== windows) return;
      begin.call(this, x, y);
      end.call(this, x, y);
    };
    await road.steps(player);
  };
  await walk({ ...road, steps }).catch(() => {});
  TouchInput.prototype.end = end;
  audit?.leave();
  return audit;
}

workIfAsked(import.meta.url, play);
