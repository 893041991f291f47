import { strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { NormalMap } from '#game/flag/check';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { checkRoomForHeroes } from '#game/ui/hero/recruit/bagRoom';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { UserRecord } from '#wire/UserRecord';
import { CrazyUnlock } from './crazyRounds';

export enum ChooseKind {
  /** Cannot be chosen yet; the value is a `CrazyUnlock`. */
  locked = 1,
  /** Can be drawn; the value is a draw type. */
  take = 2,
}

const OPENS_AFTER_MAP = 10000023;
const QUESTIONS = { [ChooseKind.locked]: 10000024, [ChooseKind.take]: 10000025 };
const TOWER_MAP = 25;
/** How many heroes a ten-draw brings. */
const HEROES = 10;

const parts = { Content0: Label, check: CheckBox, Btn_Yes: Button, Btn_No: Button };

/** Opens after a tap on one of the ten-draws. If that is locked, it leads to what the round asks for. If not, the player can take it. */
export class WndChooseConfirm extends UIBase<typeof parts> {
  static get Ins(): WndChooseConfirm {
    return singleton(this);
  }

  /** The switch holds until the client restarts, and each opening brings its own choice. */
  static readonly keptAtRelogin = ['skipsDialog', 'choice'];

  private choice = { kind: ChooseKind.locked, value: 0, taken: 0 };
  private skipsDialog = false;
  private readonly taking = new RequestGuard([Evt.userRecordArrived, UserRecord.crazyLottery]);

  Open(kind: ChooseKind, value = 0, taken = 0): void {
    this.choice = { kind, value, taken };
    if (this.skipsDialog) this.OnBtnYes();
    else UIMgr.Ins.OpenWindow(WND.WndChooseConfirm);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.Btn_Yes, () => this.OnBtnYes());
    this.tap(this.ui.Btn_No, () => this.SimpleClose());
    this.AddCtrlLsn(this.ui.check, this.OnCheck, Events.CHANGE);
  }

  override OnUpdateUI(): void {
    for (const part of ['Content1', 'prompt', 'Btn_Yes2']) visible(this.ctr(part), false);
    this.ui.Content0.text = strGet(QUESTIONS[this.choice.kind]);
    this.ui.check.selected = this.skipsDialog;
  }

  private OnCheck(): void {
    this.skipsDialog = this.ui.check.selected;
  }

  private OnBtnYes(): void {
    const { kind, value, taken } = this.choice;
    if (kind === ChooseKind.locked) {
      goToUnlock(value);
      UIMgr.Ins.CloseWindow(WND.Wnd_Crazy_Ten);
    } else if (!taken && checkRoomForHeroes(HEROES, () => UIMgr.Ins.CloseWindow(WND.Wnd_Crazy_Ten))) {
      if (!this.taking.send(MsgCommon.CreateUserCrazyLotteryReqReq(value, 1))) return;
    }
    UIMgr.Ins.CloseWindow(WND.WndChooseConfirm);
  }
}

function goToUnlock(unlock: CrazyUnlock): void {
  if (unlock === CrazyUnlock.mainLine) getWnd('WndBattle').OnBtnTab(TabNo.fight);
  else if (unlock === CrazyUnlock.teamLevel) getWnd('WndRapidFight').Open();
  else if (unlock !== CrazyUnlock.trialTower) return;
  else if (NormalMap(TOWER_MAP).bOpen) getWnd('WndTrialTower').OpenWindow();
  else errorTip_strFormat(OPENS_AFTER_MAP, TOWER_MAP);
}

registerWindow('WndChooseConfirm', WndChooseConfirm, parts, DIALOG);
