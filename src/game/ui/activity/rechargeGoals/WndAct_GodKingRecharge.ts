import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strFormat } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_achieve } from '#game/data/tables/s_achieve';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { AchieveObserver } from '#game/msg/AchieveObserver';
import { setComponentGray } from '#game/ui/common/main/colours';
import { showRewards } from '#game/ui/common/showRewards';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Func } from '#wire/Func';
import { MapType } from '#wire/MapType';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { type ActLine, isClaimableLine, isClaimedLine, linesOf } from '../frame/page/lines';
import { claimGoalOf, claimLine } from '../frame/page/requests';
import { registerActs } from '../frame/registry';

const RECHARGED_SO_FAR = 320000570;
const RECHARGE = 320000571;
const SENT = 560015875;
const CLAIMED = 320000572;
const CLAIM = 10000158;
const PASS_FLOOR_FIRST = 560015701;

/**
 * The first activity has three gifts that the server sends by itself. The second has one gift, which is claimed and also needs a floor of
 * the trial tower.
 */
const [THREE_GIFTS, TOWER_GIFT] = [686, 2626];
const ACTS: Readonly<Record<number, number | undefined>> = { [Func.rechargeGoals686]: THREE_GIFTS, [Func.rechargeGoal2626]: TOWER_GIFT };
const DIAMONDS_A_UNIT = 10;

const parts = {
  g: each(UIComponent, 0, 2),
  btnTab: each(ToggleButton, 0, 2),
  gLogin: UIComponent,
  btnLogin: Button,
  flagLogin: UIComponent,
  desc: UIComponent,
  item: each(Component, 0, 8),
  txt_addRmb: Label,
  btnFunc: Button,
};

/** Large gifts for recharging, of two activities. */
export class WndAct_GodKingRecharge extends ActPage<typeof parts> {
  static get Ins(): WndAct_GodKingRecharge {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_GodKingRecharge, countdown: { to: 'end', form: 'clock' } };
  private mIndex = 0;

  Open(getway: number): void {
    this.mIndex = 0;
    this.mActID = ACTS[getway] ?? 0;
    if (this.mActID) this.OpenWnd();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnFunc, () => this.OnBtnFunc());
    this.tap(this.ui.btnLogin, () => claimGoalOf(AchieveType.rechargeGoals));
    this.tap(this.ui.btnTab, (index) => {
      this.mIndex = index;
      this.redraw();
    });
  }

  override OnInit(): void {
    this.subscriptions.on(AchieveObserver, AchieveType.rechargeGoals, this.redraw);
  }

  override OnUpdateUI(): void {
    const { ui, info, line } = this;
    const hasTabs = this.mActID === THREE_GIFTS;
    const hasLoginGift = !!s_achieve.Ins.QueryCanGet(AchieveType.rechargeGoals);
    for (const group of [...ui.g, ui.gLogin]) visible(group, hasTabs);
    selectOnly(ui.btnTab, this.mIndex);
    setComponentGray(ui.gLogin, !hasLoginGift);
    visible(ui.flagLogin, hasLoginGift);
    visible(ui.desc, !hasTabs);
    if (!info || !line) return;

    const { u32Param2, u32Param3, maxPrg } = line.AItem;
    const recharged = Math.floor(info.curPrg);
    const isClaimed = isClaimedLine(line);
    const label = isClaimed ? (hasTabs ? SENT : CLAIMED) : RECHARGE;
    showRewards(ui.item, s_gift.Ins.Query(hasTabs ? u32Param2 : u32Param3));
    ui.txt_addRmb.text = strFormat(RECHARGED_SO_FAR, recharged);
    ui.btnFunc.enabled = !isClaimed;
    ui.btnFunc.label = strGet(!hasTabs && DIAMONDS_A_UNIT * recharged >= maxPrg ? CLAIM : label);
  }

  ReloginClearData(): void {
    this.mIndex = 0;
  }

  private get line(): ActLine | undefined {
    return linesOf(this.mActID).at(this.mIndex);
  }

  private OnBtnFunc(): void {
    const line = this.mActID === TOWER_GIFT ? this.line : undefined;
    if (line && !checkFloor(line.AItem.u32Param2)) return;
    if (!line || !isClaimableLine(line)) getWnd('WndRmbMain').Open();
    else if (!claimLine(line.AItem.id)) return;
    this.CloseWnd();
  }
}

/** Tells the player when he has not passed this map of the trial tower. */
function checkFloor(mapId: number): boolean {
  const isPassed = mapId <= ZXActivityMapMgr.Ins.GetPassMapbyAType(MapType.trialTower);
  if (!isPassed) errorTip_strFormat(PASS_FLOOR_FIRST, s_sgmap.Ins.numberOf(mapId, MapType.trialTower));
  return isPassed;
}

registerWindow('WndAct_GodKingRecharge', WndAct_GodKingRecharge, parts, DIALOG);
registerActs(THREE_GIFTS, { ownWindow: () => WndAct_GodKingRecharge.Ins.Open(Func.rechargeGoals686) });
registerActs(TOWER_GIFT, { ownWindow: () => WndAct_GodKingRecharge.Ins.Open(Func.rechargeGoal2626) });
registerEntrance(Func.rechargeGoals686, { open: () => WndAct_GodKingRecharge.Ins.Open(Func.rechargeGoals686) });
registerEntrance(Func.rechargeGoal2626, { open: () => WndAct_GodKingRecharge.Ins.Open(Func.rechargeGoal2626) });
