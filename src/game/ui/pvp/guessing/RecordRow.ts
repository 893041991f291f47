import { strGet } from '#core/base/strings';
import { BaseItemRenderer } from '#core/ui/BaseItemRenderer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { ReportMgr } from '#game/battle/ReportMgr';
import type { HeadParam } from '#game/ui/common/HeadParam';
import { head } from '#game/ui/common/head';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';

const OUTCOMES = {
  won: { result: 320000108, amount: 320000111, colour: 0x399f0c },
  lost: { result: 320000109, amount: 320000112, colour: 0xfb4230 },
  open: { result: 320000110, amount: 320000113, colour: 0x7c533e },
};

export type GuessOutcome = keyof typeof OUTCOMES;

export const outcomeOf = (idBacked: number, idWinner: number): GuessOutcome => {
  if (!idWinner) return 'open';
  return idBacked === idWinner ? 'won' : 'lost';
};

/** One of the two fighters in a record. */
export interface RecordedFighter {
  /** Undefined if there is no fighter on this side. */
  readonly face?: HeadParam;
  readonly name: string;
  readonly growthVip: number;
  readonly hasWon: boolean;
  readonly isBacked?: boolean;
}

/** A report, its battle type, and the function to which a replay returns. */
export type Replay = readonly [idReport: number, type: number, getway: number];

const parts = {
  round: Label,
  head: each(Component, 1, 2),
  name: each(Label, 1, 2),
  bet: each(UIComponent, 1, 2),
  win: each(UIComponent, 1, 2),
  guess_result: Label,
  g_bets: UIComponent,
  bets_type: Label,
  bets_num: Label,
  bets_icon: Image,
  point: Label,
  g_btn: UIComponent,
  btnReplay: Button,
  btnReport: Button,
};

/** A match, or the player's guess on one, in a list of records. */
export abstract class RecordRow<Item> extends BaseItemRenderer<typeof parts, Item> {
  protected abstract get replay(): Replay;

  override OnCreateTbl(): void {
    this.tap(this.ui.btnReplay, () => this.replay[0] && ReportMgr.Ins.QueryReport(...this.replay));
    this.tap(this.ui.btnReport, () => ReportMgr.Ins.QueryWarInfo(this.replay[0], this.replay[1]));
  }

  /** `n`: 1 for the left fighter, 2 for the right one. */
  protected showFighter(n: number, { face, name, growthVip, hasWon, isBacked = false }: RecordedFighter): void {
    const { ui } = this;
    ui.head[n].visible = !!face;
    if (face) head.SetHead(ui.head[n], face);
    SetUserNameWithGrowthVip(ui.name[n], name, growthVip);
    visible(ui.win[n], hasWon);
    visible(ui.bet[n], isBacked);
  }

  /** Shows the row as a guess. Without an outcome, the texts about it are empty. */
  protected showGuess(outcome: GuessOutcome | undefined, amount: number, icon: string | undefined): void {
    const { ui } = this;
    const look = outcome && OUTCOMES[outcome];
    this.showKind(true);
    ui.bets_icon.source = icon;
    ui.guess_result.text = look ? strGet(look.result) : '';
    ui.bets_type.text = look ? strGet(look.amount) : '';
    ui.bets_num.text = look ? String(amount) : '';
    if (look) for (const label of [ui.guess_result, ui.bets_type, ui.bets_num]) label.textColor = look.colour;
  }

  protected showKind(isGuess: boolean): void {
    visible(this.ui.guess_result, isGuess);
    visible(this.ui.g_bets, isGuess);
    visible(this.ui.point, false);
  }
}

registerView('RecordRow', RecordRow, parts, 'PK_Master_Record_tblSkin');
