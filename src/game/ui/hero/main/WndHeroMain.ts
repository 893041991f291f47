import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { UIFlyWndMgr } from '#core/tips/UIFlyWndMgr';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { CardAttr } from '#game/model/CardInfo';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import type { Heard } from '#game/msg/EventData';
import { TimeLimitedGiftMgr } from '#game/ui/activity/offers/TimeLimitedGiftMgr';
import { CardParam } from '#game/ui/common/CardParam';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { leadTo } from '#game/ui/leadTo';
import { WND } from '#game/ui/windows';
import { clearTimeOut, setTimeOut } from '#platform/time/Ticker';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { HeroClergyPanel } from '../clergy/HeroClergyPanel';
import { FlyAttr } from '../common/FlyAttr';
import { ZxCrystalSlotMgr } from '../crystal/ZxCrystalSlotMgr';
import { HeroInfo } from '../list/HeroInfo';
import { BagTab } from '../list/heroLists';
import { WndHeroList } from '../list/WndHeroList';
import { HeroSaintPanel } from '../saints/HeroSaintPanel';
import { ZxGodAreaMgr } from '../saints/ZxGodAreaMgr';
import { WndTipHeroAttr } from '../tips/WndTipHeroAttr';
import { HeroEquipPanel } from './HeroEquipPanel';
import { HeroLevelPanel } from './HeroLevelPanel';
import { HeroLinksPanel } from './HeroLinksPanel';
import { HeroLvUpCompMgr, LEVEL_UP_SKINS } from './HeroLvUpCompMgr';
import type { HeroPanel } from './HeroPanel';
import { HeroRunePanel } from './HeroRunePanel';
import { HeroSkillPanel } from './HeroSkillPanel';
import { HeroStagePanel } from './HeroStagePanel';
import { HeroStarPanel } from './HeroStarPanel';
import { HeroTalentPanel } from './HeroTalentPanel';
import { IN_CRYSTAL, STAT_EFFECTS, STAT_PARTS, statsOf } from './heroStats';
import { clergyLevelNeeded, HeroTab, hasTab } from './heroTabs';
import { showGains } from './showGains';

const CLERGY_NEEDS_LEVEL = 10100035;

const OFFER_DELAY_MS = 300;
const INK = 0x4a2d18;

/** Events after which the hero may wear something else. */
const GEAR_EVENTS = [
  Evt.equipAnswered,
  Evt.equipCampAnswered,
  Evt.inscriptionSetAnswered,
  Evt.wickedEquipWornAnswered,
  Evt.runeWornAnswered,
  Evt.talentRaiseAnswered,
  Evt.cardTalentsChanged,
  Evt.talentLeftCard,
  Evt.saintWornAnswered,
];

const parts = {
  stagePanel: HeroStagePanel,
  linksPanel: HeroLinksPanel,
  equipPanel: HeroEquipPanel,
  runePanel: HeroRunePanel,
  levelPanel: HeroLevelPanel,
  skillPanel: HeroSkillPanel,
  talentPanel: HeroTalentPanel,
  starPanel: HeroStarPanel,
  clergyPanel: HeroClergyPanel,
  saintPanel: HeroSaintPanel,

  tab: each(ToggleButton, 0, 4),
  g_tab: each(Group, 0, 4),
  flagTab: each(Image, 0, 4),
  g_tab_show_: each(Group, 0, 4),
  btnChgLeft: Button,
  btnChgRight: Button,
  levUp_eff: Group,

  g_culture_attr: each(Group, 0, 3),
  card_hp: Label,
  card_atk: Label,
  card_def: Label,
  card_spe: Label,
  btnTips: Button,
};

export interface HeroToShow {
  readonly card: HeroInfo;
  /** Set by everybody but the hero bag: the player cannot switch to other heroes then. */
  readonly bSingle?: boolean;
  readonly funTab?: HeroTab;
}

/**
 * The window of one hero. This class holds the frame: which hero is shown, which tabs he has, and what is redrawn when he changes. The
 * rest is done by the panels, which extend `HeroPanel`.
 *
 * ```ts
 * getWnd('WndHeroMain').Open({ card: HeroInfo.preview(cardType, 13), bSingle: true });
 * ```
 */
export class WndHeroMain extends UIBase<typeof parts> {
  static get Ins(): WndHeroMain {
    return singleton(this);
  }

  mCard = new HeroInfo();
  mTab = HeroTab.cultivate;
  /** The hero as he was before the last change, to show his gains. */
  private readonly mOldCard = new CardParam();
  /** The heroes that the left and right buttons go through, and the entry of the one who is shown. */
  private mList: readonly HeroInfo[] = [];
  private mEntry?: HeroInfo;
  private offerDelay = 0;

  /** A preview is opened from anywhere, also from a window that lies above this one. */
  Open(hero: HeroToShow): void {
    if (hero.bSingle) leadTo(() => this.show(hero));
    else this.show(hero);
  }

  private show({ card, bSingle = false, funTab = HeroTab.cultivate }: HeroToShow): void {
    this.mList = bSingle ? [] : WndHeroList.Ins.shownHeroes;
    this.mTab = funTab;
    this.takeHero(card);
    UIMgr.Ins.OpenWindow(WND.WndHeroMain);
  }

  // ---- for the panels, and for the windows that they open

  get bagTab(): BagTab {
    return WndHeroList.Ins.mENT;
  }

  /** Whether equipment and runes are shown. */
  get showsGear(): boolean {
    return !!this.mCard.CInfo && this.bagTab === BagTab.heroes && this.mTab !== HeroTab.saint;
  }

  // The levels that the level button buys, and their costs.
  get mUpLev(): number {
    return this.ui.levelPanel.step.add_lev;
  }
  get mNeedExp(): number {
    return this.ui.levelPanel.step.need_exp;
  }
  get mNeedMoney(): number {
    return this.ui.levelPanel.step.need_money;
  }
  get mNeedBreach(): number {
    return this.ui.levelPanel.step.need_stone;
  }

  /** Call this before anything that may change the hero. `PlayBattleChg` compares him with this copy. */
  RememberCard(): void {
    this.mOldCard.get().CloneFrom(this.mCard);
  }

  LevUpEnd(): void {
    this.ui.levelPanel.LevUpEnd();
  }

  SetClergySel(slot: number, ids: number[]): void {
    if (this.curSkin) this.ui.clergyPanel.SetClergySel(slot, ids);
  }

  /** Whether there is a hero to the left, and one to the right. */
  GetBtnChgShow(): [left: boolean, right: boolean] {
    return [!!this.neighbour(-1), !!this.neighbour(1)];
  }

  OnBtnChg(direction: -1 | 1): void {
    const next = this.neighbour(direction);
    // The question about a breakthrough concerns the hero who is shown, and may still be opening.
    if (!next || this.ui.levelPanel.isConfirming) return;
    // The gains that still float up are those of the hero before.
    FlyAttr.Ins.Clear();
    this.takeHero(next);
    this.OnUpdateUI();
  }

  OnBtnTab(tab: HeroTab): void {
    const isNew = tab !== this.mTab && this.mayEnter(tab);
    if (isNew) this.mTab = tab;
    if (!this.curSkin) return;
    if (isNew) this.panelOf(tab).OnShowTab();
    this.PartUI_Tab_Show();
  }

  /** Opens the explanation of an effect below the control that shows it. */
  OnTipHeroAttr(effect: number, control: UIComponent): void {
    getWnd('WndTipsHeroAttrbute').Open(effect, control.localToGlobal(0, control.height));
  }

  PartUI_Equip(): void {
    if (this.curSkin) this.ui.equipPanel.OnUpdateUI();
  }

  PartUI_TabFlags(): void {
    for (const [tab, dot] of this.ui.flagTab.entries()) dot.visible = this.panelOf(tab).hasDot;
  }

  /** Draws the hero's name, background and attributes, and with `reloadModel` his figure too. */
  PartUI_CardInfo(reloadModel = true): void {
    const { ui, mCard: hero } = this;
    if (!this.curSkin) return;
    hero.UpdateCInfo();
    ui.stagePanel.PartUI_Plate(this.shownSaint());
    if (reloadModel) ui.stagePanel.OnUpdateUI();
    const isInCrystal = !!hero.CInfo && !!ZxCrystalSlotMgr.Ins.GetCrystalSlotInfoByIdCard(hero.idCard);
    const look = isInCrystal ? { ...IN_CRYSTAL, stroke: 2 } : { textColor: INK, stroke: 0 };
    for (const [i, value] of statsOf(hero).entries())
      Object.assign(ui[`card_${STAT_PARTS[i]}`], look, { text: MainCommon.AttrFormate(value) });
  }

  /** Shows what the hero has gained since `RememberCard`. While the window of his skins is open, it is shown there. */
  PlayBattleChg(): void {
    if (!this.curSkin) return;
    showGains(getWnd('WndHeroCard').curSkin ?? this.ui.stagePanel, this.mOldCard, this.mCard);
    // A talent that is replaced leaves first, with an answer of its own. The new one is a gain only as far as it is better.
    if (this.mCard.nBattlePower >= this.mOldCard.nBattlePower) this.RememberCard();
  }

  // ---- the window

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.tab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnChgLeft, () => this.OnBtnChg(-1));
    this.tap(ui.btnChgRight, () => this.OnBtnChg(1));
    this.tap(ui.btnTips, () => WndTipHeroAttr.Ins.Open(this.mCard));
    this.tap(ui.g_culture_attr, (n) => this.OnTipHeroAttr(STAT_EFFECTS[n], ui.g_culture_attr[n]));
  }

  override OnInit(): void {
    this.AddObserver(Evt.cardLevelUpAnswered, this.OnRetCardLevUp);
    this.AddObserver(Evt.cardAttrChanged, this.OnUpdateCardAttr);
    this.AddObserver(Evt.battleShowCleanedUp, this.OnBtlEnd);
    for (const event of GEAR_EVENTS) this.AddObserver(event, this.OnRetEquipSet);
    for (const event of [Evt.cardStarUpAnswered, Evt.clergyLevelUpAnswered, Evt.cardResetAnswered, Evt.skinWornAnswered])
      this.AddObserver(event, this.OnRetHeroChanged);
    for (const panel of this.panels) panel.OnInit();
  }

  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const { ui } = this;
    this.mCard.UpdateCInfo();
    this.PartUI_Tab();
    [ui.btnChgLeft.visible, ui.btnChgRight.visible] = this.GetBtnChgShow();
    // The panels of gear are drawn with the tab.
    for (const panel of this.panels) if (panel !== ui.equipPanel && panel !== ui.runePanel) panel.OnUpdateUI();
    this.PartUI_Tab_Show();
    this.PartUI_Currencies();
  }

  override OnHideWindow(): void {
    for (const panel of this.panels) panel.OnHide();
    this.mTab = HeroTab.cultivate;
    this.mList = [];
    this.mEntry = undefined;
    clearTimeOut(this.offerDelay);
    UIFlyWndMgr.Ins.ClearAll();
    getWnd('WndTop2').RecoverShow(this);
    getWnd('WndLimitedTimeBreach').OpenTmp();
  }

  ReloginClearData(): void {
    this.mCard = new HeroInfo();
    this.mOldCard.Reset();
  }

  /** Shows in the top bar how much the player has of the items that levels cost. */
  PartUI_Currencies(): void {
    const costs = this.bagTab === BagTab.handbook ? undefined : [Item.gold, Item.heroExperience, Item.breakthroughStone];
    getWnd('WndTop2').SetShowItem(this, costs);
  }

  private get panels(): HeroPanel[] {
    const { ui } = this;
    return [
      ui.stagePanel,
      ui.linksPanel,
      ui.equipPanel,
      ui.runePanel,
      ui.skillPanel,
      ...ui.tab.entries().map(([tab]) => this.panelOf(tab)),
    ];
  }

  private panelOf(tab: HeroTab): HeroPanel {
    const { ui } = this;
    return [ui.levelPanel, ui.talentPanel, ui.starPanel, ui.clergyPanel, ui.saintPanel][tab];
  }

  /** A hero whom the player does not own gets his attributes from the tables. */
  private takeHero(entry: HeroInfo): void {
    this.mEntry = entry;
    this.mCard = new HeroInfo().CloneFrom(entry).SetAttr_Init(true);
    this.mCard.UpdateCInfo();
    this.RememberCard();
  }

  /** The hero to the left or right of the shown one. Heroes who were given away since the window opened are left out. */
  private neighbour(direction: -1 | 1): HeroInfo | undefined {
    const left = this.mList.filter(isStillThere);
    const at = this.mEntry ? left.indexOf(this.mEntry) : -1;
    return at < 0 ? undefined : left[at + direction];
  }

  private mayEnter(tab: HeroTab): boolean {
    if (tab === HeroTab.starUp) return FuncOpen(Func.heroStarUp, true, this.mCard) && hasTab(tab, this.mCard, this.bagTab);
    if (tab === HeroTab.clergy && this.mCard.CrystalLev < clergyLevelNeeded()) {
      errorTip_strFormat(CLERGY_NEEDS_LEVEL, clergyLevelNeeded());
      return false;
    }
    if (tab === HeroTab.saint && !ZXComAttrMgr.Ins.Query(Attr.saintsOpen, 0)) {
      // A player without this function could not open the saints in the hero bag either.
      if (!FuncOpen(Func.saints, true)) return false;
      WndHeroList.Ins.Open(BagTab.saints);
      this.SimpleClose();
      return false;
    }
    return true;
  }

  /** The saint that the hero wears. If he wears none, the saint tab shows the chosen one. 0 for none. */
  private shownSaint(): number {
    if (this.bagTab === BagTab.handbook) return 0;
    const worn = this.mCard.CInfo && ZxGodAreaMgr.Ins.GetWearSaint(this.mCard.idCard);
    return worn?.nSkinType ?? (this.mTab === HeroTab.saint ? this.ui.saintPanel.CurSid : 0);
  }

  private PartUI_Tab(): void {
    for (const [tab, group] of this.ui.g_tab.entries()) visible(group, hasTab(tab, this.mCard, this.bagTab));
    if (!hasTab(this.mTab, this.mCard, this.bagTab)) this.mTab = HeroTab.cultivate;
  }

  private PartUI_Tab_Show(): void {
    const { ui } = this;
    for (const [tab, button] of ui.tab.entries()) button.selected = ui.g_tab_show_[tab].visible = tab === this.mTab;
    ui.equipPanel.OnUpdateUI();
    ui.runePanel.OnUpdateUI();
    this.PartUI_CardInfo(false);
    this.PartUI_TabFlags();
  }

  // ---- answers

  private OnRetCardLevUp({ data: ok }: Heard<'cardLevelUpAnswered'>): void {
    const { ui, curSkin: skin } = this;
    if (!ok || !skin) return;
    this.PartUI_Tab();
    for (const panel of [ui.levelPanel, ui.skillPanel, ui.talentPanel, ui.linksPanel, ui.clergyPanel]) panel.OnUpdateUI();
    this.PartUI_Tab_Show();
    HeroLvUpCompMgr.Ins.LvUpShow(skin);
    this.PlayBattleChg();
    clearTimeOut(this.offerDelay);
    this.offerDelay = setTimeOut(() => TimeLimitedGiftMgr.Ins.OpenBreach(), this, OFFER_DELAY_MS);
  }

  private OnUpdateCardAttr({ data }: Heard<'cardAttrChanged'>): void {
    if (data?.idCard !== this.mCard.idCard) return;
    this.PartUI_CardInfo(false);
    if (data.attrType === CardAttr.nTopTenz) this.ui.linksPanel.OnUpdateUI();
  }

  private OnRetEquipSet(): void {
    this.ui.talentPanel.OnUpdateUI();
    this.PartUI_Tab_Show();
    this.PlayBattleChg();
  }

  private OnRetHeroChanged({
    data: ok,
  }: Heard<'cardStarUpAnswered' | 'clergyLevelUpAnswered' | 'cardResetAnswered' | 'skinWornAnswered'>): void {
    if (!ok) return;
    if (!isStillThere(this.mCard)) this.SimpleClose();
    this.OnUpdateUI();
    this.PlayBattleChg();
  }

  /** Redraws, because a battle may have raised the team's level, and that opens tabs and slots. */
  private OnBtlEnd(): void {
    this.PartUI_Tab();
    this.ui.levelPanel.OnUpdateUI();
    this.PartUI_Tab_Show();
  }
}

const isStillThere = ({ CInfo: owned }: HeroInfo): boolean => !owned || !!ZxCardMgr.Ins.GetCInfo(owned.idCard);

registerWindow('WndHeroMain', WndHeroMain, parts, { needSkins: [...LEVEL_UP_SKINS, 'Property_ani_Skin'] });
