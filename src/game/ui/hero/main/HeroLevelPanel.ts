import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { ZXTimer } from '#core/base/ZXTimer';
import { Observer } from '#core/host/Observer';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_card_lev } from '#game/data/tables/s_card_lev';
import { s_league_lev } from '#game/data/tables/s_league_lev';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { TouchEvents } from '#platform/input/TouchEvent';
import { BitmapLabel } from '#platform/ui/BitmapLabel';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserData } from '#wire/UserData';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { HeroPanel } from './HeroPanel';
import { HeroTab } from './heroTabs';
import { type LevelOffer, type LevelStep, lackingFor, NO_STEP, offeredStep, offerFor, skillChange } from './levelSteps';

const TO_THE_CRYSTAL = 440000087;
const LEAGUE_LEVEL_NEEDED = 410000256;
const RAISE_TO_QUALITY = 320000056;
const LEVELS_UP = 510000536;
const BREAK_THROUGH = 510000537;
const SITS_IN_CRYSTAL = 20000106;

const ENOUGH = 0x0ec000;
const TOO_LITTLE = 0xfa3b3b;

/** Pictures that are shown in place of the costs. */
const NOTICES: Partial<Record<LevelOffer, string>> = { crystal: 'ywwd428_png', inSlot: 'ywmain007_53_png', highest: 'ywmain007_51_png' };

const parts = {
  card_lev: BitmapLabel,
  /** The highest level for his star. */
  text_lev: Label,
  g_arrow_lev: Group,
  ani_arrow: TweenGroup,
  g_cost: Group,
  g_exp: Group,
  lblExp: Label,
  g_money: Group,
  lblMoney: Label,
  g_breach: Group,
  lblBreach: Label,
  /** Shown in a preview in place of the costs. */
  txt_intro: Label,
  g_Max: Group,
  imgMax: Image,
  g_league: Group,
  leagueMax: Label,
  g_levUp: Group,
  btnUp: Button,
  f_levUp: Image,
};

/** A hero's level, what the next ones cost, and the button that raises him: once by a tap, or for as long as it is held. */
export class HeroLevelPanel extends HeroPanel<typeof parts> {
  /** The levels that a tap on the button buys, and their costs. */
  step: Readonly<LevelStep> = NO_STEP;
  /** Undefined in a preview. */
  private mBtnUpState?: LevelOffer;
  private readonly mTimerUplev = new ZXTimer(ZX_GLOBAL.CARD_LEV_UP_TRANSLATE);
  /** Set when holding the button has raised him, so that lifting the finger does not count as a tap. */
  private wasHeld = false;
  /** Set from the tap on the button until the question about the breakthrough has been answered. */
  isConfirming = false;
  private readonly guard = new RequestGuard(Evt.cardLevelUpAnswered);

  /** Whether a level-up waits for the player's confirmation or for the server. */
  private get mBLevUp(): boolean {
    return this.isConfirming || this.guard.busy;
  }

  override OnCreate(): void {
    const { btnUp } = this.ui;
    this.tap(btnUp, () => this.OnBtnUp());
    this.AddCtrlLsn(btnUp, this.OnBtnLevUp_TouchBegin, TouchEvents.BEGIN);
    for (const end of [TouchEvents.END, TouchEvents.RELEASE_OUTSIDE, TouchEvents.CANCEL])
      this.AddCtrlLsn(btnUp, this.OnBtnLevUp_TouchEnd, end);
  }

  override OnInit(): void {
    this.subscriptions.on(this.mTimerUplev, Events.TIMER, this.OnTimerUpLev);
    this.subscriptions.on(Observer, Evt.bagRecordChanged, this.PartUI_LevUp);
    this.subscriptions.on(AttrObser, Item.gold, this.PartUI_LevUp);
  }

  OnUpdateUI(): void {
    this.PartUI_LevUp();
  }

  override OnHide(): void {
    super.OnHide();
    this.mTimerUplev.stop();
    this.StopUITween(this.ui.ani_arrow);
    this.guard.free();
    this.LevUpEnd();
  }

  /** Called when the window that confirms a level-up has closed. */
  LevUpEnd(): void {
    this.isConfirming = false;
  }

  private PartUI_LevUp(): void {
    const { ui, mCard: hero } = this;
    const offer = hero.CInfo && offerFor(hero);
    const isLevelUp = offer === 'levelUp';
    const notice = offer && NOTICES[offer];
    this.mBtnUpState = offer;
    this.step = isLevelUp ? offeredStep(hero) : NO_STEP;

    ui.card_lev.font = ZxCrystalSlotMgr.Ins.IsIntSlot(hero.idCard) ? 'hero_level_crystal_fnt' : 'hero_level_fnt';
    ui.card_lev.text = String(hero.CrystalLev);
    ui.text_lev.text = `/${s_card_lev.Ins.QueryMaxLev(hero.u32Star)}`;
    for (const part of [ui.text_lev, ui.g_arrow_lev, ui.g_cost]) visible(part, isLevelUp);
    if (isLevelUp) this.PlayUITween(ui.ani_arrow, 0);
    else this.StopUITween(ui.ani_arrow);
    ui.txt_intro.text = offer ? '' : (s_card.Ins.Query(hero.idCardType)?.sk_intro ?? '');
    visible(ui.g_Max, !!notice);
    ui.imgMax.source = notice;
    visible(ui.g_league, offer === 'leagueCap');
    if (offer === 'leagueCap') ui.leagueMax.text = strFormat(LEAGUE_LEVEL_NEEDED, nextLeagueLevel());

    ui.btnUp.label = this.buttonLabel();
    visible(ui.g_levUp, !!ui.btnUp.label);
    visible(ui.f_levUp, isLevelUp && !lackingFor(this.step));
    showCost(ui.g_exp, ui.lblExp, Item.heroExperience, this.step.need_exp);
    showCost(ui.g_money, ui.lblMoney, Item.gold, this.step.need_money);
    showCost(ui.g_breach, ui.lblBreach, Item.breakthroughStone, this.step.need_stone);
  }

  /** The label of the button; empty if the button has nothing to offer. */
  private buttonLabel(): string {
    switch (this.mBtnUpState) {
      case 'crystal':
        return strGet(TO_THE_CRYSTAL);
      case 'starUp':
        return strFormat(RAISE_TO_QUALITY, s_card_frame.Ins.QueryQua(this.mCard.u32Star + 1) || 0);
      case 'levelUp':
        return this.step.need_stone ? strGet(BREAK_THROUGH) : strFormat(LEVELS_UP, this.step.add_lev);
      default:
        return '';
    }
  }

  private OnBtnLevUp_TouchBegin(): void {
    this.wasHeld = false;
    this.mTimerUplev.reset();
    if (this.mBtnUpState === 'levelUp') this.mTimerUplev.start();
  }

  private OnBtnLevUp_TouchEnd(): void {
    this.mTimerUplev.stop();
  }

  private OnTimerUpLev(): void {
    this.wasHeld = true;
    this.OnBtnLevUp();
  }

  private OnBtnUp(): void {
    if (this.wasHeld) this.wasHeld = false;
    else if (this.mBtnUpState === 'crystal') ZXGoFuncMgr.Ins.OnGoFunc(Func.crystalSlots, [WND.WndHeroMain]);
    else if (this.mBtnUpState === 'starUp') this.wnd.OnBtnTab(HeroTab.starUp);
    else this.OnBtnLevUp();
  }

  private OnBtnLevUp(): void {
    if (this.mBLevUp) return;
    const { mCard: hero, step } = this;
    const lacking = lackingFor(step);
    const change = skillChange(hero, step.add_lev);
    if (ZxCrystalSlotMgr.Ins.IsIntSlot(hero.idCard)) errorTip_strGet(SITS_IN_CRYSTAL);
    else if (lacking) openWaysTo(lacking);
    else if (change || step.need_stone) this.confirm(...(change ?? [0, 0]));
    else if (step.add_lev) this.send();
    if (!this.guard.busy) this.mTimerUplev.stop();
  }

  private confirm(oldSkill: number, newSkill: number): void {
    this.isConfirming = true;
    this.wnd.RememberCard();
    getWnd('WndSkillUp_Conf').Open(oldSkill, newSkill, this.mCard);
  }

  private send(): void {
    this.wnd.RememberCard();
    if (this.guard.send(Msgh5new.CreateCardUpLev(this.mCard.idCard, this.step.add_lev)))
      UserDataMgr.Ins.SetData(UserData.heroLevelledUpDirectly, 1);
  }
}

function nextLeagueLevel(): number {
  const cap = s_league_lev.Ins.QueryCardMaxLev();
  return s_league_lev.Ins.QueryCardNext(cap) || cap + 1;
}

function showCost(group: Group, label: Label, itemType: number, needed: number): void {
  const held = amountHeld(itemType);
  visible(group, needed > 0);
  label.text = `${MainCommon.NumValFormateEx(held)}/${MainCommon.MoneyFormateForHero(needed, 1)}`;
  label.textColor = held >= needed ? ENOUGH : TOO_LITTLE;
}

registerView('HeroLevelPanel', HeroLevelPanel, parts, 'HeroLevelPanelSkin');
