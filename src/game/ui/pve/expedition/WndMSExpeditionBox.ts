/*
 * Shows one box of the expedition, sends the purchase and plays the draw of the prize. Open stores
 * which box is meant, and OnUpdateUI reads its current state and fills `mShowList`, in which
 * PlayAni later looks for the prize. While the highlight moves, the prize waits in `tmpShow`,
 * which also blocks another purchase. The draw ends in `endDraw`, whether the flash has finished,
 * the window is hidden or another prize arrives.
 */
import { strFormat, strGet } from '#core/base/strings';
import { log } from '#core/host/log';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { ItemBase } from '#game/data/ItemBase';
import { s_gift } from '#game/data/tables/s_gift';
import type { Heard } from '#game/msg/EventData';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { getWnd } from '#game/ui/getWnd';
import { showPrice } from '#game/ui/shop/goods/prices';
import { WND } from '#game/ui/windows';
import { Tween } from '#platform/tween/Tween';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { type Box, boxOf, movesTo } from './boxes';
import { difficultyOf, EASY, HARD, LAST_BOX } from './difficulties';
import { closeOnNewDay } from './expeditionWindows';
import { ZXMSExpeditionMgr } from './ZXMSExpeditionMgr';

const TITLE = 420000221;
const LOCKED = 420000222;
const FREE = 420000230;
const TIMES_LEFT = 420000231;
const ONE_OF_THESE = 420000240;
const ALL_OF_THESE = 420000241;
const HARD_RULES = 19999997;
const EASY_RULES = 19999998;
/**
 * Limits `mShowList` as well as the parts, so each index in the list has a slot.
 */
const SLOTS = 10;
/** The number of slots in the first row. */
const FIRST_ROW = 2;
const MOVE_MS = 100;

const parts = {
  item: each(Component, 0, SLOTS - 1),
  img_sel: each(Image, 0, SLOTS - 1),
  img_show: Image,
  g_2: UIComponent,
  btnGet: Button,
  g_buy_num: UIComponent,
  btn_buytimes: Label,
  lable_lock: Label,
  lable_title: Label,
  desc0: Label,
  btnRule: Button,
  eff: UIComponent,
  ani: TweenGroup,
};

const showGains = (items: readonly ItemBase[]): void => getWnd('WndFlyGetItem2').AddItem(items);

/** A box of the expedition: what may be in it, its price, and the draw of the prize. */
export class WndMSExpeditionBox extends UIBase<typeof parts> {
  static get Ins(): WndMSExpeditionBox {
    return singleton(this);
  }

  private mIdx = 0;
  private mRankType = EASY;
  /**
   * The contents in slot order, so an index here is also the number of a slot. It is empty while
   * the window is hidden, and PlayAni then shows a prize without a draw.
   */
  private mShowList: readonly ItemBase[] = [];
  /** The prize, while the draw is still playing. */
  private tmpShow?: readonly ItemBase[];

  Open(index: number, rank: number): void {
    this.mIdx = index;
    this.mRankType = rank;
    UIMgr.Ins.OpenWindow(WND.WndMSExpeditionBox);
  }

  /** Moves the highlight to the prize. A prize that is in none of the slots is shown at once. */
  PlayAni(items: readonly ItemBase[]): void {
    // Only the first item is looked for in the slots, but the whole list is shown as gained in the
    // end.
    const [prize] = items;
    if (!prize) return;
    // If an earlier draw is still playing, its prize is shown now. Otherwise the new one would
    // overwrite it in `tmpShow`.
    this.endDraw();
    const isDrawn = this.mShowList.length > 0 && this.mIdx !== LAST_BOX;
    // Type and number must both match, since a box may hold the same item in different amounts. Of
    // equal slots the first is taken.
    const slot = this.mShowList.findIndex(({ itemType, itemNum }) => itemType === prize.itemType && itemNum === prize.itemNum);
    if (isDrawn && slot < 0) log.warn('expedition box: the prize is not among the items shown', items, this.mShowList);
    if (!isDrawn || slot < 0) {
      showGains(items);
      return;
    }
    this.tmpShow = items;
    const shown = this.mShowList.length;
    const tween = Tween.get(this.ui.img_show);
    // The highlight goes round the filled slots and stops on the prize if the last move leaves
    // `slot` as its remainder. With 8 items and slot 3, a last move of 19 would do: 19 % 8 = 3,
    // after 20 steps of 100 ms, or 2 seconds. Each callback keeps its own `move`, because `let`
    // makes a new one for every pass.
    for (let move = 0; move <= movesTo(slot, shown); move++) tween.call(() => this.highlight(move % shown)).wait(MOVE_MS);
    tween.call(this.openLid, this);
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.btnGet, () => this.OnBtnGet());
    this.tap(this.ui.btnRule, () => openRules(this.mRankType === HARD ? HARD_RULES : EASY_RULES));
  }

  override OnInit(): void {
    for (const event of [Evt.expeditionRecordsArrived, Evt.expeditionRecordArrived, Evt.expeditionBoxAnswered])
      this.AddObserver(event, this.OnUpdateUI);
    this.AddObserver(Evt.diamondBuyAnswered, this.OnRetSacrifice);
    closeOnNewDay(this);
    // No slot has the number -1, so this turns all the lights off.
    this.highlight(-1);
  }

  override OnUpdateUI(): void {
    const { ui, box } = this;
    // The skin's state is set even when there is no box yet; it is then `Get`, and the rest of the
    // window is left as it is.
    this.setCurState(box?.isLast ? 'lock' : 'Get');
    ui.img_show.source = 'ywbg636_1_1_png';
    if (!box) return;
    this.mShowList = s_gift.Ins.Query(box.gift).slice(0, SLOTS);
    item.SetArrItemBase(this.mShowList, 'item', SLOTS, this.curSkin);
    visible(ui.g_2, this.mShowList.length > FIRST_ROW);
    this.PartUI_Price(box);
  }

  override OnHideWindow(): void {
    // Closing the window during the draw cuts the animation short, but the prize is still shown.
    this.endDraw();
    this.mShowList = [];
  }

  ReloginClearData(): void {
    this.mIdx = 0;
    this.mRankType = EASY;
    this.mShowList = [];
    // Dropped without being shown, unlike in `endDraw`, so a prize from before the login does not
    // appear after it.
    this.tmpShow = undefined;
  }

  /**
   * Worked out at each use and not stored, so the price, the lock and the count follow the latest
   * records.
   */
  private get box(): Box | undefined {
    return boxOf(ZXMSExpeditionMgr.Ins.GetUserInfo(), this.mIdx);
  }

  private PartUI_Price({ map, isLast, isLocked, bought, limit, price }: Box): void {
    const { ui } = this;
    // A price of 0 shows the text for free and passes 0 in place of the diamonds.
    showPrice(ui.btnGet, price || strGet(FREE), price && Item.diamonds);
    // The last box can be taken once, so its button disappears after the first purchase.
    visible(ui.btnGet, !isLocked && !(isLast && bought > 0));
    visible(ui.g_buy_num, !isLocked && price > 0 && !isLast);
    visible(ui.lable_lock, isLocked);
    visible(ui.btnRule, !isLast);
    ui.lable_lock.text = strFormat(LOCKED, map);
    ui.lable_title.text = strFormat(TITLE, map);
    // With a limit of 4 and 1 bought, the numbers are 3 and 3; with 3 bought they are 1 and 3. The
    // lower bounds keep the first from going below 0 and the second below 1.
    ui.btn_buytimes.text = strFormat(TIMES_LEFT, Math.max(limit - bought, 0), Math.max(limit - 1, 1));
    ui.desc0.text = strGet(isLast ? ALL_OF_THESE : ONE_OF_THESE);
  }

  private OnBtnGet(): void {
    const expedition = ZXMSExpeditionMgr.Ins;
    // A tap during the draw is ignored, so no second purchase is sent before the first prize has
    // been shown.
    if (!this.tmpShow) expedition.BuySacrifice(expedition.GetRankType(), this.mIdx, true);
  }

  private OnRetSacrifice({ data }: Heard<'diamondBuyAnswered'>): void {
    const { box } = this;
    // The event also reports other diamond purchases. Only an answer with the price type of the
    // current difficulty matters here, and an answer without data is dropped as well.
    if (!box || data?.eType !== difficultyOf(ZXMSExpeditionMgr.Ins.GetRankType()).priceType) return;
    if (box.bought > box.limit) this.SimpleClose();
    else this.OnUpdateUI();
  }

  private highlight(slot: number): void {
    for (const [n, light] of this.ui.img_sel.entries()) light.visible = n === slot;
  }

  private openLid(): void {
    this.PlayUITween(this.ui.ani, 0);
    // The flash plays once and then calls `endDraw`, so the prize appears when the effect is over.
    const flash = tmpEft.get().SetEft('zlphq').SetAction('d_show').SetPlayCount(1).SetCB(this.endDraw, this);
    UIEffect.AddEffectFront(this.ui.eff, flash);
  }

  private endDraw(): void {
    const { ui, tmpShow: won } = this;
    if (!won) return;
    // Cleared before anything else, so a second call, such as hiding the window after the flash
    // has ended, finds nothing and the prize is shown only once.
    this.tmpShow = undefined;
    // Takes away the moves still waiting, which would otherwise light slots again and open the lid
    // after the draw has ended.
    Tween.removeTweens(ui.img_show);
    this.StopUITween(ui.ani);
    this.highlight(-1);
    showGains(won);
  }
}

registerWindow('WndMSExpeditionBox', WndMSExpeditionBox, parts, DIALOG);
