import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

/** What every page of standings has: the round's clock, the player's own places, and the way to his formation. */
export const hallParts = { cur_round: Label, cur_state: Label, left_time: Label, my_pos: Label, my_history_pos: Label, btnForm: Button };
