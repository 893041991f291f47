import { registerView } from '#core/ui/views';
import { RewardRow } from '../rankings/RewardRow';

/** The reward for a range of places in the season's ranking. */
export class WndPKCSToptenz_tbl2 extends RewardRow {}

registerView('WndPKCSToptenz_tbl2', WndPKCSToptenz_tbl2, {}, 'PK_CS_Toptenz_tbl2Skin');
