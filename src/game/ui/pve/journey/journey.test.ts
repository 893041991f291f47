/*
 * Checks which chapters the journey lists, and that closing the level popup sends one claim,
 * reports the popups as done once and moves the world map only after certain results.
 */
import { expect, it, vi } from 'vitest';
import { openTestWindow } from '#core/window/testing/testWindows';
import { hearing } from '#game/msg/testing/hearing';
import { TestLink } from '#game/msg/testing/TestLink';
import { ResKind } from '#game/ui/hub/result/ResKind';
import { WndWorldMap } from '#game/ui/worldMap/WndWorldMap';
import { testHost } from '#platform/host/testing/TestHost';
import { Evt } from '#wire/Evt';
import { chaptersAround } from './chapters';
import { WndTeamLevUp } from './WndTeamLevUp';
import './WndBattleProfitUp';

it.each([
  [1, 9, [1, 2, 3, 4]],
  [4, 9, [3, 4, 5, 6]],
  [5, 5, [4, 5]],
])('shows the chapters around %i of %i', (current, highest, shown) => {
  // For 5 of 5 the list starts at 4, and the candidates 4 to 7 are cut to 4 and 5.
  expect(chaptersAround(current, highest)).toEqual(shown);
});

it.each([
  [ResKind.mainLine, 1],
  [1, 1],
  [ResKind.trialTower, 0],
])('the level popup after a result of kind %i moves the world map %i times', (kind, moves) => {
  const [link, done] = [TestLink.open(), hearing(Evt.postBattlePopupsDone)];
  const move = vi.spyOn(WndWorldMap.Ins, 'TimerStart').mockImplementation(() => {});
  const popup = WndTeamLevUp.Ins;
  // An unchanged level is ignored, so NeedsOpen has nothing to announce and leaves its timer
  // alone.
  popup.SetLev(5, 5);
  expect(popup.NeedsOpen(kind)).toBe(false);
  popup.SetLev(5, 6);
  popup.NeedsOpen(kind);
  openTestWindow(WndTeamLevUp).SimpleClose();
  testHost.advance(1000);
  expect([move.mock.calls.length, done.length, popup.NeedOpenLevUp()]).toEqual([moves, 1, false]);
  expect(link.taken()).toEqual([['MsgAchieve2.CreateGetAll', { achieveType: 220039, flag: 0 }]]);
});
