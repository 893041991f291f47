import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { RecordRow, type Replay } from '../guessing/RecordRow';
import type { ServerPKMatchInfo } from './records';
import { replayOf } from './replay';
import { ZXServerPKMgr } from './ZXServerPKMgr';

/** One of the player's matches. He is always shown on the left. */
export class WndMasterRecord_tbl extends RecordRow<ServerPKMatchInfo> {
  protected get replay(): Replay {
    return replayOf(this.data);
  }

  OnDataChg(): void {
    const { ui, data: match } = this;
    this.showKind(false);
    visible(ui.g_btn, !!match.idReport);
    ui.round.text = ZXServerPKMgr.Ins.Round2Str(match.nRound);
    for (const [n, side] of [match.GetInfo(true), match.GetInfo(false)].entries()) {
      const face = tmpHeadParam.get().SetCardType(side.nLookFace).SetLev(side.nLev).SetSvip(side.nSvip).SetDecorate(side.nHeadFrame);
      this.showFighter(n + 1, {
        face: face.SetTip(false),
        name: side.szName,
        growthVip: side.nGrowthVip,
        hasWon: side === match.GetWinner(),
      });
    }
  }
}

registerView('WndMasterRecord_tbl', WndMasterRecord_tbl, {});
