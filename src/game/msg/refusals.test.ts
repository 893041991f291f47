import { beforeEach, expect, it } from 'vitest';
import { errorTip_str } from '#core/base/tips';
import { Evt } from '#wire/Evt';
import * as wire from '#wire/Msgh5new';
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
