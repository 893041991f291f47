import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import { Item } from '#wire/Item';
import * as common from '#wire/MsgCommon';
import { parseFormInfo } from '#wire/Msgh5new';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { eudemonsOf } from '#world/game/eudemons';
import { road } from '#world/game/testing/road';
import { bring, EMBERWING, PYRELORD } from './testing';

function litter(actor: Actor): void {
  const [, , placed] = [PYRELORD, PYRELORD, PYRELORD, EMBERWING].map((type) => bring(actor, '', type, [200, 200, 200, 200, 200]));
  actor.player.formations[FormType.main].posEudemon[0] = placed.idEudemon;
}

road('the server refuses materials that the client would never offer, and takes nothing', {}, async (player) => {
  const bob = player.meet('bob', { level: 30, items: { [Item.spiritDust]: 500 }, prepare: litter });
  const before = structuredClone(eudemonsOf.of(player.recordOf('bob')));
  const [idEudemon, spare, placed, stranger] = Object.keys(before).map(Number);
  const refused = [{ ok: 0 }];
  for (const idMaterial of [idEudemon, placed, stranger, 1])
    expect(bob.say(wire.CreateEudemonMergeReq, { idEudemon, idMaterial }).heard(wire.OnEudemonMergeRet).slice(-1)).toEqual(refused);
  expect(bob.say(wire.CreateEudemonSell, { idEudemons: [spare, spare] }).heard(wire.OnEudemonSellRet)).toEqual(refused);
  // The eudemon is not awake.
  bob.say(common.UserEudemonOneKeySwallowReq, { idEudemon, idMaterials: [spare] });
  expect(bob.heard(common.OnUserEudemonOneKeySwallowRet)).toEqual(refused);
  expect(bob.say(wire.CreateEudemonHatchReq, { eggItemType: 80001, u8Idx: 3 }).heard(wire.OnEudemonHatchRet)).toEqual(refused);
  expect(eudemonsOf.of(player.recordOf('bob'))).toEqual(before);
});

function lendOne(actor: Actor): void {
  const { formations } = actor.player;
  const { idEudemon } = bring(actor, '', PYRELORD, [200, 200, 200, 200, 200]);
  formations[FormType.serverPk] = { ...formations[FormType.main], eForm: FormType.serverPk, posEudemon: [idEudemon, 0, 0, 0, 0] };
}

road('a eudemon that is given up leaves the formations that had only borrowed it', {}, async (player) => {
  const bob = player.meet('bob', { level: 30, prepare: lendOne });
  const idEudemons = Object.keys(eudemonsOf.of(player.recordOf('bob'))).map(Number);
  const told = bob.say(wire.CreateEudemonSell, { idEudemons }).heard(parseFormInfo).at(-1);
  expect(told).toMatchObject({ eForm: FormType.serverPk, posEudemon: [0, 0, 0, 0, 0] });
});
