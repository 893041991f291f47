import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { follow, type Path } from '#world/game/testing/paths';
import { openWindows } from '#world/game/testing/screen';
import type { TestLine } from '#world/game/testing/TestLine';
import type { Road } from '#world/game/testing/walk';
import { differences, inOneLine, lookOf, nameOf } from '../shared/looks';
import { SHOWN_MS } from './PlainWalk';
import { canTap, type Deed, Enough, RoadWalk, windowNames } from './RoadWalk';

const OPENING_MS = 1000;

/** These choose the first of a list when they are opened. After an answer they keep the choice. */
const KEEP_THE_CHOICE = ['WndFusionTemple2'];

/**
 * At one tap the answer is late. Meanwhile the player closes the window and opens it for something else, which the answer must leave alone.
 * The road ends there.
 */
export class LateAnswerWalk extends RoadWalk {
  found: string[] = [];

  constructor(
    road: Road,
    private readonly chosen: number,
  ) {
    super(road);
  }

  protected async act(n: number, { run }: Deed): Promise<void> {
    if (n !== this.chosen) return run();
    const { player, openers } = this;
    const deliver = holdBack(player.world.gameLine);
    // Opening the window again can take so long that the client misses the answer.
    player.expectFault(/not recved/);
    await run();
    const name = windowNames().find((one) => openers.has(one));
    const opener = name && openers.get(name);
    if (!name || !opener) throw new Enough();
    await player.close(name);
    while (player.popups.length && !player.shows(...opener)) await player.close();
    if (!canTap(opener)) throw new Enough();
    const other = otherRow(opener);
    await player.tap(...other);
    await player.wait(OPENING_MS);
    const host = hostOf(name);
    if (!host) throw new Enough();
    const first = lookOf(host);
    await this.openAnew(host);
    // Some windows lose what they show if they are only opened by their ids.
    const restless = [...differences(first, lookOf(host)).keys()];
    deliver();
    await player.wait(SHOWN_MS);
    if (!hostOf(name) && other !== opener) this.found.push(`a late answer closes ${name}, which shows something else by now`);
    if (!hostOf(name)) throw new Enough();
    const late = lookOf(host);
    await this.openAnew(host);
    const changes = [...differences(late, lookOf(host))].flatMap(([place, change]) => (restless.includes(place) ? [] : change));
    if (changes.length && !KEEP_THE_CHOICE.includes(name))
      this.found.push(`after a late answer ${name} is not up to date: ${inOneLine(changes)}`);
    throw new Enough();
  }

  private async openAnew({ ID }: UISkinBase): Promise<void> {
    UIMgr.Ins.OpenWindow(ID);
    await this.player.wait(OPENING_MS);
  }
}

const hostOf = (name: string) => openWindows().find((host) => nameOf(host) === name);

/** Holds back what the server sends, until the returned function is called. */
function holdBack(line: TestLine): () => void {
  const held: Uint8Array[] = [];
  const { onFrame } = line;
  line.onFrame = (frame, from) => {
    if (from === 'client') return frame;
    held.push(frame);
    return undefined;
  };
  return () => {
    line.onFrame = onFrame;
    for (const frame of held) line.inject(frame);
  };
}

/** The same path with another row of its last list. Returns the path itself if there is none. */
function otherRow(path: Path): Path {
  const [from, ...steps] = path;
  for (let at = steps.length - 1; at >= 0; at--) {
    const list = follow([from, ...steps.slice(0, at)]);
    if (!(list instanceof DataGroup) || list.numElements < 2) continue;
    const { itemIndex = 0 } = follow([from, ...steps.slice(0, at + 1)]) as { itemIndex?: number };
    return [from, ...steps.slice(0, at), itemIndex ? itemIndex - 1 : 1, ...steps.slice(at + 1)];
  }
  return path;
}
