/*
 * Measures how fast the game's client code parses a battle report, relative to a plain loop over
 * the same bytes. Simulated fights supply the events, which are encoded once, before any timing.
 * Both timed functions then work on that one byte array, and the ratio of their times is the
 * figure returned.
 */
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { useTestHost } from '#platform/host/testing/TestHost';
import { resetAll } from '#platform/reset';
import { writeRecord } from '#wire/codec';
import { InBuffer } from '#wire/InBuffer';
import { reportBlocks } from '#wire/MsgVD';
import { OutBuffer } from '#wire/OutBuffer';
import { Dice } from '#world/battle/Dice';
import { Fight } from '#world/battle/Fight';
import { sampleBattle } from '#world/battle/samples';
import { bestTimes, type Figure } from '../Figure';

const RECORDS = 19_000;
const ROUNDS = 200;

/** The report of an extremely long fight. */
function longStream(): Uint8Array {
  const events = [];
  // Adds whole fights, seeded 1, 2, 3 and so on, until there are enough events. The last may
  // overshoot, so the surplus is cut off when writing.
  for (let seed = 1; events.length < RECORDS; seed++) {
    const [{ left, right }] = sampleBattle(seed).fights;
    events.push(...new Fight(left, right, new Dice(seed), 99).play().story.events);
  }
  const out = new OutBuffer(1 << 20);
  writeRecord(out, reportBlocks[6], { events: events.slice(0, RECORDS) });
  return out.buffer;
}

/** Compares reading the largest report with reading each of its bytes once. */
export async function bench(): Promise<Figure[]> {
  useTestHost();
  resetAll();
  const bytes = longStream();
  const header = { battleId: 1, roundCount: 20, bWin: 1 };
  // Each run announces the unit and wraps the bytes in a new `InBuffer`, so reading begins at the
  // start again.
  const read = () => {
    const info = BtlTypeBase.GetBtl(BtlKind.normal)?.Data.Info;
    info?.OnOneUnitBeg(header);
    info?.ParseReportData(new InBuffer(bytes));
  };
  // The sum ends up in the result's text, so the engine can't drop the loop as unused work.
  let sum = 0;
  const look = () => {
    for (let i = 0; i < bytes.length; i++) sum += bytes[i];
  };
  const [reading, looking] = bestTimes(ROUNDS, [read, look]);
  const figure = (ms: number) => `${ms.toFixed(2)} ms`;
  return [
    {
      name: `reading a battle report of ${RECORDS.toLocaleString('en')} records`,
      value: figure(reading),
      against: `${bytes.length >> 10} KB byte by byte ${figure(looking)}${sum ? '' : '?'}`,
      ratio: reading / looking,
      limit: 10,
    },
  ];
}
