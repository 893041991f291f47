import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export enum DICE_GAME_EVENT_TYPE {
  eDGET_NONE = 0,
  eDGET_PACKAGE = 1,
  eDGET_RANDOM_EVENT = 2,
}

export class s_dice_game_item {
  sk_id = 0;
  sk_event = DICE_GAME_EVENT_TYPE.eDGET_NONE;
  /** The package on a gift field. */
  sk_param = 0;
}

/** The fields of the dice game. */
export class s_dice_game extends KeyedTable<s_dice_game_item> {
  declare static readonly Ins: s_dice_game;
  protected override readonly rowCls = s_dice_game_item;
}
TBDataMgr.DclIns(s_dice_game, 's_dice_game');
