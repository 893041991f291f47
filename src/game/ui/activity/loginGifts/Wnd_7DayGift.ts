import { strFormat } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { ItemBase } from '#game/data/ItemBase';
import { heroOfChip, IsCardChip } from '#game/data/itemKinds';
import { FuncOpen } from '#game/flag/check';
import type { ActInfo } from '#game/model/ActInfo';
import { item } from '#game/ui/common/item';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { HeroInfo } from '#game/ui/hero/list/HeroInfo';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, isClaimableLine, linesOf, stateOfLine } from '../frame/page/lines';
import { claimLine } from '../frame/page/requests';
import { registerActs } from '../frame/registry';
import { cellParts, DAYS_A_WEEK, eachDay, markCell, showDayButton } from '../loginDays/dayCells';
import { tipOfNextGift, withOwnEntrance } from './giftDays';

const SEVEN_DAYS = 2;
/** The text id with the name of the first day. Those of the other six follow it. */
const FIRST_DAY = 22000217;
/** For each preview button, the day (from 0) whose hero it shows. */
const HERO_DAYS = [1, 6];
const PREVIEW_STAR = 13;

const parts = {
  ...cellParts,
  gift: eachDay(Component),
  giftName: eachDay(Label),
  showItem: each(Component, 0, 3),
  btnCardInfo: each(Button, 0, 1),
};

/** The gifts of a player's first seven days. */
export class Wnd_7DayGift extends ActPage<typeof parts> {
  static get Ins(): Wnd_7DayGift {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.Wnd_7DayGift, act: SEVEN_DAYS, redraw: { acts: 'any' } };
  private mSelDay = 0;

  get AInfo(): ActInfo | undefined {
    return this.info;
  }

  Open(): void {
    if (this.AInfo && FuncOpen(Func.sevenDayGift, true)) this.OpenWnd();
  }

  GetShowTip(): string {
    return tipOfNextGift(SEVEN_DAYS);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_day, (day) => this.OnSelDay(day));
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
    this.tap(this.ui.btnCardInfo, (n) => this.OnBtnCardInfo(HERO_DAYS[n]));
  }

  override OnInit(): void {
    this.chooseNextDay();
  }

  protected override OnShownActChanged(): void {
    this.chooseNextDay();
    super.OnShownActChanged();
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    for (const [day, line] of this.days.entries()) {
      const headline = headlineOf(line);
      markCell(ui, day, stateOfLine(line), day === this.mSelDay);
      visible(ui.gift[day], !!headline);
      visible(ui.giftName[day], !!headline);
      if (!headline) continue;
      item.SetType(ui.gift[day], headline.itemType, headline.itemNum);
      item.SetBaseName(ui.giftName[day], headline);
    }
    this.PartUI_ShowGift();
  }

  override OnHideWindow(): void {
    this.mSelDay = 0;
    if (UIMgr.Ins.IsWndVisible(WND.WndMapEntrance)) getWnd('WndMapEntrance').OnUpdateUI();
    Observer.dispatchEvent(Evt.entrancesRebuild);
  }

  private get days(): ActLine[] {
    return linesOf(SEVEN_DAYS).slice(0, DAYS_A_WEEK);
  }

  /** Chooses the first day that is due, or else tomorrow. */
  private chooseNextDay(): void {
    const due = this.days.findIndex(isClaimableLine);
    this.mSelDay = due >= 0 ? due : Math.min(this.AInfo?.curPrg ?? 0, DAYS_A_WEEK - 1);
  }

  private PartUI_ShowGift(): void {
    const line = this.days[this.mSelDay];
    if (!line) return;
    showRewards(this.ui.showItem, line.AItem.ArrItem);
    this.ui.showDay.text = strFormat(FIRST_DAY + this.mSelDay);
    showDayButton(this.ui.btnGet, stateOfLine(line));
  }

  private OnSelDay(day: number): void {
    if (day === this.mSelDay) return;
    this.mSelDay = day;
    this.OnUpdateUI();
  }

  private OnBtnGet(): void {
    const line = this.days[this.mSelDay];
    if (isClaimableLine(line)) claimLine(line.AItem.id);
  }

  private OnBtnCardInfo(day: number): void {
    const hero = this.days[day] && headlineOf(this.days[day]);
    if (hero) getWnd('WndHeroMain').Open({ card: HeroInfo.preview(hero.itemType, PREVIEW_STAR), bSingle: true });
  }
}

/** The first reward of a day. Pieces of a hero are shown as the hero himself. */
function headlineOf({ AItem }: ActLine): ItemBase | undefined {
  const [first] = AItem.ArrItem;
  return first && IsCardChip(first.itemType) ? new ItemBase(heroOfChip(first.itemType), 1) : first;
}

registerWindow('Wnd_7DayGift', Wnd_7DayGift, parts, DIALOG);
registerEntrance(Func.sevenDayGift, { open: () => Wnd_7DayGift.Ins.Open() });
registerActs(
  SEVEN_DAYS,
  withOwnEntrance(Func.sevenDayGift, () => Wnd_7DayGift.Ins),
);
