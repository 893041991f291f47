/*
 * Fills one row of the record list with either a guess or a battle. OnDataChg tells the two apart
 * by the field idReport and sends each to its own method. Both end in showSides, which draws the
 * two fighters and marks the winner and the backed side.
 */
import { strGet } from '#core/base/strings';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_config } from '#game/data/tables/s_config';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { IsMe } from '#game/ui/common/main/players';
import { outcomeOf, RecordRow, type Replay } from '../guessing/RecordRow';
import { exactPayoutOf } from '../guessing/stakes';
import { editionOf } from './editions';
import type { PKMBattleInfo, PKMGuessLogInfo } from './records';
import { ZXPKMasterMgr } from './ZXPKMasterMgr';

const POINTS_WON = 320000114;

/**
 * Both kinds share the round, the winner and the fighters' data, but name the ids differently:
 * idSupport1 for a guess, idFighter1 for a battle.
 */
export type MasterRecord = PKMGuessLogInfo | PKMBattleInfo;

/** A guess of the player, or a battle. */
export class WndPKMasterRecord_tbl extends RecordRow<MasterRecord> {
  /**
   * A guess has no report and gives 0, and its button is hidden in OnDataChg. An unknown ranking
   * type gives 0 as its function.
   */
  protected get replay(): Replay {
    const { data } = this;
    return ['idReport' in data ? data.idReport : 0, data.nToptenzType, editionOf(data.nToptenzType)?.func ?? 0];
  }

  OnDataChg(): void {
    const { ui, data } = this;
    ui.round.text = ZX_GLOBAL.PKMasterGetRoundName(data.nRound);
    visible(ui.g_btn, 'idReport' in data);
    if ('idReport' in data) this.showBattle(data);
    else this.showLog(data);
  }

  /**
   * The points label needs both a win by the player and points above 0. A backed side of 0 matches
   * neither fighter, so no side is marked.
   */
  private showBattle({ idFighter1, idFighter2, idWinner, nPoint }: PKMBattleInfo): void {
    this.showKind(false);
    visible(this.ui.point, IsMe(idWinner) && nPoint > 0);
    this.ui.point.text = strGet(POINTS_WON);
    this.showSides([idFighter1, idFighter2], 0);
  }

  /**
   * An nBetsIdx of 1 means the first side; any other value is taken as the second.
   */
  private showLog({ idSupport1, idSupport2, idWinner, nBetsIdx, nBetsNum, nToptenzType }: PKMGuessLogInfo): void {
    const outcome = outcomeOf(nBetsIdx === 1 ? idSupport1 : idSupport2, idWinner);
    // A won guess shows the payout, any other outcome the stake.
    const amount = outcome === 'won' ? exactPayoutOf(nBetsNum, s_config.Ins.QueryVal('GUESS_WIN_RATE')) : nBetsNum;
    this.showGuess(outcome, amount, ZXPKMasterMgr.Ins.GetData(nToptenzType).pointIcon);
    this.showSides([idSupport1, idSupport2], nBetsIdx);
  }

  /**
   * The index runs from 0 but sides count from 1: a backedSide of 2 marks the entry with n = 1.
   * While idWinner is 0, neither side counts as the winner.
   */
  private showSides(ids: readonly number[], backedSide: number): void {
    const { FighterInfo1, FighterInfo2, idWinner } = this.data;
    for (const [n, { name, growthVip, lookface, vip }] of [FighterInfo1, FighterInfo2].entries()) {
      const face = tmpHeadParam.get().SetPlayerID(ids[n]).SetCardType(lookface).SetSvip(vip).SetTip(false);
      this.showFighter(n + 1, { face, name, growthVip, hasWon: !!idWinner && ids[n] === idWinner, isBacked: backedSide === n + 1 });
    }
  }
}

registerView('WndPKMasterRecord_tbl', WndPKMasterRecord_tbl, {});
