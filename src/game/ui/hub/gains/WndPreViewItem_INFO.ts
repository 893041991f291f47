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
  /** The button's label and whether it is enabled, if `State` does not decide that. */
  btnInfo?: { readonly enabled: boolean; readonly label: string };
}
