import { SignShowType } from '#game/ui/activity/monthSignIn/signRules';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { TouchEvents } from '#platform/input/TouchEvent';
import { Component } from '#platform/ui/Component';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { DataGroup } from '#platform/ui/list/DataGroup';
import { scrollIntoView } from '#platform/ui/scroll/scrollIntoView';
import { middleOf, type Spot } from '#world/game/testing/aim';
import { RED_DOT } from '#world/game/testing/Gamer';
import { describe, isShown, openWindows, ownText, shownIn, stage, textsIn, upFrom, viewName, windowOf } from '#world/game/testing/screen';
import { scrollThrough } from '#world/game/testing/scrolling';
import { choose, chooseReward } from './choices';
import { REAL_MONEY, spotOf, type Visitor } from './Visitor';

/** A finger that aims at a dot hits the button whose corner the dot marks. */
const AROUND_A_DOT = [
  [0, 0],
  [-20, 20],
  [-40, 30],
  [20, 20],
  [0, 40],
];
/** The operators' console, and what only asks for real money. */
const LEFT_ALONE = /^(WndPM|WndRecharge)/;
/** The main tabs lead away from what he is looking at, so he taps them last. */
const MAIN_TABS = 'WndBattle';
/**
 * Whom he fights, which heroes he gives up for others, what he buys for diamonds, and whether he looks for the game in the host's search is
 * his own choice.
 */
const BY_CHOICE =
  /^(WndPKMain2 btnTarget|WndHeroMain starPanel|WndBarrageTalkBattle btn(Form|QuickFight)|WndMapEntrance (btnFusion|btnMine|btnContract)|WndGuildMain (g_guild_boss|btnBattle|btnSeek)|WndFamilyMain2|WndRmbShop|WndAdventure|WndDailyBattle)|"(Challenge|Enter|Fight|Search|Stone Shop|VIP Gifts)"$/;
/** The buttons that one presses in a window to get what it offers. */
const OFFERS =
  /^(Level up|Star up|Claim|Claim all|Daily gift|Get|Free today|Free draw|Use|Use all|Open|Open all|Collect|Sign in|Free|Merge|Hand in|Call|Get reward|Touch|Ask|Throw|Unlock|Level \+\d+|Free .*)$/i;
/** Some tabs have names like "Free Keys". */
const TAB = / TypeList /;
const OFFERS_WITHOUT_WORDS = [
  ['', 'g_award'],
  ['WndAct_MonthSignIn', 'list', { state: SignShowType.canSign }],
  ['WndAct_MonthSignIn', 'list', { state: SignShowType.canReSign }],
  ...[0, 1, 2, 3, 4].map((n) => ['WndAct_MonthSignIn', `award${n}`] as const),
] as const;
const MOST_OFFERS = 12;

interface Dot {
  /** The control that it marks, with its words but without their numbers. */
  readonly name: string;
  readonly words: string;
  /** Looks for the control again, because others may have been scrolled into view since. */
  readonly spot: () => Spot | undefined;
}

interface Search {
  /** The controls that bring nothing more. */
  readonly tried: Set<string>;
  /** Those whose dots have led to others. */
  readonly ways: Set<string>;
  /** Those whose dots stay. */
  readonly dead: Set<string>;
  /** Those that he leaves alone. The dots on the way to them stay too. */
  readonly left: Set<string>;
}

/** Taps what has a red dot, and what has one in the windows that this opens, until nothing more comes of it. Returns those that stay. */
export async function followDots(visitor: Visitor): Promise<Set<string>> {
  const search: Search = { tried: new Set(), ways: new Set(), dead: new Set(), left: new Set() };
  await follow(visitor, search);
  return new Set([...search.dead].map(withoutPlace));
}

/** Tabs change their places when others come and go. */
const withoutPlace = (dot: string) => dot.replace(/ TypeList \d+ /, ' TypeList ');

async function follow(visitor: Visitor, search: Search): Promise<void> {
  const { player, diary } = visitor;
  const { tried, ways, dead, left } = search;
  const window = visitor.front;
  let dots = dotsOf(visitor, left);
  while (!visitor.isTired) {
    const dot = dots.find(({ name }) => !tried.has(name));
    if (!dot) return;
    const [changes, found] = [diary.changes, dead.size + left.size];
    player.tips();
    const spot = dot.spot();
    if (spot) await visitor.press(spot);
    const refusal = player.tips().find((tip) => /opens at|not open|no .* left|nothing/i.test(tip));
    if (refusal) visitor.complain(`${dot.name}: ${refusal}`);
    await visitor.settle();
    if (visitor.front && visitor.front !== window) await lookAround(visitor, dot.name, search);
    // A tab has no window of its own, so its gifts are taken before the next tab.
    else if (window) await takeOffers(visitor, dot.name, tried);
    if (!(await returnTo(visitor, window))) return;
    const before = dots;
    dots = dotsOf(visitor, left);
    const again = dots.find(({ name }) => name === dot.name);
    if (dead.size + left.size > found || dots.some(({ name }) => !before.some((one) => one.name === name))) ways.add(dot.name);
    // What brings something may do so again, and so may what counts down what is free.
    if (diary.changes > changes || (again && again.words !== dot.words && /^Free/.test(dot.words))) continue;
    tried.add(dot.name);
    if (again && !ways.has(dot.name) && !visitor.isTired) dead.add(dot.name);
  }
}

/** Follows the dots of a window that has just opened, takes what it offers, and closes it. */
async function lookAround(visitor: Visitor, way: string, search: Search): Promise<void> {
  const window = visitor.front;
  if (!window) return;
  if (!LEFT_ALONE.test(window)) {
    await follow(visitor, search);
    await takeOffers(visitor, way, search.tried);
  }
  if (await returnTo(visitor, window)) await visitor.close(window);
}

/** Closes what has opened over a window, or over the main screens. */
async function returnTo(visitor: Visitor, window?: string): Promise<boolean> {
  for (let n = 0; n < MOST_OFFERS && visitor.front && visitor.front !== window; n++) await visitor.close(visitor.front);
  return visitor.front === window;
}

const isTab = ({ control, name }: { control: DisplayObject; name: string }) => control instanceof ToggleButton || TAB.test(name);

/** The dots that a finger can reach in the window in front, or on the main screens. Notes in `left` those that he leaves alone. */
function dotsOf({ player, front }: Visitor, left: Set<string>): Dot[] {
  const isMainTab = (host: DisplayObject) => Number(viewName(host) === MAIN_TABS);
  const hosts = front
    ? openWindows().filter((host) => player.popups.includes(viewName(host)))
    : openWindows().sort((a, b) => isMainTab(a) - isMainTab(b));
  return (
    hosts
      .flatMap((host) => shownIn(host))
      .filter((object) => (object as { source?: unknown }).source === RED_DOT)
      .flatMap((dot) => {
        const control = markedBy(dot)?.control;
        return control ? { control, name: nameOf(control), words: wordsOf(control), spot: () => markedBy(dot)?.spot } : [];
      })
      // Another tab would hide what this one shows.
      .sort((a, b) => Number(isTab(a)) - Number(isTab(b)))
      .filter(({ name }) => {
        const isLeft = REAL_MONEY.test(name) || BY_CHOICE.test(name);
        if (isLeft) left.add(name);
        return !isLeft;
      })
  );
}

function markedBy(dot: DisplayObject): { control: DisplayObject; spot: Spot } | undefined {
  if (!isShown(dot)) return undefined;
  scrollIntoView(dot);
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
    await choose(visitor, window);
    const offer = findOffer(visitor, window, (one) => !tried.has(way + nameOf(one)) && !!spotOf(one));
    const spot = spotOf(offer);
    if (!offer || !spot) return;
    const [name, before] = [way + nameOf(offer), visitor.diary.changes];
    await visitor.press(spot);
    await visitor.settle();
    const hasChosen = await chooseReward(visitor);
    await returnTo(visitor, window);
    if (visitor.diary.changes === before && !hasChosen) tried.add(name);
  }
}

const isShortList = (object: DisplayObject) => object instanceof DataGroup && (object.dataProvider?.length ?? 0) <= MOST_OFFERS;

/** Looks for a button that brings something, also further down in short lists. */
function findOffer(visitor: Visitor, window: string, isWanted: (button: DisplayObject) => boolean): DisplayObject | undefined {
  const shown = () =>
    openWindows()
      .filter((host) => visitor.player.popups.includes(viewName(host)))
      .flatMap((host) => shownIn(host));
  const look = () =>
    [
      ...OFFERS_WITHOUT_WORDS.flatMap(([view, ...steps]) => visitor.find(view || window, ...steps) ?? []),
      ...shown().filter((object) => OFFERS.test(ownText(object).trim()) && !TAB.test(describe(object))),
    ].find(isWanted);
  let offer = look();
  for (const list of shown().filter(isShortList)) offer ??= scrollThrough(list, look);
  return offer;
}
