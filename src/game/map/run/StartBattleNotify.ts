import type { ValueOf } from '#wire/layout';
import type * as wire from '#wire/MsgVD';

/** The map on which the heroes run, and the enemies that come towards them. */
export class StartBattleNotify {
  u32MapID = 0;
  u32MonsterNum = 0;
  u8Round = 1;
  /** Monster types by slot; 0 for an empty one. */
  arrayMonsterTypeID: number[] = [];
  arrMonsterStar: number[] = [];

  /** Reads the server's message. */
  static From({
    monsterTypeIDs,
    monsterStars,
    u32MapID,
    u32MonsterNum,
    u8Round,
  }: ValueOf<typeof wire.StartBattleNotify.body>): StartBattleNotify {
    const lists = { arrayMonsterTypeID: monsterTypeIDs, arrMonsterStar: monsterStars };
    return Object.assign(new StartBattleNotify(), { u32MapID, u32MonsterNum, u8Round, ...lists });
  }

  Reset(): void {
    this.arrayMonsterTypeID = [];
    this.u32MapID = this.u32MonsterNum = 0;
    this.u8Round = 1;
  }
}
