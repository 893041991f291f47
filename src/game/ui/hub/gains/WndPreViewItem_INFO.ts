import type { ItemBase } from '#game/data/ItemBase';
import { AchiState } from '#game/flag/achi';

/** What a preview of rewards shows. */
export class WndPreViewItem_INFO {
  Title = '';
  /** Without a text the line is hidden. */
  Desc = '';
  /** The achievement's state, which decides the button's label. */
  State = AchiState.claimable;
  /** Four at most. */
  ItemArr: readonly ItemBase[] = [];
  cbOkfunc?: () => void;
  cbObj?: unknown;
  /** Says it in place of the state. */
  btnInfo?: { readonly enabled: boolean; readonly label: string };
}
