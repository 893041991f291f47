/*
 * Sorts the records of a report into the turn being built. The class of a record picks the branch,
 * and for attribute changes the event number decides further. Places arrive as one number and are
 * handed on as camp and place, so 53 becomes camp 2, place 3. Records of other classes, such as
 * the end of a round, pass through without effect.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { BattleReportPosInfo } from './BattleReportPosInfo';
import type { FTTurnInfo } from './FTTurnInfo';
import type { IBattleReport } from './IBattleReport';
import { campOf, slotOf } from './places';
import { ReportEvt } from './ReportEvt';
import * as records from './records';

/** Adds a record to the turn. `BattleEventMgr` itself handles rounds and the begin of turns. */
export function feedTurn(turn: FTTurnInfo, record: IBattleReport): void {
  const { mEvtType: event } = record;
  if (record instanceof records.BattleReportAttr) {
    const { UserCamp: camp, UserPos: pos, mAttrType, mVal, mChgVal, mTriggerId } = record;
    // Power has its own path into the turn, and a mark is dropped here, so it changes no
    // attribute.
    if (event === ReportEvt.power) turn.AddEudemonPower(camp, pos, mVal, mTriggerId);
    else if (event !== ReportEvt.mark) turn.AddAttr(camp, pos, mAttrType, mVal, mChgVal, event, mTriggerId);
  } else if (record instanceof records.BattleReportSkill) {
    // A skill used by somebody other than the caster of this turn goes in as a strike back, which
    // needs the user's place as well as the target's.
    const { UserCamp: camp, UserPos: pos, TargetCamp, TargetPos, mSkillID, mSkillRes } = record;
    if (turn.CheckCaster(camp, pos)) turn.AddTarget(mSkillID, TargetCamp, TargetPos, mSkillRes);
    else turn.TargetAtkBack(mSkillID, camp, pos, TargetCamp, TargetPos, mSkillRes);
  } else if (record instanceof records.BattleReportBuff) {
    // `u8TriggerPos` stays one combined number, unlike the place of the role that has the buff.
    const { UserCamp: camp, UserPos: pos, mBuffRes, mnBuffId, nRound, u8TriggerPos } = record;
    turn.AddBuff(camp, pos, mBuffRes, mnBuffId, nRound, u8TriggerPos);
  } else if (record instanceof records.BattleReportShield) {
    const { UserCamp: camp, UserPos: pos, mOpt, mnBuffId, mnVal, u8TriggerPos, mShieldType } = record;
    turn.AddShield(camp, pos, mOpt, mnBuffId, mnVal, u8TriggerPos, mShieldType);
  } else if (record instanceof records.BattleReportCombo) turn.mNeedComboSkId = record.mSkillID;
  else if (record instanceof records.BattleReportProtect) {
    turn.SetRunPos(record.UserCamp, record.UserPos, record.TargetCamp, record.TargetPos);
  } else if (record instanceof records.BattleReportNewEudemon) turn.AddNewEudemon(record);
  else if (record instanceof records.BattleReportCalleeOut) turn.AddNewCallee(record);
  else if (record instanceof records.BattleReportCalleeDown) turn.DownCallee(campOf(record.nDownPos), slotOf(record.nDownPos));
  else if (record instanceof BattleReportPosInfo) {
    // The turn gets a copy: it returns its records to the pool, and the report may be played again.
    turn.AddNewRole(Object.assign(CacheMgr.Ins.New(BattleReportPosInfo), record));
  }
}
