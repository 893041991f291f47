import { SignShowType } from '#game/ui/activity/monthSignIn/signRules';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { scrollIntoView } from '#platform/ui/scroll/scrollIntoView';
import type { Spot } from '#world/game/testing/aim';
import { ownText } from '#world/game/testing/screen';
import { choose, chooseReward } from './choices';
import { inPopups, isTab, lookThrough, nameOf } from './redDots';
import { spotOf, type Visitor } from './Visitor';

/** The buttons that one presses in a window to get what it offers. */
const OFFERS =
  /^(Level up|Star up|Claim|Claim!|Claim all|Tap to claim|Daily gift|Get|Free today|Free draw|Use|Use all|Open|Open all|Collect|Sign in|Free|Merge|Hand in|Call|Get reward|Touch|Ask|Throw|Unlock|Wear|Level \+\d+|Free .*)$/i;
/** What he presses only if he would pay. */
const PURCHASES = /^(Buy|Draw|Spin)$/;
const CALENDAR = 'WndAct_MonthSignIn';
const OFFERS_OF_CALENDAR = [
  ['list', { state: SignShowType.canSign }],
  ['list', { state: SignShowType.canReSign }],
  ...[0, 1, 2, 3, 4].map((n) => [`award${n}`] as const),
] as const;
const MOST_OFFERS = 12;

/**
 * Presses the buttons for which a window is there, such as "Claim". Those in `tried` have brought nothing. Behind another tab, or another
 * dot, the same button may bring something: `way` is the dot that has led here.
 */
export async function takeOffers(visitor: Visitor, way: string, tried: Set<string>, isInside = false): Promise<false> {
  const window = visitor.front;
  for (let n = 0; n < MOST_OFFERS && window && visitor.front === window && !visitor.isTired; n++) {
    await choose(visitor, window);
    const offer = findOffer(visitor, window, (one) => !tried.has(way + nameOf(one)) && !!reach(one));
    const spot = reach(offer);
    if (!offer || !spot) break;
    const [name, before] = [way + nameOf(offer), visitor.diary.changes];
    await visitor.press(spot);
    await visitor.settle();
    const hasChosen = await chooseReward(visitor);
    // "Claim!" may lead to a list of gifts.
    if (!isInside && visitor.front !== window && visitor.player.windows.includes(window)) await takeOffers(visitor, way, tried, true);
    await visitor.returnTo(window);
    if (visitor.diary.changes === before && !hasChosen) tried.add(name);
  }
  return false;
}

/** Like `spotOf`, but also for an offer further down in a list. `spotOf` itself finds nothing in the moment in which the list scrolls. */
function reach(offer: DisplayObject | undefined): Spot | undefined {
  if (offer) scrollIntoView(offer);
  return spotOf(offer);
}

/** Looks for a button that brings something. */
function findOffer(visitor: Visitor, window: string, isWanted: (button: DisplayObject) => boolean): DisplayObject | undefined {
  const withoutWords = [
    [window, 'g_award'],
    ...(visitor.find(CALENDAR) ? OFFERS_OF_CALENDAR.map((steps) => [CALENDAR, ...steps] as const) : []),
  ];
  const isOffer = (words: string) => OFFERS.test(words) || (visitor.mayPay && PURCHASES.test(words));
  const look = () =>
    [
      ...withoutWords.flatMap(([view, ...steps]) => visitor.find(view, ...steps) ?? []),
      // Some tabs have names like "Free Keys".
      ...inPopups(visitor).filter((object) => isOffer(ownText(object).trim()) && !isTab(object)),
    ].find(isWanted);
  return lookThrough(visitor, look);
}
