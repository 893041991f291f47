import { IsEudemonHammer } from '#game/data/itemKinds';
import { MINUTE_S } from '#platform/time/durations';
import { Attr } from '#wire/Attr';
import { GainGroup } from '#wire/GainGroup';
import { Item } from '#wire/Item';
import type { RecordOf } from '#wire/layout';
import { CreateUSEITEM_REQ, OnUSEITEMRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { countDeed } from '#world/game/deeds';
import { diceOf, pickWeighted, realmDice } from '#world/game/dice';
import { type Eudemon, eudemonsOf } from '#world/game/eudemons';
import { answer, answerCase, type Feature, type RequestOf, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { attributeOf, give, take } from '#world/game/goods';
import { playerPart } from '#world/game/parts';
import { residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { every } from '#world/game/schedule';
import { addEudemon, gradesOf, overallGrade } from '../store/eudemons';
import { eggs } from './eggs';

const SLOTS_BY_VIP = 82;
const SLOTS_BY_GROWTH_VIP = 519;
const NEWS_EVERY_S = 20 * MINUTE_S;

/** The eggs in a player's slots, by slot. */
const hatchery = playerPart('eudemon/hatchery', (): Record<number, RecordOf<typeof wire.hatchSlot>> => ({}));

/** Eggs hatch in a slot after some time, or at once with a hammer. */
export const rules = (): Feature => ({
  // One egg has hatched, and another one will soon.
  upToDate({ player, now }) {
    const slots = hatchery.of(player);
    for (const [i, egg] of [Item.groveEgg, Item.frostEgg].entries())
      slots[i + 1] = { nEudemonType: egg, nEndTime: now + i * 40 * MINUTE_S, u8Idx: i + 1 };
  },
  atLogin: (session) => session.send(wire.parseEudemonHatchList, Object.values(hatchery.of(session.player))),
  answers: [
    answer(wire.CreateEudemonHatchReq, layEgg, (session) => session.send(wire.OnEudemonHatchRet, { ok: 0 })),
    answer(wire.CreateEudemonGetHatchReq, collect, (session) => session.send(wire.OnEudemonGetHatchRet, { ok: 0 })),
    answerCase(CreateUSEITEM_REQ, 'itemType', IsEudemonHammer, useHammer),
  ],
  schedule: [every(NEWS_EVERY_S, tellOfResident)],
});

function layEgg(session: Session, { eggItemType, u8Idx }: RequestOf<typeof wire.CreateEudemonHatchReq>): void {
  const { player, server, now } = session;
  const slots = hatchery.of(player);
  const open = Math.max(
    server.tables.privilege(SLOTS_BY_VIP, attributeOf(player, Attr.vipLevel)),
    server.tables.privilege(SLOTS_BY_GROWTH_VIP, attributeOf(player, Attr.growthVipLevel)),
  );
  refuseUnless(eggs[eggItemType], `${eggItemType} is no egg`);
  refuseUnless(u8Idx >= 1 && u8Idx <= open && !slots[u8Idx], `slot ${u8Idx} is not free`);
  take(session, [{ itemType: eggItemType, amount: 1 }]);
  slots[u8Idx] = { nEudemonType: eggItemType, nEndTime: now + eggs[eggItemType].seconds, u8Idx };
  session.send(wire.parseEudemonHatch, slots[u8Idx]);
  session.send(wire.OnEudemonHatchRet, { ok: 1 });
}

/** An egg that is not ready costs diamonds for each minute that is left. */
function collect(session: Session, { u8Idx }: RequestOf<typeof wire.CreateEudemonGetHatchReq>): void {
  const slots = hatchery.of(session.player);
  const slot = slots[u8Idx];
  refuseUnless(slot, `slot ${u8Idx} is empty`);
  const minutes = Math.ceil(Math.max(0, slot.nEndTime - session.now) / MINUTE_S);
  take(session, [{ itemType: Item.diamonds, amount: minutes * session.server.tables.setting('SPEED_EUDEMON_HATCH_NUM') }]);
  delete slots[u8Idx];
  session.send(wire.parseDelEudemonHatch, { u8Idx });
  hatch(session, slot.nEudemonType, 1);
  session.send(wire.OnEudemonGetHatchRet, { ok: 1 });
}

function useHammer(session: Session, { itemType, count, param: egg }: RequestOf<typeof CreateUSEITEM_REQ>): void {
  refuseUnless(eggs[egg]?.hammer === itemType, `hammer ${itemType} does not open ${egg}`);
  refuseUnless(count >= 1 && count <= session.server.tables.setting('EUDEMONS_FASTHATCHSKIN_NUM'), `${count} eggs at once`);
  take(session, [
    { itemType, amount: count },
    { itemType: egg, amount: count },
  ]);
  hatch(session, egg, count);
  session.send(OnUSEITEMRet, { itemType, count, suc: 1 });
}

/** With one free place, all eggs of a batch can hatch. */
function hatch(session: Session, egg: number, count: number): void {
  refuseUnless(hasRoom(session), 'the eudemon bag is full');
  const { holds, dust } = eggs[egg];
  for (let i = 0; i < count; i++) {
    const [type] = pickWeighted(diceOf(session, 'eggs'), Object.entries(holds), ([, weight]) => weight);
    const news = newsOf(session, addEudemon(session, Number(type)));
    if (news) session.server.tellAll(wire.parseEudemonBroad, news);
  }
  give(session, [{ itemType: Item.spiritDust, amount: dust * count }], GainGroup.cached);
  countDeed(session, 'eudemonHatched', count);
}

function hasRoom({ player, server: { tables } }: Actor): boolean {
  const bought = Math.min(attributeOf(player, Attr.eudemonBagExpansions), tables.setting('EUDEMON_MAX_BUY_BACKPACK'));
  const places = tables.setting('EUDEMON_DEFAULT_BACKPACK') + bought * tables.setting('EUDEMON_BUY_BACKPACK_ADD_NUM');
  return Object.keys(eudemonsOf.of(player)).length < places;
}

/** The news of a eudemon with a remarkable grade; undefined for all others. */
function newsOf({ player, server }: Actor, eudemon: Eudemon): RecordOf<typeof wire.parseEudemonBroad.body> | undefined {
  const grades = gradesOf(server.tables, eudemon);
  const nMaxQuality = Math.max(...grades);
  if (nMaxQuality < server.tables.setting('EUDEMON_BROAD_ATTR_QUALITY')) return undefined;
  const { idEudemon, nType, u32ActiveSkill: atkSkillId = 0 } = eudemon;
  return { idUser: player.id, userName: player.name, idEudemon, nType, nQuality: overallGrade(grades), nMaxQuality, atkSkillId };
}

/** From time to time, players who wait for an egg get news of a resident's luck. */
function tellOfResident(server: GameServer): void {
  const isWaiting = ({ player }: Session) => Object.keys(hatchery.of(player)).length > 0;
  if (!server.playing.some(isWaiting)) return;
  const news = residentsOf(server).flatMap((resident) =>
    Object.values(eudemonsOf.of(resident.player)).flatMap((eudemon) => newsOf(resident, eudemon) ?? []),
  );
  if (news.length) server.tellAll(wire.parseEudemonBroad, realmDice(server, 'eudemon news').pick(news), isWaiting);
}
