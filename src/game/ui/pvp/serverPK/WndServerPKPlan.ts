import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Scroller } from '#platform/ui/scroll/Scroller';
import { Evt } from '#wire/Evt';
import { FinalistCell } from './FinalistCell';
import { MatchCell } from './MatchCell';
import { FINAL, FIRST_ROUND } from './records';
import { replayMatch } from './replay';
import { WndServerPKMain } from './WndServerPKMain';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const parts = {
  btnTab: each(ToggleButton, 0, 3),
  scr: Scroller,
  tbl: each(MatchCell, 0, 7),
  tbl2: each(FinalistCell, 0, 1),
  winner: FinalistCell,
  btnReplay: Button,
};

const matchesIn = (round: number) => 2 ** (round - 1);
const final = () => ZXServerPKMgr.Ins.GetMatchInfo(FINAL, 1);

/** The matches of the sixteen players, with a tab for each round. The skin has one state for each number of matches. */
export class WndServerPKPlan extends UIBase<typeof parts> {
  static get Ins(): WndServerPKPlan {
    return singleton(this);
  }

  /** A relogin need not clear these, because each opening sets them. */
  static readonly keptAtRelogin = ['round'];

  private round = FINAL;

  Open(): void {
    this.round = ZXServerPKMgr.Ins.GetRound() || FINAL;
    UIMgr.Ins.OpenWindow(WND.WndServerPKPlan);
  }

  IsRound1(): boolean {
    return this.round === FINAL;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnReplay, () => replayMatch(final()));
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverPkMatchesArrived, this.fillCells);
  }

  override OnUpdateUI(): void {
    selectOnly(this.ui.btnTab, FIRST_ROUND - this.round);
    if (this.ui.scr.viewport) this.ui.scr.viewport.scrollH = 0;
    this.setCurState(String(matchesIn(this.round)));
    // The skin's new state puts the cells onto the stage, where they can be filled.
    this.whenThere(
      () => !!(this.round === FINAL ? this.ui.winner : this.ui.tbl[0]).stage,
      () => this.fillCells(),
    );
  }

  private fillCells(): void {
    const { ui, round } = this;
    if (round !== FINAL) {
      for (let n = 0; n < matchesIn(round); n++) ui.tbl[n].Show(ZXServerPKMgr.Ins.GetMatchInfo(round, n + 1));
      return;
    }
    const match = final();
    for (const [side, cell] of ui.tbl2.entries()) cell.Show(match?.GetInfoIdx(side), match?.nWinUser);
    ui.winner.Show(match?.GetWinner());
    visible(ui.btnReplay, !!match?.nWinUser);
  }

  private OnBtnTab(tab: number): void {
    if (FIRST_ROUND - tab === this.round) {
      selectOnly(this.ui.btnTab, tab);
      return;
    }
    this.round = FIRST_ROUND - tab;
    this.OnUpdateUI();
    WndServerPKMain.Ins.PartUI_Bg();
  }
}

registerWindow('WndServerPKPlan', WndServerPKPlan, parts);
