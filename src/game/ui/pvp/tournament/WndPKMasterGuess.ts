/*
 * Shows the match that is open for betting, with the player's points and the shares of support,
 * and leads to the stake dialog. The base class draws the fighters from the match getter and calls
 * PartUI_State for the betting block. Both the block and a tap ask the data for the current guess
 * again, so neither works with a match remembered from an earlier drawing.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { setComponentGray } from '#game/ui/common/main/colours';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { shareParts, showShares } from '../guessing/matchSides';
import { MATCH_SKIN, MatchPage, matchParts, type ShownMatch } from './MatchPage';
import { GuessStatus } from './records';
import { WndPKMasterBets } from './WndPKMasterBets';
import { WndPKMasterRecord } from './WndPKMasterRecord';

const GUESS_PLACED = 320000104;
const GUESS = 320000105;
const NOTHING_TO_GUESS = 320000115;
const GUESSING_CLOSED = 320000116;
const NO_POINTS = 320000117;

const parts = {
  ...matchParts,
  ...shareParts,
  guess_point: Label,
  guess_point_icon: Image,
  btnGuessL: Button,
  btnGuessR: Button,
  btnGuessRecord: Button,
};

/** The match on which the player can bet. */
export class WndPKMasterGuess extends MatchPage<typeof parts> {
  static get Ins(): WndPKMasterGuess {
    return singleton(this);
  }

  protected get window(): number {
    return WND.WndPKMasterGuess;
  }

  protected get match(): ShownMatch | undefined {
    const guess = this.data.GetCurGuessInfo();
    // The copy brings along idWinner and idBattle, and the pair sets the order of the sides:
    // fighter 1 on the left, fighter 2 on the right.
    return guess && { ...guess, fighters: [guess.idFighter1, guess.idFighter2] };
  }

  protected get noMatchText(): number {
    return NOTHING_TO_GUESS;
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnGuessL, () => this.OnBtnGuess(1));
    this.tap(this.ui.btnGuessR, () => this.OnBtnGuess(2));
    this.tap(this.ui.btnGuessRecord, () => WndPKMasterRecord.Ins.OpenGuess());
  }

  override OnInit(): void {
    super.OnInit();
    // New guesses or log entries may change the match itself, so they redraw the whole page. New
    // figures touch only the points, for which PartUI_State is enough.
    for (const event of [Evt.masterGuessesStored, Evt.masterGuessLogStored]) this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.masterGuessFiguresStored, this.PartUI_State);
    // This block of the shared skin is not used on this page.
    visible(this.ui.g_ready, false);
  }

  protected PartUI_State(): void {
    const { ui, data } = this;
    const guess = data.GetCurGuessInfo();
    visible(ui.g_guess, !!guess);
    if (!guess) return;
    const isDone = data.CheckGuessDone(guess.idGuess);
    ui.guess_point.text = String(data.guessPoint);
    ui.guess_point_icon.source = data.pointIcon;
    for (const button of [ui.btnGuessL, ui.btnGuessR]) {
      // One bet per match: once it is placed, both buttons change their text and turn grey,
      // whichever side was chosen.
      button.label = strGet(isDone ? GUESS_PLACED : GUESS);
      setComponentGray(button, isDone);
    }
    showShares(ui, guess.nSupportNum1, guess.nSupportNum2);
  }

  private OnBtnGuess(side: 1 | 2): void {
    const { data } = this;
    const guess = data.GetCurGuessInfo();
    if (!guess) return;
    // The reasons are checked from the match to the player: a closed match is reported even if he
    // has already bet, and a bet already placed even if he has no points left. With at least 1
    // point the dialog opens, and any lack of points for the stake is dealt with there.
    if (guess.nStatus === GuessStatus.closed || guess.nStatus === GuessStatus.settled) errorTip_strGet(GUESSING_CLOSED);
    else if (data.CheckGuessDone(guess.idGuess)) errorTip_strGet(GUESS_PLACED);
    else if (data.guessPoint <= 0) errorTip_strGet(NO_POINTS);
    else WndPKMasterBets.Ins.OpenGuess(guess, data.guessPoint, side);
  }
}

registerWindow('WndPKMasterGuess', WndPKMasterGuess, parts, { skin: MATCH_SKIN });
