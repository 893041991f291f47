import { strFormat } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rows } from '#core/ui/parts';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { FuncOpen } from '#game/flag/check';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { DoAddRmb } from '../pay/DoAddRmb';
import type { RechargePage } from '../recharge/RechargePage';
import { WndRmbMain } from '../recharge/WndRmbMain';
import { funcOfCard, MAY_BUY_QUICK_FIGHT_CARD, VOYAGE_CARDS } from './cardTerms';
import { type PrivilegeCard, privilegeCards } from './privilegeCards';
import { vipLevel } from './vipLadder';
import { WndRmbPrivilege_tbl } from './WndRmbPrivilege_tbl';

const OPENS_WITH_VIP = 102100000;
const OPENS_WITH_FIRST_VIP = 10001101;
const RECHARGE_FOR_VIP = 22000234;

const ROW_HEIGHT = 222;
const NO_CARD = -1;

const parts = { list: rows(WndRmbPrivilege_tbl) };

/** The page of the recharge centre that sells the privilege cards. */
export class WndRmbPrivilege extends UIBase<typeof parts> implements RechargePage {
  static get Ins(): WndRmbPrivilege {
    return singleton(this);
  }

  private readonly cards = new ArrayCollection<PrivilegeCard>();
  private readonly buying = new RequestGuard(Evt.diamondBuyAnswered);

  OpenWnd(): void {
    if (UIMgr.Ins.IsWndVisible(WND.WndRmbPrivilege)) this.OnUpdateUI();
    else UIMgr.Ins.OpenWindow(WND.WndRmbPrivilege);
  }

  CloseWnd(): void {
    UIMgr.Ins.CloseWindow(WND.WndRmbPrivilege);
  }

  Buy(card: PrivilegeCard): void {
    if (!FuncOpen(funcOfCard(card.actID), true)) return;
    const terms = VOYAGE_CARDS.find(({ actID }) => actID === card.actID);
    if (terms) this.buyForDiamonds(terms.sacType, s_config.Ins.QueryVal(terms.vipSetting));
    else if (card.actID !== LocalAct.quickFightCard1 || mayBuyQuickFightCard()) DoAddRmb(card.rmbPackage);
  }

  override OnCreateWindow(): void {
    this.ui.list.dataProvider = this.cards;
  }

  override OnInit(): void {
    this.AddObserver(Evt.voyageEventsChanged, this.OnUpdateUI);
    this.AddObserver(Evt.privilegeCardsRedraw, this.OnUpdateUI);
    for (const event of [Evt.activityChanged, Evt.activityLineClaimed])
      this.AddObserver(event, ({ data }) => void (data && this.OnUpdateUI()));
    this.ui.list.scrollV = 0;
  }

  override OnUpdateUI(): void {
    const cards = privilegeCards();
    this.cards.replaceAll(cards);

    // If the player comes from the voyage privileges, this scrolls to the card that he has chosen there.
    const sender = getWnd('WndVoyagePrivilegeTips');
    const wanted = cards.findIndex(({ actID }) => actID === sender.mGoActIdx);
    sender.mGoActIdx = NO_CARD;
    if (wanted >= 0) MoveListFocus(this.ui.list, wanted, ROW_HEIGHT);
  }

  override OnHideWindow(): void {
    this.cards.removeAll();
  }

  private buyForDiamonds(sacType: number, neededVip: number): void {
    if (vipLevel() < neededVip) {
      const recharge = () => WndRmbMain.Ins.Open();
      askThen(strFormat(RECHARGE_FOR_VIP, neededVip), recharge);
    } else if (MainCommon.CheckItemNum(Item.diamonds, s_sacrifice_price.Ins.QueryPrice(sacType, 0), true))
      this.buying.send(MsgCard2.CreateSacrifice(sacType));
  }
}

/** Whether the player's VIP level allows him to buy this card. If not, he is told which level he needs. */
function mayBuyQuickFightCard(): boolean {
  if (s_vip2.Ins.QueryVipNum(MAY_BUY_QUICK_FIGHT_CARD)) return true;
  const level = s_vip2.Ins.QueryNextAdd(MAY_BUY_QUICK_FIGHT_CARD)?.vipLev ?? 0;
  if (level > 1) errorTip_strFormat(OPENS_WITH_VIP, level);
  else if (level === 1) errorTip_strGet(OPENS_WITH_FIRST_VIP);
  return false;
}

registerWindow('WndRmbPrivilege', WndRmbPrivilege, parts);
