import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { FuncOpen } from '#game/flag/check';
import { ServerPKGuessFlag } from '#game/flag/pvp/ServerPKGuessFlag';
import { SERVER_PK_TASK, ZXSvrActiveTaskMgr } from '#game/ui/activity/serverTasks/ZXSvrActiveTaskMgr';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { ShopType } from '#game/ui/shop/goods/ShopType';
import { E_CHAT_TYPE } from '#game/ui/social/chat/E_CHAT_TYPE';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { CupTab } from '../guessing/CupTab';
import { frameParts, TabFrame, type TabPage } from '../guessing/TabFrame';
import { Step } from './steps';
import { WndServerPKBatter } from './WndServerPKBatter';
import { WndServerPKEnd } from './WndServerPKEnd';
import { WndServerPKPlan } from './WndServerPKPlan';
import { WndServerPKRank } from './WndServerPKRank';
import { ZXServerPKMgr } from './ZXServerPKMgr';

const RULES = 440000224;
const MATCH_GROUND = 'yw063_1_jpg';
const FINAL_GROUND = 'yw063_2_jpg';
const HALL_GROUND = 'yw063_3_jpg';

const parts = { ...frameParts, bg: Image, g_shop: UIComponent, btnReward: Button, g_tab: each(UIComponent, 1, 3), flag2: UIComponent };

/** The tab that belongs to a step. In steps whose tab is the first one, the other tabs are hidden. */
function tabOf(step: Step, takesPart: boolean): CupTab {
  if (step === Step.preparing) return takesPart ? CupTab.ownMatch : CupTab.bracket;
  if (step === Step.guessing) return CupTab.guess;
  return step === Step.decided ? CupTab.bracket : CupTab.standings;
}

const currentTab = () => tabOf(ZXServerPKMgr.Ins.GetStep(), ZXServerPKMgr.Ins.IsJoin());

/** The window of the server PK, with its tabs. */
export class WndServerPKMain extends TabFrame<typeof parts> {
  static get Ins(): WndServerPKMain {
    return singleton(this);
  }

  Open(): void {
    if (FuncOpen(Func.serverPk, true)) UIMgr.Ins.OpenWindow(WND.WndServerPKMain);
  }

  OnRestTab(): void {
    this.OpenTab(currentTab());
    this.OnUpdateUI();
  }

  PartUI_Bg(): void {
    const isBracket = this.mTab === CupTab.bracket;
    visible(this.ui.g_shop, !isBracket);
    if (isBracket && WndServerPKPlan.Ins.IsRound1()) this.ui.bg.source = FINAL_GROUND;
    else this.ui.bg.source = this.mTab === CupTab.standings ? HALL_GROUND : MATCH_GROUND;
  }

  OnFlag(): void {
    visible(this.ui.flag2, ServerPKGuessFlag.Ins.GetFlag());
  }

  override OnCreateWindow(): void {
    super.OnCreateWindow();
    this.tap(this.ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(this.ui.btnShop, () => getWnd('WndShopWeekReset').Open(ShopType.serverPK));
    this.tap(this.ui.btnReward, () => WndServerPKRank.Ins.Open());
  }

  override OnInit(): void {
    super.OnInit();
    this.subscriptions.onFlag(ServerPKGuessFlag.Ins, this.OnFlag);
    for (const event of [Evt.serverPkQualificationArrived, Evt.serverPkMatchesArrived]) this.AddObserver(event, this.OnUpdateUI);
    this.OpenTab(currentTab());
  }

  override OnUpdateUI(): void {
    super.OnUpdateUI();
    const isUnderWay = currentTab() !== CupTab.standings;
    for (const [tab, group] of this.ui.g_tab.entries())
      visible(group, isUnderWay && (tab !== CupTab.ownMatch || ZXServerPKMgr.Ins.IsJoin()));
    this.PartUI_Bg();
    this.OnFlag();
  }

  protected get channel(): number {
    return E_CHAT_TYPE.eCT_PEERSVR_PUSH;
  }

  protected pageOf(tab: CupTab): TabPage {
    if (tab === CupTab.standings) return [WND.WndServerPKEnd, () => WndServerPKEnd.Ins.Open()];
    if (tab === CupTab.bracket) return [WND.WndServerPKPlan, () => WndServerPKPlan.Ins.Open()];
    return [WND.WndServerPKBatter, () => WndServerPKBatter.Ins.Open(tab === CupTab.ownMatch)];
  }
}

registerWindow('WndServerPKMain', WndServerPKMain, parts);
registerEntrance(Func.serverPk, { inCity: true, open: () => ZXSvrActiveTaskMgr.Ins.GoFunc(SERVER_PK_TASK) });
