import { ReportMgr } from '#game/battle/ReportMgr';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import type { Replay } from '../guessing/RecordRow';
import type { ServerPKMatchInfo } from './records';

export const replayOf = (match: ServerPKMatchInfo | undefined): Replay => [match?.idReport ?? 0, Ranking.serverPk, Func.serverPk];

/** If the match has no report, the player is told so, and this returns false. */
export const replayMatch = (match: ServerPKMatchInfo | undefined): boolean => ReportMgr.Ins.QueryReport(...replayOf(match));
