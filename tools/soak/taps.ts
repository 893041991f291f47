import { readdirSync } from 'node:fs';
import { UIMgr } from '#core/window/UIMgr';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { WndBarrageTalkBattle } from '#game/ui/hub/panel/WndBarrageTalkBattle';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { testHost, useTestHost } from '#platform/host/testing/TestHost';
import { TouchEvents } from '#platform/input/TouchEvent';
import { setLogSink } from '#platform/log';
import { random, seedRandom } from '#platform/random';
import { resetAll } from '#platform/reset';
import { SECOND_MS } from '#platform/time/durations';
import { testContent } from '#world/content/build/testContent';
import { documents } from '#world/content/tables/documents';
import { Tables } from '#world/game/Tables';
import { TestWorld } from '#world/game/testing/TestWorld';
import { sendBack } from './idle';

const TAPS = 300;
/** How often it happens for each tap: the link is lost, no file arrives before the next tap, the player wants a battle. */
const [LINK_LOST, FILES_LATE, EAGER] = [0.01, 0.4, 0.05];
/** The longest battle, with what comes before and after it. */
const PATIENCE = 600;

const pick = <T>(list: readonly T[]): T => list[Math.floor(random() * list.length)];

/**
 * Players who tap whatever there is to tap, some at once and some after a while, and now and then lose their link. Nothing may fail,
 * and afterwards each must be able to fight a battle to its result.
 */
export async function soak(players = 40, first = 1): Promise<string> {
  // Most windows are opened by their ids alone.
  for (const file of readdirSync('src/game/ui', { recursive: true, encoding: 'utf8' }))
    if (/\bWnd\w+\.ts$/.test(file)) await import(`#game/ui/${file.replaceAll('\\', '/').slice(0, -'.ts'.length)}`);
  const files = testContent();
  const wrong: string[] = [];
  for (let seed = first; seed < first + players; seed++) {
    useTestHost();
    resetAll();
    seedRandom(seed);
    const veteran = () => (seed % 2 ? 'Veteran' : undefined);
    const problems = await play(await TestWorld.start({ tables: new Tables(documents()), veteran }, files));
    wrong.push(...problems.map((problem) => `player ${seed}: ${problem}`));
  }
  if (wrong.length) throw new Error(wrong.join('\n'));
  return `${players} players from seed ${first}, ${TAPS} taps each`;
}

async function play(world: TestWorld): Promise<string[]> {
  const problems = new Set<string>();
  await world.enter('ada');
  setLogSink((level, line) => {
    if (level === 'error' && !line.includes('not recved')) problems.add(line);
  });
  for (let n = 0; n < TAPS; n++) {
    if (world.shows === 'login' || world.shows === 'loading') await world.comeBack('ada');
    if (random() < LINK_LOST) world.line.cut();
    const targets = [...shown(world.launcher.stage)].filter(takesTaps);
    if (random() < EAGER) askForBattle();
    else if (targets.length) tap(pick(targets));
    const ms = pick([50, 50, 300, 300, SECOND_MS, 4 * SECOND_MS, 10 * SECOND_MS]);
    if (random() < FILES_LATE) testHost.advance(Math.min(ms, SECOND_MS));
    else await world.pass(ms);
    for (const object of shown(world.launcher.stage)) {
      const { text } = object as { text?: unknown };
      if (typeof text === 'string' && /ERROR \d|undefined|NaN|\{\d\}/.test(text)) problems.add(`"${text}" on the screen`);
    }
  }
  await fight(world).catch((error: Error) => problems.add(error.message));
  return [...problems, ...world.serverLog.filter((line) => /\n {4}at |nobody answers/.test(line))];
}

function* shown(object: DisplayObject): Iterable<DisplayObject> {
  if (!object.visible) return;
  yield object;
  for (const child of object.children) yield* shown(child);
}

const middleOf = (object: DisplayObject) => object.localToGlobal(object.width / 2, object.height / 2);

/** It listens, and nothing covers it. */
function takesTaps(object: DisplayObject): boolean {
  if (!object.hasEventListener(TouchEvents.TAP) && !object.hasEventListener(TouchEvents.BEGIN)) return false;
  const { x, y } = middleOf(object);
  let hit = object.stage?.hitTest(x, y);
  while (hit && hit !== object) hit = hit.parent;
  return !!hit;
}

function tap(object: DisplayObject): void {
  const [{ x, y }, touch] = [middleOf(object), object.stage?.touch];
  touch?.begin(x, y);
  touch?.end(x, y);
}

/** Back to the main screen, and through one more battle. */
async function fight(world: TestWorld): Promise<void> {
  const isOpen = (id: number) => UIMgr.Ins.IsWndVisible(id);
  const until = async (what: string, isDone: () => boolean) => {
    for (let seconds = 0; !isDone(); seconds++) {
      if (seconds > PATIENCE) throw new Error(`${what}: ${Object.entries(WND).flatMap(([name, id]) => (isOpen(id) ? name : []))} are open`);
      await world.comeBack('ada');
      askForBattle();
      await world.pass(SECOND_MS);
    }
  };
  // He may have come to the end of the maps. What the server says into a lost link, nobody hears.
  await world.pass(30 * SECOND_MS);
  await world.comeBack('ada');
  for (const session of world.game.playing) sendBack(session, 0);
  await until('no battle begins', isInBattle);
  await until('no battle comes to a result', () => isOpen(WND.WndBattleRes));
}

const isInBattle = () => BattleMgr.Ins.IsInBattle();

function askForBattle(): void {
  if (isInBattle() || UIMgr.Ins.IsWndVisible(WND.WndReconnectConfirm)) return;
  UIMgr.Ins.CloseAllWindow();
  WndBattle.Ins.OnBtnTab(0);
  const { btnTask } = WndBarrageTalkBattle.Ins.ui;
  if (takesTaps(btnTask)) tap(btnTask);
}
