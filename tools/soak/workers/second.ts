import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { roadsOf } from '#tools/tour/Tour';
import { type Road, walk } from '#world/game/testing/walk';
import { afterSomebody } from '../players/afterSomebody';
import { type Report, workIfAsked } from '../shared/inProcesses';

async function play(file: string): Promise<Report> {
  const roads = await roadsOf(file);
  const problems: string[] = [];
  for (const road of roads) problems.push(...(await walkSecond(road, file)));
  return { problems, reached: roads.map(({ title }) => `${file}, "${title}"`) };
}

export async function walkSecond(road: Road, file: string): Promise<string[]> {
  useTestHost();
  resetAll();
  return walk(afterSomebody(road, file)).then(
    () => [],
    (error: Error) => [`${file}, "${road.title}": ${error.message}`],
  );
}

workIfAsked(import.meta.url, play);
