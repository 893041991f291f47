import type { UISkinBase } from '#core/window/UISkinBase';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { TextInput } from '#platform/ui/TextInput';
import type { Somebody } from '#world/game/testing/Backstage';
import { shownIn } from '#world/game/testing/screen';
import { type Road, walk } from '#world/game/testing/walk';
import { type Differences, differences, type Look, lookOf, nameOf } from '../shared/looks';
import { passQuickly } from '../shared/passQuickly';
import { USED_UP } from '../shared/usedUp';
import { hostsById, openById } from '../shared/windowsById';

const SHOWN_MS = 2500;
/** Both can open all windows, but differ in what they have used up. */
const FIRST: Somebody = { veteran: true, level: 90, attributes: USED_UP };
const SECOND: Somebody = { veteran: true, level: 60 };

/**
 * Looks at windows as a player who logs in after somebody else. Returns what each window still shows of the first player, and would not show
 * if that player had looked at nothing.
 */
export async function changeAccount(windows: readonly string[]): Promise<Map<string, Differences>> {
  const [first, second] = await lookAs(['first', 'second'], windows);
  const [alone] = await lookAs(['second'], windows);
  const leftIn = (name: string, look: Look) => {
    const isOfFirst = (place: string) => differences(partOf(look, place), partOf(first.get(name), place)).size === 0;
    return new Map([...differences(look, alone.get(name) ?? look)].filter(([place]) => look.has(place) && isOfFirst(place)));
  };
  return new Map([...second].map(([name, look]) => [name, leftIn(name, look)]));
}

/** Leaves a text in each field. */
function typeInto(hosts: readonly UISkinBase[]): void {
  for (const field of hosts.flatMap((host) => shownIn(host))) if (field instanceof TextInput) field.text = 'typed by the first';
  testHost.frame();
}

const partOf = (look: Look | undefined, place: string): Look => new Map([[place, look?.get(place) ?? []]]);

/** Lets these players log in one after another on the same device. Returns what each of them sees. */
async function lookAs(players: readonly string[], windows: readonly string[]): Promise<Map<string, Look>[]> {
  useTestHost();
  resetAll();
  const looks: Map<string, Look>[] = [];
  const steps: Road['steps'] = async (player) => {
    // Some windows have nothing to show if they are only opened by their id.
    player.expectFault(/./);
    player.meet('first', FIRST);
    player.meet('second', SECOND);
    for (const name of players) {
      await player.world.logOut();
      await player.enter(name);
      openById(windows);
      await passQuickly(player, SHOWN_MS);
      if (name === 'first') typeInto(hostsById());
      looks.push(new Map(hostsById().map((host) => [nameOf(host), lookOf(host)])));
    }
  };
  await walk({ title: 'somebody else logs in', start: {}, steps });
  return looks;
}
