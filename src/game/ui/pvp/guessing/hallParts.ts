import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';

/** The parts that all pages of standings have: the countdown of the round, the player's own places, and the button for his line-up. */
export const hallParts = { cur_round: Label, cur_state: Label, left_time: Label, my_pos: Label, my_history_pos: Label, btnForm: Button };
