import type { ItemBase } from '#game/data/ItemBase';
import { AchiState } from '#game/flag/achi';

/** What a preview of rewards shows. */
export class WndPreViewItem_INFO {
  Title = '';
  /** None hides its place. */
  Desc = '';
  /** Of the achievement; it decides what the button says. */
  State = AchiState.claimable;
  /** Four at most. */
  ItemArr: readonly ItemBase[] = [];
  cbOkfunc?: () => void;
  cbObj?: unknown;
  /** Says it in place of the state. */
  btnInfo?: { readonly enabled: boolean; readonly label: string };
}
