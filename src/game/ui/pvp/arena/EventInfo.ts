import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCard2';

/** A fight between two players, from the records of one of them. What the general values mean depends on the game mode. */
export class EventInfo {
  idEvent = 0;
  atker = 0;
  defender = 0;
  atkwin = false;
  /** When the fight took place, as `NowSec`. */
  time = 0;
  u32TimeStamp = 0;
  /** The id of the battle's report; 0 if the server has kept none. */
  reportId = 0;

  other_name = '';
  other_lev = 0;
  other_lookface = 0;
  u8GrowthVip = 0;
  u8Vip = 0;
  nHeadFrame = 0;
  nNameFrame = 0;
  u32GsId = 0;

  /** In the arenas, the points that the winner has gained. */
  i32Money = 0;
  /** In the arenas, the points that the loser has lost. */
  i32ChangeValue = 0;
  i32Exp = 0;
  pos_add = 0;
  nData = 0;

  /** Fills in a record from the server. Its `time` is the number of seconds since the fight. */
  parse(record: ValueOf<typeof wire.parseEventList.body>['events'][number]): this {
    return Object.assign(this, record, { atkwin: record.atkwin === 1, time: TimeSeviceGet.Ins.NowSec - record.time });
  }

  Clone(): EventInfo {
    return Object.assign(new EventInfo(), this);
  }
}
