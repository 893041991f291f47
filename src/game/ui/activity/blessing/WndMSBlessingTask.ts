/*
 * Fills three panels with the current lines of the open activities in MS_BLESSING_ACT_LIST, and
 * lets the button of a panel claim its line or lead to where it can be advanced. Drawing and taps
 * share no stored state: both call openTasks and take the entry at the panel's own number, so the
 * order of that array decides which task a button acts on.
 */
import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { bindParts, each, type Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import type { ActItem } from '#game/model/ActItem';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { rowOfAct } from '../frame/ActWndInfo';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, LineState, showActBtn, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import { BLESSING, MS_BLESSING_ACT_LIST } from './blessing';

const RAISE_HEROES = 440000075;
const RECRUIT_HEROES = 440000076;
const SPEND_DIAMONDS = 440000077;
const RECHARGE_DIAMONDS = 440000078;
const PROGRESS = 440000070;
/**
 * showTask calls the entry without a check, so every id in MS_BLESSING_ACT_LIST needs one here.
 */
const TASK_TEXTS: Readonly<Record<number, (line: ActItem) => string>> = {
  4400: ({ u32Param2, maxPrg }) => strFormat(RAISE_HEROES, u32Param2, maxPrg),
  4401: ({ maxPrg }) => strFormat(RECRUIT_HEROES, maxPrg),
  10100: ({ maxPrg }) => strFormat(SPEND_DIAMONDS, maxPrg),
  10101: ({ maxPrg }) => strFormat(RECHARGE_DIAMONDS, maxPrg),
};
/** The outline of a title, by the number of its line from 1. */
const STROKES = [0x2d6716, 0x3459a0, 0x673199, 0x7d3f21, 0x8c2929, 0x95671e, 0xa53273];

const parts = { task: each(Component, 0, 2), btnBack: Button };
const panelParts = { nameBg: Image, sName: Label, task: Label, amount: Label, item: each(Component, 0, 1), btnFinish: Button };

/** The current line of each open task. */
const openTasks = (): (ActLine | undefined)[] =>
  MS_BLESSING_ACT_LIST.filter((actId) => ActInfoMgr.Ins.IsOpen(actId)).map((ActID) => {
    // An open activity without a current line stays in the array as undefined, which hides its
    // panel and keeps the later tasks in place. A closed one is dropped, and the later ones move
    // up.
    const AItem = ActInfoMgr.Ins.QueryDoing(ActID);
    return AItem && { ActID, AItem };
  });

function showTask(panel: Ui<typeof panelParts>, line: ActLine): void {
  const { ActID, AItem } = line;
  // Without activity data the progress counts as 0 and the title is empty.
  const { curPrg = 0, title = '' } = ActInfoMgr.Ins.QueryActInfo(ActID) ?? {};
  // Line id 4400002 gives 2: the image is ywbg643_3_png and the outline STROKES[1]. Beyond the
  // seven colours the outline falls back to 0, black.
  const grade = AItem.id % 1000;
  panel.nameBg.source = `ywbg643_${grade + 1}_png`;
  panel.sName.text = title;
  panel.sName.strokeColor = STROKES[grade - 1] ?? 0;
  panel.task.text = TASK_TEXTS[ActID](AItem);
  panel.amount.text = strFormat(PROGRESS, curPrg, AItem.maxPrg);
  SetCommonTextColor(panel.amount, curPrg >= AItem.maxPrg);
  showRewards(panel.item, AItem.ArrItem);
  showActBtn(panel.btnFinish, line);
}

/** The tasks that bring tickets for the blessing raffle. */
export class WndMSBlessingTask extends ActPage<typeof parts> {
  static get Ins(): WndMSBlessingTask {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndMSBlessingTask,
    act: BLESSING,
    redraw: { acts: MS_BLESSING_ACT_LIST, events: [Evt.activityLineParsed] },
  };

  override OnCreateWindow(): void {
    this.tap(this.ui.btnBack, () => this.CloseWnd());
    // The taps are bound once, by panel number; the line is looked up at the tap, since the panel
    // may show another one by then.
    for (const [n, panel] of this.ui.task.entries()) this.tap(bindParts(panelParts, panel).btnFinish, () => this.OnBtnFinish(n));
  }

  override OnUpdateUI(): void {
    const tasks = openTasks();
    for (const [n, panel] of this.ui.task.entries()) {
      const line = tasks[n];
      visible(panel, !!line);
      if (line) showTask(bindParts(panelParts, panel), line);
    }
  }

  private OnBtnFinish(n: number): void {
    const line = openTasks()[n];
    if (!line) return;
    const [state, func] = [stateOfLine(line), rowOfAct(line.ActID)?.sk_getway];
    // A claimable line is claimed by its id. A running one leads on only if the activity's row has
    // an sk_getway; in any other state the tap does nothing.
    if (state === LineState.claimable) claimLine(line.AItem.id);
    else if (state === LineState.running && func) ZXGoFuncMgr.Ins.OnGoFunc(func, [WND.WndMSBlessingTask, WND.WndMSBlessing]);
  }
}

registerWindow('WndMSBlessingTask', WndMSBlessingTask, parts, { need_black: true, ani: true });
