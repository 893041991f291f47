/*
 * Draws the three rounds of the week with their pairings and hours, and offers one button for what
 * the player can do now. UpdSkinName shows the page and OnClear hides it; the page is redrawn when
 * shown and whenever the groups have been read. Step, round and groups come from ServerBattleMgr,
 * so the page keeps no state of its own.
 */
import { strFormat, strGet } from '#core/base/strings';
import { ComponentEx } from '#core/ui/ComponentEx';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { ENDED } from '../drawing';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { battleHoursOf, Step } from '../steps';
import { PairingCell } from './PairingCell';

const RULES = 320000618;
const TO_THE_CARDS = 320000625;
const TO_THE_MAP = 320000626;
const BATTLE_HOURS = 320000627;

/**
 * The indices 1 to 3 are the round numbers themselves, which is why PartUI_Round can compare them
 * with GetRound().
 */
const parts = {
  g_nobattle: UIComponent,
  g_rounds: UIComponent,
  g_pk: each(UIComponent, 1, 3),
  pk_time: each(Label, 1, 3),
  first: each(PairingCell, 1, 3, 'pk_#0'),
  second: each(PairingCell, 1, 3, 'pk_#1'),
  btnGo: Button,
  btnRule: Button,
  btnToptenz: Button,
};

/** The page with the week's rounds. */
export class WndServerBattleSchedule extends ComponentEx<typeof parts> {
  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.btnRule, () => openRules(RULES));
    // The errand is worked out again at the tap, so a step that changed since the last drawing
    // counts. If nothing is left to do, the tap has no effect.
    this.tap(ui.btnGo, () => nextErrand()?.go());
    this.tap(ui.btnToptenz, () => getWnd('WndServerBattleRanking').Open());
    this.AddObserver(Evt.serverBattleGroupsRead, this.OnUpdateUI);
  }

  UpdSkinName(): void {
    visible(this, true);
    this.OnUpdateUI();
  }

  OnClear(): void {
    visible(this, false);
  }

  private OnUpdateUI(): void {
    const { ui } = this;
    const { lacksOpponent } = ServerBattleMgr.Ins;
    const errand = nextErrand();
    // Either the message or the rounds are visible, never both.
    visible(ui.g_nobattle, lacksOpponent);
    visible(ui.g_rounds, !lacksOpponent);
    visible(ui.btnGo, !!errand);
    if (errand) ui.btnGo.label = strGet(errand.label);
    for (const [round] of ui.g_pk.entries()) this.PartUI_Round(round);
  }

  private PartUI_Round(round: number): void {
    const { ui } = this;
    const model = ServerBattleMgr.Ins;
    const [first, second] = model.groupsOf(round);
    // Relies on the numeric order of Step: whatever lies from settingCards to battle counts as
    // running, and just for the current round.
    const isRunning = round === model.GetRound() && model.GetStep() >= Step.settingCards && model.GetStep() <= Step.battle;
    // A round without a first group is hidden.
    visible(ui.g_pk[round], !!first);
    // The last round stays the current one until the week ends.
    const isOver = model.GetRound() > round || (model.GetRound() === round && model.GetStep() === Step.over);
    ui.pk_time[round].text = isOver ? strGet(ENDED) : strFormat(BATTLE_HOURS, ...battleHoursOf(round));
    ui.first[round].Show(first, isRunning);
    ui.second[round].Show(second, isRunning);
  }
}

/** What the player can do in the current step. His button opens the window for it. */
function nextErrand(): { label: number; go: () => void } | undefined {
  const model = ServerBattleMgr.Ins;
  if (model.GetStep() === Step.battle) return { label: TO_THE_MAP, go: () => getWnd('WndServerBattleMap').Open() };
  // Setting cards needs the right to fight, whereas the map above is offered to everyone during
  // the battle.
  if (model.GetStep() !== Step.settingCards || !model.IsCanBattle()) return undefined;
  return { label: TO_THE_CARDS, go: () => getWnd('WndServerBattleSetcard').Open() };
}

registerView('WndServerBattleSchedule', WndServerBattleSchedule, parts, 'ServerBattle_ScheduleSkin');
