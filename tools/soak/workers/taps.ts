import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { random, seedRandom } from '#platform/random';
import { resetAll } from '#platform/reset';
import { roadsOf } from '#tools/tour/Tour';
import { Attr } from '#wire/Attr';
import { findFiles } from '#world/features/find';
import { give, isAttribute, kindOf } from '#world/game/goods';
import type { Gamer } from '#world/game/testing/Gamer';
import { type Road, walk } from '#world/game/testing/walk';
import { Audit } from '../players/Audit';
import { afterSomebody } from '../players/afterSomebody';
import { lastingDifferences } from '../players/compareModels';
import { Tapper } from '../players/Tapper';
import { type Report, workIfAsked } from '../shared/inProcesses';
import { ROADS_AND_OPENERS } from '../shared/Share';

const TAPS = 120;
const LAST_DEEDS = 12;
/**
 * The time after which the client has noticed a lost connection. It requests the time every 15 seconds, and waits 8 seconds for the answer.
 */
const LOSS_NOTICED_MS = 25_000;
/** By then a slow device has read whether the server takes it back. If not, the player has to log in again. */
const TAKEN_BACK_MS = 3000;
const MUCH = 1_000_000;
const MANY = 500;
const KINDS = 60;

const FILES = findFiles(ROADS_AND_OPENERS);

/**
 * The road at whose end a player begins. The first players begin in different features, and the next ones at other roads of the same
 * features. Every third player logs in after somebody else.
 */
export async function placeOf(seed: number): Promise<Road> {
  const file = FILES[seed % FILES.length];
  const roads = await roadsOf(file);
  const road = roads[Math.floor(seed / FILES.length) % roads.length];
  return seed % 3 ? road : afterSomebody(road, file);
}

export async function play(seed: number, place: Road, taps = TAPS): Promise<Report> {
  useTestHost();
  resetAll();
  let tapper: Tapper | undefined;
  let audit: Audit | undefined;
  const steps: Road['steps'] = async (player) => {
    audit = new Audit(player);
    await place.steps(player);
    seedRandom(seed);
    makeRich(player);
    tapper = new Tapper(player, audit, seed % 2 === 1);
    for (let n = 0; n < taps; n++) await tapper.act();
    await compareAtRelogin(player);
  };
  const problems: string[] = [];
  try {
    await walk({ ...place, steps });
  } catch (error) {
    const deeds = tapper?.deeds.slice(-LAST_DEEDS) ?? [];
    problems.push(`player ${seed}, after "${place.title}": ${(error as Error).message}\nHe tapped:\n  ${deeds.join('\n  ')}`);
  } finally {
    audit?.leave();
  }
  return { problems, reached: [...(audit?.requests ?? []), ...(tapper?.windows ?? [])] };
}

/** Makes the player rich, so that he can buy everything. */
function makeRich({ server, session }: Gamer): void {
  const stacks = server.tables.rows('s_item_type').filter(({ sk_id }) => !isAttribute(sk_id) && !kindOf(server, sk_id));
  const some = Array.from({ length: KINDS }, () => stacks[Math.floor(random() * stacks.length)].sk_id);
  const money = [Attr.gold, Attr.diamonds, Attr.boundDiamonds].map((itemType) => ({ itemType, amount: MUCH }));
  give(session, [...money, ...some.map((itemType) => ({ itemType, amount: MANY }))]);
}

async function compareAtRelogin(player: Gamer): Promise<void> {
  const { world } = player;
  world.gameLine.onFrame = (frame) => frame;
  await world.comeBack('ada');
  await player.until(() => !world.gameLine.isCut || world.shows !== 'game', LOSS_NOTICED_MS);
  await world.comeBack('ada');
  await player.until(() => !world.gameLine.isCut);
  await player.wait(TAKEN_BACK_MS);
  await world.comeBack('ada');
  const problems = (await lastingDifferences(player)).map((one) => `before the relogin, ${one}`);
  await player.relogin();
  problems.push(...(await lastingDifferences(player)).map((one) => `after the relogin, ${one}`));
  if (problems.length) throw new Error(problems.slice(0, 10).join('\n'));
}

workIfAsked(import.meta.url, async (seed: number) => play(seed, await placeOf(seed)));
