import { strFormat, strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { getTimeLeft2Str } from '#game/model/timeTexts';
import { MsgCommon } from '#game/msg/MsgCommon';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { GUESSING_CLOSED, GuessCell } from './GuessCell';

const TIME_LEFT = 420000554;
const RULES = 420000562;

const parts = { g_guess: each(GuessCell, 0, 1), my_item_num: Label, left_time: Label, btnGuess: Button, btnRule: Button };

/** The page on which the player bets on one server in each group of the round. */
export class WndServerBattleGuess extends ComponentEx<typeof parts> {
  override OnCreate(): void {
    this.tap(this.ui.btnGuess, () => getWnd('WndServerBattleGuessRecord').Open());
    this.tap(this.ui.btnRule, () => openRules(RULES));
    this.AddObserver(Evt.serverBattleGuessItemsChanged, this.OnUpdateUI);
    this.AddObserver(Evt.serverBattleGuessCountsArrived, this.OnUpdateUI);
    this.AddObserver(Evt.serverBattleGuessesChanged, () => this.visible && this.UpdSkinName());
  }

  UpdSkinName(): void {
    visible(this, true);
    this.OnUpdateUI();
    MsgCommon.ServerBattleQueryGuessInfoReq().send();
  }

  OnClear(): void {
    visible(this, false);
  }

  /** The red dots are in the cells, which are redrawn as a whole. */
  OnFlag(): void {
    this.OnUpdateUI();
  }

  OnTimer(): void {
    const left = ServerBattleMgr.Ins.GetTimeGuessLeft();
    this.ui.left_time.text = left > 0 ? strFormat(TIME_LEFT, getTimeLeft2Str(left)) : strGet(GUESSING_CLOSED);
  }

  private OnUpdateUI(): void {
    const model = ServerBattleMgr.Ins;
    this.ui.my_item_num.text = String(model.GetUserGuessItem());
    for (const [place, cell] of this.ui.g_guess.entries()) cell.Show(model.groupsOf()[place]);
  }
}

registerView('WndServerBattleGuess', WndServerBattleGuess, parts, 'ServerBattle_GuessSkin');
