import type { DisplayObject } from '#platform/display/DisplayObject';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { middleOf, type Spot } from '#world/game/testing/aim';
import { RED_DOT } from '#world/game/testing/Gamer';
import { describe, isShown, openWindows, ownText, shownIn, stage, textsIn, upFrom, viewName, windowOf } from '#world/game/testing/screen';
import { scrollIntoView } from '#world/game/testing/scrolling';
import { REAL_MONEY, spotOf, type Visitor } from './Visitor';

/** A finger that aims at a dot hits the button whose corner the dot marks. */
const AROUND_A_DOT = [
  [0, 0],
  [-20, 20],
  [-40, 30],
  [20, 20],
  [0, 40],
];
/** The operators' console, and what asks for real money. */
const LEFT_ALONE = /^(WndPM|WndRecharge|WndFirstPay)/;
/** The main tabs lead away from what he is looking at, so he taps them last. */
const MAIN_TABS = 'WndBattle';
/**
 * Whom he fights and when, whose calls he answers, which heroes he gives up for others, and whether he looks for the game in the host's search,
 * is his own choice.
 */
const BY_CHOICE =
  /^(WndPKMain2 btnTarget|WndBarrageTalkBattle btnForm|WndGuildMain btnSeek|WndMapEntrance btnFusion)|"(Challenge|Enter|Fight|Search)"$/;
/** The buttons that one presses in a window to get what it offers. */
const OFFERS =
  /^(Claim|Claim all|Daily gift|Get|Free today|Free draw|Use|Use all|Open|Open all|Collect|Sign in|Free|Merge|Call|Get reward|Touch|Free .*)$/i;
const OFFERS_WITHOUT_WORDS = [
  ['', 'g_award'],
  ['WndAct_MonthSignIn', 'list', 0],
] as const;
const MOST_OFFERS = 12;

interface Dot {
  /** The control that it marks, with its words but without their numbers. */
  readonly name: string;
  readonly words: string;
  /** Looks for the control again, because others may have been scrolled into view since. */
  readonly spot: () => Spot | undefined;
}

/** Taps what has a red dot, and what has one in the windows that this opens, until nothing more comes of it. Returns those that stay. */
export async function followDots(visitor: Visitor): Promise<Set<string>> {
  const dead = new Set<string>();
  await follow(visitor, new Set(), dead);
  return dead;
}

async function follow(visitor: Visitor, tried: Set<string>, dead: Set<string>): Promise<void> {
  const { player, diary } = visitor;
  const window = visitor.front;
  let dots = dotsOf(visitor);
  while (!visitor.isTired) {
    const dot = dots.find(({ name }) => !tried.has(name));
    if (!dot) return;
    const [changes, found] = [diary.changes, dead.size];
    player.tips();
    const spot = dot.spot();
    if (spot) await visitor.press(spot);
    const refusal = player.tips().find((tip) => /opens at|not open|no .* left|nothing/i.test(tip));
    if (refusal) visitor.complain(`${dot.name}: ${refusal}`);
    await visitor.settle();
    if (visitor.front && visitor.front !== window) await lookAround(visitor, dot.name, tried, dead);
    // A tab has no window of its own, so its gifts are taken before the next tab.
    else if (window) await takeOffers(visitor, dot.name, tried);
    if (visitor.front !== window) return;
    const before = dots;
    dots = dotsOf(visitor);
    const again = dots.find(({ name }) => name === dot.name);
    // What brings something may do so again, and so may what counts down what is free.
    if (diary.changes > changes || (again && again.words !== dot.words && /^Free/.test(dot.words))) continue;
    tried.add(dot.name);
    const leadsFurther = dead.size > found || dots.some(({ name }) => !before.some((one) => one.name === name));
    if (again && !leadsFurther) dead.add(dot.name);
  }
}

/** Follows the dots of a window that has just opened, takes what it offers, and closes it. */
async function lookAround(visitor: Visitor, way: string, tried: Set<string>, dead: Set<string>): Promise<void> {
  const window = visitor.front;
  if (!window) return;
  if (!LEFT_ALONE.test(window)) {
    await follow(visitor, tried, dead);
    await takeOffers(visitor, way, tried);
  }
  if (visitor.front === window) await visitor.close(window);
}

/** The dots that a finger can reach in the window in front, or on the main screens. */
function dotsOf({ player, front }: Visitor): Dot[] {
  const isMainTab = (host: DisplayObject) => Number(viewName(host) === MAIN_TABS);
  const hosts = front
    ? openWindows().filter((host) => player.popups.includes(viewName(host)))
    : openWindows().sort((a, b) => isMainTab(a) - isMainTab(b));
  return hosts
    .flatMap((host) => shownIn(host))
    .filter((object) => (object as { source?: unknown }).source === RED_DOT)
    .flatMap((dot) => {
      const control = markedBy(dot)?.control;
      return control ? { name: nameOf(control), words: wordsOf(control), spot: () => markedBy(dot)?.spot } : [];
    })
    .filter(({ name }) => !REAL_MONEY.test(name) && !BY_CHOICE.test(name));
}

function markedBy(dot: DisplayObject): { control: DisplayObject; spot: Spot } | undefined {
  if (!isShown(dot) || scrollIntoView(dot)) return undefined;
  const { x, y } = middleOf(dot);
  for (const [dx, dy] of AROUND_A_DOT) {
    const spot = { x: x + dx, y: y + dy };
    const hit = stage().hitTest(spot.x, spot.y);
    const control = hit && windowOf(hit) === windowOf(dot) ? [...upFrom(hit)].find(takesTaps) : undefined;
    if (control && [...upFrom(control)].every((at) => !(at instanceof Component) || at.enabled)) return { control, spot };
  }
  return undefined;
}

const takesTaps = (object: DisplayObject) =>
  !!windowOf(object) && windowOf(object) !== object && [TouchEvents.TAP, TouchEvents.BEGIN].some((event) => object.hasEventListener(event));

const rowOf = (object: DisplayObject) => [...upFrom(object)].find((at) => at.parent && 'numElements' in at.parent);

const wordsOf = (control: DisplayObject) => textsIn(rowOf(control) ?? control).join(' ');
const nameOf = (control: DisplayObject) =>
  `${describe(control).replace(/ \(.*/, '')} "${wordsOf(control)
    .replace(/[\d:.,/%]+/g, '#')
    .slice(0, 50)}"`;

/** Presses the buttons for which a window is there, such as "Claim". Behind another tab, or another dot, the same button may bring something. */
async function takeOffers(visitor: Visitor, way: string, tried: Set<string>): Promise<void> {
  const window = visitor.front;
  for (let n = 0; n < MOST_OFFERS && window && visitor.front === window && !visitor.isTired; n++) {
    if (window === 'WndOpenBox4in1') await visitor.tap(window, 'list', 0, 'cbSel');
    const hosts = openWindows().filter((host) => visitor.player.popups.includes(viewName(host)));
    const buttons = hosts.flatMap((host) => shownIn(host)).filter((object) => OFFERS.test(ownText(object).trim()));
    const others = OFFERS_WITHOUT_WORDS.flatMap(([view, ...steps]) => visitor.find(view || window, ...steps) ?? []);
    const offer = [...others, ...buttons].find((one) => !tried.has(way + nameOf(one)) && spotOf(one));
    const spot = spotOf(offer);
    if (!offer || !spot) return;
    const [name, before] = [way + nameOf(offer), visitor.diary.changes];
    await visitor.press(spot);
    await visitor.settle();
    if (visitor.diary.changes === before) tried.add(name);
  }
}
