import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgCard2';

/** A fight between two players, as one of them has it in his records. Each mode gives the general values its own meaning. */
export class EventInfo {
  idEvent = 0;
  atker = 0;
  defender = 0;
  atkwin = false;
  /** When it was, as `NowRelSec`. */
  time = 0;
  u32TimeStamp = 0;
  /** 0 where no report is kept. */
  reportId = 0;

  other_name = '';
  other_lev = 0;
  other_lookface = 0;
  u8GrowthVip = 0;
  u8Vip = 0;
  nHeadFrame = 0;
  nNameFrame = 0;
  u32GsId = 0;

  /** In the arenas, the points that a win has brought. */
  i32Money = 0;
  /** In the arenas, the points that a defeat has cost. */
  i32ChangeValue = 0;
  i32Exp = 0;
  pos_add = 0;
  nData = 0;

  /** Takes a record as the server sends it, where `time` is the seconds since the fight. */
  parse(record: ValueOf<typeof wire.parseEventList.body>['events'][number]): this {
    return Object.assign(this, record, { atkwin: record.atkwin === 1, time: TimeSeviceGet.Ins.NowRelSec - record.time });
  }

  Clone(): EventInfo {
    return Object.assign(new EventInfo(), this);
  }
}
