import { s_roguelike_map_floor } from '#game/data/tables/s_roguelike_map_floor';
import { CardParam } from '#game/ui/common/CardParam';
import { CAMPS, countBits, FLOOR_BOXES, type Grid, GridKind, GridState, hasBit } from './maze';

/** How far the player is, and which map he is on. */
export class UserRoguelikeInfo {
  /** Floors passed. */
  nFloor = 0;
  /** The camp and the number of the running map; 0 while none runs. */
  u8Camp = 0;
  u8Number = 0;
  /** The keys of its layout. */
  nGroup = 0;
  nSN = 0;
  nLeftNum = 0;
  nReviveNum = 0;
  nCampMapFlag = 0;
  nCampGiftFlag = 0;
  /** The running camp was finished before. */
  bRepeatCamp = false;

  get Floor(): number {
    return Math.min(this.nFloor + 1, s_roguelike_map_floor.Ins.GetMaxFloor());
  }

  /** Finished camps. */
  get MapCount(): number {
    return countBits(this.nCampMapFlag, CAMPS.length);
  }

  /** Claimed boxes. */
  get GiftCount(): number {
    return countBits(this.nCampGiftFlag, FLOOR_BOXES);
  }

  get isRunning(): boolean {
    return !!(this.Floor && this.u8Camp && this.u8Number);
  }

  hasFinished(camp: number): boolean {
    return hasBit(this.nCampMapFlag, camp - 1);
  }

  hasClaimed(box: number): boolean {
    return hasBit(this.nCampGiftFlag, box);
  }
}

/** A hero of the run. */
export class RoguelikeCardInfo extends CardParam {
  /** 10000 is unhurt, 0 has fallen. */
  nCardHpPer = 0;
}

/** A cell of the running map on which something happens. */
export class UserRoguelikeGridInfo implements Grid {
  nGrid = 0;
  u8State = GridState.unlit;
  nEventType = GridKind.plain;
  nExtData1 = 0;
  nExtData2 = 0;
  mHpPerList: readonly number[] = [];
}
