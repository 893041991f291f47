/*
 * Leads the player into the roguelike and back to where he stopped. A battle in progress comes
 * first, then the map of a running run, and only without either does he stay in this window to
 * choose a camp. The progress itself lives in RoguelikeMgr; the window redraws whenever
 * roguelikeProgressArrived is sent. What it keeps is the chosen tab and the current visit, and
 * both start anew when it is hidden.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { BtlKind } from '#game/battle/flow/BtlKind';
import { BtlTypeMgr } from '#game/battle/flow/BtlTypeMgr';
import { s_config } from '#game/data/tables/s_config';
import { FuncOpen } from '#game/flag/check';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { type FloorVisit, WndRoguelikeChoice_Tbl } from './floor/WndRoguelikeChoice_Tbl';
import { WndRoguelikeHeroChoice } from './floor/WndRoguelikeHeroChoice';
import { WndRoguelikeTop } from './floor/WndRoguelikeTop';
import { WndRoguelikeMap } from './map/WndRoguelikeMap';
import { RoguelikeMgr } from './RoguelikeMgr';

const TRIES_LEFT = 420000605;
const NO_TRY_LEFT = 420000637;
const RULES = 420000643;
const FIRST_MAP = 1;

/**
 * The values are also the indexes of the buttons in btnTab, so both must keep the same order.
 */
enum Tab {
  challenge,
  ranking,
}

const parts = { DataList: rows(WndRoguelikeChoice_Tbl), fightNum: Label, btnTab: each(ToggleButton, 0, 1), btnRule: Button };

/** The entry of the roguelike: the current floor, and a tab for the ranking. */
export class WndRoguelikeChoice extends UIBase<typeof parts> {
  static get Ins(): WndRoguelikeChoice {
    return singleton(this);
  }

  private mTab = Tab.challenge;
  /**
   * The row for the floor notes in this object for which progress it last turned the ring. The
   * same object must therefore be passed on every redraw: a new one would turn the ring away from
   * the camp that the player has picked.
   */
  private visit: FloorVisit = {};
  private readonly claiming = new ClaimGuard(Evt.roguelikeProgressArrived);

  /** Opens the place where the player has stopped: his battle, his map, or this window. */
  Open(): void {
    if (!FuncOpen(Func.roguelike, true)) return;
    const battle = BtlTypeMgr.Ins.GetBtlOfKind(BtlKind.roguelike);
    if (battle) {
      BtlTypeMgr.Ins.ContinueBtl(battle);
      return;
    }
    UIMgr.Ins.OpenWindow(WND.WndRoguelikeChoice);
    // Without a run this does nothing and the window just opened stays in front.
    resumeRun();
  }

  OnBtnGo(camp: number): void {
    // Until the server has reported any progress, GetLeftNum returns the full daily number and
    // GetCurFloor returns 1, so a new player can start at once.
    const maze = RoguelikeMgr.Ins;
    // The last run of the day goes on, although no try is left.
    if (resumeRun()) return;
    if (maze.GetLeftNum()) WndRoguelikeHeroChoice.Ins.Open([maze.GetCurFloor(), camp, FIRST_MAP]);
    else errorTip_strGet(NO_TRY_LEFT);
  }

  Claim(box: number): void {
    this.claiming.send(MsgCommon.CreateUserRoguelikeRecvCampGiftReq(box));
  }

  /**
   * Only resets the tab. It does not close the ranking, since that has already happened.
   */
  OnRankingClosed(): void {
    this.mTab = Tab.challenge;
    this.PartUI_Bottom();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(this.ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.roguelikeProgressArrived, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    // Progress may arrive while the window has no skin, and then there are no controls to fill.
    if (!this.curSkin) return;
    this.PartUI_Bottom();
    fillList(this.ui.DataList, [this.visit]);
  }

  override OnHideWindow(): void {
    // The ranking is a window of its own and would otherwise stay open after this one is gone.
    UIMgr.Ins.CloseWindow(WND.WndRoguelikeTop);
    this.mTab = Tab.challenge;
    this.visit = {};
  }

  private PartUI_Bottom(): void {
    selectOnly(this.ui.btnTab, this.mTab);
    this.ui.fightNum.text = strFormat(TRIES_LEFT, RoguelikeMgr.Ins.GetLeftNum(), s_config.Ins.QueryVal('ROGUELIKE_DAILY_CHALLENGE_NUM'));
  }

  private OnBtnTab(tab: Tab): void {
    if (tab !== this.mTab) {
      this.mTab = tab;
      if (tab === Tab.ranking) UIMgr.Ins.OpenPage(() => WndRoguelikeTop.Ins.Open());
      else UIMgr.Ins.CloseWindow(WND.WndRoguelikeTop);
    }
    // This also runs when the current tab is tapped again, because the tap can switch the toggle
    // button off by itself.
    this.PartUI_Bottom();
  }
}

/** Opens the map of the current run. Returns false if there is no run. */
function resumeRun(): boolean {
  // Before the first progress message there is no info, which counts as no run.
  const info = RoguelikeMgr.Ins.GetUserInfo();
  if (info?.isRunning) WndRoguelikeMap.Ins.Open(info.Floor, info.u8Camp, info.u8Number);
  return !!info?.isRunning;
}

registerWindow('WndRoguelikeChoice', WndRoguelikeChoice, parts, { fullScr: { keepWnds: [] }, needSkins: ['Roguelike_Camp_tblSkin'] });
registerEntrance(Func.roguelike, { open: () => WndRoguelikeChoice.Ins.Open() });
