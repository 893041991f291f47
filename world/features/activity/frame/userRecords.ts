/** The typed user data: seven numbers for each type of `UserRecord`, which the client only reads. */
import { parseUserDataInfo, parseUserDataInfoList } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';

const SLOTS = 7;
const ZEROS: readonly number[] = Array(SLOTS).fill(0);

const records = playerPart('activity/userRecords', (): Record<number, number[]> => ({}));

/** A record by the slot numbers that the client asks `GetData` for; slot 7 is slot 0. */
export const userRecordOf = ({ player }: Actor, type: number): readonly number[] => records.of(player)[type] ?? ZEROS;

/** Changes some slots and tells the client: `setUserRecord(actor, UserRecord.diceGame, { 1: throwsLeft })`. */
export function setUserRecord(actor: Actor, nType: number, slots: Readonly<Record<number, number>>): void {
  const arrData = (records.of(actor.player)[nType] ??= [...ZEROS]);
  for (const [slot, value] of Object.entries(slots)) arrData[Number(slot) % SLOTS] = value;
  actor.send(parseUserDataInfo, { nType, arrData });
}

export const clearUserRecord = (actor: Actor, type: number): void => setUserRecord(actor, type, ZEROS);

export function tellUserRecords(actor: Actor): void {
  const all = Object.entries(records.of(actor.player)).map(([type, arrData]) => ({ nType: Number(type), arrData }));
  if (all.length) actor.send(parseUserDataInfoList, all);
}
