/*
 * Fills the shared match skin with two fighters, their line-ups and the round's countdown, while
 * subclasses supply the match, the text for its absence and the state block. OnUpdateUI redraws
 * everything from the match getter, and showSide draws one fighter, requesting details that are
 * not known yet. When such details arrive, OnPlayerArrived draws just the side concerned again.
 */
import { strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import type { Heard } from '#game/msg/EventData';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SetLeagueMedalIcon } from '#game/ui/family/league/leagueMedal';
import type { CardTypes } from '#game/ui/formation/bonds/campBonds';
import { showBond } from '#game/ui/formation/bonds/showBond';
import { getWnd } from '#game/ui/getWnd';
import { showNobody } from '#game/ui/reports/portraits';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import {
  bothSides,
  fighterParts,
  lineUpParts,
  matchPageParts,
  SIDES,
  type Side,
  showFighter,
  showLineUp,
  sideOf,
} from '../guessing/matchSides';
import { MasterPage, replayBattle } from './MasterPage';
import type { RoundTime } from './schedule';

const sideParts = {
  ...fighterParts,
  ...lineUpParts,
  gPower: UIComponent,
  name2: Label,
  win: UIComponent,
  btn_gay: Button,
  job: UIComponent,
  job_icon: Image,
};

export const matchParts = { ...bothSides(sideParts), ...matchPageParts };

/** The pages of the player's own match and of the match to bet on share this skin. Each one shows other parts of it. */
export const MATCH_SKIN = 'PKMasterMatchSkin';

export interface ShownMatch {
  /** The ids of both fighters, the left one first. */
  readonly fighters: readonly [number, number];
  readonly idWinner: number;
  readonly idBattle: number;
}

/** The base of tabs that show one match, with the line-ups of both sides. */
export abstract class MatchPage<P extends typeof matchParts> extends MasterPage<P> {
  override get ui(): Ui<P> & Ui<typeof matchParts> {
    return super.ui as Ui<P> & Ui<typeof matchParts>;
  }

  /**
   * Written by showSide and read at the moment a bond button is tapped. A side that has not been
   * drawn yet has no entry, and its window is opened with an empty object instead.
   */
  private mPosObj: Partial<Record<Side, CardTypes>> = {};

  protected abstract get match(): ShownMatch | undefined;
  /** The text that is shown if there is no match. */
  protected abstract get noMatchText(): number;
  protected abstract PartUI_State(): void;

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnReplay, () => replayBattle(this.match?.idBattle));
    for (const side of SIDES) this.tap(ui[`${side}btn_gay`], () => getWnd('WndFormGay').Open(this.mPosObj[side] ?? {}));
  }

  override OnInit(): void {
    super.OnInit();
    this.AddObserver(Evt.playerDetailsArrived, this.OnPlayerArrived);
  }

  override OnUpdateUI(): void {
    const { ui, match } = this;
    this.PartUI_State();
    visible(ui.g_main, !!match);
    visible(ui.no_data, !match);
    visible(ui.btnReplay, !!match?.idWinner);
    ui.no_data.text = strGet(this.noMatchText);
    // Without a match the loop has nothing to go through. The sides then keep their last content,
    // hidden along with g_main.
    for (const [n, id] of match?.fighters.entries() ?? []) this.showSide(SIDES[n], id);
    this.PartUI_Round();
  }

  ReloginClearData(): void {
    this.mPosObj = {};
  }

  protected showRound({ name, step, left }: RoundTime): void {
    this.ui.cur_round.text = name;
    this.ui.left_time.text = step + left;
  }

  private OnPlayerArrived({ data: id }: Heard<'playerDetailsArrived'>): void {
    // Details of other players arrive through the same event. For them, or without a match, the
    // index is -1, SIDES has no such entry, and nothing is redrawn.
    const side = SIDES[this.match?.fighters.indexOf(id) ?? -1];
    if (side) this.showSide(side, id);
  }

  private showSide(side: Side, id: number): void {
    const ui = sideOf(this.ui, side, sideParts);
    // An id of 0 stands for an empty side and must not reach GetPlayerInfo, which would request
    // details for it.
    const player = id ? this.data.GetPlayerInfo(id) : undefined;
    // Both an empty side and an undecided match have the id 0. Without the first check, 0 === 0
    // would mark the empty side as the winner.
    visible(ui.win, !!id && id === this.match?.idWinner);
    visible(ui.gPower, !!player);
    if (player) showFighter(ui, player);
    else showNobody(ui);
    SetUserNameWithGrowthVip(ui.name2, player?.name ?? '', player?.growthVip);
    const cardTypes = showLineUp(ui, player);
    this.mPosObj[side] = cardTypes;
    showBond(ui.btn_gay, cardTypes);
    SetLeagueMedalIcon(player?.medalLev ?? 0, ui.job_icon, ui.job);
  }
}
