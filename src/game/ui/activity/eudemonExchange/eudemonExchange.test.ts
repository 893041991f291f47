import { expect, it, vi } from 'vitest';
import { Observer } from '#core/host/Observer';
import { openTestWindow } from '#core/window/testing/testWindows';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_eudemon_exchange } from '#game/data/tables/s_eudemon_exchange';
import { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { receive } from '#game/msg/testing/TestLink';
import { TestPlayer } from '#game/msg/testing/TestPlayer';
import { arrives, DRAGON, fillKinds } from '#game/ui/eudemon/store/testing/kinds';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { parseFormInfo } from '#wire/Msgh5new';
import { WndActEudExchange } from './WndActEudExchange';
import { WndActEudExchangeChoice } from './WndActEudExchangeChoice';

const [FIGHTING, IDLE] = [1, 2];

it.each([
  ['no formation', [], true],
  ['the main formation', [FormType.main], false],
  ['the formation against another server', [FormType.serverPk], false],
])('the red dot for a fitting eudemon in %s', (_, forms, isShown) => {
  fillKinds();
  fillTable(s_eudemon_exchange.Ins, [{ sk_id: 1 }], 'sk_id');
  vi.spyOn(ActInfoMgr.Ins, 'QueryActInfo').mockReturnValue(Object.assign(new ActInfo(0), { i64FlagExtra1: 1, u32Param3: 1 }));
  arrives(FIGHTING, DRAGON);
  for (const eForm of forms) receive(parseFormInfo, { eForm, posEudemon: [FIGHTING] });
  expect(WndActEudExchange.Ins.GetFlag()).toBe(isShown);
});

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

it('asks about an awakened eudemon when it has left its formations, and not again after a no', () => {
  fillKinds();
  arrives(FIGHTING, DRAGON, { bIsAwake: 1 });
  const isPlaced = vi.spyOn(ZxFormMgr.Ins, 'CheckEudemonInForm').mockReturnValue(true);
  const player = new TestPlayer();
  const choice = openTestWindow(WndActEudExchangeChoice);
  choice.OnRowTapped(FIGHTING);
  player.pressYes();
  isPlaced.mockReturnValue(false);
  const asked = () => {
    Observer.dispatchEvent(Evt.formationRead, FormType.main);
    return [player.asked, choice.IsSel(FIGHTING)];
  };
  expect(asked()).toEqual(['#31000000054', false]);
  // The dialog closes without a yes.
  player.ask(undefined);
  expect(asked()).toEqual([undefined, false]);
  choice.OnRowTapped(FIGHTING);
  player.pressYes();
  expect(asked()).toEqual([undefined, true]);
});
