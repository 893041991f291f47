/** What the numbers over the heads of fighters say. */

import { strGet } from '#core/base/strings';
import { AtkResult, IsAtkMiss } from '#game/battle/report/attacks';
import { ReportEvt } from '#game/battle/report/ReportEvt';
import { s_buff_word } from '#game/data/tables/s_buff_word';
import type { NumParam } from './NumParam';

/** Kinds of numbers: they choose the font and the sign. Hits have those that the steps of their skills give them. */
export const NumType = {
  hit: 0,
  skill: 1,
  heal: 2,
  miss: 4,
  dodge: 5,
  resist: 6,
  doubleCritical: 7,
  doubleCriticalHeal: 8,
  shield: 9,
  cureShield: 10,
  lasting: 11,
  thorns: 12,
  wound: 13,
} as const;

const LEVELS = 1000;
/** Skills that only keep a fighter at 1 HP; they show no number. */
const UNSEEN_TRIGGERS = { from: 880403, to: 881499 };

/** Whether a change is not shown as a number. */
export function isUnseen({ IsGodKing, FromEvt, ChgNum, TriggerId }: NumParam): boolean {
  const trigger = TriggerId / LEVELS;
  return (
    IsGodKing ||
    (FromEvt === ReportEvt.hp && ChgNum === -1) ||
    (ChgNum === 1 && trigger >= UNSEEN_TRIGGERS.from && trigger <= UNSEEN_TRIGGERS.to)
  );
}

const MISSES: Readonly<Record<number, number>> = {
  [AtkResult.miss]: NumType.miss,
  [AtkResult.avoided]: NumType.dodge,
  [AtkResult.resisted]: NumType.resist,
};

/** Events whose number shows the whole change in its own way: first for lost HP, then for heals. */
const WHOLE: Readonly<Record<number, number>> = {
  [ReportEvt.wound]: NumType.wound,
  [ReportEvt.magicWave]: NumType.wound,
  [ReportEvt.doubleCritical]: NumType.doubleCritical,
};
const WHOLE_HEALS: Readonly<Record<number, number>> = {
  [ReportEvt.magicWave]: NumType.heal,
  [ReportEvt.doubleCritical]: NumType.doubleCriticalHeal,
};

/** Brings a record into the form in which it is shown: amounts are positive, the trigger is a type, misses have no amount. */
export function settleNumber(param: NumParam): void {
  const { FromEvt: source, ChgNum: change } = param;
  const whole = (type: number) => param.SetAtkType(AtkResult.hit).SetType(type).SetARate(100);
  param.SetTriggerId(Math.floor(param.TriggerId / LEVELS));
  if (change < 0) {
    param.SetChgNum(-change).SetType(NumType.heal);
    if (WHOLE_HEALS[source]) whole(WHOLE_HEALS[source]);
  } else if (source === ReportEvt.lasting) whole(NumType.lasting);
  else if (IsAtkMiss(param.AtkType)) param.SetChgNum(0).SetType(MISSES[param.AtkType]);
  else if (WHOLE[source]) whole(WHOLE[source]);
  if (s_buff_word.Ins.Query(param.TriggerId)) param.SetAtkType(AtkResult.hit);
}

/** How a blow has landed. */
const LANDED: Readonly<Record<number, number>> = {
  [AtkResult.critical]: 441000689,
  [AtkResult.miss]: 441000690,
  [AtkResult.avoided]: 440000054,
  [AtkResult.resisted]: 440000053,
};
const SOURCES: Readonly<Record<number, number>> = {
  [ReportEvt.wound]: 440000055,
  [ReportEvt.magicWave]: 440000056,
  [ReportEvt.doubleCritical]: 440000057,
};
const SHIELD_ADDED = 10100086;
const SHIELD_TAKEN = 10100087;
/** The text of a word has this id plus the word's number. */
const WORDS = 10100200;

const PLUS: readonly number[] = [NumType.heal, NumType.doubleCriticalHeal];
const NO_AMOUNT: readonly number[] = [NumType.miss, NumType.dodge, NumType.resist];

/** "Critical -617", "+300", "Dodge": of a record that has been settled. */
export function numberText({ AtkType, Type, FromEvt, ChgNum, ARate, TriggerId }: NumParam): string {
  const amount = Math.ceil((ChgNum * ARate) / 100);
  const signed = (sign: string) => (amount ? sign + amount : '');
  if (FromEvt === ReportEvt.shield) return strGet(SHIELD_ADDED) + signed('+');
  const word = SOURCES[FromEvt] ?? wordOf(TriggerId);
  const landed = Type === NumType.shield ? SHIELD_TAKEN : LANDED[AtkType];
  const texts = [word, landed].map((id) => (id ? strGet(id) : '')).join('');
  return texts + (NO_AMOUNT.includes(Type) ? '' : signed(PLUS.includes(Type) ? '+' : '-'));
}

function wordOf(trigger: number): number {
  const word = trigger && s_buff_word.Ins.Query(trigger);
  return word ? WORDS + word : 0;
}
