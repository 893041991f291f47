import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { payoutOf } from '../../guessing/stakes';
import { showServer } from '../drawing';
import { type ServerBattleGroupRecord, serversOf } from '../records';

const RIGHT = 420000559;
const WRONG = 420000560;

export interface PastGuess {
  readonly group: ServerBattleGroupRecord;
  readonly idSvr: number;
  readonly stake: number;
}

const parts = {
  icon: each(Image, 1, 2),
  name: each(Label, 1, 2),
  myself: each(UIComponent, 1, 2),
  guess_result: Label,
  g_bets: UIComponent,
  bets_num: Label,
};

/** A guess in an earlier round, and its outcome. */
export class PastGuessRow extends BaseItemRenderer<typeof parts, PastGuess> {
  OnDataChg(): void {
    const { ui } = this;
    const { group, idSvr, stake } = this.data;
    const isRight = idSvr === group.idWinSvr;
    for (const [n, server] of serversOf(group).entries()) showServer(server, ui.icon[n + 1], ui.name[n + 1], ui.myself[n + 1]);
    ui.guess_result.text = strGet(isRight ? RIGHT : WRONG);
    visible(ui.g_bets, isRight);
    ui.bets_num.text = String(payoutOf(stake, ZX_GLOBAL.SERVER_BATTLE_GUESS_RATE));
  }
}

registerView('PastGuessRow', PastGuessRow, parts, 'ServerBattle_Guess_tblSkin');
