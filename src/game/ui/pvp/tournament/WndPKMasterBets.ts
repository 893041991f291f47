/*
 * Opens the stake dialog for one side of a match, sends the chosen stake and reports the answer.
 * OpenGuess hands the dialog its limits and a place callback; guess sends the request through the
 * guard and, on a refusal, lets tellRefusal find the reason in the data as it is by then.
 */
import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import type { Message } from '#game/msg/Message';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { BET_WINDOW, BetDialog, ONLY_SO_MANY_POINTS } from '../guessing/BetDialog';
import { LEAST_STAKE, STAKE_LIMIT } from './editions';
import { GuessStatus, type PKMGuessInfo } from './records';
import { ZXPKMasterMgr } from './ZXPKMasterMgr';

const GUESS_PLACED = 320000104;
const GUESS_FAILED = 320000109;
const GUESSING_CLOSED = 320000116;

/** The player chooses his stake on a match of the tournament. The dialog stays open until the server has accepted it. */
export class WndPKMasterBets extends BetDialog {
  static get Ins(): WndPKMasterBets {
    return singleton(this);
  }

  private readonly betting = new RequestGuard(Evt.masterBetAnswered);

  OpenGuess(guess: PKMGuessInfo, held: number, side: 1 | 2): void {
    const { idGuess, nToptenzType, FighterInfo1, FighterInfo2 } = guess;
    this.offer(WND.WndPKMasterBets, {
      target: (side === 1 ? FighterInfo1 : FighterInfo2).name,
      icon: ZXPKMasterMgr.Ins.GetData(nToptenzType).pointIcon,
      held,
      first: LEAST_STAKE,
      least: LEAST_STAKE,
      limit: STAKE_LIMIT,
      steps: [10, 100],
      rate: s_config.Ins.QueryVal('GUESS_WIN_RATE'),
      // The side goes to the server as 1 or 2, matching FighterInfo1 and FighterInfo2. The refusal
      // handler gets the stake too, since it compares it with the points.
      place: (stake) => this.guess(MsgVD.CreatePKMasterGuess(idGuess, nToptenzType, side, stake), () => tellRefusal(guess, stake)),
    });
  }

  private guess(request: Message, onRefused: () => void): void {
    const close = this.thenClose();
    this.betting.send(request, (isAccepted) => {
      if (isAccepted) successTip_strGet(GUESS_PLACED);
      else onRefused();
      // Runs for both answers and after the message. A refusal passes false, which leaves the
      // player free to choose another stake.
      close(isAccepted);
    });
  }
}

/** Tells the player why his bet was refused. Guessing may have closed while he chose the stake, or he has less than the lowest one. */
function tellRefusal({ idGuess, nToptenzType }: PKMGuessInfo, stake: number): void {
  const data = ZXPKMasterMgr.Ins.GetData(nToptenzType);
  // Looks the match up again, because the guess passed in may be outdated. A match that has left
  // the list gives undefined and also counts as closed. Next come the points: a stake of 100 with
  // 60 points left gives the text that names 60.
  if (data.GetAllGuessInfo().get(idGuess)?.nStatus !== GuessStatus.open) errorTip_strGet(GUESSING_CLOSED);
  else if (data.guessPoint < stake) errorTip_strFormat(ONLY_SO_MANY_POINTS, data.guessPoint);
  else errorTip_strGet(GUESS_FAILED);
}

registerWindow('WndPKMasterBets', WndPKMasterBets, {}, BET_WINDOW);
