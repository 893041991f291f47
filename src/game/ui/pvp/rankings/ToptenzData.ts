import type { RecordOf } from '#wire/layout';
import type { parseToptenzGuild } from '#wire/MsgCard2';
import type { ToptenzUserInfo } from './ToptenzUserInfo';

/** A guild in a ranking. `pos` counts from 1; `time` is when the row came, as `NowRelSec`. */
export type ToptenzGuildInfo = RecordOf<typeof parseToptenzGuild.body> & { time: number };

/** What is known of one ranking. Places count from 1. */
export class ToptenzData {
  /** Places in the whole ranking, known or not. */
  amount = 0;
  /** 0 for a player who is not ranked. */
  myPos = 0;
  myVal = 0;
  /** When the last list began, on the engine clock. */
  time = 0;
  readonly allTUInfo = new Map<number, ToptenzUserInfo>();
  guildRankInfo?: Map<number, ToptenzGuildInfo>;

  constructor(readonly topType: number) {}
}
