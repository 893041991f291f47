import { KeyedTable } from '../reader/KeyedTable';
import { TBDataMgr } from '../reader/TBDataMgr';

export enum DICE_GAME_RANDOM_EVENT_TYPE {
  eDGRET_NONE = 0,
  eDGRET_PACKAGE = 1,
  /** The player gets the throw back. */
  eDGRET_AGAIN = 2,
}

export class s_dice_game_random_event_item {
  sk_id = 0;
  sk_type = DICE_GAME_RANDOM_EVENT_TYPE.eDGRET_NONE;
  sk_gift = 0;
  sk_icon = '';
  sk_desc = '';
}

/** What can happen on the fields of the dice game. */
export class s_dice_game_random_event extends KeyedTable<s_dice_game_random_event_item> {
  declare static readonly Ins: s_dice_game_random_event;
  protected override readonly rowCls = s_dice_game_random_event_item;
}
TBDataMgr.DclIns(s_dice_game_random_event, 's_dice_game_random_event');
