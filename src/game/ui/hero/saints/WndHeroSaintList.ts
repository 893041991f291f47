/*
 * Joins the list of saints, the details of the chosen one and the page of the light. `Curid`,
 * `mpage` and `mShowType` hold what is on screen; taps change them and `OnUpdateUI` redraws from
 * them. Activating a saint and raising its star go out as requests, and nothing is changed here
 * until events report the result. The light's results arrive as changed attributes and are passed
 * on to its page.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each, rows } from '#core/ui/parts';
import { selectOnly } from '#core/ui/selectOnly';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { EffectBase } from '#game/data/EffectBase';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import type { s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { HeroSaintFlag } from '#game/flag/hero/HeroSaintFlag';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { openRules } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Attr } from '#wire/Attr';
import { Evt } from '#wire/Evt';
import { BagPanel } from '../common/BagPanel';
import { holdsOrSeeks } from '../common/helpers';
import { showInPlace } from '../common/showInPlace';
import { SaintLightPage } from './SaintLightPage';
import { activationPrices, firstSaint, nextStarOf, saintAmountText, saintThemes, showSaintEffect } from './saintRules';
import { WndSaintThemeTbl } from './WndSaintThemeTbl';
import { ZxGodAreaMgr } from './ZxGodAreaMgr';

const RULES = 420000509;
const NOTHING_TO_SELL = 440000555;
const SALE_TITLE = 440000556;

/**
 * These numbers are also the indices of the `SaintPage` buttons, so the index of a tapped button
 * can go to `show` as it is.
 */
const SAINTS = 1;
const LIGHT = 2;
const WORN = 0;
const ACTIVATED = 1;

const parts = {
  SaintPage: each(ToggleButton, SAINTS, LIGHT),
  nomal_flag: Image,
  light_flag: Image,
  saint_nomal_g: Group,
  saint_light_g: SaintLightPage,
  btnTips: Button,
  theme_list: rows(WndSaintThemeTbl),

  btnShowType: Button,
  g_act: Group,
  actLine: each(Group, 1, 3, 'g_act#'),
  act_icon: each(Image, 1, 3),
  old_act_Attr: each(Label, 1, 3),
  actGain: each(Label, 1, 3, 'act#'),
  g_wear: Group,
  g_type: each(Group, 1, 3),
  base_icon: each(Image, 1, 3),
  old_wear_Attr: each(Label, 1, 3),
  new: each(Label, 1, 3),

  act: Group,
  item: each(Component, 1, 2),
  item_num: each(Label, 1, 2),
  btnact: each(Button, 1, 2),
  levup: Group,
  lev_item: Component,
  lev_item_num: Label,
  btnUpRank: Button,
  g_max: Group,
  img_max: Image,
  sell_item: Component,
  sell: Button,
};

/** The saint tab of the hero bag: all saints by their themes, the chosen one's attributes and next step, and the page of the light. */
export class WndHeroSaintList extends BagPanel<typeof parts> {
  /** The chosen saint, and those of the last requests to activate one and to raise one's star. */
  Curid = 0;
  /**
   * Kept apart from `Curid`, because the player may choose another saint before the answer comes.
   */
  lastActCid = 0;
  lastActStarUpCid = 0;
  private mpage = SAINTS;
  private mShowType = WORN;
  private readonly themes = new ArrayCollection<s_saint_skin_theme_item>();
  /**
   * One guard covers both requests, so while an activation is under way no star can be raised, and
   * the other way round.
   */
  private readonly guard = new RequestGuard(Evt.saintActivationAnswered, Evt.saintStarUpAnswered);

  /**
   * Undefined if the table has no row for `Curid`. `OnUpdateUI` then replaces the id with
   * `firstSaint()`.
   */
  private get chosen(): s_saint_skin_item | undefined {
    return s_saint_skin.Ins.Query(this.Curid);
  }

  SelSaintInfo(saint: number): void {
    if (saint === this.Curid) return;
    this.Curid = saint;
    // A hidden panel just stores the id, so a saint can be chosen before the panel is opened.
    if (this.isShown) this.OnUpdateUI();
  }

  /**
   * Goes back to the first page and the attributes of wearing, but keeps the chosen saint.
   */
  override OnClear(): void {
    super.OnClear();
    this.mpage = SAINTS;
    this.mShowType = WORN;
  }

  override OnCreate(): void {
    const { ui } = this;
    ui.theme_list.dataProvider = this.themes;
    this.tap(ui.SaintPage, (page) => this.show(page, this.mShowType));
    this.tap(ui.btnShowType, () => this.show(this.mpage, this.mShowType === WORN ? ACTIVATED : WORN));
    // Buttons count from 1 and the modes of activation from 0: button 2 asks for mode 1.
    this.tap(ui.btnact, (n) => this.OnBtnAct(n - 1));
    this.tap(ui.btnUpRank, () => this.OnBtnUpRank());
    this.tap(ui.sell, () => this.OnBtnSell());
    this.tap(ui.btnTips, () => openRules(RULES));
  }

  protected OnInit(): void {
    const { ui, subscriptions } = this;
    subscriptions.on(Observer, Evt.saintsChanged, this.OnUpdateUI);
    // A sale or a change in the bag affects the amounts held, not the attributes, so redrawing the
    // buttons and prices is enough.
    for (const event of [Evt.itemSaleAnswered, Evt.bagRecordChanged]) subscriptions.on(Observer, event, this.PartUI_Buttons);
    subscriptions.on(AttrObser, Attr.saintLightOpen, () => ui.saint_light_g.Celebrate('open'));
    subscriptions.on(AttrObser, Attr.saintLightRank, () => ui.saint_light_g.Celebrate('up'));
    subscriptions.onFlag(HeroSaintFlag.Ins, this.OnFlag);
  }

  protected OnUpdateUI(): void {
    const { ui, mpage: page } = this;
    // This comes first, because the attributes and buttons below are drawn from `Curid`.
    if (!this.chosen) this.Curid = firstSaint();
    selectOnly(ui.SaintPage, page);
    ui.saint_nomal_g.visible = page === SAINTS;
    ui.saint_light_g.visible = page === LIGHT;
    ui.saint_light_g.OnUpdateUI();
    this.PartUI_Attr();
    this.PartUI_Buttons();
    this.OnFlag();
  }

  private show(page: number, showType: number): void {
    this.mpage = page;
    this.mShowType = showType;
    this.OnUpdateUI();
  }

  /**
   * This is the one place that fills `themes`. The cards work out their dot and their choice while
   * they are being filled, so the list is passed on at a change of flags and, through
   * `OnUpdateUI`, after a new choice.
   */
  private OnFlag(): void {
    const { ui } = this;
    showInPlace(this.themes, saintThemes());
    ui.nomal_flag.visible = HeroSaintFlag.Ins.GetNormalAllFlag();
    ui.light_flag.visible = HeroSaintFlag.Ins.GetLightAllFlag();
    ui.saint_light_g.OnFlag();
  }

  private PartUI_Attr(): void {
    const { ui, Curid: saint, chosen } = this;
    const model = ZxGodAreaMgr.Ins;
    const nextStar = nextStarOf(saint);
    ui.btnShowType.icon = this.mShowType === ACTIVATED ? 'ywwd441_1_png' : 'ywwd441_2_png';
    ui.g_act.visible = this.mShowType === ACTIVATED;
    ui.g_wear.visible = this.mShowType === WORN;

    const all = model.AllActAttrObj();
    // The totals to compare with depend on the saint: one not owned yet is previewed as activated,
    // an owned one with its next star. An owned saint without a next star has no preview.
    const allAfter = chosen && !model.GetSaintInfo(saint) ? model.NextActAttrObj(chosen) : nextStar && model.NextStarAttrObj(nextStar);
    const [worn, wornAfter] = [model.CurWearAttrObj(saint), nextStar && model.NextStarWearAttrObj(saint, nextStar)];
    for (const [n, line] of ui.actLine.entries()) {
      const coming = chosen?.ActAttr.at(n - 1);
      // If the player lacks this attribute so far, the line starts from 0 with the type that the
      // chosen saint would bring. The lines for wearing have no such fallback and stay hidden
      // without a value.
      const now = all.at(n - 1) ?? (coming && new EffectBase(coming.eType, 0));
      showLine([line, ui.act_icon[n], ui.old_act_Attr[n], ui.actGain[n]], now, allAfter?.at(n - 1));
      showLine([ui.g_type[n], ui.base_icon[n], ui.old_wear_Attr[n], ui.new[n]], worn.at(n - 1), wornAfter?.at(n - 1));
    }
  }

  /**
   * Shows one of three states: the prices of activation, the cost of the next star, or the piece
   * that can be sold once the saint has all its stars. Both `OnUpdateUI` and the bag events call
   * it, so it reads everything afresh.
   */
  private PartUI_Buttons(): void {
    const { ui, chosen } = this;
    const isOwned = !!ZxGodAreaMgr.Ins.GetSaintInfo(this.Curid);
    const next = nextStarOf(this.Curid);
    ui.act.visible = !!chosen && !isOwned;
    ui.levup.visible = !!next;
    ui.g_max.visible = isOwned && !next;
    if (next) {
      item.SetType(ui.lev_item, next.sk_need_item_type);
      item.SetCost(ui.lev_item_num, next.sk_need_item_type, next.sk_need_item_num);
    } else if (chosen && isOwned) item.SetType(ui.sell_item, chosen.sk_active_replace_item, amountHeld(chosen.sk_active_replace_item));
    else if (chosen)
      for (const [mode, { type, num }] of activationPrices(chosen).entries()) {
        // Modes count from 0 and the parts from 1, so mode 0 fills `item[1]`.
        item.SetType(ui.item[mode + 1], type);
        item.SetCost(ui.item_num[mode + 1], type, num);
      }
  }

  /**
   * Does nothing if no saint is chosen or the saint has no price for this mode. The guard is asked
   * before `holdsOrSeeks`, so a tap during a running request ends without a look at the price.
   */
  private OnBtnAct(mode: number): void {
    const price = this.chosen && activationPrices(this.chosen)[mode];
    if (!price || this.guard.busy || !holdsOrSeeks(price.type, price.num)) return;
    // Stored before sending, so that the id is in place whenever the answer is handled.
    this.lastActCid = this.Curid;
    this.guard.send(MsgCommon.UserSaintSkinActiveReq(mode, this.Curid));
  }

  /**
   * Works like `OnBtnAct`, with the cost of the next star. A saint that has no next star sends
   * nothing.
   */
  private OnBtnUpRank(): void {
    const next = nextStarOf(this.Curid);
    if (!next || this.guard.busy || !holdsOrSeeks(next.sk_need_item_type, next.sk_need_item_num)) return;
    this.lastActStarUpCid = this.Curid;
    this.guard.send(MsgCommon.UserSaintSkinUpStarReq(this.Curid));
  }

  private OnBtnSell(): void {
    const piece = this.chosen?.sk_active_replace_item ?? 0;
    const pieces = tmpItemParam.get().SetItemType(piece).SetItemNum(amountHeld(piece));
    // Nothing is sold here: the window opened gets the whole amount held, and
    // `Evt.itemSaleAnswered` later redraws the buttons.
    if (amountHeld(piece)) getWnd('WndSellTempItems').Open(pieces, strGet(SALE_TITLE));
    else errorTip_strGet(NOTHING_TO_SELL);
  }
}

/** An attribute, and what the next step adds to it. */
function showLine([line, icon, label, gain]: [Group, Image, Label, Label], now?: EffectBase, after?: EffectBase): void {
  visible(line, !!now);
  if (!now) return;
  showSaintEffect(icon, label, now);
  // Both values are rounded down before the subtraction, so the gain fits the whole numbers: from
  // 100.6 to 103.2 it is 103 - 100 = 3, while rounding the difference of 2.6 would give 2. Without
  // a next step the result is 0 or less, as for 0 - 100, and a negative amount gives an empty
  // text.
  gain.text = saintAmountText(now.eType, Math.floor(after?.val ?? 0) - Math.floor(now.val), '+');
}

registerView('WndHeroSaintList', WndHeroSaintList, parts, 'Saint_LvupSkin');
