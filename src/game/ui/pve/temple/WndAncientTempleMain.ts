import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { getScreenHeight } from '#core/scene/screenSize';
import { each } from '#core/ui/parts';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { FuncOpen } from '#game/flag/check';
import { DailyFirstLoginTimeFlag } from '#game/flag/DailyFirstLoginTimeFlag';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AncientTempleFlag } from '#game/flag/pve/AncientTempleFlag';
import { FormInfo } from '#game/model/FormInfo';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { BuyType } from '#wire/BuyType';
import { DailyFlag } from '#wire/DailyFlag';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { WndClearanceReward } from '../clearance/WndClearanceReward';
import { badgeParts, showClearanceBadge } from '../parts/clearanceBadge';
import { SweepOrBuy, sweepParts } from '../parts/SweepOrBuy';
import { TempleChapter } from './TempleChapter';
import { CHAPTERS_A_PAGE, canSweepTemple, concernsTemple, currentChapter, lastCleared, lookOf, TEMPLE_FIELDS } from './temple';
import { WndAncientTempleChose } from './WndAncientTempleChose';

const RULES = 440000165;
const MORE_CHAPTERS_FOLLOW = 440000166;
const REWARD_SLOTS = 4;
const DESIGN_HEIGHT = 1280;
const SCROLL_MS = 400;

const parts = {
  ...badgeParts,
  ...sweepParts,
  gComp: Group,
  comp: each(TempleChapter, 1, CHAPTERS_A_PAGE),
  imgRank: UIComponent,
  img_loop: UIComponent,
  gReward: Group,
  gSweep: Group,
  sgName: Label,
  reward: each(Component, 0, REWARD_SLOTS - 1),
  btnFight: Button,
  btnForm: Button,
  btnRule: Button,
};

/** The chapters of the ancient temple, eight on each page, with the next clearance step and the sweep of the last passed map. */
export class WndAncientTempleMain extends UIBase<typeof parts> {
  static get Ins(): WndAncientTempleMain {
    return singleton(this);
  }

  private readonly subscriptions = new Subscriptions(this);
  private readonly sweep = new SweepOrBuy(MapType.ancientTemple, BuyType.ancientTempleSweep, 'ANCIENT_TEMPLE_BUY_SWEEP_NUM');

  Open(): void {
    if (!FuncOpen(Func.ancientTemple, true)) return;
    if (OpenNewFlag.Ins.GetFlag(Func.ancientTemple)) {
      OpenNewFlag.Ins.SetFlag(Func.ancientTemple);
      copyDuelFormations();
    }
    if (!DailyFirstLoginTimeFlag.Ins.GetFirstLoginBit(DailyFlag.ancientTempleOpened)) {
      DailyFirstLoginTimeFlag.Ins.SetFirstLoginBit(DailyFlag.ancientTempleOpened, true);
      AncientTempleFlag.Ins.Notify();
    }
    UIMgr.Ins.OpenWindow(WND.WndAncientTempleMain);
  }

  get Chapter(): number {
    return currentChapter();
  }

  /** Whether the second page is shown. */
  get Rank(): boolean {
    return this.Chapter > CHAPTERS_A_PAGE;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.comp, (look) => look === lookOf(this.Chapter) && WndAncientTempleChose.Ins.Open());
    this.tap(ui.btnFight, () => WndAncientTempleChose.Ins.Open());
    this.tap(ui.btnSweep, () => this.sweep.Press(lastCleared()));
    this.tap(ui.g_Spe, () => WndClearanceReward.Ins.Open(AchieveType.ancientTempleRewards));
    this.tap(ui.imgRank, () => errorTip_strGet(MORE_CHAPTERS_FOLLOW));
    this.tap(ui.btnForm, () => getWnd('WndForm').Open(FormType.ancientTemple1, MapType.ancientTemple));
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.mapProgressChanged, this.OnProgress);
    this.subscriptions.on(AchieveObserver, AchieveType.ancientTempleRewards, this.OnUpdateUI);
    const scrollV = Math.max(0, ZX_GLOBAL.GetAncientTempleScroll(this.Chapter) - (getScreenHeight() - DESIGN_HEIGHT));
    Tween.get(this.ui.gComp).to({ scrollV }, SCROLL_MS);
  }

  override OnUpdateUI(): void {
    const { ui, Rank: isSecondPage } = this;
    const steps = AchieveType.ancientTempleRewards;
    showClearanceBadge(ui, s_achieve.Ins.QueryNextRewarded(steps), MapType.ancientTemple, s_achieve.Ins.QueryCurVal(steps));
    for (const [look, button] of ui.comp.entries()) button.Show(isSecondPage ? look + CHAPTERS_A_PAGE : look);
    ui.imgRank.visible = !isSecondPage;
    ui.img_loop.visible = isSecondPage;
    this.PartUI_Sweep();
  }

  override OnHideWindow(): void {
    Tween.removeTweens(this.ui.gComp);
  }

  private PartUI_Sweep(): void {
    const { ui } = this;
    const map = canSweepTemple() ? s_sgmap.Ins.Query(lastCleared()) : undefined;
    ui.gReward.visible = ui.gSweep.visible = !!map;
    if (!map) return;
    ui.sgName.text = map.sk_nickname;
    item.SetGifts(map.sk_boss_gift, 'reward', REWARD_SLOTS, this.curSkin);
    this.sweep.Show(ui);
  }

  private OnProgress(event: Heard<'mapProgressChanged'>): void {
    if (concernsTemple(event)) this.OnUpdateUI();
  }
}

/** A player who is new here gets copies of his teams for duels of three fights. */
function copyDuelFormations(): void {
  const forms = Array.from({ length: TEMPLE_FIELDS }, (_, n) => ({
    ...(ZxFormMgr.Ins.GetFInfo(FormType.contest1 + n) ?? new FormInfo()).Record,
    eForm: FormType.ancientTemple1 + n,
  }));
  if (forms.some(({ posObj, posEudemon }) => [...posObj, ...posEudemon].some(Boolean))) Msgh5new.CreateContest3v3FormSet(forms).send();
}

registerWindow('WndAncientTempleMain', WndAncientTempleMain, parts);
registerEntrance(Func.ancientTemple, { inCity: true, open: () => WndAncientTempleMain.Ins.Open() });
