import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { WndActEudExchangeChoice } from './WndActEudExchangeChoice';

const [FIGHTING, IDLE] = [1, 2];

it.each([
  ['is selected', [], FIGHTING],
  ['does not replace a later choice', [IDLE], IDLE],
])('a eudemon that has left its formations %s', (_, tappedMeanwhile, selected) => {
  const isPlaced = vi.spyOn(ZxFormMgr.Ins, 'CheckEudemonInForm').mockImplementation((id) => id === FIGHTING);
  const player = new TestPlayer();
  const choice = openTestWindow(WndActEudExchangeChoice);
  choice.OnRowTapped(FIGHTING);
  player.pressYes();
  for (const id of tappedMeanwhile) choice.OnRowTapped(id);
  isPlaced.mockReturnValue(false);
  Observer.dispatchEvent(Evt.formationRead, FormType.main);
  expect([FIGHTING, IDLE].filter((id) => choice.IsSel(id))).toEqual([selected]);
});
