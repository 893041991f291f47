import { RoleAttr } from '../role/RoleAttr';
import { BattleReportPosInfo } from './BattleReportPosInfo';
import type { IBattleReport } from './IBattleReport';
import * as records from './records';

const attr = (type: number) => (): IBattleReport => {
  const record = new records.BattleReportAttr();
  record.mAttrType = type;
  return record;
};

const shield = (type: number) => (): IBattleReport => {
  const record = new records.BattleReportShield();
  record.mShieldType = type;
  return record;
};

/** Makes the record of an event, by the event's number. There is no 15. */
const EVENTS: readonly ((() => IBattleReport) | undefined)[] = [
  undefined,
  () => new records.BattleReportRound(),
  () => new records.BattleReportTurn(),
  () => new records.BattleReportSkill(),
  () => new records.BattleReportBuff(),
  attr(RoleAttr.hp),
  attr(RoleAttr.mp),
  () => new BattleReportPosInfo(),
  attr(RoleAttr.reborn),
  () => new records.BattleReportProtect(),
  attr(RoleAttr.mark),
  attr(RoleAttr.maxHp),
  attr(RoleAttr.mp), // drained
  attr(RoleAttr.hp), // drained
  attr(RoleAttr.hp), // over time
  undefined,
  () => new records.BattleReportCombo(),
  shield(17),
  shield(18),
  attr(RoleAttr.skillPoint),
  attr(RoleAttr.power),
  () => new records.BattleReportNewEudemon(),
  () => new records.BattleReportRoundExit(),
  attr(RoleAttr.hp), // hurt damage
  attr(RoleAttr.hp), // a magic wave
  attr(RoleAttr.hp), // a double critical
  attr(RoleAttr.guard),
  attr(RoleAttr.ragePoint),
  () => new records.BattleReportCalleeOut(),
  () => new records.BattleReportCalleeDown(),
];

/**
 * A record for an event of a report; none for a number that no event has.
 * These do not come from the pool: a report has thousands of them, and the pool keeps thirty of a kind.
 */
export function CreateEvt(type: number): IBattleReport | undefined {
  const record = EVENTS[type]?.();
  if (record) record.mEvtType = type;
  return record;
}
