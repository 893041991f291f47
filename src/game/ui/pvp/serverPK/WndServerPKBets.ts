import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import type { PlayerInfo } from '#game/model/PlayerInfo';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { BET_WINDOW, BetDialog } from '../guessing/BetDialog';
import { FINAL, type UserServerPkGuessInfo } from './records';
import { Step } from './steps';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const GUESSING_CLOSED = 320000116;
const NOT_AGAINST_YOURSELF = 30000000330;
const FIRST_STAKE = 200;

/** The player chooses his stake on a match. The window of the match shows his guess. */
export class WndServerPKBets extends BetDialog {
  static get Ins(): WndServerPKBets {
    return singleton(this);
  }

  private readonly betting = new RequestGuard(Evt.serverPkGuessArrived);

  OpenGuess(state: UserServerPkGuessInfo, backed: PlayerInfo): void {
    this.offer(WND.WndServerPKBets, {
      target: backed.name,
      icon: ZXServerPKMgr.Ins.pointIcon,
      held: state.u32PossessNum,
      first: FIRST_STAKE,
      least: 1,
      limit: s_config.Ins.QueryVal('SERVER_PK_GUESS_BETS_MAX_LIMIT'),
      steps: [1, 10],
      rate: ZXServerPKMgr.Ins.winRate,
      place: (stake) => this.OnBtnYes(state, backed.id, stake),
    });
  }

  private OnBtnYes({ u8Round }: UserServerPkGuessInfo, idBacked: number, stake: number): void {
    const model = ZXServerPKMgr.Ins;
    // The match may have begun while the player chose his stake.
    if (model.GetStep() !== Step.guessing || model.GetRound() !== u8Round) {
      errorTip_strGet(GUESSING_CLOSED);
      this.SimpleClose();
      return;
    }
    if (u8Round === FINAL) {
      const final = model.GetMatchInfo(FINAL, 1);
      if (!final) return;
      if (final.HasMe() && final.GetInfo(false).idUser === idBacked) {
        errorTip_strGet(NOT_AGAINST_YOURSELF);
        return;
      }
    }
    const close = this.thenClose();
    this.betting.send(MsgCommon.CreateUserServerPKGuessReq(u8Round, idBacked, stake), () => {
      close();
      model.QueryPkGuessNumInfo();
      model.QueryPKGuessLogInfo();
    });
  }
}

registerWindow('WndServerPKBets', WndServerPKBets, {}, BET_WINDOW);
