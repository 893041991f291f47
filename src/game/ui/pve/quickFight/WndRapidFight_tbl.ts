import { registerView } from '#core/ui/views';
import { RewardKindTbl, rewardKindParts } from '../parts/RewardKindTbl';

/** One kind of reward from a quick fight. */
export class WndRapidFight_tbl extends RewardKindTbl {}

registerView('WndRapidFight_tbl', WndRapidFight_tbl, rewardKindParts, 'RapidCombat_tblSkin');
