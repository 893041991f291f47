/*
 * Makes sure that the sample battles in PARTS cover enough, and that each ends as its report says.
 * The reports are fought once while the module loads. The coverage tests only search their
 * flattened events for gaps, and the last test plays the fights on the field.
 */
import { expect, it } from 'vitest';
import { reportEvents } from '#wire/MsgVD';
import { fightBattle } from '#world/battle/battleReport';
import { sampleBattle } from '#world/battle/samples';
import { skillRules } from '#world/battle/skillRules';
import { AtkResult } from '../../report/attacks';
import { newBattle, read } from '../../report/testing/reports';
import { RoleMgr } from '../../role/RoleMgr';
import { skillTypes } from '../../skill/testing/content';
import { battlefield, known, seen } from '../testing/battlefield';
import { PARTS } from './parts';

const reports = PARTS.flat().map((seed) => fightBattle(sampleBattle(seed)));
const events = reports.flatMap(({ fights }) => fights.flatMap(({ story }) => story.events));
/**
 * Sorted and without repeats, so lists can be compared whatever their order was. Number also turns
 * the string keys of reportEvents into numbers.
 */
const distinct = (numbers: unknown[]) => [...new Set(numbers.map(Number))].sort((a, b) => a - b);
/**
 * Drops the last three digits: 1001001 belongs to type 1001.
 */
const typeOf = (id: unknown) => Math.floor(Number(id) / 1000);

/** The companions' parts in combinations; reports name the leader's. */
const COMPANIONS = [1042, 1044];
/** The shows of evolved power skills. Reports name the skill itself. */
const EVOLVED = [888001, 888002, 888003];
/** In this battle somebody strikes back, falls by his enemy's thorns, and comes back from death. */
const REBORN_AFTER_THORNS = 1252;

it('together they hold every kind of record, every result of a blow, and battles of several fights', () => {
  expect(distinct(events.map(({ type }) => type))).toEqual(distinct(Object.keys(reportEvents)));
  const { miss, hit, critical, avoided, resisted } = AtkResult;
  // The expected results have to stand in rising order of their numbers, because distinct sorts.
  expect(distinct(events.flatMap((event) => (event.type === 3 ? [event.mSkillRes] : [])))).toEqual([
    miss,
    hit,
    critical,
    avoided,
    resisted,
  ]);
  expect(distinct(reports.map(({ fights }) => fights.length))).toEqual([1, 3]);
});

it('together they use every skill of the content', () => {
  const cast = distinct(events.flatMap((event) => (event.type === 3 ? typeOf(event.mSkillID) : [])));
  const worked = distinct(events.flatMap((event) => (event.type === 4 ? typeOf(event.mnBuffId) : [])));
  // A protecting skill counts as used with any event of type 9, and an aura needs no cast. A skill
  // with a buff must also have that buff among the events of type 4, so a cast alone is not
  // enough.
  const isUsed = (skill: number) => {
    const rule = skillRules.find(({ type }) => type === skill);
    if (rule?.kind === 'protect') return events.some(({ type }) => type === 9);
    return (rule?.kind === 'aura' || cast.includes(skill)) && (!rule?.buff || worked.includes(rule.buff.type));
  };
  // The unused skills are compared with an empty list, so a failure names them.
  expect(skillTypes.filter((skill) => ![...COMPANIONS, ...EVOLVED].includes(skill) && !isUsed(skill))).toEqual([]);
});

it('each ends as its report says when all of it is played at once', async () => {
  await battlefield();
  for (const seed of [...PARTS.flat(), REBORN_AFTER_THORNS]) {
    const report = fightBattle(sampleBattle(seed));
    const battle = newBattle();
    read(report, battle);
    for (const fight of report.fights) {
      RoleMgr.Ins.InitBattle(battle, true);
      battle.GetPhaFight().EvtMgr.Start();
      battle.GetPhaFight().EvtMgr.PlayToTurnIndex(-1);
      expect(seen(fight), `battle ${seed}`).toEqual(known(fight));
      // This moves on to the next fight, so it has to come after the comparison and before the
      // next InitBattle.
      battle.Data.Info.NextUnit();
    }
  }
});
