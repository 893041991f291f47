import { playBattle, WAYS } from '#game/battle/flow/testing/playBattle';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';

/** Plays sample battles with the real shows, each in another way. All must end as the server says. */
export async function soak(battles = 2000, first = 1): Promise<string> {
  const wrong: string[] = [];
  for (let seed = first; seed < first + battles; seed++) {
    useTestHost();
    resetAll();
    const way = WAYS[seed % WAYS.length];
    const problems = await playBattle(seed, way);
    if (problems.length) wrong.push(`battle ${seed} ${way}: ${problems.join('; ')}`);
  }
  if (wrong.length) throw new Error(wrong.join('\n'));
  return `${battles} battles from seed ${first}`;
}
