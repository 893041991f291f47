import { describe, expect, it } from 'vitest';
import { readRecord } from '#wire/codec';
import { readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import { BattleReportEnd, BattleReportUnit } from '#wire/MsgVD';
import { fightBattle } from './battleReport';
import { sampleBattle } from './samples';

describe('fights', () => {
  it('tell the same story for the same seed', () => {
    expect(fightBattle(sampleBattle(5)).frames).toEqual(fightBattle(sampleBattle(5)).frames);
  });

  it('are told in frames that can be read back', () => {
    const { fights, frames } = fightBattle(sampleBattle(3));
    const [unit, end] = [frames[0], frames[frames.length - 1]].map((frame) => new InBuffer(frame));
    expect(readHeader(unit).type).toBe(BattleReportUnit.type);
    unit.popUint8();
    const { blocks } = readRecord(unit, BattleReportUnit);
    const stream = blocks[blocks.length - 1];
    expect(stream.tag === 6 && stream.events.length).toBe(fights[0].story.events.length);
    expect(unit.left).toBe(0);
    readHeader(end);
    end.popUint8();
    expect(readRecord(end, BattleReportEnd)).toEqual({ idReport: 0, suc: 1 });
  });
});
