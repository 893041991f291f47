import { RedPackageCause } from '#game/data/tables/s_red_packege';
import { MORE_OPENINGS } from '#game/ui/social/envelopes/openings';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { MapType } from '#wire/MapType';
import { CreateUSEITEM_REQ, OnUSEITEMRet } from '#wire/MsgCard2';
import * as wire from '#wire/MsgT7VQ2';
import { actHooks, logSeeds, writeLog } from '#world/features/activity/frame/server';
import { mapPassed } from '#world/features/pve/progress/modes';
import { paid } from '#world/features/shop/pay/orders';
import type { Actor } from '#world/game/Actor';
import { deedDone } from '#world/game/deeds';
import { pickSome, realmDice } from '#world/game/dice';
import { answer, answerCase, answerOk, type Feature, refuseUnless } from '#world/game/Feature';
import type { GameServer } from '#world/game/GameServer';
import { addToAttribute, attributeChanged, attributeOf, give, setAttribute, take } from '#world/game/goods';
import { isResident, residentsOf } from '#world/game/residents';
import type { Session } from '#world/game/Session';
import { broadcast, highlighted } from '../chat/lines';
import { meanwhile } from '../chat/meanwhile';
import { ENVELOPE_ACT, ENVELOPE_REWARDS } from './activities';
import { OPENS_AT_LEVEL } from './content';
import { envelopeOf, envelopesOn, expired, hasShareFor, hasTaken, leaveEnvelope, takeShare, withdraw } from './envelopes';
import { OCCASIONS } from './occasions';

const { eRPT_RECHARGE, eRPT_CARD_STAR, eRPT_VIP, eRPT_TRIAL_TOWER, eRPT_MAIN_MAP } = RedPackageCause;

/** A player who logs in finds at least this many envelopes. */
const FEWEST_LISTED = 5;
const ACTIVITY_LOG = 12;

/** Red envelopes: a player's achievement leaves one, and five others can take a share each. Also the log of the envelope activity. */
export const rules = (): Feature => ({
  newPlayer: renewOpenings,
  longTimePlayer: (actor) => give(actor, [{ itemType: Item.envelopeKey, amount: 2 }]),
  upToDate: (actor) => setAttribute(actor, Attr.redEnvelopeOpensLeft, 0),
  newDay: renewOpenings,
  atLogin: tellList,
  schedule: [meanwhile(541, (server) => leaveResidentsEnvelope(server)), meanwhile(131, letResidentTake)],
  answers: [
    answerOk(wire.CreateRedPackageReq, wire.OnRedPackageRet, open),
    answer(wire.CreateRedPackageGetReq, (session, { idRedPackage }) =>
      session.send(wire.parseRedPackageGetListData, { idRedPackage, takers: envelopeOf(session.server, idRedPackage)?.takers }),
    ),
    answerCase(CreateUSEITEM_REQ, 'itemType', Item.envelopeKey, useKey),
  ],
  adds: [
    expired.on((server, { id }) => withdraw(server, id)),
    attributeChanged.on(onAttribute),
    paid.on((actor, { money, packageId }) => celebrate(actor, eRPT_RECHARGE, money, packageId)),
    deedDone.on((actor, deed, _times, star) => deed === 'heroStarredUp' && celebrate(actor, eRPT_CARD_STAR, star)),
    mapPassed.on((actor, map) => map.sk_activity_type === MapType.trialTower && celebrate(actor, eRPT_TRIAL_TOWER, map.sk_id)),
    actHooks.add(ENVELOPE_ACT, {
      claimed: (actor, _run, index) => writeLog(actor, ACTIVITY_LOG, Attr.diamonds, ENVELOPE_REWARDS[index].diamonds),
    }),
    logSeeds.add(ACTIVITY_LOG, () => [0, 1, 0, 2, 0, 1].map((index) => [Item.diamonds, ENVELOPE_REWARDS[index].diamonds])),
  ],
  commands: { envelope: ({ server }) => leaveResidentsEnvelope(server) },
});

const moreOpeningsAt = ({ server }: Actor, vipLevel: number) => server.tables.privilege(MORE_OPENINGS, vipLevel);
const moreOpeningsOf = (actor: Actor) => moreOpeningsAt(actor, attributeOf(actor.player, Attr.vipLevel));

function renewOpenings(actor: Actor): void {
  setAttribute(actor, Attr.redEnvelopeOpensLeft, actor.server.tables.setting('RED_PACKAGE_DAILY_NUM') + moreOpeningsOf(actor));
}

function tellList(session: Session): void {
  const { server, player } = session;
  if (attributeOf(player, Attr.teamLevel) >= OPENS_AT_LEVEL)
    while (envelopesOn(server).length < FEWEST_LISTED) leaveResidentsEnvelope(server, session);
  const envelopes = envelopesOn(server);
  session.send(
    wire.parseRedPackageListData,
    envelopes.map(({ info }) => info),
  );
  const taken = envelopes.filter((envelope) => hasTaken(envelope, player.id));
  session.send(wire.parseRedPackageHistoryData, { idRedPackages: taken.map(({ info }) => info.idRedPackage) });
}

function open(session: Session, { idRedPackage }: { idRedPackage: number }): void {
  const envelope = envelopeOf(session.server, idRedPackage);
  refuseUnless(envelope && hasShareFor(envelope, session.player.id), `envelope ${idRedPackage} has no share for him`);
  refuseUnless(attributeOf(session.player, Attr.redEnvelopeOpensLeft) > 0, 'no opening is left');
  addToAttribute(session, Attr.redEnvelopeOpensLeft, -1);
  takeShare(session, envelope);
}

/** Uses a key for one more opening. The opening is not lost if the envelope was emptied meanwhile. */
function useKey(session: Session, { itemType, count }: { itemType: number; count: number }): void {
  refuseUnless(count === 1 && moreOpeningsOf(session) > 0, 'keys are for VIPs, one at a time');
  take(session, [{ itemType, amount: count }]);
  addToAttribute(session, Attr.redEnvelopeOpensLeft);
  session.send(OnUSEITEMRet, { itemType, count, suc: 1 });
}

// ---- occasions

function onAttribute(actor: Actor, id: number, value: number, before: number): void {
  if (value <= before) return;
  if (id === Attr.highestMap) celebrate(actor, eRPT_MAIN_MAP, value);
  if (id !== Attr.vipLevel) return;
  const more = moreOpeningsAt(actor, value) - moreOpeningsAt(actor, before);
  if (more) addToAttribute(actor, Attr.redEnvelopeOpensLeft, more);
  for (let level = before + 1; level <= value; level++) celebrate(actor, eRPT_VIP, level);
}

/** Leaves an envelope for an achievement. Only online players do so, not those whose account is just being set up. */
function celebrate(actor: Actor, cause: RedPackageCause, value: number, param2 = 0): void {
  const { server, player } = actor;
  const occasion = OCCASIONS.find((one) => one.cause === cause && one.value === value);
  if (!occasion || isResident(player) || !server.sessionOf(player)) return;
  leaveEnvelope(actor, occasion, param2);
  broadcast(server, `${highlighted(player.name)} celebrates with a red envelope. First come, first served!`);
}

// ---- residents

/** Leaves an envelope of a resident. Two other residents take a share at once. */
function leaveResidentsEnvelope(server: GameServer, unaware?: Actor): void {
  const dice = realmDice(server, 'envelopes');
  const [owner, ...quick] = pickSome(dice, residentsOf(server), 3);
  const occasion = dice.pick(OCCASIONS);
  // Hardly any resident has done what players celebrate, so he celebrates his latest stage. Only a recharge is not put into words.
  const latestStage = { ...occasion, cause: eRPT_MAIN_MAP, value: attributeOf(owner.player, Attr.highestMap) };
  const envelope = leaveEnvelope(owner, occasion.cause === eRPT_RECHARGE ? occasion : latestStage, 0, unaware);
  for (const resident of quick) takeShare(resident, envelope);
}

function letResidentTake(server: GameServer): void {
  if (!envelopesOn(server).length) return;
  const resident = realmDice(server, 'envelopes').pick(residentsOf(server));
  const envelope = envelopesOn(server).find((one) => hasShareFor(one, resident.player.id));
  if (envelope) takeShare(resident, envelope);
}
