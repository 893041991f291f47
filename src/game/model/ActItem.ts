import { ItemBase } from '#game/data/ItemBase';
import type { RecordOf } from '#wire/layout';
import type { briefActivityLine } from '#wire/MsgCard2';

/** A line as the server sends it; some lists leave out the titles. */
export type LineRecord = RecordOf<typeof briefActivityLine> & { title?: string };

/** How the reward of a line is given. */
export const GetType = {
  /** The player asks for it. All other rewards come by themselves when the progress is reached. */
  byRequest: 2,
} as const;

/** One reward line of an activity: so much progress for these rewards. */
export class ActItem {
  title = '';
  maxPrg = 0;
  ArrItem: readonly ItemBase[] = [];
  eGetType = 0;
  /** What these mean is up to the activity. */
  u32Param2 = 0;
  u32Param3 = 0;
  u32Param4 = 0;
  u32Param5 = 0;

  constructor(readonly id: number) {}

  /** Logins bring hundreds of lines, and copying their records as a whole takes several times as long. */
  Take(line: LineRecord, title: string): void {
    this.title = title;
    this.maxPrg = line.maxPrg;
    this.eGetType = line.eGetType;
    this.u32Param2 = line.u32Param2;
    this.u32Param3 = line.u32Param3;
    this.u32Param4 = line.u32Param4;
    this.u32Param5 = line.u32Param5;
    this.ArrItem = line.itemType
      .map((itemType, i) => new ItemBase(itemType, line.itemNum[i]))
      .filter((item) => item.itemType && item.itemNum);
  }
}

const LINES_OF_ACTIVITY = 1000;

/** The number of a line begins with its activity. */
export function ActItemID2ActID(lineId: number): number {
  return Math.floor(lineId / LINES_OF_ACTIVITY);
}

/** Line number 0 is allowed and shares its claimed bit with the line after it. */
export function isLineZero(lineId: number): boolean {
  return lineId % LINES_OF_ACTIVITY === 0;
}
