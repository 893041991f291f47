import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { UIEffect } from '#game/ui/common/UIEffect';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Tween } from '#platform/tween/Tween';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { askForLog, newestFirst } from '../draws/publicLog';
import { checkDiamonds } from '../draws/questions';
import { showPrizes } from '../draws/showPrizes';
import { turnWheel } from '../draws/wheelTurn';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { angleOfPercent, CAT_LOG, vipToShow } from './catWheel';
import { WndAct_Diamondback_Log_tbl } from './WndAct_Diamondback_Log_tbl';

const RULES = 23000007;
const NO_SPIN_LEFT = 30000279;
const REFUSED = 310000089;
const NEEDS_VIP = 410000053;
const LEAST_TURN_MS = 2500;

const parts = {
  wheel_1: UIComponent,
  ani1: UIComponent,
  btnRmb1: Button,
  btnEnd: UIComponent,
  AdvanceFlag1: UIComponent,
  tipOfCon: UIComponent,
  vip_lwv: Label,
  list: rows(WndAct_Diamondback_Log_tbl),
  btnTips: Button,
};

const spinsMade = () => ZXComAttrMgr.Ins.Query(Attr.luckyCatDrawsBought, 0);
const hasVipFor = (spins: number) => ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0) >= ZX_GLOBAL.GetCatVipNeed(spins);

/** The fortune cat: it takes diamonds, and gives them back times what its wheel shows. */
export class WndAct_DiamondbackWheel extends ActPage<typeof parts> {
  static get Ins(): WndAct_DiamondbackWheel {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndAct_DiamondbackWheel,
    act: Act.fortuneCat,
    countdown: { to: 'end', label: 'toptenz_time1' },
    redraw: { amounts: [Attr.luckyCatDrawsBought, Attr.vipLevel, Attr.diamonds] },
  };

  private readonly spinning = new RequestGuard(Evt.fortuneCatSpinAnswered);
  private isTurning = false;
  /** Whether the wheel has stopped and the reward is still to come. */
  private isPlayOver = false;
  private ItemArr?: readonly ItemBase[];

  private get isPlayRoll(): boolean {
    return this.spinning.busy || this.isTurning;
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnRmb1, () => this.OnBtnSpin());
    this.tap(this.ui.btnTips, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.fortuneCatMultiplierArrived, this.onWheel);
    this.AddObserver(Evt.fortuneCatItemsArrived, this.onItems);
    this.AddObserver(Evt.recordLogChanged, this.PartUI_Log);
  }

  override AskServer(): void {
    askForLog(CAT_LOG);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const spins = spinsMade();
    const isOver = spins >= ZX_GLOBAL.CAT_MAX_NUM;
    ui.btnRmb1.label = String(ZX_GLOBAL.GetCatCost(spins));
    visible(ui.btnRmb1, !isOver);
    visible(ui.btnEnd, isOver);
    visible(ui.AdvanceFlag1, ActInfoMgr.Ins.QueryFCCanPay());
    visible(ui.tipOfCon, vipToShow(spins) > 0);
    ui.vip_lwv.text = String(vipToShow(spins));
    this.PartUI_Log();
  }

  override OnHideWindow(): void {
    Tween.removeTweens(this.ui.wheel_1);
    fillList(this.ui.list, []);
    this.isTurning = this.isPlayOver = false;
    this.ItemArr = undefined;
  }

  /** The log is not redrawn while the wheel turns: the player's own line would give the result away. */
  private PartUI_Log(): void {
    if (!this.isPlayRoll) fillList(this.ui.list, newestFirst(CAT_LOG));
  }

  private OnBtnSpin(): void {
    if (this.isPlayRoll) return;
    const spins = spinsMade();
    const vip = ZX_GLOBAL.GetCatVipNeed(spins);
    if (spins >= ZX_GLOBAL.CAT_MAX_NUM) errorTip_strGet(NO_SPIN_LEFT);
    else if (!hasVipFor(spins)) getWnd('WndTipVipup').OpenFor(strFormat(NEEDS_VIP, vip), vip);
    else if (checkDiamonds(ZX_GLOBAL.GetCatCost(spins)))
      this.spinning.send(MsgCommon.FortuneCatPlayReq(), (ok) => ok || errorTip_strGet(REFUSED));
  }

  private onWheel({ data: percent }: Heard<'fortuneCatMultiplierArrived'>): void {
    const angle = angleOfPercent(percent);
    if (angle === undefined) return;
    this.isTurning = true;
    this.isPlayOver = false;
    playOnce(this.ui.ani1, 'hllp_b', { action: 'd_show' });
    turnWheel(this.ui.wheel_1, angle, LEAST_TURN_MS, () => {
      this.isTurning = false;
      this.isPlayOver = true;
      UIEffect.DelSeqAni(this.ui.ani1);
      this.PartUI_Log();
      this.showReward();
    });
  }

  private onItems({ data: items }: Heard<'fortuneCatItemsArrived'>): void {
    this.ItemArr = items;
    this.showReward();
  }

  /** Runs when the wheel stops and when the items arrive. The second of the two shows the reward. */
  private showReward(): void {
    if (!this.isPlayOver || !this.ItemArr?.length) return;
    showPrizes(this.ItemArr);
    this.isPlayOver = false;
    this.ItemArr = undefined;
  }
}

registerWindow('WndAct_DiamondbackWheel', WndAct_DiamondbackWheel, parts, { fullScr: { keepWnds: [] } });
registerActs(Act.fortuneCat, { ownWindow: () => WndAct_DiamondbackWheel.Ins.OpenWnd() });
