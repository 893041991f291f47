/*
 * Turns report records into readable log lines: the record's number, a label for its event, then
 * its fields by name, with result and attribute codes spelled out. `Add` relies on records
 * arriving in the order of the report, because a round record closes the group before it and opens
 * its own, and `isOpen` carries that state from call to call. After the last record `End` has to
 * be called, or the last group stays open.
 */
import { log } from '#core/host/log';
import { page } from '#core/host/page';
import { RoleAttr } from '../role/RoleAttr';
import type { IBattleReport } from './IBattleReport';
import { BattleReportAttr, BattleReportBuff, BattleReportRound, BattleReportShield, BattleReportSkill } from './records';

const LABELS: Readonly<Record<number, string>> = {
  1: 'Round',
  2: 'Turn',
  3: 'Skill',
  4: 'Buff',
  7: 'PosAttr',
  9: 'Protect',
  16: 'SkillCombo',
  17: 'Shield',
  18: 'CureShield',
  21: 'NewEudemon',
  22: 'RoundExit',
  28: 'CalleeOut',
  29: 'CalleeDown',
};
/** Events that stand out in the log, so that turns are easy to find. */
const MILESTONES = [1, 2, 22];

const SKILL_RESULTS: Readonly<Record<number, string>> = { 1: 'miss', 2: 'hit', 3: 'critical', 5: 'dex', 6: 'resist' };
const BUFF_RESULTS: Readonly<Record<number, string>> = { 1: 'add', 2: 'trigger', 3: 'del' };
const ATTRS: Readonly<Record<number, string>> = {
  [RoleAttr.maxHp]: 'maxHp',
  [RoleAttr.hp]: 'curHp',
  [RoleAttr.skillPoint]: 'sp',
  [RoleAttr.power]: 'ePower',
  [RoleAttr.guard]: 'phantomPoint',
};
const ATTR_EVENTS: Readonly<Record<number, string>> = {
  5: 'attrHp',
  6: 'attrMp',
  8: 'reviceHp',
  11: 'attrMaxHp',
  12: 'suckMP',
  13: 'suckHp',
  14: 'durative',
  19: 'skillPoint',
  20: 'eudemonPower',
  23: 'hrtDmg',
  24: 'magWav',
  25: 'dblCrit',
  26: 'phantomPoint',
  27: 'ragePoint',
};

/** Whether the page's address asks for the trace. */
export const BTL_REPORT = (): boolean => !!page.$_GET.btlEvt;

/** Writes every record of a report into the log, a group for each round. */
export class ReportTrace {
  private isOpen = false;

  Add(record: IBattleReport): void {
    const { mEvtType: type, rIndex: index } = record;
    if (record instanceof BattleReportRound) {
      this.End();
      log.GroupClp(`回合: ${record.mRoundNO}`);
      this.isOpen = true;
    }
    // An event without a label falls back to `Attr`, so an HP loss with number 3 begins with
    // `[3]Attr>>`.
    const line = `[${index}]${[`${LABELS[type] ?? 'Attr'}>>`, ...wordsOf(record)].join('\t')}`;
    if (MILESTONES.includes(type)) log.warn(line);
    else log.Print(line);
  }

  /**
   * Does no harm when no group is open, so the first round needs no special case.
   */
  End(): void {
    if (this.isOpen) log.GroupEnd();
    this.isOpen = false;
  }
}

/** The fields with their names. Codes are replaced by what they mean. */
function wordsOf(record: IBattleReport): string[] {
  // Number and event already stand at the head of the line. The rest are own properties, so
  // getters such as `UserPos` do not appear beside `mUserPos`.
  const { mEvtType: type, rIndex: _index, ...fields } = record as IBattleReport & Record<string, unknown>;
  const words = (but?: string) =>
    Object.entries(fields).flatMap(([name, value]) => (name === but || typeof value === 'object' ? [] : [`${name}: ${value}`]));
  if (record instanceof BattleReportSkill)
    return [...words('mSkillRes'), `u8SkillRes: ${wordFor(SKILL_RESULTS, record.mSkillRes, 'u8SkillRes')}`];
  if (record instanceof BattleReportBuff) return [...words('mBuffRes'), wordFor(BUFF_RESULTS, record.mBuffRes, 'buff类型')];
  // The label already tells the two kinds of shield apart.
  if (record instanceof BattleReportShield) return words('mShieldType');
  if (!(record instanceof BattleReportAttr)) return words();
  return [...words('mAttrType'), `mAttrType: ${ATTRS[record.mAttrType] ?? record.mAttrType}`, ATTR_EVENTS[type] ?? ''];
}

/**
 * An unknown code is logged as an error, but its number is still returned, so the record keeps its
 * line.
 */
function wordFor(known: Readonly<Record<number, string>>, code: number, what: string): string {
  if (!known[code]) log.error(`${what}: 错误类型`);
  return known[code] ?? String(code);
}
