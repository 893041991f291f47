/*
 * Lets the player spend luck points on a hero of a chosen camp. `OnUpdateUI` draws the camp's
 * heroes, the price and the points, and runs again after a camp is tapped or a request is
 * answered. The buy button checks the VIP privilege, the points and the bag in this order before
 * it sends the request. From then on `mPicking` is true, until `AfterGetCard` receives the heroes
 * and reveals them or the request is refused.
 */
import { strFormat, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import { s_vip2 } from '#game/data/tables/s_vip2';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetCardTypeFirstTimeFlag } from '#game/flag/hero/GetCardTypeFirstTimeFlag';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZXLotteryMgr } from '#game/model/ZXLotteryMgr';
import { MsgVD } from '#game/msg/MsgVD';
import { RequestGuard } from '#game/msg/RequestGuard';
import { getWnd } from '#game/ui/getWnd';
import { WndBattle } from '#game/ui/hub/tabs/WndBattle';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { checkRoomForHeroes } from './bagRoom';
import { WndLotteryGetSR } from './WndLotteryGetSR';
import { WndOpenLuckBoxTbl } from './WndOpenLuckBoxTbl';

const FROM_VIP = 420000030;
const PRICE = 420000031;
const NEEDS_VIP = 310000145;
const TOO_FEW_POINTS = 500000520;
const MY_POINTS = 500000523;

/** The four elements share one kind of box and one VIP privilege; light and dark share another. */
const boxOf = (camp: number) =>
  camp <= 4 ? { kind: 1, position: camp - 1, privilege: 49 } : { kind: 2, position: camp - 5, privilege: 83 };

const parts = {
  btnCamp: each(ToggleButton, 1, 6),
  DataList: rows(WndOpenLuckBoxTbl),
  Desc0: Label,
  Myluck: Label,
  GetFlag: Image,
  vip_tip: Label,
  btn_yes: Button,
};

/** Luck points buy a hero of the camp that the player chooses. */
export class WndOpenLuckBox extends UIBase<typeof parts> {
  static get Ins(): WndOpenLuckBox {
    return singleton(this);
  }

  /**
   * Survives closing the window, so the next opening shows the same camp. Only `ReloginClearData`
   * sets it back.
   */
  private mCamp = 1;
  private mPicking = false;
  private readonly mArrShow = new ArrayCollection<ItemBase>();
  private readonly guard = new RequestGuard(Evt.luckBoxAnswered);

  /** Whether a box has been bought and the player has not received its hero yet. */
  get Picking(): boolean {
    return this.mPicking;
  }

  OpenWindow(): void {
    UIMgr.Ins.OpenWindow(WND.WndOpenLuckBox);
  }

  AfterGetCard(items: readonly ItemBase[]): void {
    // Cleared before the answer is known to have come. An answer that arrives later cannot set it
    // again, because `&&=` assigns only while the flag is true.
    this.mPicking = false;
    for (const { itemType } of items) {
      GetCardTypeFirstTimeFlag.Ins.SetBePickingCard(itemType, true);
      WndLotteryGetSR.Ins.Open(itemType, 0);
    }
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // Bound once; later changes go through the collection's source.
    ui.DataList.dataProvider = this.mArrShow;
    this.tap(ui.btn_yes, () => this.OnBtnYes());
    this.tap(ui.btnCamp, (camp) => {
      this.mCamp = camp;
      this.OnUpdateUI();
    });
  }

  override OnInit(): void {
    // Opening the window again also ends the wait for an earlier purchase.
    this.mPicking = false;
    this.AddObserver(Evt.luckBoxAnswered, this.OnUpdateUI);
  }

  override OnUpdateUI(): void {
    const { ui, mCamp } = this;
    const points = amountHeld(Item.luckPoints);
    const price = ZXLotteryMgr.Ins.GetCurMaxVal();
    const vipNeeded = s_vip2.Ins.QueryMinLev(boxOf(mCamp).privilege);
    for (const [camp, button] of ui.btnCamp.entries()) Object.assign(button, { selected: camp === mCamp, icon: `ywbg388_${camp}_png` });
    // The collection gets an array of its own, so changing it does not alter the one that the
    // table returned.
    this.mArrShow.source = [...s_gift.Ins.Query(ZX_GLOBAL.GetLuckGift(mCamp))];
    ui.Desc0.text = strFormat(PRICE, price);
    ui.Myluck.text = strFormat(MY_POINTS, points);
    ui.vip_tip.textFlow = strHtmlFormateParse(FROM_VIP, vipNeeded);
    // The tip shows only below the needed level: with 4 needed, a player at level 3 sees it and
    // one at level 4 does not.
    visible(ui.vip_tip, vipNeeded > ZXComAttrMgr.Ins.Query(Attr.vipLevel, 0));
    visible(ui.GetFlag, points >= price);
  }

  /**
   * The two other screens are refreshed at every close, whether or not something was bought.
   */
  override OnHideWindow(): void {
    this.mArrShow.removeAll();
    WndBattle.Ins.OnUpdateUI();
    getWnd('WndLotteryPreview2').PartUI_LuckPoint();
  }

  ReloginClearData(): void {
    this.mCamp = 1;
    this.mPicking = false;
  }

  /**
   * The bag comes last because that check can open an offer by itself, which would be pointless
   * for a player who cannot buy. Its `false` means that only more places are offered, never
   * fusion.
   */
  private OnBtnYes(): void {
    // Camp 3 gives kind 1, position 2 and privilege 49; camp 6 gives kind 2, position 1 and
    // privilege 83.
    const { kind, position, privilege } = boxOf(this.mCamp);
    if (!s_vip2.Ins.QueryVipNum(privilege)) {
      const level = s_vip2.Ins.QueryMinLev(privilege);
      getWnd('WndTipVipup').OpenFor(strFormat(NEEDS_VIP, level), level, privilege);
      this.SimpleClose();
    } else if (amountHeld(Item.luckPoints) < ZXLotteryMgr.Ins.GetCurMaxVal()) errorTip_strGet(TOO_FEW_POINTS);
    else if (
      checkRoomForHeroes(1, () => this.leaveForBag(), false) &&
      // The hero may come before this answer or after it.
      this.guard.send(MsgVD.CreateLuckBoxReq(kind, position), (ok) => (this.mPicking &&= ok))
    ) {
      // Reached only if there is room and `send` returned true. A good answer keeps the flag,
      // since the hero may still be on his way; a refusal clears it.
      this.mPicking = true;
      this.SimpleClose();
    }
  }

  /** Also closes the recruitment hall, which would cover the hero bag. */
  private leaveForBag(): void {
    // `checkRoomForHeroes` calls this before it opens the hero bag, so both windows are told to
    // close first.
    this.SimpleClose();
    UIMgr.Ins.CloseWindow(WND.WndLotteryPreview2);
  }
}

registerWindow('WndOpenLuckBox', WndOpenLuckBox, parts, DIALOG);
