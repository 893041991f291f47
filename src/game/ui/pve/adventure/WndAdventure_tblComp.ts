import { registerView } from '#core/ui/views';
import { RewardKindTbl, rewardKindParts } from '../parts/RewardKindTbl';

/** One reward on a mode's card. */
export class WndAdventure_tblComp extends RewardKindTbl {}

registerView('WndAdventure_tblComp', WndAdventure_tblComp, rewardKindParts, 'adventure_tbl_Compskin');
