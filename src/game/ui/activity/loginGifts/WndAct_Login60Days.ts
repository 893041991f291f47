import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Func } from '#wire/Func';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { isClaimedLine, linesOf, stateOfLine } from '../frame/page/lines';
import { registerActs } from '../frame/registry';
import { DAYS_A_WEEK, markCell, pictureCell, picturedCellParts, showChosenDay, showDayButton } from '../loginDays/dayCells';
import { claimAfterDayBefore, tipOfNextGift, withOwnEntrance } from './giftDays';

const SIXTY_DAYS = 56;

const parts = { ...picturedCellParts, btnL: Button, btnR: Button };

/** The gifts of sixty login days, a week a page. They are taken in order, and the next week shows when this one's last gift is taken. */
export class WndAct_Login60Days extends ActPage<typeof parts> {
  static get Ins(): WndAct_Login60Days {
    return singleton(this);
  }

  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'mSelIndex'];

  protected readonly spec: PageSpec = { window: WND.WndAct_Login60Days, act: SIXTY_DAYS };
  private mSelIndex = 0;

  Open(): void {
    if (this.info) this.OpenWnd();
  }

  GetShowTip(): string {
    return tipOfNextGift(SIXTY_DAYS);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.g_day, (cell) => this.OnBtnDay(cell));
    this.tap(this.ui.btnL, () => this.OnBtnPage(-1));
    this.tap(this.ui.btnR, () => this.OnBtnPage(1));
    this.tap(this.ui.btnGet, () => claimAfterDayBefore(SIXTY_DAYS, this.mSelIndex));
  }

  override OnInit(): void {
    this.chooseNextDay();
  }

  protected override OnShownActChanged(): void {
    this.chooseNextDay();
    super.OnShownActChanged();
  }

  override OnUpdateUI(): void {
    if (!this.info) return;
    const { ui, pageStart, mSelIndex } = this;
    const lines = linesOf(SIXTY_DAYS);
    for (const [cell] of ui.g_day.entries()) {
      const line = lines[pageStart + cell];
      pictureCell(ui, cell, line?.AItem);
      if (line) markCell(ui, cell, stateOfLine(line), pageStart + cell === mSelIndex);
    }
    const nextStart = pageStart + DAYS_A_WEEK;
    visible(ui.btnL, pageStart > 0);
    visible(ui.btnR, nextStart < lines.length && isClaimedLine(lines[nextStart - 1]));
    if (!lines[mSelIndex]) return;
    showChosenDay(ui, lines[mSelIndex].AItem);
    showDayButton(ui.btnGet, stateOfLine(lines[mSelIndex]));
  }

  private get pageStart(): number {
    return this.mSelIndex - (this.mSelIndex % DAYS_A_WEEK);
  }

  private chooseNextDay(): void {
    this.mSelIndex = Math.max(
      0,
      linesOf(SIXTY_DAYS).findIndex((line) => !isClaimedLine(line)),
    );
  }

  private OnBtnPage(step: number): void {
    this.OnBtnDay(step * DAYS_A_WEEK);
  }

  private OnBtnDay(cell: number): void {
    this.mSelIndex = Math.max(0, this.pageStart + cell);
    this.OnUpdateUI();
  }
}

registerWindow('WndAct_Login60Days', WndAct_Login60Days, parts, DIALOG);
registerEntrance(Func.sixtyDayLogin, { open: () => WndAct_Login60Days.Ins.Open() });
registerActs(
  SIXTY_DAYS,
  withOwnEntrance(Func.sixtyDayLogin, () => WndAct_Login60Days.Ins),
);
