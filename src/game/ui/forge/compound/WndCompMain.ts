/*
 * Shows a tab bar and opens the window of the current tab as a page with it. A change of tab and
 * the closing of the forge both pass through leaveTab, which can wait for the player to settle a
 * rolled talent. After that, showTab opens the next page and records it in mTab. The buttons, the
 * visible groups and the dots are drawn from mTab, so it has to be right before PartUI_Btn and
 * OnFlag run.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import type { UISkinBase } from '#core/window/UISkinBase';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { RuneFlag } from '#game/flag/rune/RuneFlag';
import { TalentFlag } from '#game/flag/rune/TalentFlag';
import { registerEntrance } from '#game/ui/entrances';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { WndCompRune } from '../runeMerge/WndCompRune';
import { WndCompRuneEssence } from '../runeMerge/WndCompRuneEssence';
import { WndCompTalent } from '../talents/WndCompTalent';
import { WndCompTalentSwitch } from '../talents/WndCompTalentSwitch';
import { WndCompTalentUp } from '../talents/WndCompTalentUp';
import { COMP_TYPE } from './COMP_TYPE';
import { GetTalentFlag } from './talentChips';
import { WndCompEquip } from './WndCompEquip';
import { WndCompEssense } from './WndCompEssense';

const parts = {
  btnTab: each(ToggleButton, 0, 7),
  flagTab: each(Image, 0, 7),
  /** The group with the tab of compounding and the tab of refining. */
  g_equip: Group,
  g_rune: Group,
  g_runeEssence: Group,
  g_talent: Group,
  g_talentUp: Group,
  g_talentStar: Group,
  g_talenSwitch: Group,
};

/** What the hub asks of the window of a tab. Only the talent tabs take arguments. */
interface TabWindow {
  readonly mCurSkin?: UISkinBase;
  Open(idTalent?: number, isStarUp?: boolean): void;
}

const { none, equip, rune, talent, talent_up, talent_star, talent_switch, runeEssence, essense } = COMP_TYPE;

/**
 * Functions, so that a window is looked up only when its tab is needed. `none` has no entry and
 * therefore gives no page to open or close. The tabs talent_up and talent_star give the same
 * instance, which leaveTab recognises by comparison.
 */
const tabWindows: Readonly<Partial<Record<COMP_TYPE, () => TabWindow>>> = {
  [equip]: () => WndCompEquip.Ins,
  [essense]: () => WndCompEssense.Ins,
  [rune]: () => WndCompRune.Ins,
  [runeEssence]: () => WndCompRuneEssence.Ins,
  [talent]: () => WndCompTalent.Ins,
  [talent_up]: () => WndCompTalentUp.Ins,
  [talent_star]: () => WndCompTalentUp.Ins,
  [talent_switch]: () => WndCompTalentSwitch.Ins,
};

/** Also closes a page that is still loading, which would open later without the hub or over another tab. */
function closePage(page: TabWindow | undefined): void {
  if (page?.mCurSkin) UIMgr.Ins.CloseWindow(page.mCurSkin.ID);
}

const TALENT_SIDE = [talent, talent_up, talent_star, talent_switch];

/** The frame of the forge: a tab bar over the window of the current tab. It shows the tabs for gear or those for talents. */
export class WndCompMain extends UIBase<typeof parts> {
  static get Ins(): WndCompMain {
    return singleton(this);
  }

  private mTab: COMP_TYPE = none;
  /** The talent that is selected when a talent tab opens next. */
  private mExData = 0;
  private readonly subscriptions = new Subscriptions(this);

  Open(tab: COMP_TYPE = equip, extra = 0): void {
    this.mExData = extra;
    // Opens the page before the frame. If the frame then fails to appear, OnNeverShown has to take
    // the page away again.
    this.OnBtnTab(tab);
    UIMgr.Ins.OpenWindow(WND.WndCompMain);
  }

  override SimpleClose(): void {
    // No window belongs to `none`, so leaveTab closes whatever page is current and then the frame.
    // With an unsaved talent both wait.
    this.leaveTab(none, () => UIMgr.Ins.CloseWindow(WND.WndCompMain));
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnTab, (tab) => this.OnBtnTab(tab));
  }

  override OnInit(): void {
    OpenNewFlag.Ins.SetFlag(Func.equipCompound);
    for (const flag of [RuneFlag, TalentFlag]) this.subscriptions.onFlag(flag.Ins, this.OnFlag);
    // The dot for refining is computed from the pieces the player has, so it must be worked out
    // again when they change.
    this.AddObserver(Evt.equipmentChanged, this.OnFlag);
  }

  override OnUpdateUI(): void {
    this.PartUI_Btn();
    this.OnFlag();
  }

  override OnHideWindow(): void {
    // Without this, opening the forge again on the same tab would find it already current, and
    // OnBtnTab would not open its page.
    this.mTab = none;
  }

  override OnNeverShown(): void {
    closePage(tabWindows[this.mTab]?.());
    this.mTab = none;
  }

  ReloginClearData(): void {
    this.mExData = 0;
  }

  private OnBtnTab(tab: COMP_TYPE): void {
    if (tab !== this.mTab) this.leaveTab(tab, () => this.showTab(tab));
    // Runs even if the tab did not change or the change is still waiting, so that the selection
    // goes back to the tab in mTab.
    this.PartUI_Btn();
  }

  /** If a rolled talent is not saved yet, the player has to give it up first. A window that both tabs share stays open. */
  private leaveTab(next: COMP_TYPE, then: () => void): void {
    const current = tabWindows[this.mTab]?.();
    // Kept as a function because it may run later. Until then mTab and the open page stay as they
    // are.
    const leave = () => {
      if (current !== tabWindows[next]?.()) closePage(current);
      then();
    };
    if (this.mTab === talent_switch && WndCompTalentSwitch.Ins.GetIsHaveNew()) WndCompTalentSwitch.Ins.OnCheckSwapEnd(leave);
    else leave();
  }

  private showTab(tab: COMP_TYPE): void {
    const next = tabWindows[tab]?.();
    // The first talent tab takes no arguments, so it goes the plain way. The others get the talent
    // and a flag that is true for talent_star and false for talent_up, which is how their shared
    // window tells the two apart.
    if (TALENT_SIDE.includes(tab) && tab !== talent) {
      UIMgr.Ins.OpenPage(() => next?.Open(this.mExData, tab === talent_star));
      // The selected talent counts for one opening. A later tap on a talent tab passes 0 unless
      // Open has set a new one.
      this.mExData = 0;
    } else UIMgr.Ins.OpenPage(() => next?.Open());
    this.mTab = tab;
    this.PartUI_Btn();
  }

  private PartUI_Btn(): void {
    const { ui } = this;
    // The groups for gear and those for talents exclude each other. With `none` the gear side
    // shows. Three groups also need their function to be open for the player.
    const forTalents = TALENT_SIDE.includes(this.mTab);
    selectOnly(ui.btnTab, this.mTab);
    for (const group of [ui.g_equip, ui.g_rune]) visible(group, !forTalents);
    for (const group of [ui.g_talentStar, ui.g_talenSwitch]) visible(group, forTalents);
    visible(ui.g_runeEssence, !forTalents && FuncOpen(Func.redRuneMerge));
    visible(ui.g_talent, forTalents && FuncOpen(Func.talentTab));
    visible(ui.g_talentUp, forTalents && FuncOpen(Func.talentHighQuality));
  }

  private OnFlag(): void {
    const dots: Partial<Record<number, boolean>> = [...TALENT_SIDE, essense].includes(this.mTab)
      ? { [talent]: GetTalentFlag(), [talent_up]: TalentFlag.Ins.GetFlagPos(0), [talent_star]: TalentFlag.Ins.GetFlagStarPos(0) }
      : { [rune]: RuneFlag.Ins.GetFlagCompound(), [runeEssence]: RuneFlag.Ins.FlagRuneEssence, [essense]: WndCompEssense.Ins.CheckFlag() };
    // The index of a picture is the value of its COMP_TYPE. A tab without an entry in `dots`
    // counts as false, so a dot left from before goes out.
    for (const [tab, dot] of this.ui.flagTab.entries()) dot.visible = !!dots[tab];
  }
}

registerWindow('WndCompMain', WndCompMain, parts, { showTop: true });
registerEntrance(Func.equipCompound, { inCity: true, open: () => WndCompMain.Ins.Open(COMP_TYPE.equip) });
registerEntrance([Func.runeTab, Func.runeMergeTab], { inCity: true, open: () => WndCompMain.Ins.Open(COMP_TYPE.rune) });
registerEntrance([Func.bagTalentSale, Func.talentTab, Func.talentPlunder], {
  inCity: true,
  open: () => WndCompMain.Ins.Open(COMP_TYPE.talent),
});
