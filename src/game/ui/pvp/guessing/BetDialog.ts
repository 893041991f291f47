import { errorTip_strFormat } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { WindowOptions } from '#core/window/WND_INFO';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { allowedStake, payoutOf, type StakeLimits } from './stakes';

const STAKE_AT_MOST = 30000000293;
/** Names the points that the player has. */
export const ONLY_SO_MANY_POINTS = 30000000340;

/** The conditions of a bet that is offered to the player. */
export interface BetTerms extends StakeLimits {
  /** The name of the fighter or server on whom the player bets. */
  readonly target: string;
  /** The picture of the points that are staked. */
  readonly icon: string | undefined;
  /** The stake that is set when the dialog opens. */
  readonly first: number;
  readonly steps: readonly [small: number, large: number];
  /** What a right guess pays, in ten-thousandths of the stake. */
  readonly rate: number;
  /** Called when the player has confirmed his stake. */
  readonly place: (stake: number) => void;
}

const parts = {
  my_point: Label,
  target_name: Label,
  icon: each(Image, 0, 1),
  cost_point: Label,
  get_point: Label,
  btnL10: Button,
  btnL1: Button,
  btnR1: Button,
  btnR10: Button,
  btnYes: Button,
};

/** Window options of a betting dialog: `registerWindow('WndXBets', WndXBets, {}, BET_WINDOW)`. */
export const BET_WINDOW: WindowOptions = { skin: 'BetsSkin', need_black: true, ani: true };

/** The dialog in which the player chooses his stake. Each game mode opens it with its own conditions. */
export class BetDialog extends UIBase<typeof parts> {
  private terms?: BetTerms;
  private mBets = 0;

  protected offer(window: number, terms: BetTerms): void {
    this.terms = terms;
    this.mBets = terms.first;
    UIMgr.Ins.OpenWindow(window);
  }

  override OnCreateWindow(): void {
    for (const [n, button] of this.stepButtons.entries()) this.tap(button, () => this.OnBtnStep(this.steps[n]));
    this.tap(this.ui.btnYes, () => this.placeStake());
  }

  override OnUpdateUI(): void {
    const { ui, terms, steps } = this;
    if (!terms) return;
    ui.my_point.text = String(terms.held);
    ui.target_name.text = terms.target;
    for (const icon of ui.icon) icon.source = terms.icon;
    for (const [n, button] of this.stepButtons.entries()) button.label = `${steps[n] > 0 ? '+' : ''}${steps[n]}`;
    ui.cost_point.text = String(this.mBets);
    ui.get_point.text = String(payoutOf(this.mBets, terms.rate));
  }

  ReloginClearData(): void {
    this.terms = undefined;
    this.mBets = 0;
  }

  private get stepButtons(): Button[] {
    const { btnL10, btnL1, btnR1, btnR10 } = this.ui;
    return [btnL10, btnL1, btnR1, btnR10];
  }

  /** By how much each of the four buttons changes the stake, from left to right. */
  private get steps(): number[] {
    const [small, large] = this.terms?.steps ?? [0, 0];
    return [-large, -small, small, large];
  }

  /** The first stake may be higher than the player's points. He gets the highest that he can afford, and decides again. */
  private placeStake(): void {
    if (!this.terms) return;
    const { stake } = allowedStake(this.mBets, this.terms);
    if (stake === this.mBets) {
      this.terms.place(stake);
      return;
    }
    errorTip_strFormat(ONLY_SO_MANY_POINTS, this.terms.held);
    this.mBets = stake;
    this.OnUpdateUI();
  }

  private OnBtnStep(step: number): void {
    if (!this.terms) return;
    const { stake, isLimited } = allowedStake(this.mBets + step, this.terms);
    if (isLimited) errorTip_strFormat(STAKE_AT_MOST, this.terms.limit);
    this.mBets = stake;
    this.OnUpdateUI();
  }
}

registerView('BetDialog', BetDialog, parts);
