import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgT7VQ2';

/** Who has passed a map with the least power, and with which heroes. */
export type MapRecord = ValueOf<typeof wire.parseMapRecordInfo.body>[number];

/** The report of one of its fights, from 1 to 5; 0 where there is none. */
export function GetReport(record: MapRecord, n: number): number {
  const { battleReport, battleReport2, battleReport3, battleReport4, battleReport5 } = record;
  return [battleReport, battleReport2, battleReport3, battleReport4, battleReport5][n - 1] ?? 0;
}
