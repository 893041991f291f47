import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import type { CardInfo } from '#game/model/CardInfo';
import type { Heard } from '#game/msg/EventData';
import { registerEntrance } from '#game/ui/entrances';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { FormationLeave } from '../choose/FormationLeave';
import { isSpare } from '../choose/heroCosts';
import { CampBar } from '../common/CampBar';
import { isIdle } from '../crystal/giveAway';
import { HeroPickTbl } from '../picking/HeroPickTbl';
import { ownHeroes, PickList } from '../picking/PickList';
import { canRecover, chosenHero, isCommon, RecoveryMode } from './recoveryRules';
import { WndRecGet } from './WndRecGet';

const ENOUGH_CHOSEN = 320000505;
const NONE_CHOSEN = 320000690;
const NOBODY_COMMON = 320000370;
/** These three are indexed by `RecoveryMode`. */
const TITLES_OF_MODES = [320000040, 320000041, 320000348];
const HINTS = [320000366, 320000367, 320000368];
const MOST_CHOSEN = [50, 10, 1];

const parts = {
  btnTab: each(ToggleButton, 0, 2),
  btnCamp: each(ToggleButton, 0, 6),
  txt_title: Label,
  txt_hint: Label,
  list: rows(HeroPickTbl),
  g_none: Group,
  ratio: Label,
  btnAuto: Button,
  btnYes: Button,
};

/** Recovery: the player chooses heroes to decompose, reset or roll back. */
export class WndRecMain extends UIBase<typeof parts> {
  static get Ins(): WndRecMain {
    return singleton(this);
  }

  private mode = RecoveryMode.decompose;
  private chosen: CardInfo[] = [];
  /** The heroes that were last chosen automatically. */
  private auto: readonly CardInfo[] = [];
  private readonly heroes = new PickList<CardInfo>({ IsSel: (card) => this.CheckInSel(card), OnSel: (card) => this.OnTapHero(card) });
  private readonly camps = new CampBar([0, 1, 2, 3, 4, 7, 8], () => this.OnUpdateUI());
  private readonly leave = new FormationLeave();

  CheckInSel(card: CardInfo): boolean {
    return this.chosen.includes(card);
  }

  /** If only one hero can be chosen, a new choice replaces him. */
  OnSetSel(card: CardInfo): void {
    if (this.CheckInSel(card)) this.chosen = this.chosen.filter((other) => other !== card);
    else if (MOST_CHOSEN[this.mode] === 1) this.chosen = [card];
    else if (this.isFull) errorTip_strGet(ENOUGH_CHOSEN);
    else this.chosen.push(card);
    this.PartUI_Choice();
  }

  /** Chooses a hero once he has left his formations. */
  SetTmpCard(card: CardInfo): void {
    this.leave.ask(card.idCard, () => this.OnSetSel(card));
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (mode) => this.OnBtnTab(mode));
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
    this.tap(ui.btnAuto, () => this.OnBtnAuto());
    this.tap(ui.btnYes, () => this.OnBtnYes());
  }

  override OnInit(): void {
    OpenNewFlag.Ins.SetFlag(Func.heroRecovery);
    for (const answer of [Evt.cardResetAnswered, Evt.cardRollBackAnswered]) this.AddObserver(answer, this.OnRecovered);
  }

  override OnUpdateUI(): void {
    const { ui, mode } = this;
    selectOnly(ui.btnTab, mode);
    this.camps.show(ui.btnCamp);
    ui.txt_title.text = ui.btnYes.label = strGet(TITLES_OF_MODES[mode]);
    ui.txt_hint.text = strGet(HINTS[mode]);
    visible(ui.btnAuto, mode === RecoveryMode.decompose);
    const offered = ownHeroes().filter((card) => canRecover(mode, card) && this.camps.passes(card.camp));
    offered.sort(
      (a, b) => Number(isSpare(b)) - Number(isSpare(a)) || a.u32Star - b.u32Star || a.u8Lev - b.u8Lev || a.idCardType - b.idCardType,
    );
    this.heroes.show(ui.list, offered, ui.g_none);
    this.PartUI_Choice();
  }

  override OnHideWindow(): void {
    this.forgetChoice();
    this.heroes.clear();
    this.mode = RecoveryMode.decompose;
    this.camps.index = 0;
  }

  /** If only one hero can be chosen, there is always room for the next one. */
  private get isFull(): boolean {
    const most = MOST_CHOSEN[this.mode];
    return most > 1 && this.chosen.length >= most;
  }

  private PartUI_Choice(): void {
    this.heroes.redraw();
    this.ui.ratio.text = `${this.chosen.length}/${MOST_CHOSEN[this.mode]}`;
  }

  private forgetChoice(): void {
    this.leave.cancel();
    this.chosen = [];
    this.auto = [];
  }

  /** If there is no room for a hero, he stays in his formations. */
  private OnTapHero(card: CardInfo): void {
    if (isSpare(card) || this.isFull) this.OnSetSel(card);
    else this.SetTmpCard(card);
  }

  private OnBtnTab(mode: RecoveryMode): void {
    if (mode !== this.mode) this.forgetChoice();
    this.mode = mode;
    this.OnUpdateUI();
  }

  private OnBtnAuto(): void {
    this.auto = this.heroes.items.filter((card) => isCommon(card) && isIdle(card)).slice(0, MOST_CHOSEN[this.mode]);
    this.chosen = [...this.auto];
    if (!this.auto.length) errorTip_strGet(NOBODY_COMMON);
    this.PartUI_Choice();
  }

  private OnBtnYes(): void {
    const { mode, chosen, auto } = this;
    if (!chosen.length) errorTip_strGet(NONE_CHOSEN);
    else
      WndRecGet.Ins.Open(
        mode,
        chosen.map(chosenHero),
        chosen.every((card) => auto.includes(card)),
      );
  }

  private OnRecovered({ data: ok }: Heard<'cardResetAnswered' | 'cardRollBackAnswered'>): void {
    if (!ok) return;
    this.forgetChoice();
    this.OnUpdateUI();
  }
}

registerWindow('WndRecMain', WndRecMain, parts);
registerEntrance(Func.heroRecovery, { open: () => UIMgr.Ins.OpenWindow(WND.WndRecMain) });
