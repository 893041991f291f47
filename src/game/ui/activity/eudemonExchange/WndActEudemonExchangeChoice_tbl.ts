import { registerView } from '#core/ui/views';
import { CandidateRow, candidateParts } from '#game/ui/eudemon/picker/rows';
import { getWnd } from '#game/ui/getWnd';
import type { WndActEudExchangeChoice } from './WndActEudExchangeChoice';

/** A eudemon that the exchange would take. */
export class WndActEudemonExchangeChoice_tbl extends CandidateRow {
  protected get picker(): WndActEudExchangeChoice {
    return getWnd('WndActEudExchangeChoice');
  }
}

registerView('WndActEudemonExchangeChoice_tbl', WndActEudemonExchangeChoice_tbl, candidateParts, 'Eudemons_choicetblSkin');
