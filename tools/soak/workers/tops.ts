import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { type Road, walk } from '#world/game/testing/walk';
import { Climber } from '../players/Climber';
import { climbs } from '../shared/climbs';
import type { Climb } from '../shared/climbsKit';
import { type Report, workIfAsked } from '../shared/inProcesses';

/** Returns which promises were broken on the way to the top, and where it ended too early. */
export async function play(seed: number, title: string, climb: Climb): Promise<Report> {
  useTestHost();
  resetAll();
  let climber: Climber | undefined;
  const steps: Road['steps'] = async (player) => {
    climber = new Climber(player, climb);
    await climber.run();
  };
  const failures = await walk({ title, start: { ...climb.start, seed }, steps }).then(
    () => [],
    ({ message }: Error) => [message],
  );
  const problems = [...(climber?.problems ?? []), ...failures];
  return { problems: problems.map((problem) => `${title}, seed ${seed}: ${problem}`), reached: [title] };
}

/** A job is a seed and the title of a climb: "2 a totem". */
workIfAsked(import.meta.url, (job: string) => {
  const [seed, ...title] = job.split(' ');
  return play(Number(seed), title.join(' '), climbs[title.join(' ')]);
});
