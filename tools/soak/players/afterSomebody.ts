import { testHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import { MINUTE_MS } from '#platform/time/durations';
import { findViews } from '#tools/tour/findViews';
import type { Somebody } from '#world/game/testing/Backstage';
import type { Road } from '#world/game/testing/walk';
import { passQuickly } from '../shared/passQuickly';
import { canOpenById, openById } from '../shared/windowsById';
import { Audit } from './Audit';
import { Tapper } from './Tapper';

const SHOWN_MS = 2500;
const TAPS = 25;
/** He has left before the road's own time comes. */
const EARLY_MS = MINUTE_MS;
/** These read times that count from the making of the role, which is earlier by this minute. */
const COUNT_FROM_THE_ROLE = [
  'at the highest level the experience counts for no further one, and the bars are full',
  'one limited offer is bought from the HUD, and another runs out',
  'the VIP treasure closes when its time is up',
];
/** He plays on another server, so that the road's own players and rankings stay as they are. */
const SOMEBODY: Somebody = { veteran: true, level: 90, server: 2 };

/**
 * The same road on a device on which somebody else has just played: he has looked at the windows of its feature and tapped anything. `file`
 * is the road's.
 */
export function afterSomebody(road: Road, file: string): Road {
  const { title, start, steps } = road;
  // A channel or host has one account of its own, and an invitation in the page's address is for the first player.
  if (start.channel || start.host || start.page || start.query || COUNT_FROM_THE_ROLE.includes(title)) return road;
  let deeds: readonly string[] = [];
  return {
    ...road,
    start: {
      ...start,
      before: () => {
        start.before?.();
        testHost.wallStart -= EARLY_MS;
      },
    },
    atLogin: async (player) => {
      const { world } = player.server;
      const due = world.clock() + EARLY_MS;
      // Some windows have nothing to show if they are only opened by their id.
      const expectNoMore = player.expectFault(/./);
      player.meet('somebody', SOMEBODY);
      await player.enter('somebody');
      openById(windowsBeside(file));
      await passQuickly(player, SHOWN_MS);
      const audit = new Audit(player);
      const tapper = new Tapper(player, audit, false);
      deeds = tapper.deeds;
      // He taps something else before each road.
      seedRandom(title.length);
      for (let n = 0; n < TAPS && player.world.shows === 'game'; n++) await tapper.tapSomething();
      audit.leave();
      await player.world.logOut();
      expectNoMore();
      testHost.wallStart += Math.max(0, due - world.clock());
      world.pass(0);
      seedRandom(start.seed ?? 1);
    },
    steps: (player) =>
      steps(player).catch((error: Error) => {
        error.message += `\nBefore, somebody else tapped:\n  ${deeds.join('\n  ')}`;
        throw error;
      }),
  };
}

let views: ReturnType<typeof findViews> | undefined;

/** The windows of the feature to which a file of roads belongs. */
function windowsBeside(file: string): string[] {
  views ??= findViews();
  return views.flatMap(({ name, feature, isWindow }) => (isWindow && file.includes(`/${feature}/`) && canOpenById(name) ? name : []));
}
