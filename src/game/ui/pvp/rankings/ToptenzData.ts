import type { RecordOf } from '#wire/layout';
import type { parseToptenzGuild } from '#wire/MsgCard2';
import type { ToptenzUserInfo } from './ToptenzUserInfo';

/** A guild in a ranking. `pos` begins at 1. `time` is when the server has sent it, as `NowRelSec`. */
export type ToptenzGuildInfo = RecordOf<typeof parseToptenzGuild.body> & { time: number };

/** The data of one ranking that the server has sent so far. Places begin at 1. */
export class ToptenzData {
  /** How many places the whole ranking has, including those that the server has not sent. */
  amount = 0;
  /** The player's own place; 0 if he is not ranked. */
  myPos = 0;
  myVal = 0;
  readonly allTUInfo = new Map<number, ToptenzUserInfo>();
  guildRankInfo?: Map<number, ToptenzGuildInfo>;

  constructor(readonly topType: number) {}
}
