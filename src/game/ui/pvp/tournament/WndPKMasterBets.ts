import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import type { Message } from '#game/msg/Message';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { BET_WINDOW, BetDialog } from '../guessing/BetDialog';
import { LEAST_STAKE, STAKE_LIMIT } from './editions';
import type { PKMGuessInfo } from './records';
import { ZXPKMasterMgr } from './ZXPKMasterMgr';

const GUESS_PLACED = 320000104;
const GUESS_FAILED = 320000109;

/** The player chooses his stake on a match of the tournament. The dialog stays open until the server has accepted it. */
export class WndPKMasterBets extends BetDialog {
  static get Ins(): WndPKMasterBets {
    return singleton(this);
  }

  private readonly betting = new RequestGuard(Evt.masterBetAnswered);

  OpenGuess({ idGuess, nToptenzType, FighterInfo1, FighterInfo2 }: PKMGuessInfo, held: number, side: 1 | 2): void {
    this.offer(WND.WndPKMasterBets, {
      target: (side === 1 ? FighterInfo1 : FighterInfo2).name,
      icon: ZXPKMasterMgr.Ins.GetData(nToptenzType).pointIcon,
      held,
      first: LEAST_STAKE,
      least: LEAST_STAKE,
      limit: STAKE_LIMIT,
      steps: [10, 100],
      rate: s_config.Ins.QueryVal('GUESS_WIN_RATE'),
      place: (stake) => this.guess(MsgVD.CreatePKMasterGuess(idGuess, nToptenzType, side, stake)),
    });
  }

  private guess(request: Message): void {
    const close = this.thenClose();
    this.betting.send(request, (isAccepted) => {
      if (isAccepted) successTip_strGet(GUESS_PLACED);
      else errorTip_strGet(GUESS_FAILED);
      close(isAccepted);
    });
  }
}

registerWindow('WndPKMasterBets', WndPKMasterBets, {}, BET_WINDOW);
