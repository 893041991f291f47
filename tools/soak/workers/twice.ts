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

/** A road whose check box has been ticked and unticked may fail, and ends there. */
export async function walkTwice(road: Road): Promise<Audit | undefined> {
  useTestHost();
  resetAll();
  let audit: Audit | undefined;
  const { begin, end } = TouchInput.prototype;
  const steps: Road['steps'] = async (player) => {
    const watching = (audit = new Audit(player));
    TouchInput.prototype.end = function (x, y) {
      watching.expectOneDeal();
      end.call(this, x, y);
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
