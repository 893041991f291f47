import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { parseFormInfo } from '#wire/Msgh5new';
import { parseActivityMapInfo } from '#wire/MsgVD';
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

it('a eudemon whose team has won its field cannot be chosen, which the player hears in place of a question', () => {
  fillKinds();
  const main = arrives(MAIN, DRAGON);
  arrives(FIGHTING, WOLF);
  receive(parseFormInfo, { eForm: FormType.ancientTemple2, posObj: [9], posEudemon: [FIGHTING] });
  receive(parseActivityMapInfo, [{ AType: MapType.ancientTemple, nMultiFieldFlag: 0b010 }]);
  const player = new TestPlayer();
  WndEudemonsChoice.Ins.Open(NO_SKILL_KIND, main, [], CallType.fuse);
  openTestWindow(WndEudemonsChoice).OnRowTapped(FIGHTING);
  expect([player.asked, player.tips]).toEqual([undefined, ['#21999975']]);
});
