import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Ranking } from '#wire/Ranking';
import { ZXToptenzMgr } from '../../rankings/ZXToptenzMgr';
import { timeLeftText } from '../drawing';
import { WndServerBattleGuess } from '../guesses/WndServerBattleGuess';
import { WndServerBattleMap } from '../map/WndServerBattleMap';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { WndServerBattleRanking } from '../standings/WndServerBattleRanking';
import { Step } from '../steps';
import { askForRegistrants, isRegistered, NEEDED_REGISTRANTS } from './registration';
import { WndServerBattleRegisterList } from './WndServerBattleRegisterList';
import { WndServerBattleSchedule } from './WndServerBattleSchedule';

const RULES = 320000616;
const REGISTRANTS = 320000628;
const REGISTERED = 320000629;
const REGISTER = 320000630;
const REGISTRATION_OVER = 320000637;
const SITS_OUT = 320000639;

enum Tab {
  ofTheStep = -1,
  registration = 0,
  schedule = 1,
  guesses = 2,
}

const parts = {
  btnTab: each(ToggleButton, 0, 2),
  g_tab: each(UIComponent, 1, 2),
  g_register: UIComponent,
  comp_schedule: WndServerBattleSchedule,
  comp_guess: WndServerBattleGuess,
  member_num: Label,
  left_time: Label,
  btnRegister: Button,
  btnToptenz: Button,
  btnRule: Button,
  btnShop: Button,
  btnReward: Button,
};

/** The start page of the server battle, with the tabs for registration, schedule and guesses. */
export class WndServerBattleBase extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleBase {
    return singleton(this);
  }

  private mTab = Tab.registration;
  private readonly registering = new RequestGuard(Evt.serverBattleRegistered);

  Open(tab = Tab.ofTheStep): void {
    const model = ServerBattleMgr.Ins;
    if (model.IsLock()) {
      getWnd('WndServerBattleUnlock').Open();
      return;
    }
    this.mTab = tab === Tab.ofTheStep ? tabOf(model.GetStep()) : tab;
    if (tab === Tab.ofTheStep && model.GetStep() === Step.battle) WndServerBattleMap.Ins.Open();
    UIMgr.Ins.OpenWindow(WND.WndServerBattleBase);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnRule, () => openRules(RULES));
    this.tap(ui.btnShop, () => getWnd('WndShopWeekReset').Open(ShopType.serverBattle));
    this.tap(ui.btnReward, () => WndServerBattleRanking.Ins.Open());
    this.tap(ui.btnToptenz, () => WndServerBattleRegisterList.Ins.Open());
    this.tap(ui.btnRegister, () => this.OnBtnRegister());
  }

  override OnInit(): void {
    this.AddObserver(Evt.newWeek, this.OnWeekPass);
    this.AddObserver(Evt.serverBattleRegistered, ({ data: ok }) => ok && askForRegistrants());
    this.AddObserver(Evt.rankingArrived, ({ data }) => data === Ranking.serverBattleRegistered && this.PartUI_Register());
  }

  override AskServer(): void {
    askForRegistrants();
  }

  override OnUpdateUI(): void {
    const { ui, mTab } = this;
    visible(ui.g_register, mTab === Tab.registration);
    if (mTab === Tab.registration) this.PartUI_Register();
    if (mTab === Tab.schedule) ui.comp_schedule.UpdSkinName();
    else ui.comp_schedule.OnClear();
    if (mTab === Tab.guesses) ui.comp_guess.UpdSkinName();
    else ui.comp_guess.OnClear();
    this.PartUI_Tab();
    this.OnTimer();
  }

  /** Redraws for the new step. The tab of guesses is only there in some steps. */
  OnStepChanged(): void {
    if (this.mTab === Tab.guesses && !takesGuesses()) this.mTab = Tab.schedule;
    this.OnUpdateUI();
  }

  PartUI_Tab(): void {
    const { ui } = this;
    visible(ui.g_tab[Tab.schedule], ServerBattleMgr.Ins.GetStep() >= Step.announced);
    visible(ui.g_tab[Tab.guesses], takesGuesses());
    selectOnly(ui.btnTab, this.mTab);
    if (this.mTab === Tab.guesses) ui.comp_guess.OnFlag();
  }

  OnTimer(): void {
    if (this.mTab === Tab.registration) this.ui.left_time.text = timeLeftText(ServerBattleMgr.Ins.GetTimeRegisterLeft());
    if (this.mTab === Tab.guesses) this.ui.comp_guess.OnTimer();
  }

  ReloginClearData(): void {
    this.mTab = Tab.registration;
  }

  private PartUI_Register(): void {
    const { ui } = this;
    ui.member_num.text = strFormat(REGISTRANTS, ZXToptenzMgr.Ins.GetAmount(Ranking.serverBattleRegistered), NEEDED_REGISTRANTS);
    ui.btnRegister.enabled = !isRegistered();
    ui.btnRegister.label = strGet(isRegistered() ? REGISTERED : REGISTER);
  }

  private OnBtnRegister(): void {
    this.registering.send(MsgCommon.ServerBattleRegister(), (ok) => {
      if (ok) return;
      // On a slow line, the button can be tapped again before the list names the player. The second request is refused.
      if (isRegistered()) successTip_strGet(REGISTERED);
      else errorTip_strGet(ServerBattleMgr.Ins.GetTimeRegisterLeft() > 0 ? SITS_OUT : REGISTRATION_OVER);
    });
  }

  private OnBtnTab(tab: Tab): void {
    const isNew = tab !== this.mTab;
    this.mTab = tab;
    if (isNew) this.OnUpdateUI();
    else this.PartUI_Tab();
  }

  private OnWeekPass(): void {
    this.mTab = Tab.registration;
    askForRegistrants();
    this.OnUpdateUI();
  }
}

function tabOf(step: Step): Tab {
  if (step === Step.registration || step === Step.matching) return Tab.registration;
  return step === Step.guessing ? Tab.guesses : Tab.schedule;
}

const takesGuesses = (): boolean => ServerBattleMgr.Ins.GetStep() >= Step.guessing && !ServerBattleMgr.Ins.lacksOpponent;

registerWindow('WndServerBattleBase', WndServerBattleBase, parts);
registerEntrance(Func.serverBattle, { inCity: true, open: () => WndServerBattleBase.Ins.Open() });
