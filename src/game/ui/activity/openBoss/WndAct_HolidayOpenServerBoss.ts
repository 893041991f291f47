/*
 * Shows the tasks of two activities, one counting fights and one measuring damage, as a single
 * sorted list with a button on each row. Everything hangs on stateOf: it gives a line's state to
 * the row's button, to the sort order of the page and to GetFlag, so the three agree. Damage is
 * read from the ranking manager, which is why AskServer requests the ranking and the page redraws
 * when one arrives. A tap on a row either claims the reward or leads to the activity. At the end
 * the page is registered by name, with its dot bound to GetFlag.
 */
import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { registerWindow } from '#core/window/WND_INFO';
import { NumValFormate } from '#game/data/text/numberTexts';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { wearSkin } from '#game/ui/common/wearSkin';
import { getWnd } from '#game/ui/getWnd';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Act } from '#wire/Act';
import { Evt } from '#wire/Evt';
import { Ranking } from '#wire/Ranking';
import { ActLineTbl } from '../frame/page/ActLineTbl';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { ButtonSkin } from '../frame/page/ButtonSkin';
import { checkNotOver } from '../frame/page/ending';
import { type ActLine, LineState, linesOf, progressOfLine, stateOfLine } from '../frame/page/lines';
import { fillTitle } from '../frame/page/lineTitles';
import { registerActs } from '../frame/registry';
import { OPEN_BOSS_FIGHTS, OPEN_BOSS_TASKS } from './openBossActs';

const PROGRESS = 30000000203;
const LAST_PLACE = 10;

/**
 * One entry for each state that stateOf can yield; a state without an entry would make both the
 * sort and showButton fail on undefined. The order numbers put claimable lines on top and claimed
 * ones at the bottom.
 */
const BUTTONS = {
  [LineState.claimable]: { order: 1, label: 30000065, skin: ButtonSkin.main },
  [LineState.running]: { order: 2, label: 22000344, skin: ButtonSkin.other },
  [LineState.claimed]: { order: 3, label: 30000066, skin: ButtonSkin.main },
};

/** The state of a line. For damage, the value in the ranking decides whether it is reached. */
function stateOf(line: ActLine): LineState {
  const value = line.ActID === Act.openBoss ? ZXToptenzMgr.Ins.GetMyVal(Ranking.openServerBoss) : progressOfLine(line);
  // Reaching the goal exactly counts. With maxPrg 500, a value of 499 gives running, while 500
  // hands over to stateOfLine, which can tell a claimed line from a claimable one.
  return value >= line.AItem.maxPrg ? stateOfLine(line) : LineState.running;
}

const allLines = (): ActLine[] => linesOf(OPEN_BOSS_FIGHTS, Act.openBoss);

const rowParts = { left_num: Label, btnGo: Button };

export class WndAct_HolidayOpenServerBossTbl extends ActLineTbl<typeof rowParts> {
  override OnDataChg(): void {
    super.OnDataChg();
    this.ui.left_num.text = strFormat(PROGRESS, NumValFormate(this.progress), NumValFormate(this.data.AItem.maxPrg));
  }

  protected override get state(): LineState {
    // Replaces the state of the base row, so that damage lines are judged by the ranking here too.
    return stateOf(this.data);
  }

  protected override get button(): Button {
    return this.ui.btnGo;
  }

  protected override titleText(): string {
    return fillTitle(this.data.AItem, NumValFormate(this.data.AItem.maxPrg));
  }

  protected override showButton(button: Button): void {
    const { label, skin } = BUTTONS[this.state];
    button.label = strGet(label);
    // A running line keeps its button enabled, because its tap leads to the activity; just a
    // claimed line has nothing left to do.
    button.enabled = this.state !== LineState.claimed;
    wearSkin(button, skin, () => {});
  }

  protected override OnBtnDo(): void {
    // The state is worked out again at the tap, not remembered from drawing. A running line goes
    // to the activity if checkNotOver lets it pass.
    if (this.state === LineState.claimable) this.claim();
    else if (checkNotOver(Act.openBoss)) getWnd('WndActMain').OpenForAct(Act.openBoss);
  }
}

registerView('WndAct_HolidayOpenServerBossTbl', WndAct_HolidayOpenServerBossTbl, rowParts, 'Activity_Holiday_copy_tblSkin');

const parts = { list: rows(WndAct_HolidayOpenServerBossTbl) };

/** The tasks of the open-server boss, for the number of fights and for the damage. */
export class WndAct_HolidayOpenServerBoss extends ActPage<typeof parts> {
  static get Ins(): WndAct_HolidayOpenServerBoss {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_HolidayOpenServerBoss,
    countdown: { to: 'endThenShow', form: 'days' },
    redraw: { acts: 'any', events: [Evt.rankingArrived, Evt.actDiyGiftsChanged] },
  };

  GetFlag(): boolean {
    return allLines().some((line) => stateOf(line) === LineState.claimable);
  }

  override OnInit(): void {
    MoveListFocus(this.ui.list, 0, 0);
  }

  override AskServer(): void {
    // Without this request stateOf would have to judge damage by whatever ranking value the client
    // already holds.
    MsgCard2.CreateToptenzQuery(Ranking.openServerBoss, 0, LAST_PLACE).send();
  }

  override OnUpdateUI(): void {
    // Lines in the states running, claimed, claimable have the orders 2, 3, 1 and come out as
    // claimable, running, claimed. The sort is stable, so lines of equal state keep the order in
    // which linesOf gave them.
    const sorted = allLines().sort((a, b) => BUTTONS[stateOf(a)].order - BUTTONS[stateOf(b)].order);
    fillList(this.ui.list, sorted);
  }

  override OnHideWindow(): void {
    fillList(this.ui.list, []);
  }
}

registerWindow('WndAct_HolidayOpenServerBoss', WndAct_HolidayOpenServerBoss, parts);
// The arrow puts off the access to Ins until the dot is asked for, so registering does not create
// the page.
registerActs(OPEN_BOSS_TASKS, { page: 'WndAct_HolidayOpenServerBoss', onlyDot: () => WndAct_HolidayOpenServerBoss.Ins.GetFlag() });
registerActs([OPEN_BOSS_TASKS, OPEN_BOSS_FIGHTS, Act.openBoss], { family: true });
