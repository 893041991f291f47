import { expect } from 'vitest';
import { Item } from '#wire/Item';
import * as wire from '#wire/MsgVD';
import type { Actor } from '#world/game/Actor';
import { amountOf } from '#world/game/goods';
import { road } from '#world/game/testing/road';
import { addRune, runesOwnedBy } from '../runes/runes';
import { addWornRune } from '../runes/testing';
import { RED_RUNE, runeOfQuality } from '../runes/things';

const VIOLET = runeOfQuality(4);

road('material runes must be owned, free, distinct and of the right quality', { level: 50 }, async (player) => {
  const bob = player.meet('bob', { level: 50, items: { [Item.runeDust]: 500 } });
  const actor = player.server.actorOf(player.recordOf('bob').id) as Actor;
  const { idRune } = addRune(actor, RED_RUNE, { starLev: 1 });
  const [free, other, blue, worn] = [
    addRune(actor, VIOLET),
    addRune(actor, VIOLET),
    addRune(actor, VIOLET - 1),
    addWornRune(actor, VIOLET, 1),
  ];
  const foreign = addRune(player.session, VIOLET);

  for (const second of [free, blue, worn, foreign, other])
    bob.say(wire.CreateSwallowRuneReq, { idRune, idMaterials: [free.idRune, second.idRune] });
  expect(bob.heard(wire.OnSwallowRuneRet).map(({ ok }) => ok)).toEqual([0, 0, 0, 0, 1]);
  expect([amountOf(actor.player, Item.runeDust), runesOwnedBy(actor).length]).toEqual([400, 3]);
});
