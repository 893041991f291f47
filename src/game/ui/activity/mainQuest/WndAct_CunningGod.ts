import { strFormat, strGet } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { heroOfChip } from '#game/data/itemKinds';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_achieve_getway } from '#game/data/tables/s_achieve_getway';
import { s_gift } from '#game/data/tables/s_gift';
import { s_main_quest } from '#game/data/tables/s_main_quest';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { msUntil } from '#game/model/packedTimes';
import { TaskMgr, TaskType } from '#game/model/TaskMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { item } from '#game/ui/common/item';
import { setComponentGray } from '#game/ui/common/main/colours';
import { registerEntrance } from '#game/ui/entrances';
import { WndBattleInfo } from '#game/ui/hub/hud/WndBattleInfo';
import { showHeroAtHisBest } from '#game/ui/shop/vip/showcase';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { isReached, MAIN_QUEST_ACT, mAchiArr, mapProgress } from './mainQuestGoals';

const REACHED = 10000306;
const GO = 22000214;
const MAPS_PASSED = 22000212;
const GOALS_REACHED = 22000213;
const NOT_YET = 30000000;
const CLAIM = 30000001;
const CLAIMED = 22000192;

/** The quest's row in `s_main_quest`. */
const QUEST = 1;

const parts = {
  btnCardInfo: Button,
  btnDay: each(Button, 0, 2),
  item: each(Component, 0, 2),
  txt_prg: Label,
  txt_prg1: Label,
  btnGet: Button,
  flag_Get: UIComponent,
  g_leftTime: UIComponent,
  leftTime: Label,
};

/** Three goals for a player's first days, and a hero for reaching all of them. */
export class WndAct_CunningGod extends ActPage<typeof parts> {
  static get Ins(): WndAct_CunningGod {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_CunningGod,
    act: MAIN_QUEST_ACT,
    countdown: { to: 'end', form: 'hours', label: 'leftTime', onTick: (left) => visible(this.ui.g_leftTime, left > 0) },
    atEnd: 'stay',
  };

  private readonly claiming = new ClaimGuard(Evt.mainQuestUpdated);

  Open(): void {
    this.OpenWnd();
  }

  IsCanGet(): boolean {
    return mAchiArr.every(isReached) && TaskMgr.Ins.GetOrder(TaskType.mainQuest) >= 0;
  }

  IsDone(): boolean {
    return !!TaskMgr.Ins.GetTaskData(TaskType.mainQuest) && TaskMgr.Ins.GetOrder(TaskType.mainQuest) < 0;
  }

  /** A reward that was earned can be fetched after the end. */
  IsOpen(): boolean {
    const { info } = this;
    return !!info && ((msUntil(info.endTime) > 0 && !this.IsDone()) || this.IsCanGet());
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnCardInfo, () => this.OnBtnCardInfo());
    this.tap(this.ui.btnDay, (k) => goTo(mAchiArr[k]));
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
  }

  override OnInit(): void {
    for (const type of mAchiArr) this.subscriptions.on(AchieveObserver, type, this.redraw);
  }

  override OnUpdateUI(): void {
    if (!this.curSkin || !this.info) return;
    const { ui } = this;
    for (const [k, type] of mAchiArr.entries()) {
      const gift = s_gift.Ins.QueryFirstItem(ZX_GLOBAL.CUNNUNG_GOD_ACHI_GIFT[k]);
      ui.btnDay[k].enabled = !isReached(type);
      ui.btnDay[k].label = strGet(isReached(type) ? REACHED : GO);
      if (gift) item.SetBase(ui.item[k], gift);
    }
    const maps = mapProgress();
    if (maps) ui.txt_prg.text = strFormat(MAPS_PASSED, maps);
    this.showReward(mAchiArr.filter(isReached).length);
  }

  override OnHideWindow(): void {
    if (WndBattleInfo.Ins.curSkin) WndBattleInfo.Ins.OnUpdateUI();
    Observer.dispatchEvent(Evt.entrancesRebuild);
  }

  private showReward(reached: number): void {
    const { txt_prg1, btnGet, flag_Get } = this.ui;
    const [hasAll, canGet] = [reached === mAchiArr.length, this.IsCanGet()];
    txt_prg1.text = strFormat(GOALS_REACHED, `${reached}/${mAchiArr.length}`);
    btnGet.enabled = !hasAll || canGet;
    setComponentGray(btnGet, !canGet);
    btnGet.label = strGet(canGet ? CLAIM : hasAll && this.IsDone() ? CLAIMED : NOT_YET);
    visible(flag_Get, canGet);
  }

  private OnBtnGet(): void {
    if (this.IsCanGet()) this.claiming.send(MsgKVRE.CreateGetMainRewardReq(TaskType.mainQuest));
  }

  private OnBtnCardInfo(): void {
    const reward = s_gift.Ins.QueryFirstItem(s_main_quest.Ins.Query(QUEST)?.sk_gift_id ?? 0)?.itemType;
    if (!reward || !this.info) return;
    showHeroAtHisBest(heroOfChip(reward));
    this.CloseWnd();
  }
}

function goTo(type: number): void {
  if (!s_achieve.Ins.AchieveTypeIsDone(type)) ZXGoFuncMgr.Ins.OnGoFunc(s_achieve_getway.Ins.Query(type), [WND.WndAct_CunningGod]);
}

registerWindow('WndAct_CunningGod', WndAct_CunningGod, parts, DIALOG);
registerActs(MAIN_QUEST_ACT, { onlyDot: () => WndAct_CunningGod.Ins.IsCanGet() });
registerEntrance(Func.mainQuestRewards, {
  open: () => WndAct_CunningGod.Ins.Open(),
  shown: (func) => FuncOpen(func) && WndAct_CunningGod.Ins.IsOpen(),
  dot: (func) => FuncOpen(func) && WndAct_CunningGod.Ins.IsCanGet(),
});
