import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { outcomeOf, RecordRow, type Replay } from '../guessing/RecordRow';
import { payoutOf } from '../guessing/stakes';
import type { ServerPKMatchInfo, UserServerPkGuessLogInfo } from './records';
import { replayOf } from './replay';
import { loggedLookOf } from './sides';
import { roundName } from './words';
import { ZXServerPKMgr } from './ZXServerPKMgr';

export interface GuessAndFightRecord {
  readonly guessLogInfo: UserServerPkGuessLogInfo;
  /** Undefined until the match is decided. */
  readonly matchInfo?: ServerPKMatchInfo;
}

/** The player's guess in one round. */
export class WndServerPKGuessRecord_tbl extends RecordRow<GuessAndFightRecord> {
  protected get replay(): Replay {
    return replayOf(this.data.matchInfo);
  }

  OnDataChg(): void {
    const model = ZXServerPKMgr.Ins;
    const { guessLogInfo: log } = this.data;
    const { idBetUser, idWinner, nBetsNum } = log;
    const outcome = idWinner || model.isStillOpen(log) ? outcomeOf(idBetUser, idWinner) : undefined;
    this.showGuess(outcome, outcome === 'won' ? payoutOf(nBetsNum, model.winRate) : nBetsNum, model.pointIcon);
    visible(this.ui.g_btn, !!idWinner);
    this.ui.round.text = roundName(log.nRound);
    for (const [n, player] of log.players.entries()) {
      const is = (id: number) => id !== 0 && id === player.idUser;
      this.showFighter(n + 1, { ...loggedLookOf(player), hasWon: is(idWinner), isBacked: is(idBetUser) });
    }
  }
}

registerView('WndServerPKGuessRecord_tbl', WndServerPKGuessRecord_tbl, {});
