import { strGet } from '#core/base/strings';
import { testHost } from '#platform/host/testing/TestHost';
import { seedRandom } from '#platform/random';
import type { Gamer } from '#world/game/testing/Gamer';
import type { Road } from '#world/game/testing/walk';
import { SlowDevice } from './SlowDevice';

const STEP_MS = 250;
/** After this time the player goes on, although the screen still changes. */
const LONGEST_LOOK_MS = 20_000;
/** What the player is told when a window is late. No road expects it. */
const ONE_MOMENT = 42;

/**
 * The same road on a slow device, from the login on. `chance` is a fraction that decides how long frames and files take. After each tap the
 * player looks until the screen is calm, and `times` gets the time at which he goes on.
 */
export function onSlowDevice(road: Road, chance: number, times: number[] = []): Road {
  return {
    ...road,
    atLogin: async (player) => {
      const device = new SlowDevice(player.world, chance);
      const { wait, tips } = player;
      player.tips = () => tips.call(player).filter((tip) => tip !== strGet(ONE_MOMENT));
      player.wait = async (ms) => {
        device.touched();
        let waited = ms;
        await wait.call(player, ms);
        for (; ms && device.isBusy && waited < LONGEST_LOOK_MS; waited += STEP_MS) await wait.call(player, STEP_MS);
        times.push(testHost.time);
      };
      pauseAfterLogout(player);
      await road.atLogin?.(player);
    },
  };
}

/** The same road, at whose end the device becomes slow. The player does not wait for it. */
export function thenOnSlowDevice(road: Road, chance: number): Road {
  return {
    ...road,
    steps: async (player) => {
      await road.steps(player);
      new SlowDevice(player.world, chance);
    },
  };
}

/** The same road on a quick device. Its player goes on at these times, and has another luck. */
export function atSamePace(road: Road, times: readonly number[], luck: number): Road {
  return {
    ...road,
    atLogin: async (player) => {
      seedRandom(luck);
      const { wait } = player;
      let waits = 0;
      player.wait = (ms) => wait.call(player, Math.max(ms, (times[waits++] ?? 0) - testHost.time));
      pauseAfterLogout(player);
      await road.atLogin?.(player);
    },
  };
}

/** The server has to hear of it before the road lets days pass. */
function pauseAfterLogout(player: Gamer): void {
  const { world } = player;
  const { logOut } = world;
  world.logOut = async () => {
    await logOut.call(world);
    await player.wait(STEP_MS);
  };
}
