/*
 * Leads the player through a questionnaire and trades the finished answers for a reward. Opening
 * the window picks a running questionnaire, or the one already begun, and keeps its answers in one
 * `AnswerSheet` beside the page index. The option rows and the text field write into that sheet,
 * and pages are redrawn from it. "Next" checks the current page before it turns. On the last page
 * it posts the sheet to the questionnaire service, whose acceptance leads to the claim at the game
 * server. The sheet is dropped once that claim is sent, or at a relogin.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_question } from '#game/data/tables/s_question';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { getTimeServer_HHMM, getTimeServer_YYMMDDHHMM } from '#game/model/packedTimes';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { setComponentGray } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { TextInput } from '#platform/ui/TextInput';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Countdown } from '../frame/page/Countdown';
import { actRange } from '../frame/registry';
import { type Answer, AnswerSheet, QuestionType } from './AnswerSheet';
import { postAnswers } from './postAnswers';
import { isOtherOption, WndInvestigation_tbl } from './WndInvestigation_tbl';

const OTHER_NEEDS_WORDS = 10000451;
const NOT_NOW = 10000452;
const BEGIN = 10000453;
const INTRO = 10000454;
const BACK = 10000455;
const NEXT = 10000456;
const SEND = 10000459;
const ANSWER_FIRST = 10000460;
const OPENS_AT = 10000461;
const OPENS_IN = 10000462;

const QUESTIONNAIRES = actRange(300, 306);
/**
 * One before question 0, so that a step of 1 leads from the intro to the first question.
 */
const INTRO_PAGE = -1;

const parts = {
  lbl_desc: Label,
  lbl_index: Label,
  g_reward: UIComponent,
  item: each(Component, 0, 3),
  g_question: UIComponent,
  DataList: rows(WndInvestigation_tbl),
  idtext: TextInput,
  btnLast: Button,
  btnNext: Button,
};

/** A rewarded survey: an intro page, then a page for each question. Closed and opened again, it goes on where the player left off. */
export class WndInvestigation extends UIBase<typeof parts> {
  static get Ins(): WndInvestigation {
    return singleton(this);
  }

  private sheet?: AnswerSheet;
  private mCurIndex = INTRO_PAGE;
  private readonly claiming = new ClaimGuard(Evt.actOperationAnswered);
  /**
   * Redraws the buttons while the window is open, so that the waiting time shrinks and "Begin"
   * loses its gray without a reopening.
   */
  private readonly everySecond = new Countdown(this, { to: () => 1, onTick: () => this.PartUI_Btn() });

  /** The first questionnaire that runs and is not answered. */
  get ActInfo(): ActInfo | undefined {
    // Packed times compare like plain numbers because the larger units stand to the left. Both the
    // first and the last minute count as running.
    const now = getTimeServer_YYMMDDHHMM();
    return QUESTIONNAIRES.map((actId) => ActInfoMgr.Ins.QueryActInfo(actId)).find(
      (info) => info && !info.curPrg && info.startTime <= now && now <= info.endTime,
    );
  }

  Open(): void {
    if (FuncOpen(Func.activity300, true)) UIMgr.Ins.OpenWindow(WND.WndInvestigation);
  }

  /** Asks for the questionnaires that are open and not known yet. */
  QueryActInfo(): void {
    // Questionnaires that are already known are left out, so a repeated call asks for no more than
    // what is still lacking.
    for (const actId of QUESTIONNAIRES.filter((id) => ActInfoMgr.Ins.IsOpen(id) && !ActInfoMgr.Ins.QueryActInfo(id))) {
      MsgCard2.CheckSendActContentQuery(actId);
      MsgCard2.CreateActQuery(actId).send();
    }
  }

  /** Whether the day's opening time has come. */
  CheckOpen(tip = false): boolean {
    // 905 is told as hour 9 and minute "05"; without the padding it would read as 9 and 5.
    const [hour, minute] = hourAndMinute(openingTime());
    const isOpen = minutesToOpening() <= 0;
    if (!isOpen && tip) errorTip_strFormat(OPENS_AT, hour, String(minute).padStart(2, '0'));
    return isOpen;
  }

  GetAnswer(question: number): readonly Answer[] {
    return this.sheet?.GetAnswer(question) ?? [];
  }

  /**
   * A tick in a single-choice question replaces the former answer in the sheet, so the page is
   * drawn again to clear the other row's box. Multiple choice needs no redraw, since the other
   * ticks stay valid.
   */
  SetAnswer(question: number, option: string, exStr = '', selected = true): void {
    this.sheet?.SetAnswer(question, option, exStr, selected);
    if (selected && this.sheet?.questions[question]?.sk_type === QuestionType.single) this.PartUI_Question();
  }

  /** When the service has accepted the answers, the game server is asked for the reward. */
  SendAnswer(): void {
    // The sheet is held on to here because the reply comes later, when the window may have closed
    // or `ReloginClearData` may have dropped the answers. A reply for a sheet that is no longer
    // the current one must not claim anything or reset the page.
    const { sheet } = this;
    if (!sheet) return;
    postAnswers(sheet, () => {
      if (this.sheet !== sheet) return;
      // Without the link he keeps his answers, and can send them again for the reward.
      if (this.claiming.send(MsgKVRE.CreateOperateAct(sheet.actId, 0, 0))) this.begin(undefined);
    });
  }

  override OnCreateWindow(): void {
    const { btnNext, btnLast, idtext } = this.ui;
    this.tap(btnNext, () => this.OnBtnNext());
    this.tap(btnLast, () => this.OnBtnLast());
    this.AddCtrlLsn(idtext, () => alignField(idtext, true), Events.FOCUS_IN);
    // Written words are stored at each change, so turning the page or closing the window loses
    // nothing.
    this.AddCtrlLsn(idtext, () => this.keepWrittenAnswer(), Events.CHANGE);
  }

  override OnInit(): void {
    // A questionnaire that runs and is unanswered comes first, then the one already begun, then 0.
    // If the id equals that of the present sheet, neither answers nor page are touched, which is
    // how the player gets back to where he was. A list without questions closes the window at
    // once.
    const actId = this.ActInfo?.ActID ?? this.sheet?.actId ?? 0;
    if (actId !== this.sheet?.actId) this.begin(new AnswerSheet(actId, s_question.Ins.QueryList(actId)));
    if (!this.sheet?.questions.length) this.SimpleClose();
    else if (openingTime()) this.everySecond.start();
  }

  override OnUpdateUI(): void {
    const isIntro = this.mCurIndex === INTRO_PAGE;
    visible(this.ui.g_reward, isIntro);
    visible(this.ui.g_question, !isIntro);
    if (isIntro) this.PartUI_Reward();
    else this.PartUI_Question();
    this.PartUI_Btn();
  }

  /**
   * The sheet and the page index stay, as the next opening goes on from them.
   */
  override OnHideWindow(): void {
    this.everySecond.stop();
  }

  /**
   * Also makes a post that is still under way end without a claim, since `SendAnswer` then finds
   * another sheet than its own.
   */
  ReloginClearData(): void {
    this.begin(undefined);
  }

  /**
   * The index of the last question: 4 for five questions, and -1 without a sheet.
   */
  private get mMaxIndexs(): number {
    return (this.sheet?.questions.length ?? 0) - 1;
  }

  /**
   * False on the intro too, because no question has the index -1.
   */
  private get isFreeText(): boolean {
    return this.sheet?.questions[this.mCurIndex]?.sk_type === QuestionType.freeText;
  }

  /**
   * The page index has a meaning for one sheet only, so the two are changed together.
   */
  private begin(sheet: AnswerSheet | undefined): void {
    this.sheet = sheet;
    this.mCurIndex = INTRO_PAGE;
  }

  private PartUI_Reward(): void {
    this.ui.lbl_desc.text = strGet(INTRO);
    showRewards(this.ui.item, this.ActInfo?.ArrActItem[0]?.ArrItem ?? []);
  }

  private PartUI_Question(): void {
    const { ui, mCurIndex: question, isFreeText } = this;
    const row = this.sheet?.questions[question];
    if (!row) return;
    // Empty options get no row. The letters sent later are not shifted by this, as `AnswerSheet`
    // looks up places in the unfiltered list: of "x", "" and "y", the last is still C.
    const options = isFreeText ? [] : row.Option.filter(Boolean).map((option) => ({ question, option }));
    ui.lbl_desc.text = row.sk_text;
    fillList(ui.DataList, options);
    visible(ui.DataList, !isFreeText);
    visible(ui.idtext, isFreeText);
    ui.idtext.text = isFreeText ? (this.GetAnswer(question)[0]?.exStr ?? '') : '';
    // A field that has the focus counts as in use even while it is empty, so a redraw does not
    // move the cursor to the middle.
    alignField(ui.idtext, !!ui.idtext.text || ui.idtext.hasFocus);
  }

  private PartUI_Btn(): void {
    const { btnLast, btnNext, lbl_index } = this.ui;
    const isIntro = this.mCurIndex === INTRO_PAGE;
    // Past the opening time the difference is negative, hence the floor of 0. With 90 minutes
    // left, the label is given 1 hour and 30 minutes.
    const waitMinutes = isIntro ? Math.max(0, minutesToOpening()) : 0;
    const onward = this.mCurIndex === this.mMaxIndexs ? SEND : NEXT;
    btnLast.label = strGet(isIntro ? NOT_NOW : BACK);
    // From the first question there is no way back to the intro; on the intro itself the same
    // button closes the window.
    btnLast.enabled = this.mCurIndex !== 0;
    btnNext.label = strGet(isIntro ? BEGIN : onward);
    setComponentGray(btnNext, waitMinutes > 0);
    visible(lbl_index, !isIntro || waitMinutes > 0);
    lbl_index.text = isIntro
      ? strFormat(OPENS_IN, Math.floor(waitMinutes / 60), waitMinutes % 60)
      : `${this.mCurIndex + 1}/${this.mMaxIndexs + 1}`;
  }

  /**
   * The field is emptied on pages with options. The check keeps a change there from replacing the
   * ticked options with an empty written answer.
   */
  private keepWrittenAnswer(): void {
    if (this.isFreeText) this.sheet?.write(this.mCurIndex, this.ui.idtext.text);
  }

  private OnBtnNext(): void {
    // The intro asks for the opening time, a question for a complete answer. Either check tells
    // the player what is wrong, so nothing more is said here.
    if (!(this.mCurIndex === INTRO_PAGE ? this.CheckOpen(true) : checkAnswers(this.GetAnswer(this.mCurIndex)))) return;
    if (this.mCurIndex < this.mMaxIndexs) {
      this.turnPage(1);
      return;
    }
    // The window closes without waiting for the service. The answers outlive it in the sheet, so
    // if they are not accepted, they can be sent again after reopening.
    this.SendAnswer();
    this.SimpleClose();
  }

  private OnBtnLast(): void {
    if (this.mCurIndex === INTRO_PAGE) this.SimpleClose();
    else if (this.mCurIndex > 0) this.turnPage(-1);
  }

  private turnPage(step: number): void {
    this.mCurIndex += step;
    this.OnUpdateUI();
  }
}

/**
 * No questionnaire to answer may also mean that none has been loaded yet. Hence the first one must
 * be known before its absence counts as "all answered".
 */
const isAllAnswered = (): boolean => !!ActInfoMgr.Ins.QueryActInfo(QUESTIONNAIRES[0]) && !WndInvestigation.Ins.ActInfo;

/** HHMM; 0 when the questionnaire is open all day. */
const openingTime = (): number => s_config.Ins.QueryVal('QUESTIONNAIRE_OPEN_TIME');
const hourAndMinute = (hhmm: number) => [Math.floor(hhmm / 100), hhmm % 100];

/**
 * Counts within one day: with an opening at 1000 and the clock at 915, it is 60 * (10 - 9) + 0 -
 * 15 = 45. It is 0 or less once the time has come, and so also for an opening time of 0.
 */
function minutesToOpening(): number {
  const [[hour, minute], [nowHour, nowMinute]] = [openingTime(), getTimeServer_HHMM()].map(hourAndMinute);
  return 60 * (hour - nowHour) + minute - nowMinute;
}

/** Whether the answers to a question are complete. If not, the player is told what is missing. */
function checkAnswers(answers: readonly Answer[]): boolean {
  // An emptied text field leaves an answer with neither option nor words, so the list alone does
  // not prove that something was given.
  if (!answers.length || answers.some(({ option, exStr }) => !option && !exStr)) errorTip_strGet(ANSWER_FIRST);
  else if (answers.some(({ option, exStr }) => isOtherOption(option) && !exStr)) errorTip_strGet(OTHER_NEEDS_WORDS);
  else return true;
  return false;
}

/** An empty field has its prompt in the middle. */
function alignField(field: TextInput, isInUse: boolean): void {
  field.textAlign = isInUse ? 'left' : 'center';
  field.verticalAlign = isInUse ? 'top' : 'middle';
}

registerWindow('WndInvestigation', WndInvestigation, parts, DIALOG);
// With nothing left to answer, the entrance would open a window that closes at once.
registerEntrance(Func.activity300, {
  open: () => WndInvestigation.Ins.Open(),
  shown: (func) => FuncPreShow(func) && ActInfoMgr.Ins.IsOpen(QUESTIONNAIRES[0]) && !isAllAnswered(),
});
