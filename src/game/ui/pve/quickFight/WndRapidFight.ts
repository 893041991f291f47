/*
 * Shows how many quick fights are left, what they yield and what the next one costs, and asks the
 * server for one. The counts are worked out afresh through ownQuickFights whenever they are
 * needed, so the window stores no totals that could grow stale. A press on btnOk goes through the
 * checks for a fight, for diamonds, for information and for bag space in that order, and only then
 * sends the request. The answer arrives as diamondBuyAnswered and redraws the window. A player who
 * has no fight left is led to a shop instead.
 */
import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { IsPayClosed } from '#core/host/ZXGameAdp';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_chaptermap } from '#game/data/tables/s_chaptermap';
import { s_config } from '#game/data/tables/s_config';
import { s_sacrifice_price } from '#game/data/tables/s_sacrifice_price';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ActOpen, FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { show } from '#game/ui/common/fill';
import { GetEquipBagFreeNum } from '#game/ui/common/helpers';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules } from '#game/ui/common/openTips';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WndBarrageTalkBattle } from '#game/ui/hub/panel/WndBarrageTalkBattle';
import { TabNo } from '#game/ui/hub/tabs/TabNo';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Attr } from '#wire/Attr';
import { BuyType } from '#wire/BuyType';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { LocalAct } from '#wire/LocalAct';
import { chapterGifts, reachedMap } from '../journey/chapters';
import { ownQuickFights } from './ownQuickFights';
import type { RapidFightData } from './quickFights';
import { CARD_SETTINGS, hasFreeFight, hasQuickFight } from './quickFights';
import { WndRapidFight_tbl } from './WndRapidFight_tbl';

const RULES = 30000093;
const FAILED = 30000078;
const FIRST_ARE_FREE = 550020906;
const LEFT_TO_BUY = 550020902;
const FREE = 21001550;
const GET_MORE = 21001558;
const USED_UP = 21001559;
const TIPS_WITHOUT_PAY = 21001553;
/** Text ids for a player without a privilege card, with card 1, with card 2, and with both. */
const TIPS_BY_CARDS = [21001554, 21001555, 21001556, 21001557];
const BAG_NEARLY_FULL = 10100084;
const BAG_FULL = 10100085;
const GO = 10400005;

/** If the bag has fewer free places for equipment than this, the player is asked to make room. */
const ROOM_NEEDED = 20;
const DIAMOND_TAB = 0;
const PRIVILEGE_TAB = 2;
const HUB_ACTIVITIES = [673, 2560];

const parts = {
  tips: Label,
  num_desc: Label,
  DataList: rows(WndRapidFight_tbl),
  btnOk: Button,
  flagFree: UIComponent,
  btnActive: Button,
  btnAct: Button,
  btnRule: Button,
};

/** Quick fights: hours of idle income at once, some free each day and more for diamonds. */
export class WndRapidFight extends UIBase<typeof parts> {
  static get Ins(): WndRapidFight {
    return singleton(this);
  }

  private readonly fighting = new RequestGuard(Evt.diamondBuyAnswered);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndRapidFight);
  }

  GetRapidFightData(): RapidFightData {
    return ownQuickFights();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnOk, () => this.OnBtnBuy());
    this.tap(ui.btnActive, () => this.OnBtnGo());
    this.tap(ui.btnAct, () => this.OnBtnAct());
    this.tap(ui.btnRule, () => openRules(RULES));
  }

  override OnInit(): void {
    this.AddObserver(Evt.diamondBuyAnswered, this.OnRetSacrifice);
  }

  /**
   * This runs again after each successful fight, so every part that depends on the counts is set
   * for both outcomes, never just switched on.
   */
  override OnUpdateUI(): void {
    const { ui } = this;
    const data = this.GetRapidFightData();
    const { freeTotal, buyTotal, buyNum, bPrivelege1, bPrivelege2 } = data;
    visible(ui.btnAct, hasActivityOffer());
    visible(ui.btnActive, !IsPayClosed() && !(bPrivelege1 && bPrivelege2));
    visible(ui.flagFree, hasFreeFight(data));
    // The total shrinks when a privilege card expires, while the number bought today stays. With 5
    // to buy and 7 already bought, the text shows 0 instead of -2.
    ui.num_desc.text = hasFreeFight(data) ? strGet(FIRST_ARE_FREE) : strFormat(LEFT_TO_BUY, Math.max(0, buyTotal - buyNum));
    this.showButton(data);
    // The two cards act as the bits of an index from 0 to 3. With card 2 alone it is 0 + 2 * 1 =
    // 2, which picks 21001556.
    const tips = IsPayClosed() ? TIPS_WITHOUT_PAY : TIPS_BY_CARDS[Number(bPrivelege1) + 2 * Number(bPrivelege2)];
    // The four values go into the text by position, after the time and the two totals. They follow
    // the order of CARD_SETTINGS, on which countQuickFights relies as well, so a change of that
    // order must be made in all these places.
    const cards = CARD_SETTINGS.map((name) => s_config.Ins.QueryVal(name));
    ui.tips.textFlow = strHtmlFormateParse(tips, ZX_GLOBAL.RAPID_FIGHT_TIME, freeTotal, buyTotal, ...cards);
    // The rewards listed are those of the chapter that the player has reached; without a reached
    // map, chapter 0 is looked up.
    ui.DataList.dataProvider = new ArrayCollection(chapterGifts(s_chaptermap.Ins.Query(reachedMap()?.sk_chapter ?? 0)));
  }

  override OnHideWindow(): void {
    // Fights may have been used up while this window was open, so the quick fight flag in the
    // other window is brought up to date.
    WndBarrageTalkBattle.Ins.PartUI_FlagQuickFight();
  }

  private showButton(data: RapidFightData): void {
    const { btnOk } = this.ui;
    // The daily totals can still grow while the VIP privilege or either card is missing, but not
    // while paying is closed.
    const canRaise = !IsPayClosed() && !(data.bVipPrivelege && data.bPrivelege1 && data.bPrivelege2);
    const isForSale = hasQuickFight(data) && !hasFreeFight(data);
    // The button stays usable without a fight left as long as the totals can grow, because
    // OnBtnBuy then leads to a shop. It is disabled only when neither is possible.
    btnOk.enabled = hasQuickFight(data) || canRaise;
    show(btnOk, 'iconDisplay', isForSale);
    if (isForSale) btnOk.label = String(priceOf(data));
    else btnOk.label = strGet(hasFreeFight(data) ? FREE : canRaise ? GET_MORE : USED_UP);
  }

  private OnRetSacrifice({ data }: Heard<'diamondBuyAnswered'>): void {
    // The event also answers purchases of other types, which must neither redraw this window nor
    // show its error.
    if (data?.eType !== BuyType.quickFight) return;
    if (data.bSuc) this.OnUpdateUI();
    else errorTip_strGet(FAILED);
  }

  /**
   * Free fights go first: while one is left, the diamond check is skipped and no price is looked
   * up.
   */
  private OnBtnBuy(): void {
    const data = this.GetRapidFightData();
    if (!hasQuickFight(data)) {
      if (isCardOnOffer(data)) {
        this.SimpleClose();
        getWnd('WndActivityQuickFight').Open();
      } else this.OnBtnGo();
    } else if (hasFreeFight(data) || MainCommon.CheckItemNum(Item.diamonds, priceOf(data), true)) {
      // The gain is the map's offline value times the length of a quick fight. A player who has
      // not reached a map gains 0.
      const information = (reachedMap()?.sk_offline_info_val ?? 0) * ZX_GLOBAL.RAPID_FIGHT_TIME;
      // The rest of the purchase is handed over as a callback. The window is passed along with it
      // because fightIfRoom is not bound and needs its own this.
      MainCommon.CheckInfoMax(information, false, this.fightIfRoom, this);
    }
  }

  private fightIfRoom(): void {
    // With 20 free places the request goes out at once; with 19 the player is asked first.
    const room = GetEquipBagFreeNum();
    if (room >= ROOM_NEEDED) {
      this.fighting.send(MsgCard2.CreateSacrifice(BuyType.quickFight));
      return;
    }
    const makeRoom = () => {
      ZXGoFuncMgr.Ins.OnGoFunc(Func.equipCompound);
      this.SimpleClose();
    };
    // No request is sent on this path. After making room, the player has to open the window and
    // press the button again.
    const question = tmpConfirmInfo.get().SetBtnNum(2).SetBtnYesStr(strGet(GO));
    question
      .SetContent(room > 0 ? strFormat(BAG_NEARLY_FULL, room) : strGet(BAG_FULL))
      .SetCbFunc(makeRoom)
      .OpenWnd();
  }

  /** Opens the shop where the player can get more quick fights: by VIP levels first, then by privilege cards. */
  private OnBtnGo(): void {
    const { bVipPrivelege, bPrivelege1, bPrivelege2 } = this.GetRapidFightData();
    this.SimpleClose();
    if (!bVipPrivelege) getWnd('WndRmbMain').Open(DIAMOND_TAB);
    else if (!(bPrivelege1 && bPrivelege2)) getWnd('WndRmbMain').Open(PRIVILEGE_TAB);
  }

  private OnBtnAct(): void {
    if (!FuncOpen(Func.activityHubGroup17, true)) return;
    for (const activity of [...HUB_ACTIVITIES, LocalAct.superFlop].filter(isRunning))
      getWnd('WndBattle').OnBtnTab(TabNo.city, () => getWnd('WndActMain').OpenForAct(activity));
  }
}

/**
 * The price depends on how many fights were bought today, not on the free ones used: after 2
 * purchases, the entry for 2 is the price of the third. The label and the diamond check both use
 * this, so they agree.
 */
const priceOf = ({ buyNum }: RapidFightData) => s_sacrifice_price.Ins.QueryPrice(BuyType.quickFight, buyNum);
const isRunning = (activity: number) => ActInfoMgr.Ins.IsOpen(activity);

const hasActivityOffer = () =>
  (FuncOpen(Func.activityHubGroup17) && HUB_ACTIVITIES.some(isRunning)) || (isRunning(LocalAct.superFlop) && ActOpen(LocalAct.superFlop));

/** Whether to offer the second privilege card in a window of its own. Only players who have never had it see that. */
const isCardOnOffer = ({ bVipPrivelege }: RapidFightData) =>
  bVipPrivelege && !ZXComAttrMgr.Ins.Query(Attr.quickFightCard2Expiry, 0) && FuncOpen(Func.activityQuickFight);

registerWindow('WndRapidFight', WndRapidFight, parts, { need_black: true, ani: true });
// The window is looked up inside the function, so it is not created until somebody uses the
// entrance.
registerEntrance(Func.quickFight, { open: () => WndRapidFight.Ins.Open() });
