/** The user records. Each type of `UserRecord` has seven numbers, which the client can only read. */
import { parseUserDataInfo, parseUserDataInfoList } from '#wire/Msgh5new';
import type { Actor } from '#world/game/Actor';
import { playerPart } from '#world/game/parts';

const SLOTS = 7;
const ZEROS: readonly number[] = Array(SLOTS).fill(0);

const records = playerPart('activity/userRecords', (): Record<number, number[]> => ({}));

/** A user record, by the slot numbers that the client uses in `GetData`. Slot 7 is slot 0. */
export const userRecordOf = ({ player }: Actor, type: number): readonly number[] => records.of(player)[type] ?? ZEROS;

/** Changes some slots and sends the record: `setUserRecord(actor, UserRecord.diceGame, { 1: throwsLeft })`. */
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
