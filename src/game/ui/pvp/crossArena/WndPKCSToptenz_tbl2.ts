import { registerView } from '#core/ui/views';
import { RewardRow } from '../rankings/RewardRow';

/** What some places of the season's ranking bring. */
export class WndPKCSToptenz_tbl2 extends RewardRow {}

registerView('WndPKCSToptenz_tbl2', WndPKCSToptenz_tbl2, {}, 'PK_CS_Toptenz_tbl2Skin');
