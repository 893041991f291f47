import '#core/controls/elements';
import { type TestHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { grantPackage } from '#world/features/shop/pay/orders';
import type { Moment } from '#world/game/testing/calendar';
import { walk } from '#world/game/testing/walk';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { Diary } from '../weeks/Diary';
import { judge } from '../weeks/judge';
import { Newcomer } from '../weeks/Newcomer';
import { printed } from '../weeks/printed';

const VISITS: readonly Moment[] = ['08:00', '13:00', '21:00'];
/** The players begin on different weekdays. */
const STARTS: readonly Moment[] = ['2026-01-05 08:00', '2026-01-08 08:00', '2026-01-10 08:00'];

/** Every fourth player buys this on his second day: the diamonds that bring a month card. */
const THIRTY_UNITS = 2;
const hasMonthCard = (seed: number) => seed % 4 === 0;

/** Lets a newcomer play for some days, and prints his diary. */
export async function play(seed: number, days: number): Promise<Report> {
  hurry(useTestHost());
  resetAll();
  let diary: Diary | undefined;
  const problems: string[] = [];
  const start = { firstVisit: true, guided: true, seed, time: STARTS[(seed - 1) % STARTS.length] };
  try {
    await walk({
      title: 'the first weeks',
      start,
      steps: async (player) => {
        diary = new Diary(player);
        const newcomer = new Newcomer(player, diary);
        for (let day = 1; day <= days; day++) {
          diary.beginDay();
          if (day === 2 && hasMonthCard(seed)) grantPackage(player.session, THIRTY_UNITS);
          for (const time of VISITS) {
            if (day > 1 || time !== VISITS[0]) await player.relogin(time);
            await newcomer.visit();
            diary.endVisit();
          }
          const { level, maps } = diary.today;
          console.log(`player ${seed}, day ${day}: level ${level}, ${maps} maps`);
        }
      },
    });
  } catch (error) {
    problems.push(`on day ${diary?.days.length}: ${(error as Error).message}`);
  } finally {
    diary?.leave();
  }
  const written = diary?.days ?? [];
  console.log(`\nThe diary of player ${seed}\n\n${printed(written)}\n`);
  problems.push(...judge(written));
  return { problems: problems.map((problem) => `player ${seed}: ${problem}`) };
}

/** Lets time pass twice as fast, and with only ten frames a second. Otherwise the two weeks would take hours. */
function hurry(host: TestHost): void {
  const { advance } = host;
  host.advance = (ms) => advance.call(host, 2 * ms, 2 * ms);
  // Answers the question whether to show less on a slow device.
  host.store.set('lowFrame', '1');
}

workIfAsked(import.meta.url, (job: string) => {
  const [seed, days] = job.split(' ').map(Number);
  return play(seed, days);
});
