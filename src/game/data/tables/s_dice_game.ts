import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export enum DICE_GAME_EVENT_TYPE {
  eDGET_NONE = 0,
  eDGET_PACKAGE = 1,
  eDGET_RANDOM_EVENT = 2,
}

export interface s_dice_game_item {
  sk_event: DICE_GAME_EVENT_TYPE;
  /** What a gift field holds. */
  sk_param: number;
}

/** The fields of the dice game. */
export class s_dice_game extends KeyedTable<s_dice_game_item> {
  declare static readonly Ins: s_dice_game;
}
TBDataMgr.DclIns(s_dice_game, 's_dice_game');
