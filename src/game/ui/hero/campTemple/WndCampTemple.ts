/*
 * Shows the temple as two tabs, a ring of camp draws and the hero swap, and holds the player back
 * while a swap offer is open. `enterTab` sets the state without drawing, and `OnUpdateUI` draws
 * from it. The arrows, a tap on a shrine and the update all meet in `OnSelLottery`, which turns
 * the ring and takes the current draw from it. Closing the window and going from the swap to the
 * draws both pass `OnCheckSwapEnd`, which leaves the decision to the panel.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { RingGroup } from '#core/controls/scroll/RingGroup';
import { singleton } from '#core/host/singleton';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { each } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_lottery } from '#game/data/tables/s_lottery';
import { OpenNewFlag } from '#game/flag/OpenNewFlag';
import { AMDynInfoMgr } from '#game/model/AMDynInfoMgr';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgLottery } from '#game/msg/MsgLottery';
import { MainCommon } from '#game/ui/common/MainCommon';
import { registerEntrance } from '#game/ui/entrances';
import { getWnd } from '#game/ui/getWnd';
import { WndFlyGetItem2 } from '#game/ui/hub/gains/WndFlyGetItem2';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { showPrice } from '#game/ui/shop/goods/prices';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { CampSwapPanel } from './CampSwapPanel';
import { CAMP_DRAWS, canPayCampDraw } from './campDraws';
import { E_CAMPTEMPLE_TAB } from './E_CAMPTEMPLE_TAB';
import { WndCampTempleTblLottery } from './WndCampTempleTblLottery';

/**
 * Filled with the price and the number of draws.
 */
const DRAW_FOR = 320000045;
const DRAW_FAILED = 800000004;
/** The text with the rules of each tab. */
const RULES = [10000258, 10000259];

/**
 * The order matters: `PartUI_Purse` matches each entry by position with `myitem_icon` and
 * `myitem_num`, which have three parts each.
 */
const PURSE = [Item.templeOrb, Item.swapStone, Item.twilightOrb];
/**
 * Kinds from `CAMP_DRAWS` for which the button for several draws is hidden.
 */
const SINGLE_ONLY = [7, 9];

const parts = {
  btnTab: each(ToggleButton, 0, 1),
  flagTab0: Image,
  btnRule: Button,
  myitem_icon: each(Image, 0, 2),
  myitem_num: each(Label, 0, 2),
  g_lottery: Group,
  list_lottery: RingGroup,
  btnLotteryPre: Button,
  btnLotteryNext: Button,
  btnLottery1: Button,
  btnLottery10: Button,
  flagLottery1: Image,
  btnShopCamp: Button,
  g_shop: Group,
  g_swap: CampSwapPanel,
};

/** The camp temple: draws of one camp's heroes, and the swap of a hero for another of his camp. */
export class WndCampTemple extends UIBase<typeof parts> {
  static get Ins(): WndCampTemple {
    return singleton(this);
  }

  private mTab = E_CAMPTEMPLE_TAB.Lottery;
  /**
   * A kind of draw and the key of its `s_lottery` row, not a position in the ring. Kind 5, for
   * example, stands at position 2.
   */
  private mPickType = CAMP_DRAWS[0];
  /**
   * Spread into a new array, since `CAMP_DRAWS` is readonly and shared with the shrines.
   */
  private readonly mListLottery = new ArrayCollection([...CAMP_DRAWS]);
  private readonly subscriptions = new Subscriptions(this);

  Open(tab: E_CAMPTEMPLE_TAB = E_CAMPTEMPLE_TAB.Lottery): void {
    // Set before the window is requested, so that the opening draws the right tab.
    this.enterTab(tab);
    UIMgr.Ins.OpenWindow(WND.WndCampTemple);
  }

  /** Whether the player may leave at once. If an offer is open he is asked first, and the callbacks run if he drops it. */
  OnCheckSwapEnd(leave: () => void, then?: () => void): boolean {
    // Without a skin there is no panel to ask, and the player may leave.
    return !this.curSkin || this.ui.g_swap.OnCheckSwapEnd(leave, then);
  }

  override SimpleClose(): void {
    // The callback calls the base method directly and not this override, so dropping the offer
    // closes the window without a second check.
    if (this.OnCheckSwapEnd(() => super.SimpleClose())) super.SimpleClose();
  }

  /** While the ring is still turning it ignores a new position, so the draw is read from the ring afterwards. */
  OnSelLottery(position: number): void {
    const ring = this.ui.list_lottery;
    // Adding the length keeps a step to the left in range: from the first draw, position -1 gives
    // (-1 + 6) % 6 = 5, where -1 % 6 would stay -1. A step right from the last gives (6 + 6) % 6 =
    // 0.
    ring.ActItem((position + CAMP_DRAWS.length) % CAMP_DRAWS.length);
    this.mPickType = CAMP_DRAWS[ring.GetActIndex()];
    this.PartUI_Draws();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnTab, (tab) => this.OnBtnTab(tab));
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES[this.mTab]));
    this.tap(ui.btnLotteryPre, () => this.OnSelLottery(CAMP_DRAWS.indexOf(this.mPickType) - 1));
    this.tap(ui.btnLotteryNext, () => this.OnSelLottery(CAMP_DRAWS.indexOf(this.mPickType) + 1));
    this.tap(ui.btnLottery1, () => this.OnBtnLottery(false));
    this.tap(ui.btnLottery10, () => this.OnBtnLottery(true));
    this.tap(ui.btnShopCamp, () => getWnd('WndShopCamp').Open());
    ui.list_lottery.itemRenderer = WndCampTempleTblLottery;
    ui.list_lottery.dataProvider = this.mListLottery;
  }

  override OnInit(): void {
    // The handler is passed unbound; `Subscriptions` was given this window as its owner. The dots
    // are refreshed along with the amounts, because `PartUI_Purse` draws both.
    for (const itemType of PURSE) this.subscriptions.on(AttrObser, itemType, this.PartUI_Purse);
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Purse);
    OpenNewFlag.Ins.SetFlag(Func.campTemple);
    visible(this.ui.g_shop, !gGameAdp.GetData().IsIOSShopClose());
  }

  override OnUpdateUI(): void {
    // The answers to draws and swaps call this as well, and may come when the window has no skin.
    if (!this.curSkin) return;
    const { ui } = this;
    const isLottery = this.mTab === E_CAMPTEMPLE_TAB.Lottery;
    ui.g_lottery.visible = isLottery;
    ui.g_swap.visible = !isLottery;
    // Sent through the ring again so that ring and `mPickType` agree, for instance after
    // `enterTab` has gone back to the first draw.
    if (isLottery) this.OnSelLottery(CAMP_DRAWS.indexOf(this.mPickType));
    else ui.g_swap.OnUpdateUI();
    this.PartUI_Tab();
    this.PartUI_Purse();
  }

  override OnHideWindow(): void {
    // Reset directly, as entering the lottery tab does not touch the panel. The next opening thus
    // starts without a pick or an offer.
    this.ui.g_swap.Reset();
    this.enterTab(E_CAMPTEMPLE_TAB.Lottery);
  }

  /**
   * Changes state only, so a visible window needs an `OnUpdateUI` afterwards. Entering the draws
   * goes back to the first of them. Entering the swap clears the panel unless an offer is open,
   * because that one is already paid for.
   */
  private enterTab(tab: E_CAMPTEMPLE_TAB): void {
    this.mTab = tab;
    if (tab === E_CAMPTEMPLE_TAB.Lottery) this.mPickType = CAMP_DRAWS[0];
    else if (this.curSkin && !this.ui.g_swap.hasOffer) this.ui.g_swap.Reset();
  }

  private PartUI_Tab(): void {
    selectOnly(this.ui.btnTab, this.mTab);
  }

  private PartUI_Purse(): void {
    const { ui } = this;
    for (const [n, itemType] of PURSE.entries()) {
      ui.myitem_icon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
      ui.myitem_num[n].text = MainCommon.NumValFormate(amountHeld(itemType));
    }
    // Both dots follow the draw now in front, so turning the ring can also change the dot on the
    // tab.
    for (const dot of [ui.flagLottery1, ui.flagTab0]) visible(dot, canPayCampDraw(this.mPickType));
  }

  private PartUI_Draws(): void {
    const { ui } = this;
    const row = s_lottery.Ins.Query(this.mPickType);
    visible(ui.btnLottery10, !SINGLE_ONLY.includes(this.mPickType));
    // Comes before the check of the row, because the dots depend on `mPickType` and have to go out
    // for a draw without a row.
    this.PartUI_Purse();
    if (!row) return;
    showPrice(ui.btnLottery1, strFormat(DRAW_FOR, row.sk_cost_itemnum, 1), row.sk_cost_itemtype);
    // Price and number of draws both come from the row; the item is the same as for a single draw.
    showPrice(ui.btnLottery10, strFormat(DRAW_FOR, row.sk_multi_cost_itemnum, row.sk_multi_num), row.sk_cost_itemtype);
  }

  private OnBtnTab(tab: E_CAMPTEMPLE_TAB): void {
    const change = () => {
      this.enterTab(tab);
      this.OnUpdateUI();
    };
    // `mTab` is still the old tab here. This undoes a toggle flipped by the tap, and the old tab
    // stays marked if the player keeps his offer.
    this.PartUI_Tab();
    // Only the way back to the draws can raise a question. With an open offer the check returns
    // false and runs `change` once the player agrees; otherwise `change` runs here. A tap on the
    // current tab ends at the first test.
    if (tab !== this.mTab && (tab === E_CAMPTEMPLE_TAB.Swap || this.OnCheckSwapEnd(change))) change();
  }

  private OnBtnLottery(ten: boolean): void {
    // The price is checked last, so `CheckItemNum` is not called while another draw is running.
    const row = s_lottery.Ins.Query(this.mPickType);
    if (
      !row ||
      ZXLotteryMgr.Ins.drawing.busy ||
      !MainCommon.CheckItemNum(row.sk_cost_itemtype, ten ? row.sk_multi_cost_itemnum : row.sk_cost_itemnum, true)
    )
      return;
    ZXLotteryMgr.Ins.drawing.send(MsgLottery.CreatePickCard(row.sk_id, ten, false, false), (kind) => {
      if (kind) WndFlyGetItem2.Ins.AddItem(AMDynInfoMgr.Ins.TakeCache());
      else errorTip_strGet(DRAW_FAILED);
      // Runs after success and failure alike, so prices, amounts and dots are drawn afresh.
      this.OnUpdateUI();
    });
  }
}

// `needSkins` names the skin under which the shrines of the ring are registered.
registerWindow('WndCampTemple', WndCampTemple, parts, { needSkins: ['CampTemple_tblSkin'] });
// Both entrances lead to the same shared window and differ in the tab.
registerEntrance(Func.campTemple, { inCity: true, open: () => WndCampTemple.Ins.Open() });
registerEntrance(Func.campSwap, { inCity: true, open: () => WndCampTemple.Ins.Open(E_CAMPTEMPLE_TAB.Swap) });
