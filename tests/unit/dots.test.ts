import { expect, it } from 'vitest';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import type { DisplayObject } from '#platform/display/DisplayObject';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { scrollIntoView } from '#platform/ui/scroll/scrollIntoView';
import { Func } from '#wire/Func';
import { UserData } from '#wire/UserData';
import { middleOf, type Spot } from '#world/game/testing/aim';
import { type Gamer, RED_DOT } from '#world/game/testing/Gamer';
import { describe, isMask, isShown, openWindows, shownIn, stage, upFrom, windowOf } from '#world/game/testing/screen';
import { walk } from '#world/game/testing/walk';

/** The offsets at which the finger taps beside a dot. A dot is at a corner of the control that it marks. */
const BESIDE = [-16, 16, 0, -34, 34].flatMap((dx) => [0, 16, 30].map((dy) => [dx, dy] as const));

/** Dots that lead to these texts, and not to another dot. */
const DEEDS: Readonly<Record<string, RegExp>> = {
  'WndBattleInfo flagChapterBox': /Claim/,
  'WndBattleInfo flagHbList': /Claim/,
  'WndBattleInfo voidflag': /Void Realm/,
  'WndHeroList flag_saint': /Call/,
  'WndMapEntrance flagContract': /Break the seal/,
  'WndMapEntrance mailFlag': /Claim all/,
  'WndMapEntrance mistFlag': /Part the mist/,
  'WndEudemonsList eudemon flag': /Egg/,
  'WndBagNew list UseFlag': /Open/,
};

/** The visible red dots above the mask, by their names. */
function dotsInFront(): Map<string, DisplayObject> {
  const hosts = openWindows();
  const mask = hosts.findIndex(isMask);
  const dots = hosts.slice(0, mask < 0 ? undefined : mask).flatMap((host) => shownIn(host).filter(isDot));
  return new Map(dots.map((dot) => [describe(dot), dot]));
}

const isDot = (object: DisplayObject): boolean => (object as { source?: unknown }).source === RED_DOT && isShown(object);

/** A point at which a finger can tap the control that the dot marks. This is the nearest object around it that takes touches. */
function spotBeside(dot: DisplayObject): Spot | undefined {
  const { x, y } = middleOf(dot);
  const spots = BESIDE.map(([dx, dy]) => ({ x: x + dx, y: y + dy }));
  for (const group of upFrom(dot.parent)) {
    const takesTouch = (spot: Spot) => {
      const hit = stage().hitTest(spot.x, spot.y);
      return !!hit && group.contains(hit) && hit !== windowOf(dot);
    };
    const spot = spots.find(takesTouch);
    if (spot || group === windowOf(dot)) return spot;
  }
  return undefined;
}

const isOfOpenPage = ({ x, y }: Spot): boolean =>
  [...upFrom(stage().hitTest(x, y))].some((at) => at instanceof ToggleButton && at.selected);

/** Opens a tab of the main screen. Changing tabs closes all windows. */
async function goToTab(player: Gamer, tab: number): Promise<void> {
  for (const next of [TabNo.city, TabNo.fight, tab]) WndBattle.Ins.OnBtnTab(next);
  await player.wait(500);
}

it('a red dot on a main screen leads to another one, or to what can be done', () =>
  walk({
    title: 'all dots of the main screens',
    start: { veteran: true },
    async steps(player) {
      const seen = new Set<string>();
      const misleading: string[] = [];
      for (const tab of Object.values(TabNo)) {
        await goToTab(player, tab);
        for (const name of dotsInFront().keys()) {
          if (seen.has(name)) continue;
          await goToTab(player, tab);
          const dot = dotsInFront().get(name);
          if (!dot) continue;
          scrollIntoView(dot);
          await player.wait(50);
          const spot = spotBeside(dot);
          // The dot belongs to a screen below this one, or to the page that is already open.
          if (!spot || isOfOpenPage(spot)) continue;
          seen.add(name);
          const before = [...dotsInFront().keys()];
          await player.tapAt(spot.x, spot.y);
          await player.wait(700);
          const deed = DEEDS[name.replace(/ ?\d+/g, '')];
          const leadsOn = deed ? player.shows(deed) : [...dotsInFront().keys()].some((next) => !before.includes(next));
          if (!leadsOn) misleading.push(`${name} leads to ${player.popups}`);
        }
      }
      expect(misleading).toEqual([]);
      expect(seen.size).toBeGreaterThan(40);
    },
  }));

it('the mark of a new function goes out when the player goes there', () =>
  walk({
    title: 'all new functions',
    start: { veteran: true },
    async steps(player) {
      for (const key of [UserData.newFunctionMarks1, UserData.newFunctionMarks2]) UserDataMgr.Ins.SetData(key, 0);
      OpenNewFlag.Ins.Notify();
      await player.wait(1500);
      const isNew = (func: number) => OpenNewFlag.Ins.GetFlag(func);
      const news = Object.values(Func).filter(isNew);
      expect(news.length).toBeGreaterThan(20);
      for (const func of news) {
        await goToTab(player, TabNo.fight);
        ZXGoFuncMgr.Ins.OnGoFunc(func);
        await player.wait(500);
      }
      // The wish list is only opened in the recruitment hall.
      expect(news.filter(isNew)).toEqual([Func.wishList]);
    },
  }));
