import { expect } from 'vitest';
import { FormType } from '#wire/FormType';
import { MapType } from '#wire/MapType';
import { lineUpFields, winFields } from '#world/features/pve/parts/testing';
import { climbTo } from '#world/features/pve/trialTower/rules';
import { voidFloor } from '#world/features/pve/voidTower/content';
import type { Actor } from '#world/game/Actor';
import { formationOf } from '#world/game/lineUps';
import { changeHero } from '#world/game/power';
import { road } from '#world/game/testing/road';
import { addPiece, piecesOwnedBy } from './pieces';
import { openInVoid } from './testing';
import { pieceType, RED } from './things';

const FINDS = 'WndWickedEquipDelBind';
const [FLOOR, FIELDS] = [9, 5];

const findsOf = (actor: Actor) => piecesOwnedBy(actor).flatMap(({ idEquip, expireTime }) => (expireTime ? [idEquip] : []));

/** Puts the player before the first floor that drops wicked equipment, with heroes strong enough for it and a full bag. */
function prepare(actor: Actor): void {
  climbTo(actor, MapType.voidTower, FLOOR - 1);
  lineUpFields(actor, FormType.voidTower1, FIELDS);
  for (const id of formationOf(actor.player, FormType.main).posObj.filter(Boolean)) changeHero(actor, id, { u8Lev: 250 });
  for (let n = actor.server.tables.setting('WICKED_EQUIP_PACKAGE_NUM'); n > 0; n--) addPiece(actor, pieceType(200, 1, 1, RED));
}

road('the void tower warns of a full bag, and its find is offered after the victory', { veteran: true, prepare }, async (player) => {
  const before = findsOf(player.session);
  await openInVoid(player, 'btnCombat');
  await player.tap('WndVoidTower', 'DataList', (mapId: number) => mapId === voidFloor(FLOOR), 'btnChallenge');
  expect(await player.confirm()).toContain('bag of wicked equipment is full');
  await winFields(player, 'WndForm5v5', FIELDS);
  await player.sees(FINDS, 'hislist', before.length);
  expect(player.items(FINDS, 'hislist')).toEqual(findsOf(player.session));
});
