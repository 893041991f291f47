import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { GetShowGs2 } from '#game/net/GetShowGs';
import { WND } from '#game/ui/windows';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { BET_WINDOW, BetDialog } from '../../guessing/BetDialog';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { Step } from '../steps';

const PLACED = 420000551;
const REFUSED = 420000552;
const GUESSING_CLOSED = 420000563;
const NOTHING_STAKED = 420000565;

/** The player chooses his stake on a server. */
export class WndServerBattleBets extends BetDialog {
  static get Ins(): WndServerBattleBets {
    return singleton(this);
  }

  private readonly betting = new RequestGuard(Evt.serverBattleBetAnswered);

  OpenGuess(idGroup: number, idSvr: number): void {
    const held = ServerBattleMgr.Ins.GetUserGuessItem();
    const limit = s_config.Ins.QueryVal('SERVER_BATTLE_GUESS_NUM_LIMIT');
    this.offer(WND.WndServerBattleBets, {
      target: GetShowGs2(idSvr),
      icon: IconInfoMgr.Ins.QueryItem(Item.warChips),
      held,
      limit,
      first: Math.min(limit, held),
      least: Math.min(1, held),
      steps: [1, 10],
      rate: ZX_GLOBAL.SERVER_BATTLE_GUESS_RATE,
      place: (stake) => (stake ? this.guess(idGroup, idSvr, stake) : errorTip_strGet(NOTHING_STAKED)),
    });
  }

  private guess(idGroup: number, idSvr: number, stake: number): void {
    const close = this.thenClose();
    this.betting.send(MsgCommon.ServerBattleUserGuessReq(idGroup, idSvr, stake), (isPlaced) => {
      if (isPlaced) successTip_strGet(PLACED);
      else errorTip_strGet(ServerBattleMgr.Ins.GetStep() === Step.guessing ? REFUSED : GUESSING_CLOSED);
      close();
    });
  }
}

registerWindow('WndServerBattleBets', WndServerBattleBets, {}, BET_WINDOW);
