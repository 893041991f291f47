import { strHtmlFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { fillList } from '#core/ui/lists';
import { each, optional, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_item_type } from '#game/data/tables/s_item_type';
import { NumValFormate } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { MsgKVRE } from '#game/msg/MsgKVRE';
import { RequestGuard } from '#game/msg/RequestGuard';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { checkBattle } from '../checkBattle';
import type { ServerBattleCardRecord } from '../records';
import { ServerBattleMgr } from '../ServerBattleMgr';
import { FallenRow } from './FallenRow';

const BUY_FOR_DIAMONDS = 420000569;
const NOT_BOUGHT = 440000524;
const ALL_CAMPS = 0;
/** The tab that light and dark heroes share. */
const LINKED_TAB = 7;
const LINKED_CAMPS = [5, 6];

const parts = { btnCamp: each(optional(ToggleButton), 0, 8), list: rows(FallenRow), g_none: UIComponent, itemNum: Label, moneyNum: Label };

/** Revives fallen heroes for relive points. If the player has too few points, he can buy more for diamonds. */
export class WndServerBattleResurrection extends UIBase<typeof parts> {
  static get Ins(): WndServerBattleResurrection {
    return singleton(this);
  }

  private mCamp = ALL_CAMPS;
  private readonly subscriptions = new Subscriptions(this);
  private readonly buying = new RequestGuard(Evt.itemPurchaseAnswered);
  private readonly reviving = new RequestGuard(Evt.serverBattleOwnRecordRead);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndServerBattleResurrection);
  }

  OnBtnRelive({ idCard, u32Star }: ServerBattleCardRecord): void {
    if (this.buying.busy || this.reviving.busy || !checkBattle()) return;
    const points = ZX_GLOBAL.RECOVER_HERO_ITEM_COST(u32Star);
    const diamonds = points * (s_item_type.Ins.Query(Item.serverWarFeather)?.sk_cost_item_num ?? 0);
    const revive = () => this.reviving.send(MsgCommon.ServerBattleReliveCardReq(idCard));
    const buy = () =>
      checkBattle() &&
      this.buying.send(MsgKVRE.BuyItemReq(Item.serverWarFeather, points), (ok) => (ok ? revive() : errorTip_strGet(NOT_BOUGHT)));
    if (ServerBattleMgr.Ins.GetSelfInfo().nRelivePoint >= points) revive();
    else if (CheckItemNum(Item.diamonds, diamonds, true)) {
      const question = strHtmlFormat(BUY_FOR_DIAMONDS, diamonds, points);
      tmpConfirmInfo.get().SetBtnNum(2).SetContent(question).SetCheckType(ConfirmKey.serverBattleRevival).SetCbFunc(buy).OpenWnd();
    }
  }

  override OnCreateWindow(): void {
    for (const [camp, tab] of this.ui.btnCamp.entries()) this.tap(tab, () => this.OnBtnCamp(camp));
  }

  override OnInit(): void {
    this.AddObserver(Evt.serverBattleOwnRecordRead, this.OnUpdateUI);
    this.subscriptions.on(AttrObser, Attr.diamonds, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mCamp } = this;
    const { allCard, nRelivePoint } = ServerBattleMgr.Ins.GetSelfInfo();
    const isListed = (camp: number) => mCamp === ALL_CAMPS || camp === mCamp || (mCamp === LINKED_TAB && LINKED_CAMPS.includes(camp));
    const fallen = [...allCard.values()].filter((card) => card.nCurHp <= 0 && isListed(card.camp));
    selectOnly(ui.btnCamp, mCamp);
    fillList(ui.list, fallen, mCamp);
    visible(ui.g_none, !fallen.length);
    ui.itemNum.text = NumValFormate(nRelivePoint);
    ui.moneyNum.text = String(amountHeld(Item.diamonds));
  }

  override OnHideWindow(): void {
    this.mCamp = ALL_CAMPS;
  }

  private OnBtnCamp(camp: number): void {
    this.mCamp = camp;
    this.OnUpdateUI();
  }
}

registerWindow('WndServerBattleResurrection', WndServerBattleResurrection, parts, DIALOG);
