import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_gift } from '#game/data/tables/s_gift';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { MoneyFormate } from '#game/data/text/numberTexts';
import { GetAchiState } from '#game/flag/achi';
import { AchieveUpdater } from '#game/model/AchieveUpdater';
import type { Heard } from '#game/msg/EventData';
import { MsgAchieve2 } from '#game/msg/MsgAchieve2';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { loopWhile } from '#game/ui/common/loopWhile';
import { CheckCostBindMoney, CheckItemNum } from '#game/ui/common/main/spending';
import { openRules } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { AchieveType } from '#wire/AchieveType';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { TouchPrivilege } from '#wire/GoldTouch';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { OnGetRet } from '#wire/MsgAchieve2';
import { type Chest, ChestRow } from '../chests/ChestRow';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { goldPerTouch, touchChests, touchesMade } from './goldTouches';
import { privilegeParts, showPrivileges } from './touchPrivileges';
import { WndTipRate } from './WndTipRate';

const TOUCHES_TODAY = 21001530;
const MORE_WITH_VIP = 21001536;
const NO_TOUCH_LEFT = 30000279;
const TOUCH_FAILED = 20000113;
const RULES = 10000227;

const CHESTS = [1, 2, 3, 4];
const LUCKY_RATES = [2, 3];

const parts = {
  ...privilegeParts,
  getMoney: Label,
  num: Label,
  cost_g: UIComponent,
  costIcon: Image,
  costNum: Label,
  freeDesc: UIComponent,
  btnBuy: Button,
  light: UIComponent,
  light01: UIComponent,
  prg: ProgressBar,
  Box: each(Button, 1, 4),
  BoxEft: each(UIComponent, 1, 4),
  flagBox: each(UIComponent, 1, 4),
  g_vip: UIComponent,
  btnVip: Button,
  help: Button,
};

/** The gold touch: the day's first is free, the others take a ticket or diamonds. Four chests reward their number. */
export class WndAct_AddMoney extends ActPage<typeof parts> {
  static get Ins(): WndAct_AddMoney {
    return singleton(this);
  }

  protected readonly spec: PageSpec = { window: WND.WndAct_AddMoney, redraw: { amounts: [Attr.goldTouches, Attr.vipLevel] } };
  private readonly touching = new RequestGuard(Evt.diamondBuyAnswered);
  private readonly opening = new ClaimGuard(OnGetRet);
  private readonly chests = new ChestRow(this, { button: 'Box', numbers: CHESTS, chest: (n) => this.chestAt(n) });
  private mShowSvip = false;

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnBuy, () => this.OnBtnBuy());
    this.tap(ui.btnVip, () => this.OnBtnVip());
    this.tap(ui.help, () => openRules(RULES));
    this.tap(ui.Box, (n) => this.chests.tap(n));
    this.tap(ui.BoxEft, (n) => this.chests.tap(n));
  }

  override OnInit(): void {
    this.AddObserver(Evt.diamondBuyAnswered, this.onTouched);
    AchieveUpdater.Ins.RegAchieveType([AchieveType.goldTouches], this.onChestsChanged, this);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    ui.getMoney.text = MoneyFormate(goldPerTouch());
    ui.num.text = strFormat(TOUCHES_TODAY, touchesMade(), touchLimit());
    loopWhile(true, ui.light, 'ui_jinkuang');
    visible(ui.g_vip, this.mShowSvip);
    showPrivileges(ui);
    this.showPrice();
    this.showBar();
    this.chests.draw();
  }

  override OnHideWindow(): void {
    AchieveUpdater.Ins.UnRegAchieveType([AchieveType.goldTouches], this.onChestsChanged, this);
    this.chests.stop();
    this.mShowSvip = false;
  }

  private showPrice(): void {
    const { cost_g, freeDesc, costIcon, costNum } = this.ui;
    visible(cost_g, touchesMade() > 0);
    visible(freeDesc, !touchesMade());
    costIcon.source = IconInfoMgr.Ins.QueryItem(hasTicket() ? Item.touchTicket : Item.diamonds);
    costNum.text = String(hasTicket() ? 1 : nextPrice());
  }

  private showBar(): void {
    const last = touchChests()[CHESTS.length - 1];
    this.ui.prg.value = last ? Math.ceil((100 * last.GetCurVal()) / last.sk_goalVal) : 0;
  }

  private chestAt(n: number): Chest | undefined {
    const row = touchChests()[n - 1];
    if (!row) return undefined;
    const claim = () => this.opening.send(MsgAchieve2.CreateGet(row.sk_id));
    return { state: GetAchiState(row.sk_id, true), goal: row.sk_goalVal, rewards: s_gift.Ins.Query(row.sk_achieveItem), claim };
  }

  private OnBtnVip(): void {
    this.mShowSvip = !this.mShowSvip;
    this.OnUpdateUI();
  }

  private OnBtnBuy(): void {
    const [itemType, amount] = touchesMade() && hasTicket() ? [Item.touchTicket, 1] : [Item.diamonds, nextPrice()];
    const touch = () => void this.touching.send(MsgCard2.CreateSacrifice(BuyType.goldTouch).costing(itemType, amount));
    if (this.touching.busy) return;
    if (touchesMade() && touchesMade() >= touchLimit()) tellOfLimit();
    else if (!touchesMade() || hasTicket()) touch();
    else void CheckCostBindMoney(amount).then(touch);
  }

  private onTouched({ data }: Heard<'diamondBuyAnswered'>): void {
    if (data?.eType !== BuyType.goldTouch) return;
    if (!data.bSuc) {
      errorTip_strGet(TOUCH_FAILED);
      return;
    }
    playOnce(this.ui.light, 'ui_jinkuang1');
    playOnce(this.ui.light01, 'ui_jinkuang01');
    if (LUCKY_RATES.includes(data.rate)) WndTipRate.Ins.Open(data.rate);
    this.OnUpdateUI();
  }

  private onChestsChanged(): void {
    this.chests.changed();
    this.showBar();
  }
}

const touchLimit = (): number => s_vip2.Ins.QueryVipNum(TouchPrivilege.limit);
const hasTicket = (): boolean => CheckItemNum(Item.touchTicket, 1);
const nextPrice = (): number => s_sacrifice_price.Ins.QueryPrice(BuyType.goldTouch, touchesMade());

function tellOfLimit(): void {
  const next = s_vip2.Ins.QueryNextAdd(TouchPrivilege.limit);
  if (next) getWnd('WndTipVipup').OpenFor(strFormat(MORE_WITH_VIP, next.vipLev), next.vipLev, TouchPrivilege.limit);
  else errorTip_strGet(NO_TOUCH_LEFT);
}

registerWindow('WndAct_AddMoney', WndAct_AddMoney, parts);
registerActs(LocalAct.goldTouch, { page: 'WndAct_AddMoney' });
registerEntrance(Func.goldTouch, { open: () => getWnd('WndActMain').OpenForAct(LocalAct.goldTouch) });
