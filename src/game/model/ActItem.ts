import { ItemBase } from '#game/data/ItemBase';
import type { RecordOf } from '#wire/layout';
import type { briefActivityLine } from '#wire/MsgCard2';

/** A line as the server sends it. Some lists have no titles. */
export type LineRecord = RecordOf<typeof briefActivityLine> & { title?: string };

/** How the reward of a line is given. */
export const GetType = {
  /** The player has to claim it. All other rewards arrive automatically when the progress is reached. */
  byRequest: 2,
} as const;

/** One reward line of an activity: the rewards for a certain progress. */
export class ActItem {
  title = '';
  maxPrg = 0;
  ArrItem: readonly ItemBase[] = [];
  eGetType = 0;
  /** Each activity gives these its own meaning. */
  u32Param2 = 0;
  u32Param3 = 0;
  u32Param4 = 0;
  u32Param5 = 0;

  constructor(readonly id: number) {}

  /** Copies the values one by one. A login brings hundreds of lines, and copying whole records takes several times as long. */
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

/** Line number 0 is allowed. It has the same claimed bit as the line after it. */
export function isLineZero(lineId: number): boolean {
  return lineId % LINES_OF_ACTIVITY === 0;
}
