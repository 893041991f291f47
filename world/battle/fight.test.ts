import { describe, expect, it } from 'vitest';
import { readRecord } from '#wire/codec';
import { readHeader } from '#wire/frame';
import { InBuffer } from '#wire/InBuffer';
import { BattleReportEnd, BattleReportUnit } from '#wire/MsgVD';
import { fightBattle } from './battleReport';
import { Dice } from './Dice';
import { Fight } from './Fight';
import { totalHp, wounded } from './health';
import { BuffEvent } from './Story';
import { sampleBattle } from './samples';

describe('fights', () => {
  it('tell the same story for the same seed', () => {
    expect(fightBattle(sampleBattle(5)).frames).toEqual(fightBattle(sampleBattle(5)).frames);
  });

  it('go on where the last one has left a side, until it has fallen', () => {
    const fighter = { cardType: 100118, lev: 1, star: 1, skills: [1001001] };
    const side = { name: '', lookFace: 0, power: 0 };
    const raider = { ...side, fighters: { 1: { ...fighter, maxHp: 1e6, attack: 100, speed: 9 } } };
    const guard = { ...fighter, maxHp: 500, attack: 1, speed: 1 };
    const guards = { ...side, fighters: { 2: guard, 5: { ...guard, id: 77 } } };
    let [health, dealt] = [{}, 0];
    for (let seed = 1; totalHp(guards, health).hp > 0; seed++) {
      const fight = new Fight(raider, wounded(guards, health), new Dice(seed), 3).play();
      [health, dealt] = [fight.health.right, dealt + fight.dealt];
      expect(totalHp(guards, health)).toEqual({ hp: 1000 - dealt, maxHp: 1000 });
      expect(fight.won).toBe(dealt === 1000);
    }
    expect(health).toEqual({ 2: 0, 77: 0 });
  });

  it('leave 1 HP to a hero who has won on his phantom', () => {
    const fighter = { id: 7, cardType: 100118, lev: 1, star: 1, maxHp: 100, attack: 100, speed: 9 };
    const side = (skills: number[], speed: number) => ({ name: '', lookFace: 0, power: 0, fighters: { 1: { ...fighter, skills, speed } } });
    const fight = new Fight(side([1001001, 1033001], 1), side([1001001], 9), new Dice(1), 20).play();
    expect([fight.won, fight.health.left]).toEqual([true, { 7: 1 }]);
  });

  it('announce as many lost turns as a frozen fighter loses', () => {
    const side = (skills: number[]) => ({
      name: '',
      lookFace: 0,
      power: 0,
      fighters: { 1: { cardType: 100118, lev: 1, star: 1, maxHp: 1e6, attack: 1, speed: 1, skills } },
    });
    const { story } = new Fight(side([1001001, 1007001]), side([1001001]), new Dice(1), 9).play();
    const ofBuffs = story.events.flatMap((event) => (event.type === 4 ? event : []));
    const lost = ofBuffs.findIndex(({ mBuffRes }) => mBuffRes === BuffEvent.removed) - 1;
    expect(ofBuffs[0]).toMatchObject({ mBuffRes: BuffEvent.added, nRound: lost });
  });

  it('are won by a dragon who strikes down the last enemy, and whom nobody needs to protect', () => {
    const fighter = { cardType: 102102, lev: 1, star: 1, maxHp: 1000, attack: 150, speed: 5 };
    const side = (...skills: number[][]) => ({
      name: '',
      lookFace: 0,
      power: 0,
      fighters: Object.fromEntries(skills.map((ids, i) => [i + 1, { ...fighter, skills: ids }])),
    });
    const fights = Array.from({ length: 200 }, (_, seed) =>
      new Fight(side([1001001]), side([1001001, 1035001]), new Dice(seed), 20).play(),
    );
    expect(fights.filter(({ units }) => !units.some(({ stands }) => stands))).toEqual([]);
    const team = side([1001001, 1035001], [1001001, 1022001]);
    const { story } = new Fight(side([1001001], [1001001], [1001001]), team, new Dice(1), 20).play();
    const change = story.events.findIndex((event) => event.type === 4 && event.mnBuffId === 100026001);
    const back = story.events.findLastIndex((event) => event.type === 4 && event.mnBuffId === 100026001);
    expect(change).toBeGreaterThan(0);
    expect(story.events.slice(change, back).filter(({ type }) => type === 9)).toEqual([]);
  });

  it('are told in frames that can be read back', () => {
    const { fights, frames } = fightBattle({ ...sampleBattle(3), time: 1e9 });
    const [unit, end] = [frames[0], frames[frames.length - 1]].map((frame) => new InBuffer(frame));
    expect(readHeader(unit).type).toBe(BattleReportUnit.type);
    unit.popUint8();
    const { blocks } = readRecord(unit, BattleReportUnit);
    const stream = blocks[blocks.length - 1];
    expect(stream.tag === 6 && stream.events.length).toBe(fights[0].story.events.length);
    expect(blocks.flatMap((block) => (block.tag === 4 ? block.time : []))).toEqual([1e9, 1e9]);
    expect(unit.left).toBe(0);
    readHeader(end);
    end.popUint8();
    expect(readRecord(end, BattleReportEnd)).toEqual({ idReport: 0, suc: 1 });
  });
});
