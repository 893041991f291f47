import { s_roguelike_map_floor } from '#game/data/tables/s_roguelike_map_floor';
import { CardParam } from '#game/ui/common/CardParam';
import { CAMPS, countBits, FLOOR_BOXES, type Grid, GridKind, GridState, hasBit } from './maze';

/** The player's progress, and the map of his current run. */
export class UserRoguelikeInfo {
  /** How many floors are passed. */
  nFloor = 0;
  /** The camp and the number of the current map; both are 0 if there is no run. */
  u8Camp = 0;
  u8Number = 0;
  /** The keys of the map's layout in `s_roguelike_map_layout`. */
  nGroup = 0;
  nSN = 0;
  nLeftNum = 0;
  nReviveNum = 0;
  nCampMapFlag = 0;
  nCampGiftFlag = 0;
  /** Whether the camp of the current run had been finished before. */
  bRepeatCamp = false;

  get Floor(): number {
    return Math.min(this.nFloor + 1, s_roguelike_map_floor.Ins.GetMaxFloor());
  }

  /** How many camps are finished. */
  get MapCount(): number {
    return countBits(this.nCampMapFlag, CAMPS.length);
  }

  /** How many boxes are claimed. */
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

/** A hero who takes part in the run. */
export class RoguelikeCardInfo extends CardParam {
  /** His HP in ten-thousandths; 0 if he has fallen. */
  nCardHpPer = 0;
}

/** A cell of the current map where the player can meet or find something. */
export class UserRoguelikeGridInfo implements Grid {
  nGrid = 0;
  u8State = GridState.unlit;
  nEventType = GridKind.plain;
  nExtData1 = 0;
  nExtData2 = 0;
  mHpPerList: readonly number[] = [];
}
