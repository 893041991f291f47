/** A line in the log of barrages. */
export class BarrageLog {
  userid = 0;
  name = '';
  content = '';
  /** The time of the line, in seconds of server time. */
  logtime = 0;
  lookface = 0;
  lev = 0;
  vip = 0;
  guild_job = 0;
  qua = 5;
  idTeam = 0;
  idMap = 0;
  gsId = 0;
  growthVip = 0;
}
