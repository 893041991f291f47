import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { BitTest } from '#game/model/bits';
import { Attr } from '#wire/Attr';
import { MapType } from '#wire/MapType';
import { OnOpenMapRet, OpenMap } from '#wire/MsgCommon';
import { PlayerFlag } from '#wire/PlayerFlag';
import { weaponsOf } from '#world/features/forge/godWeapon/weapons';
import type { Actor } from '#world/game/Actor';
import { diceOf, pickSome } from '#world/game/dice';
import { answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import { fightMap } from '#world/game/fight';
import { attributeOf, packageOf, setAttribute, take } from '#world/game/goods';
import { answerBattle } from '#world/game/mapModes';
import { checkOpen, mapModes } from '../progress/modes';
import { progressIn, tellModes } from '../progress/progress';
import { MIST_LEVEL, mistMap } from './content';

const MODE = { type: MapType.mistIllusion };
const DROPS_A_VICTORY = 2;

/** The mist illusion. A god weapon opens it, each fight costs a ticket, and a victory brings some items of the map. */
export const rules = (): Feature => ({
  upToDate(actor) {
    open(actor, { mapType: MODE.type });
    progressIn(actor, MODE.type).tries = 0;
  },
  answers: [answerOk(OpenMap, OnOpenMapRet, open), answerBattle(MODE.type, enter)],
  adds: [mapModes.add(MODE)],
});

const isOpened = ({ player }: Actor): boolean => BitTest(attributeOf(player, Attr.flags), PlayerFlag.mistIllusionOpen);

function open(actor: Actor, { mapType }: { mapType: number }): void {
  const { player } = actor;
  refuseUnless(mapType === MODE.type && !isOpened(actor), `mode ${mapType} is not to be opened`);
  refuseUnless(attributeOf(player, Attr.teamLevel) >= MIST_LEVEL, 'his level is too low');
  refuseUnless(Object.keys(weaponsOf.of(player)).length, 'he has no god weapon');
  setAttribute(actor, Attr.flags, attributeOf(player, Attr.flags) + 2 ** PlayerFlag.mistIllusionOpen);
  tellModes(actor, MODE.type);
}

function enter(actor: Actor, map: s_sgmap_item): void {
  const { costitem, showgift } = ZX_GLOBAL.MistIllusionData[map.sk_id];
  const own = progressIn(actor, MODE.type);
  refuseUnless(isOpened(actor), 'he has not opened the mist');
  checkOpen(actor, MODE, map);
  if (map.sk_id === mistMap(1) && own.tries > 0) own.tries--;
  else take(actor, [{ itemType: costitem, amount: 1 }]);
  tellModes(actor, MODE.type);
  fightMap(actor, map, { prize: pickSome(diceOf(actor, 'mist drops'), packageOf(actor.server, showgift), DROPS_A_VICTORY) });
}
