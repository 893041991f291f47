import { beforeEach, expect, it } from 'vitest';
import { errorTip_str } from '#core/base/tips';
import { Evt } from '#wire/Evt';
import { OnGUILDUPLEVRet } from '#wire/MsgGuild';
import * as wire from '#wire/Msgh5new';
import { parsePickCard } from '#wire/MsgLottery';
import { Msgh5new } from './Msgh5new';
import { RequestGuard } from './RequestGuard';
import { TestLink } from './testing/TestLink';
import { TestPlayer } from './testing/TestPlayer';

let link: TestLink;
let player: TestPlayer;

beforeEach(() => {
  link = TestLink.open();
  player = new TestPlayer();
});

it.each([
  ['refused, and the window says nothing', 0, () => {}, ['#20010429']],
  ['refused, and the window says why', 0, (ok: boolean) => ok || errorTip_str('Too heavy'), ['Too heavy']],
  ['granted', 1, () => {}, []],
])('the player hears once that his request is %s', (_, ok, onAnswer, tips) => {
  new RequestGuard(Evt.equipAnswered).send(Msgh5new.CreateEquipSet(7, [1]), onAnswer);
  link.send(wire.OnEquipSetRet, { ok });
  // What nobody waits for concerns no player.
  link.send(wire.OnEquipSetRet, { ok: 0 });
  expect(player.tips).toEqual(tips);
});

it.each([
  ['brings nothing', () => link.send(wire.OnItemSwapRet, { targetType: 0 }), ['#20010429']],
  ['brings something', () => link.send(wire.OnItemSwapRet, { targetType: 101003 }), []],
  ['has no result', () => link.send(wire.parseTalentUp, { result: 0 }), ['#20010429']],
  ['shows no draw', () => link.send(parsePickCard, { kind: 3, show: 0 }), ['#20010429']],
  ['has a code for its refusal', () => link.send(OnGUILDUPLEVRet, { code: 1 }), ['#20010429']],
  ['has a result', () => link.send(wire.parseTalentUp, { result: 1 }), []],
])('an answer that %s', (_, answer, tips) => {
  new RequestGuard(Evt.equipAnswered).send(Msgh5new.CreateEquipSet(7, [1]));
  answer();
  expect(player.tips).toEqual(tips);
});

it('a refusal that shows only in an unchanged record comes with an error', () => {
  const guard = new RequestGuard(Evt.equipAnswered);
  guard.send(Msgh5new.CreateEquipSet(7, [1]));
  link.send(wire.ShowModuleError, { code: 0 });
  link.send(wire.OnEquipSetRet, { ok: 1 });
  expect([player.tips, guard.busy]).toEqual([['#20010429'], false]);
});
