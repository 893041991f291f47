import { roadsOf } from '#tools/tour/Tour';
import type { Road } from '#world/game/testing/walk';
import type { Report } from './inProcesses';

/** Examines all roads of a file, one after the other, and tells of each problem on which road it was. */
export async function examineRoads(file: string, examine: (road: Road) => Promise<Report>): Promise<Report> {
  const [problems, reached]: [string[], string[]] = [[], []];
  for (const road of await roadsOf(file)) {
    const report = await examine(road);
    problems.push(...report.problems.map((problem) => `${file}, "${road.title}": ${problem}`));
    reached.push(...(report.reached ?? []));
  }
  return { problems, reached };
}
