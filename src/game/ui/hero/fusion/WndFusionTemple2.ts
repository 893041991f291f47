/*
 * Frames two panels under three tabs, with swap and conversion sharing one panel that is told
 * which kind to show. The current tab and the camp bar are the shared state, and a change of
 * either ends in OnUpdateUI, which redraws the tabs, the filter, the active panel, the red dots
 * and the gift. Other windows push their results in through small setters that do nothing while
 * there is no skin. Hiding the window resets the panels, the tab and the camp.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { FuncOpen, FuncPreShow } from '#game/flag/check';
import { FusionTempleFlag } from '#game/flag/hero/FusionTempleFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import type { CardInfo } from '#game/model/CardInfo';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { ClaimGuard } from '#game/msg/RequestGuard';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { AchieveType } from '#wire/AchieveType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { OnGetRet } from '#wire/MsgAchieve2';
import { CampBar } from '../common/CampBar';
import { FusionStarPanel } from './FusionStarPanel';
import { FusionSwapPanel } from './FusionSwapPanel';
import { conversion, swap } from './swapKinds';

/** The text with the rules of each tab. */
const RULES = [10000260, 10000261, 10000262];

/**
 * The values double as indexes into `btnTab` and RULES, so the order of all three must stay the
 * same.
 */
enum Tab {
  starUp = 0,
  swap = 1,
  conversion = 2,
}

const parts = {
  btnTab: each(ToggleButton, 0, 2),
  g_tab1: Group,
  flagUp: Image,
  flagUp1: Image,
  btnCamp: each(ToggleButton, 0, 6),
  flagCamp: each(Image, 0, 6),
  btnRule: Button,
  gUpStar: FusionStarPanel,
  gSwap: FusionSwapPanel,
  btnget: Group,
  g_item: Group,
  g_card: Group,
  item: Component,
  flagget: Image,
};

/** The fusion temple: a frame with tabs and a camp filter around the star-up, the swap and the conversion of heroes. */
export class WndFusionTemple2 extends UIBase<typeof parts> {
  static get Ins(): WndFusionTemple2 {
    return singleton(this);
  }

  private mTab = Tab.starUp;
  /**
   * The callback also runs when the tapped camp was already chosen, and its argument tells the two
   * cases apart.
   */
  private readonly camps = new CampBar([0, 1, 2, 3, 4, 5, 6], (hasChanged) => this.OnBtnCamp(hasChanged));
  private readonly subscriptions = new Subscriptions(this);
  private readonly claiming = new ClaimGuard(Evt.achievementClaimed, OnGetRet);

  /**
   * The tab is stored before the window opens, so that the first drawing already shows it.
   */
  OpenWindow(tab = 0): void {
    this.mTab = tab;
    UIMgr.Ins.OpenWindow(WND.WndFusionTemple2);
  }

  /** Disables the button of the automatic star-ups while their confirmation is open. */
  SetUpStarBtn(on: boolean): void {
    // The confirmation window calls this during its cleanup, when the temple may have no skin, so
    // the button can only be reached behind this check.
    if (this.curSkin) this.ui.gUpStar.ui.btnAutoUpStar.enabled = on;
  }

  /** Redraws the swap gift. No request is needed, because the server reports its progress by itself. */
  QueryActGift(): void {
    if (this.curSkin) this.PartUI_SwapGift();
  }

  SetSwapList(cards: readonly CardInfo[]): void {
    // Without a skin the chosen heroes are dropped, not kept for the next opening.
    if (this.curSkin) this.ui.gSwap.SetSwapList(cards);
  }

  SetSwapTarget(cardType: number): void {
    if (this.curSkin) this.ui.gSwap.SetSwapTarget(cardType);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnCamp, (n) => this.camps.choose(n));
    // The rule text is looked up at the tap, so it follows the tab that is current then.
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES[this.mTab]));
    this.tap(ui.btnget, () => this.OnBtnGet());
  }

  override OnInit(): void {
    OpenNewFlag.Ins.SetFlag(Func.fusionTemple);
    this.subscriptions.on(AchieveObserver, AchieveType.fusionTempleReward, this.PartUI_SwapGift);
    this.subscriptions.onFlag(FusionTempleFlag.Ins, this.StarUI_CampFlag);
    this.AddObserver(Evt.bagRecordChanged, this.OnItemChanged);
    this.AddObserver(Evt.autoStarUpAnswered, this.OnUpdateUI);
    this.resetPanels();
    this.SetUpStarBtn(true);
  }

  /**
   * Safe to call from outside at any time, because it returns early without a skin. PartUI_Tab
   * decides which panel is visible, and only that panel is then filled.
   */
  override OnUpdateUI(): void {
    if (!this.curSkin) return;
    const { ui, mTab: tab, camps } = this;
    this.PartUI_Tab();
    camps.show(ui.btnCamp);
    // The swap panel serves both other tabs: tab 1 passes `swap` and tab 2 passes `conversion`.
    if (tab === Tab.starUp) ui.gUpStar.OnUpdateUI(camps.camp);
    else ui.gSwap.OnUpdateUI(tab === Tab.swap ? swap : conversion, camps.camp);
    this.StarUI_CampFlag();
    this.PartUI_SwapGift();
  }

  override OnHideWindow(): void {
    this.resetPanels();
    // Returns to the first tab and camp 0, so the singleton does not carry the old filter into its
    // next opening.
    this.mTab = this.camps.index = 0;
  }

  private resetPanels(): void {
    this.ui.gUpStar.Reset();
    this.ui.gSwap.Reset();
  }

  private PartUI_Tab(): void {
    const { ui, mTab: tab } = this;
    selectOnly(ui.btnTab, tab);
    // The group is shown according to FuncPreShow, while OnBtnTab asks FuncOpen. The tab can
    // therefore be visible before it may be entered.
    visible(ui.g_tab1, FuncPreShow(Func.fusionSwap));
    ui.gUpStar.visible = tab === Tab.starUp;
    ui.gSwap.visible = tab !== Tab.starUp;
    ui.btnget.visible = tab === Tab.swap;
  }

  private StarUI_CampFlag(): void {
    // The position of a dot is its camp number. These dots appear on the star-up tab only, as the
    // other tabs use the same camp buttons for a different list.
    for (const [camp, dot] of this.ui.flagCamp.entries()) visible(dot, this.mTab === Tab.starUp && FusionTempleFlag.Ins.GetCamp(camp));
    // Does not depend on the tab, so the player also sees the star-up hint while he is on another
    // one.
    visible(this.ui.flagUp, FusionTempleFlag.Ins.GetCamp(0));
  }

  private PartUI_SwapGift(): void {
    const { ui } = this;
    // A goal exists only while there is something to claim. It switches the gift parts on and
    // `g_card` off, and without it the parts change places.
    const goal = s_achieve.Ins.QueryCanGet(AchieveType.fusionTempleReward);
    const gift = goal && s_gift.Ins.QueryFirstItem(goal.sk_achieveItem);
    for (const part of [ui.g_item, ui.flagget, ui.flagUp1]) visible(part, !!goal);
    visible(ui.g_card, !goal);
    if (gift) item.SetParam(ui.item, tmpItemParam.get().SetItemBase(gift).SetTipNone());
  }

  /**
   * Refreshes only the active panel, and only what depends on items, so the player's picks are not
   * reset.
   */
  private OnItemChanged(): void {
    if (this.mTab === Tab.starUp) this.ui.gUpStar.OnItemChanged();
    else this.ui.gSwap.SwapUI_Item();
  }

  private OnBtnTab(tab: Tab): void {
    // A tap on the current tab, or on the swap tab while its function is closed, changes nothing.
    // PartUI_Tab then sets the toggle buttons back to the tab that is really shown.
    if (tab === this.mTab || (tab === Tab.swap && !FuncOpen(Func.fusionSwap, true))) {
      this.PartUI_Tab();
      return;
    }
    this.mTab = tab;
    // Swap and conversion share one panel, so without this reset the heroes picked for one would
    // still be there in the other.
    this.resetPanels();
    this.OnUpdateUI();
  }

  private OnBtnCamp(hasChanged: boolean): void {
    // Done even if the camp is the same, so that the toggle buttons match the camp bar again after
    // the tap.
    this.camps.show(this.ui.btnCamp);
    if (!hasChanged) return;
    // Only the star-up panel loses its selection when the camp changes; the swap panel is redrawn
    // without a reset.
    this.ui.gUpStar.Reset();
    this.OnUpdateUI();
  }

  /** Claims the gift or, if there is none yet, explains what it takes. */
  private OnBtnGet(): void {
    // Asked again at the tap and not remembered from the last drawing, so the claim names the goal
    // that is claimable now.
    const goal = s_achieve.Ins.QueryCanGet(AchieveType.fusionTempleReward);
    if (goal) this.claiming.send(MsgAchieve2.CreateGet(goal.sk_id));
    else WndTipRule.Ins.OpenFor(RULES[Tab.swap]);
  }
}

registerWindow('WndFusionTemple2', WndFusionTemple2, parts);
registerEntrance(Func.fusionTemple, { inCity: true, open: () => WndFusionTemple2.Ins.OpenWindow() });
// Opens on Tab.swap, whose value is 1.
registerEntrance(Func.fusionTempleTab1, { inCity: true, open: () => WndFusionTemple2.Ins.OpenWindow(1) });
