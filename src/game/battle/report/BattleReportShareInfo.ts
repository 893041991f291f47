import type { RecordOf } from '#wire/layout';
import type * as wire from '#wire/Msgh5new';

type SharedReport = RecordOf<typeof wire.sharedReport>;

/** One side of a shared report. */
export class BattleReportShareUserInfo {
  szName = '';
  lev = 0;
  svip = 0;
  power = 0;
  pkAddPoint = 0;
  /** In the arena's ranking, from 1; 0 for none. */
  pkPos = 0;
  growth = 0;
  lookFace = 0;
  headFrame = 0;
  nNameFrame = 0;
  avatarUrl = '';
}

/** A fight that its players show to everybody. */
export class BattleReportShareInfo {
  likeNum = 0;
  /** Seconds. */
  time = 0;
  /** One of `MapType`: arena, contest or 3v3 contest. */
  mapType = 0;
  /** Fights that the attacker has won. */
  winCount = 0;
  atkInfo = new BattleReportShareUserInfo();
  defInfo = new BattleReportShareUserInfo();

  constructor(readonly idReport: number) {}

  GetPlayInfo(isDefender: boolean): BattleReportShareUserInfo {
    return isDefender ? this.defInfo : this.atkInfo;
  }

  /** Takes over a report from the server. */
  Take(report: SharedReport): void {
    const { likeNum, time, mapType, winCount } = report;
    Object.assign(this, { likeNum, time, mapType, winCount });
    this.atkInfo = sideOf(report, 'atk_');
    this.defInfo = sideOf(report, 'def_');
    // What one side wins the other one loses, and the report has only one of the two numbers.
    this.defInfo.pkAddPoint = -this.defInfo.pkAddPoint || 0;
  }
}

function sideOf(report: SharedReport, prefix: 'atk_' | 'def_'): BattleReportShareUserInfo {
  const side = new BattleReportShareUserInfo();
  for (const name of Object.keys(side) as (keyof BattleReportShareUserInfo)[]) Object.assign(side, { [name]: report[`${prefix}${name}`] });
  side.pkPos++;
  return side;
}
