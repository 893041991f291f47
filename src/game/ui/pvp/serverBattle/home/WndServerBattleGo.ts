/*
 * Decides whether a step of the server battle deserves a popup, and shows it. CheckPush reads step
 * and round from ServerBattleMgr, turns them into a notice number, and stops if that number's bit
 * is already set. Most notices then go straight to Open, while the registration notice waits for
 * the ranking to tell whether the player has registered. Open sets the bit and the state that
 * drawing and closing later read.
 */
import { strFormat } from '#core/base/strings';
import { Observer } from '#core/host/Observer';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { getTimeServer_DD } from '#game/model/packedTimes';
import { GetSrvWeek } from '#game/model/time';
import { UserDataMgr } from '#game/model/UserDataMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { UserData } from '#wire/UserData';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { battleHoursOf, Step } from '../steps';
import { Notice, noticeOf, pictureOfNotice } from './notices';
import { PairingCell } from './PairingCell';
import { askForRegistrants, isRegistered } from './registration';

const BATTLE_HOURS = 420000549;

const parts = { pic: Image, g_battle_group: UIComponent, title: Label, g: each(PairingCell, 0, 1), btnCheck: CheckBox, btnOK: Button };

/**
 * Bit n stands for notice n, so a guess in round 2 (6 + 2 - 1 = 7) has the value 128.
 */
const shownBits = (): number => UserDataMgr.Ins.GetData(UserData.serverBattleNotices);

/** Announces what is happening in the server battle. Each notice comes once a login, or once a week if the player has ticked the box. */
export class WndServerBattleGo extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleGo {
    return singleton(this);
  }

  /**
   * Set by Open before the window draws. OnHideWindow needs it too, to know which notice the tick
   * belongs to.
   */
  private mState: number = Notice.none;

  CheckPush(start = false, skip = false): void {
    const model = ServerBattleMgr.Ins;
    if (skip || UIMgr.Ins.IsWndVisible(WND.WndServerBattleBase)) return;
    if (start) model.StartProcess();
    // These players could not follow the notice's button to the server battle.
    if (!FuncOpen(Func.city) || !FuncOpen(Func.serverBattle) || model.IsLock()) return;
    const step = model.GetStep();
    // Must run before shownBits() is read below, or bits left from an earlier week would suppress
    // this week's notices.
    if (step !== Step.idle && step !== Step.over) forgetLastWeek();
    const notice = noticeOf(step, model.GetRound(), getTimeServer_DD());
    // During matching there is no notice either, but a window that is already open may stay.
    if (!notice && step !== Step.matching) UIMgr.Ins.CloseWindow(WND.WndServerBattleGo);
    if (!notice || shownBits() & (1 << notice)) return;
    if (notice === Notice.register) {
      // The listener is added before the request goes out. The bit is not set yet: if the player
      // turns out to be registered, it stays clear and a later CheckPush asks again.
      Observer.addEventListener(Evt.rankingArrived, this.OnRankingArrived, this);
      askForRegistrants();
    } else if (step !== Step.settingCards || model.IsCanBattle()) this.Open(notice);
  }

  Open(state: number): void {
    this.mState = state;
    // Adds one bit and keeps the others: with register (2) already stored, drawn (1 << 2 = 4)
    // gives 6.
    UserDataMgr.Ins.SetData(UserData.serverBattleNotices, shownBits() | (1 << state), false);
    // An open window is redrawn in place, so a new notice replaces the one on screen.
    if (UIMgr.Ins.IsWndVisible(WND.WndServerBattleGo)) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndServerBattleGo);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnOK, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.serverBattle, [WND.WndServerBattleGo]));
  }

  override OnInit(): void {
    this.ui.btnCheck.selected = false;
  }

  override OnUpdateUI(): void {
    const { ui, mState } = this;
    const model = ServerBattleMgr.Ins;
    ui.pic.source = pictureOfNotice(mState);
    visible(ui.g_battle_group, mState >= Notice.battle);
    // The pairings and hours exist just for the battle notices 9, 10 and 11, one for each round.
    if (mState < Notice.battle) return;
    for (const [n, cell] of ui.g.entries()) cell.Show(model.groupsOf()[n]);
    ui.title.text = strFormat(BATTLE_HOURS, ...battleHoursOf(model.GetRound()));
  }

  override OnHideWindow(): void {
    // Without the tick nothing is sent here. The mask goes out whole, with the bits set before
    // this notice.
    if (this.ui.btnCheck.selected) Msgh5new.CreateSetDIYDataReq(UserData.serverBattleNotices, shownBits() | (1 << this.mState)).send();
  }

  ReloginClearData(): void {
    this.mState = Notice.none;
    // Otherwise an answer still awaited from before the relogin could open the registration
    // notice.
    Observer.removeEventListener(Evt.rankingArrived, this.OnRankingArrived, this);
  }

  private OnRankingArrived({ data: topType }: Heard<'rankingArrived'>): void {
    // Other rankings arrive through the same event. The listener stays until the right one comes.
    if (topType !== Ranking.serverBattleRegistered) return;
    Observer.removeEventListener(Evt.rankingArrived, this.OnRankingArrived, this);
    if (!isRegistered()) this.Open(Notice.register);
  }
}

function forgetLastWeek(): void {
  const data = UserDataMgr.Ins;
  // Clears the bits at the first call in a new week; storing the week number makes later calls
  // return here.
  if (data.GetData(UserData.serverBattleNoticeWeek) === GetSrvWeek()) return;
  data.SetData(UserData.serverBattleNotices, 0);
  data.SetData(UserData.serverBattleNoticeWeek, GetSrvWeek());
}

registerWindow('WndServerBattleGo', WndServerBattleGo, parts, { ...DIALOG, opensByItself: true });
