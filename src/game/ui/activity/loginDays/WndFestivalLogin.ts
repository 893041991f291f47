import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { FrmTimeToStr2 } from '#game/model/timeTexts';
import { WND } from '#game/ui/windows';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import type { PageSpec } from '../frame/page/ActPage';
import { isAllDone } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { DAYS_A_WEEK, eachDay, markCell, pictureCell, picturedCellParts, showChosenDay } from './dayCells';
import type { LoginDays } from './LoginDays';
import { ReSignPage, reSignableDays, stateOfDay } from './ReSignPage';

const TAKEN_MARK = 'ywwd190_png';
const MISSED_MARK = 'ywwd146_4_png';

const parts = {
  ...picturedCellParts,
  imgstate: eachDay(Image),
  hasGetMask: eachDay(UIComponent),
  g_cost: UIComponent,
  cost_icon0: Image,
  cost_num0: Label,
  toptenz_time0: Label,
};

/** A festival's week of login days, as a calendar with the chosen day below it. */
export class WndFestivalLogin extends ReSignPage<typeof parts> {
  static get Ins(): WndFestivalLogin {
    return singleton(this);
  }

  static override readonly keptAtRelogin = [...ReSignPage.keptAtRelogin, 'mSelIndex'];

  protected readonly spec: PageSpec = {
    window: WND.WndFestivalLogin,
    act: Act.festivalLogin,
    countdown: { to: 'end', form: (left) => FrmTimeToStr2(left, false, 2), label: 'toptenz_time0', standsStill: isAllDone },
  };
  private mSelIndex = 0;

  override OnCreateWindow(): void {
    this.tap(this.ui.g_day, (day) => this.OnBtnDay(day));
    this.tap(this.ui.btnGet, () => this.OnBtnGet(this.mSelIndex));
  }

  override OnInit(): void {
    this.chooseFirst((days, day) => days.isClaimable(day));
  }

  protected override get stepsDone(): number {
    const { days } = this;
    return days?.lines.filter((_, day) => days.isTaken(day)).length ?? 0;
  }

  protected override OnStepDone(): void {
    this.chooseFirst((days, day) => !days.isTaken(day));
  }

  override OnUpdateUI(): void {
    const { ui, days, mSelIndex, mCanReSignList } = this;
    if (!days) return;
    for (const [day] of ui.g_day.entries()) {
      const isMissed = mCanReSignList.includes(day);
      pictureCell(ui, day, days.lines[day]);
      markCell(ui, day, stateOfDay(days, day), day === mSelIndex);
      ui.imgstate[day].source = isMissed ? MISSED_MARK : TAKEN_MARK;
      visible(ui.hasGetMask[day], !isMissed);
      if (isMissed) visible(ui.g_hasGet[day], true);
    }
    if (!days.lines[mSelIndex]) return;
    showChosenDay(ui, days.lines[mSelIndex]);
    this.showControls(days, mSelIndex, { button: ui.btnGet, cost: ui.g_cost, icon: ui.cost_icon0, amount: ui.cost_num0 });
  }

  protected get mCanReSignList(): number[] {
    return this.days ? reSignableDays(this.days, DAYS_A_WEEK, 0) : [];
  }

  private chooseFirst(isWanted: (days: LoginDays, day: number) => boolean): void {
    const { days } = this;
    this.mSelIndex = Math.max(0, days?.lines.slice(0, DAYS_A_WEEK).findIndex((_, day) => isWanted(days, day)) ?? 0);
  }

  private OnBtnDay(day: number): void {
    this.mSelIndex = day;
    this.OnUpdateUI();
  }
}

registerWindow('WndFestivalLogin', WndFestivalLogin, parts);
registerActs(Act.festivalLogin, { page: 'WndFestivalLogin' });
