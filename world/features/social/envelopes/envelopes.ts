/** The red envelopes of a server: creating them, taking shares, and withdrawing them. */
import { DAY_S } from '#platform/time/durations';
import { GainGroup } from '#wire/GainGroup';
import type { RecordOf } from '#wire/layout';
import * as wire from '#wire/MsgT7VQ2';
import type { Actor } from '#world/game/Actor';
import { appearanceOf } from '#world/game/appearance';
import { realmDice } from '#world/game/dice';
import type { GameServer } from '#world/game/GameServer';
import { give } from '#world/game/goods';
import { realmPart } from '#world/game/parts';
import { Alarm } from '#world/game/schedule';
import type { Occasion } from './occasions';

export interface Envelope {
  readonly info: RecordOf<typeof wire.redEnvelope>;
  readonly itemType: number;
  /** The shares in the order in which they are taken. */
  readonly shares: readonly number[];
  readonly takers: RecordOf<typeof wire.parseRedPackageGetListData.body>['takers'][number][];
}

const SHARES = 5;
const MOST_LISTED = 40;

/** The envelopes, the oldest first. */
const stock = realmPart('social/envelopes', () => ({ envelopes: [] as Envelope[] }));
export const expired = new Alarm<{ id: number }>('social/envelope expired');

export const envelopesOn = (server: GameServer): readonly Envelope[] => stock.of(server).envelopes;

export const envelopeOf = (server: GameServer, id: number): Envelope | undefined =>
  envelopesOn(server).find(({ info }) => info.idRedPackage === id);

export const hasTaken = ({ takers }: Envelope, idPlayer: number): boolean => takers.some(({ idUser }) => idUser === idPlayer);

export const hasShareFor = (envelope: Envelope, idPlayer: number): boolean =>
  envelope.takers.length < SHARES && !hasTaken(envelope, idPlayer);

/** Lists an envelope for a day, and announces it to all online players except `unaware`. `param2` is the package of a recharge. */
export function leaveEnvelope(owner: Actor, { cause, value, itemType, amount }: Occasion, param2 = 0, unaware?: Actor): Envelope {
  const { server, now } = owner;
  const { id, name, growthVip, lookFace, level, vipLevel, headFrame, nameFrame } = appearanceOf(owner);
  const looks = { growthVip, lookface: lookFace, lev: level, sVipLev: vipLevel, lookFaceFrame: headFrame, nNameFrame: nameFrame };
  const counts = { hbNum: SHARES, getNum: 0, endTime: now + DAY_S };
  const info = { idRedPackage: server.newId(), idUser: id, username: name, hbType: cause, param1: value, param2, ...looks, ...counts };
  const envelope = { info, itemType, shares: split(server, amount), takers: [] };
  if (envelopesOn(server).length >= MOST_LISTED) withdraw(server, envelopesOn(server)[0].info.idRedPackage);
  stock.of(server).envelopes.push(envelope);
  expired.set(server, info.idRedPackage, info.endTime, { id: info.idRedPackage });
  server.tellAll(wire.parseRedPackageInfoData, info, ({ player }) => player !== unaware?.player);
  return envelope;
}

export function takeShare(taker: Actor, { info, itemType, shares, takers }: Envelope): void {
  const { id, name, growthVip } = appearanceOf(taker);
  const amount = shares[takers.length];
  give(taker, [{ itemType, amount }], GainGroup.redEnvelope);
  info.getNum = takers.push({ idUser: id, userName: name, growthVip, itemType, itemNum: amount });
  taker.server.tellAll(wire.parseUpdateRedPackageData, info);
}

export function withdraw(server: GameServer, id: number): void {
  stock.of(server).envelopes = envelopesOn(server).filter(({ info }) => info.idRedPackage !== id);
  expired.clear(server, id);
  server.tellAll(wire.parseDeleteRedPackageData, { idRedPackage: id });
}

/** Splits an amount into unequal shares. The last one includes the remainder from rounding. */
function split(server: GameServer, amount: number): number[] {
  const dice = realmDice(server, 'envelopes');
  const weights = Array.from({ length: SHARES }, () => dice.pick([2, 3, 4, 5, 7, 9]));
  const sum = (numbers: readonly number[]) => numbers.reduce((a, b) => a + b);
  const shares = weights.slice(1).map((weight) => Math.floor((amount * weight) / sum(weights)));
  return [...shares, amount - sum(shares)];
}
