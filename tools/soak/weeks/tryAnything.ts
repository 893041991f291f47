import type { DisplayObject } from '#platform/display/DisplayObject';
import { Button } from '#platform/ui/controls/Button';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { ScrollBase } from '#platform/ui/scroll/ScrollBase';
import { ownText, shownIn, textsIn, upFrom } from '#world/game/testing/screen';
import { choose, chooseReward } from './choices';
import { takeOffers } from './offers';
import { type Dot, inPopups, isTab, nameOf, takesTaps } from './redDots';
import { CLOSERS, REAL_MONEY, spotOf, type Visitor } from './Visitor';

const MOST_TAPS = 25;
/** So often he does the same as long as it brings something. */
const MOST_TIMES = 3;
/** After some taps something spins. */
const SPIN_MS = 2000;
/** He looks at no row further down than this. */
const MOST_ROWS = 8;
/** What he looks for first, if it is there at all. */
const FIGHT = /^(Fight|Free fight|Challenge|Sweep|Search|Occupy|Attack)$/;
/** Here he chooses what he gives up, which is up to him. */
const CHOICE = /Choice|Filter|Select|Submit/;
/** The buttons of a window that asks for heroes, or only shows once more what he is about to do. */
const [PLACE, AGREES] = ['btnAutoSet', ['btnYes', 'btnOk', 'btnOK', 'btnConfirm', 'btnGet', 'btnDispatch']];

/**
 * Taps whatever a window has until the dot that has led there is out, or there is a fight or something to choose, which he leaves at that.
 * Nothing else that comes of it counts, since it may have nothing to do with the dot. `done` tells how often he has tapped what: if
 * something leads him away, he can come back for the rest.
 */
export async function tryAnything(visitor: Visitor, dot: Dot, done: Map<string, number>): Promise<boolean> {
  const { front: window, diary } = visitor;
  const { changes } = diary;
  const fights = () => JSON.stringify(diary.today.fights);
  const before = fights();
  if (window) await choose(visitor, window);
  let hasFound = canChoose(visitor);
  for (let n = 0; n < MOST_TAPS && window && dot.isLit() && !hasFound; n++) {
    const next = inPopups(visitor)
      .filter((one) => canTry(one) && (done.get(dot.name + nameOf(one)) ?? 0) < MOST_TIMES)
      .sort((a, b) => rankOf(a) - rankOf(b))
      .find(spotOf);
    const spot = spotOf(next);
    if (!next || !spot) break;
    const [name, known] = [dot.name + nameOf(next), diary.changes];
    await visitor.press(spot);
    await visitor.settle();
    await chooseReward(visitor);
    hasFound = canChoose(visitor);
    if (!hasFound) await agree(visitor, window);
    hasFound ||= fights() !== before;
    const hasBrought = diary.changes > known;
    done.set(name, hasBrought ? (done.get(name) ?? 0) + 1 : MOST_TIMES);
    if (!(await visitor.returnTo(window))) break;
    if (hasBrought) await visitor.player.wait(SPIN_MS);
  }
  diary.changes = changes;
  return hasFound;
}

const canChoose = (visitor: Visitor) =>
  CHOICE.test(visitor.front ?? '') && inPopups(visitor).some((one) => one instanceof DataGroup && !!one.dataProvider?.length);

/** Goes on in a window that has opened over this one. */
async function agree(visitor: Visitor, window: string): Promise<void> {
  const { front } = visitor;
  if (!front || front === window) return;
  await takeOffers(visitor, window, new Set(), true);
  const find = (part: string) => spotOf(visitor.find(front, part));
  if (find(PLACE)) await visitor.tap(front, PLACE);
  const buttons = inPopups(visitor).filter((one) => canTry(one) && hasWords(one) && nameOf(one).startsWith(`${front} `));
  const yes = AGREES.map(find).find(Boolean) ?? spotOf(buttons.find(isFight) ?? (buttons.length === 1 ? buttons[0] : undefined));
  if (yes) await visitor.press(yes);
  await visitor.settle();
}

function canTry(object: DisplayObject): boolean {
  if (!takesTaps(object) || object instanceof DataGroup || object instanceof ScrollBase || isTab(object)) return false;
  const [name, row] = [nameOf(object), rowOf(object)];
  return !CLOSERS.some((part) => name.includes(` ${part} "`)) && !REAL_MONEY.test(name) && (row?.itemIndex ?? 0) < MOST_ROWS;
}

const hasWords = (object: DisplayObject) => /[a-z]{3}/i.test(textsIn(object).join(' '));
const isFight = (object: DisplayObject) => shownIn(object).some((part) => FIGHT.test(ownText(part).trim()));

/** What he tries first: fights, then the buttons in rows, then the rows themselves, because some buttons want one to be chosen. */
function rankOf(object: DisplayObject): number {
  if (isFight(object)) return 0;
  const row = rowOf(object);
  if (row === object) return 2;
  // Some buttons only have a price.
  return hasWords(object) || object instanceof Button ? (row ? 1 : 3) : 4;
}

const rowOf = (object: DisplayObject) =>
  [...upFrom(object)].find(({ parent }) => parent instanceof DataGroup) as (DisplayObject & { itemIndex?: number }) | undefined;
