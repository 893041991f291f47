import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { arrives, DRAGON, fillKinds, WOLF } from '../store/testing/kinds';
import { CallType, NO_SKILL_KIND } from './materials';
import { WndEudemonsChoice } from './WndEudemonsChoice';

const [MAIN, FIGHTING, IDLE] = [1, 2, 3];

it.each([
  ['is chosen', [], FIGHTING],
  ['does not replace a later choice', [IDLE], IDLE],
])('a eudemon that has left its formations %s', (_, tappedMeanwhile, chosen) => {
  fillKinds();
  const main = arrives(MAIN, DRAGON);
  for (const id of [FIGHTING, IDLE]) arrives(id, WOLF);
  const isPlaced = vi.spyOn(ZxFormMgr.Ins, 'CheckEudemonInForm').mockImplementation((id) => id === FIGHTING);
  const player = new TestPlayer();
  WndEudemonsChoice.Ins.Open(NO_SKILL_KIND, main, [], CallType.fuse);
  const choice = openTestWindow(WndEudemonsChoice);
  choice.OnRowTapped(FIGHTING);
  player.pressYes();
  for (const id of tappedMeanwhile) choice.OnRowTapped(id);
  isPlaced.mockReturnValue(false);
  Observer.dispatchEvent(Evt.formationRead, FormType.main);
  expect([FIGHTING, IDLE].filter((id) => choice.IsSel(id))).toEqual([chosen]);
});
