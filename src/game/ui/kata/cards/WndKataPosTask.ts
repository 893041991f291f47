/*
 * Shows the tasks and the reward for the next equipped position and requests its opening. `Open`
 * has to run first: it fixes how many positions are opened and loads the tasks of the following
 * one, and the display, the reward and the request all work from these two fields. The button for
 * the request is enabled once the tasks are done.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { s_gift } from '#game/data/tables/s_gift';
import { s_kata_card } from '#game/data/tables/s_kata_card';
import type { s_kata_task_item } from '#game/data/tables/s_kata_task';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { showRewards } from '#game/ui/common/showRewards';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { KATA_DIALOG } from './display';
import { E_KATA_PKG_TYPE } from './KataInfo';
import { isTaskDone, tasksOf } from './positionTasks';
import { ZXKataMgr } from './ZXKataMgr';

const parts = {
  g_achi: each(Group, 0, 3),
  achi_desc: each(Label, 0, 3),
  img_done: each(Image, 0, 3),
  btnGo: each(Button, 0, 3),
  item: each(Component, 0, 3),
  btnActive: Button,
  flag: Image,
};

const wayTo = (task: s_kata_task_item): number => s_achieve_getway.Ins.Query(task.sk_achieve_type);

/** The tasks that open the next equipped position, and their reward. It keeps showing the position for which it was opened. */
export class WndKataPosTask extends UIBase<typeof parts> {
  static get Ins(): WndKataPosTask {
    return singleton(this);
  }

  /**
   * The highest opened position at the time of `Open`. The request asks for the one after it, even
   * if the number has changed meanwhile.
   */
  private mMaxPos = 0;
  private mArrTask: readonly s_kata_task_item[] = [];
  private readonly opening = new RequestGuard(Evt.kataPositionAnswered);

  Open(): void {
    // Both fields are set before the window opens, because `OnUpdateUI` reads them.
    this.mMaxPos = ZXKataMgr.Ins.GetMaxPos(E_KATA_PKG_TYPE.inpos);
    this.mArrTask = tasksOf(this.mMaxPos + 1);
    UIMgr.Ins.OpenWindow(WND.WndKataPosTask);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGo, (slot) => ZXGoFuncMgr.Ins.OnGoFunc(wayTo(this.mArrTask[slot])));
    this.tap(this.ui.btnActive, () => this.OnBtnActive());
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    for (const [slot, line] of ui.g_achi.entries()) {
      const task = this.mArrTask.at(slot);
      visible(line, !!task);
      // The other parts of an unused slot keep their old content, as its whole group is hidden.
      if (!task) continue;
      ui.achi_desc[slot].text = task.sk_desc;
      visible(ui.img_done[slot], isTaskDone(task));
      // A task whose way is 0 gets no button even while it is unfinished, so a tap on a visible
      // one has somewhere to lead.
      visible(ui.btnGo[slot], !isTaskDone(task) && !!wayTo(task));
    }
    // `every` is true for an empty list, so a position without tasks can be opened at once.
    ui.btnActive.enabled = this.mArrTask.every(isTaskDone);
    visible(ui.flag, ui.btnActive.enabled);
    showRewards(ui.item, this.reward);
  }

  ReloginClearData(): void {
    this.mMaxPos = 0;
    this.mArrTask = [];
  }

  private get reward(): ItemBase[] {
    // The gifts are indexed from 0 and the positions from 1, so with 4 opened, entry 4 is the
    // reward for position 5. Past the end of the gifts, 0 is queried instead.
    return s_gift.Ins.Query(ZX_GLOBAL.KATA_POS_GIFT[this.mMaxPos] ?? 0);
  }

  private OnBtnActive(): void {
    // Only rewards found in the card table need room in the bag, and they count by amount: 2 of
    // one card and 100 of some other item make 2. If there is no room for them, nothing is sent
    // and the window stays open.
    const cards = this.reward.reduce((count, { itemType, itemNum }) => count + (s_kata_card.Ins.Query(itemType) ? itemNum : 0), 0);
    if (!ZXKataMgr.Ins.hasRoomFor(cards)) return;
    this.opening.send(MsgCommon.CreateKataActivePos(E_KATA_PKG_TYPE.inpos, this.mMaxPos + 1), this.thenClose());
  }
}

registerWindow('WndKataPosTask', WndKataPosTask, parts, KATA_DIALOG);
