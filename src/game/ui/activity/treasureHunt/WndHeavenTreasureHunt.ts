import { strFormat, strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { bindParts, each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { s_gift } from '#game/data/tables/s_gift';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { timeOfYYMMDDHHMM } from '#game/model/packedTimes';
import type { Heard } from '#game/msg/EventData';
import { openRules } from '#game/ui/common/openTips';
import { showRewards } from '#game/ui/common/showRewards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { registerEntrance } from '#game/ui/entrances';
import { DoAddRmb } from '#game/ui/shop/pay/DoAddRmb';
import { WND } from '#game/ui/windows';
import { DAY_MS, HOUR_MS, MINUTE_MS } from '#platform/time/durations';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { moveRunner, placeOn, showRunnerRunning, showRunnerStanding } from '../draws/runner';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { isTooLateFor } from '../frame/page/ending';
import { diamondsOfPack } from '../frame/page/offers';
import { priceOfPack } from '../frame/page/packs';
import { currentHunt, isBoughtToday, LAST_STEP, nextLineOf, openHunts } from './hunts';

const RULES = 10000276;
const PURCHASES_LEFT = 22000444;
const BUY_TO_MOVE = 22000445;
const BUY_TOMORROW = 22000450;
const TIME_LEFT = 22000460;
const COMPLETE = 22000461;
const BOUGHT = 30000066;
const OVER = 30000073;
const REACHED = 'ywbg524_2_png';
const OTHER_STEP = 'ywbg524_1_png';

const parts = {
  step: each(Component, 0, LAST_STEP),
  role_eff: UIComponent,
  item: each(Component, 0, 6),
  g_get: UIComponent,
  g_rmbTip: UIComponent,
  lbl_tipRmb: Label,
  g_lastGift: UIComponent,
  btnGet: Button,
  btnTip: Button,
};
const stepParts = { img_step: Image, rect_eff: UIComponent, g_leftTime: UIComponent, leftTime: Label, img_box: UIComponent };

const timeText = (left: number) =>
  strFormat(TIME_LEFT, Math.floor(left / DAY_MS), Math.floor(left / HOUR_MS) % 24, Math.floor(left / MINUTE_MS) % 60);
const finalGiftOf = (info: ActInfo) => s_gift.Ins.Query(info.ArrActItem[LAST_STEP]?.u32Param3 ?? 0);
const infoOf = (actId: number) => ActInfoMgr.Ins.QueryActInfo(actId);

/** The treasure hunt: one pack a day, each a step towards the chest. */
export class WndHeavenTreasureHunt extends ActPage<typeof parts> {
  static get Ins(): WndHeavenTreasureHunt {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndHeavenTreasureHunt,
    act: () => currentHunt((actId) => isBoughtToday(infoOf(actId))),
    countdown: { to: 'end', form: timeText, label: 'lbl_time' },
    atEnd: 'stay',
  };

  /** Whether a purchase has moved the runner and the move is still to be shown. */
  private mIsPlayRun = false;

  IsOpen(): boolean {
    return openHunts().length > 0;
  }

  /** The activity whose hunt is shown now. */
  GetTmpActType(): number {
    return currentHunt();
  }

  GetFlag(): boolean {
    return openHunts().some((actId) => ActInfoMgr.Ins.QueryIsCanGet(actId));
  }

  /** In milliseconds, to be compared with `now`. */
  GetEndTime(): number {
    const info = openHunts().map(infoOf).find(Boolean);
    return info ? timeOfYYMMDDHHMM(info.endTime) : 0;
  }

  /** Reading a record that is missing asks for it. */
  QueryActInfo(): void {
    const [first] = openHunts();
    if (first && FuncOpen(Func.treasureHunt)) infoOf(first);
  }

  Open(): void {
    this.OpenWnd();
  }

  /** Called when the player has dismissed the thanks for his purchase. */
  OnRctRun(): void {
    const { ui } = this;
    const step = this.info?.curPrg ?? 0;
    if (!this.mIsPlayRun || !ui.step[step - 1] || !ui.step[step]) {
      this.OnRunEnd();
      return;
    }
    const [from, to] = [step - 1, step].map((n) => bindParts(stepParts, ui.step[n]));
    for (const { rect_eff } of [from, to]) UIEffect.DelSeqAni(rect_eff);
    from.img_step.source = OTHER_STEP;
    to.img_step.source = REACHED;
    visible(from.g_leftTime, false);
    ui.btnGet.enabled = false;
    Object.assign(ui.role_eff, placeOn(ui.role_eff, from.rect_eff));
    showRunnerRunning(ui.role_eff);
    moveRunner(ui.role_eff, to.rect_eff, 4 * ZX_GLOBAL.RUNMAP_MOVE_TIME, () => this.OnRunEnd());
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
    this.tap(this.ui.btnTip, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.treasureRunnerMoved, this.OnRunnerMoved);
    this.AddObserver(Evt.newDay, this.OnNewDay);
  }

  override OnUpdateUI(): void {
    const { info } = this;
    if (!info || this.mIsPlayRun) return;
    this.PartUI_Steps(info);
    this.PartUI_Gifts(info);
    if (isBoughtToday(info)) this.CloseWnd();
  }

  override OnHideWindow(): void {
    Tween.removeTweens(this.ui.role_eff);
    this.mIsPlayRun = false;
  }

  private PartUI_Steps(info: ActInfo): void {
    const reached = Math.min(info.curPrg, LAST_STEP);
    const words =
      reached === LAST_STEP ? strGet(COMPLETE) : strFormat(isBoughtToday(info) ? BUY_TOMORROW : BUY_TO_MOVE, priceOfPack(info.u32Param2));
    UIEffect.DelSeqAni(this.ui.role_eff);
    for (const [n, control] of this.ui.step.entries()) {
      const step = bindParts(stepParts, control);
      step.img_step.source = n === reached ? REACHED : OTHER_STEP;
      step.leftTime.text = words;
      visible(step.g_leftTime, n === reached);
      visible(step.img_box, n === LAST_STEP && n !== reached);
      if (n === reached) showRunnerStanding(step.rect_eff);
      else UIEffect.DelSeqAni(step.rect_eff);
    }
  }

  private PartUI_Gifts(info: ActInfo): void {
    const { ui } = this;
    const slots = [...ui.item];
    const isComplete = info.curPrg >= LAST_STEP;
    visible(ui.g_get, isComplete);
    for (const part of [ui.g_rmbTip, ui.g_lastGift]) visible(part, !isComplete);
    ui.lbl_tipRmb.text = isTooLateFor(LAST_STEP, info) ? strGet(OVER) : strFormat(PURCHASES_LEFT, Math.max(0, LAST_STEP - info.curPrg));
    showRewards(slots.slice(3, 6), finalGiftOf(info));
    showRewards(slots.slice(6), finalGiftOf(info));
    const line = nextLineOf(info);
    if (!line) return;
    showRewards(slots.slice(0, 3), [diamondsOfPack(line.u32Param2), ...line.ArrItem]);
    ui.btnGet.enabled = !isComplete && !isBoughtToday(info);
    ui.btnGet.label = ui.btnGet.enabled ? priceOfPack(line.u32Param2) : strGet(BOUGHT);
  }

  private OnBtnGet(): void {
    const line = this.info && nextLineOf(this.info);
    if (line && !isBoughtToday(this.info)) DoAddRmb(line.u32Param2);
  }

  private OnRunnerMoved({ data: actId }: Heard<'treasureRunnerMoved'>): void {
    if (actId === this.mActID) this.mIsPlayRun = true;
  }

  private OnRunEnd(): void {
    this.mIsPlayRun = false;
    this.redraw();
  }

  private OnNewDay(): void {
    this.mActID = currentHunt();
    this.redraw();
  }
}

registerWindow('WndHeavenTreasureHunt', WndHeavenTreasureHunt, parts, { need_black: true, ani: true });
registerEntrance(Func.treasureHunt, {
  open: () => WndHeavenTreasureHunt.Ins.Open(),
  shown: (func) => FuncOpen(func) && WndHeavenTreasureHunt.Ins.IsOpen(),
  dot: (func) => FuncOpen(func) && WndHeavenTreasureHunt.Ins.GetFlag(),
  end: () => WndHeavenTreasureHunt.Ins.GetEndTime(),
});
