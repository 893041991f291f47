/*
 * Lets the player choose free talents one by one or by quality, shows what they bring in, and
 * sells them after a question. The choice lives in `sale`: `OnInit` creates it, `OnUpdateUI`
 * carries it over to the talents still there, and hiding the window empties it. Rows and check
 * boxes change it and then go through `afterChoice`, which redraws marks and totals. A successful
 * answer runs `OnUpdateUI`, so sold talents leave both the list and the choice.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { fillList } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_talent_quality } from '#game/data/tables/s_card_talent_quality';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { FuncOpen, TeamLev } from '#game/flag/check';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import type { UserTalentInfo } from '#game/ui/hero/talents/UserTalentInfo';
import { WND } from '#game/ui/windows';
import { Events } from '#platform/events/GameEvent';
import { Button } from '#platform/ui/controls/Button';
import { CheckBox } from '#platform/ui/controls/CheckBox';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { TalentSale } from './TalentSale';
import { hasMasterSkill, openTalentShop, ownTalents, redrawRows } from './talentViews';
import { WndTalentSellTbl } from './WndTalentSellTbl';

const NOTHING_CHOSEN = 320000204;
const TOO_MANY = 320000205;
const SOLD = 320000206;
const REALLY_SELL = 320000207;

/** On the scale of items: the quality of the first check box, and orange, which can only be sold from `LEVEL_FOR_ORANGE` on. */
const FIRST_QUALITY = 3;
const SHOWN_ORANGE = 5;
const LEVEL_FOR_ORANGE = 100;

/**
 * The position in this array is also the number of the price label and icon, so the order must
 * match the skin.
 */
const REVENUES = [Item.talentDust, Item.talentEssence];

const parts = {
  DataList: rows(WndTalentSellTbl),
  g_none: Group,
  check: each(CheckBox, 0, 2),
  g1: Group,
  total_num: Label,
  total_price: each(Label, 0, 1),
  total_icon: each(Image, 0, 1),
  btnSell: Button,
  btnShop: Button,
};

/** Sells free talents of the lower qualities. */
export class WndTalentSell extends UIBase<typeof parts> {
  static get Ins(): WndTalentSell {
    return singleton(this);
  }

  private mSellType = 0;
  private sale = new TalentSale<UserTalentInfo>();
  private readonly guard = new RequestGuard(Evt.talentSaleAnswered);

  /**
   * `sellType` is the talent type to choose in advance. It is kept only until `OnInit` hands it to
   * the sale and sets it back to 0.
   */
  Open(sellType = 0): void {
    this.mSellType = sellType;
    UIMgr.Ins.OpenWindow(WND.WndTalentSell);
  }

  CheckSel(idTalent: number): boolean {
    return this.sale.has(idTalent);
  }

  SetSel({ idTalent }: UserTalentInfo): void {
    this.afterChoice(this.sale.toggle(idTalent));
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // Box 0 stands for quality 3, box 1 for 4 and box 2 for 5, which is orange.
    for (const [n, box] of ui.check.entries())
      this.AddCtrlLsn(box, () => this.afterChoice(this.sale.toggleQuality(FIRST_QUALITY + n)), Events.CHANGE);
    this.tap(ui.btnSell, () => this.OnBtnSell());
    this.tap(ui.btnShop, () => this.OnBtnShop());
  }

  override OnInit(): void {
    // The orange check box and its neighbour group appear only if the team may sell orange, the
    // same condition by which `isForSale` lets such talents into the list.
    for (const control of [this.ui.check[2], this.ui.g1]) visible(control, maySellOrange());
    this.sale = new TalentSale(talentsForSale(), this.mSellType);
    this.mSellType = 0;
    this.AddObserver(Evt.talentSaleAnswered, this.OnAnswer);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const talents = talentsForSale();
    // Replaced before the list is filled, because the rows ask `CheckSel` while they are drawn.
    // Ids that are no longer for sale drop out of the choice here.
    this.sale = this.sale.among(talents);
    fillList(ui.DataList, talents);
    MoveListFocus(ui.DataList, 0, 0);
    visible(ui.g_none, !talents.length);
    this.PartUI_Total();
  }

  override OnHideWindow(): void {
    this.sale = new TalentSale();
  }

  /**
   * Marks and totals are drawn again even if there was no room: the tapped check box may have
   * ticked itself, and a quality may have been chosen in part until the limit of 100 was reached.
   */
  private afterChoice(hadRoom: boolean): void {
    if (!hadRoom) errorTip_strGet(TOO_MANY);
    redrawRows(this.ui.DataList);
    this.PartUI_Total();
  }

  private PartUI_Total(): void {
    const { ui, sale } = this;
    // A box is ticked only if every talent of its quality is chosen, so it also follows taps on
    // single rows. A quality without talents is never ticked.
    for (const [n, box] of ui.check.entries()) box.selected = sale.hasAllOf(FIRST_QUALITY + n);
    const prices = sale.chosen.flatMap(({ nType }) => s_item_sell.Ins.Query(nType) ?? []);
    ui.total_num.text = String(prices.length);
    for (const [n, itemType] of REVENUES.entries()) {
      // `TypeArr` and `NumArr` run in parallel. If a row lists dust with 20 and essence with 3,
      // two such talents add up to 40 and 6. For an item that is not listed, `indexOf` gives -1,
      // the lookup undefined, and the talent adds 0.
      const total = prices.reduce((sum, { TypeArr, NumArr }) => sum + (NumArr[TypeArr.indexOf(itemType)] ?? 0), 0);
      ui.total_price[n].text = MainCommon.NumValFormate(total);
      ui.total_icon[n].source = IconInfoMgr.Ins.QueryItem(itemType);
    }
  }

  private OnBtnSell(): void {
    // The ids are gathered before the question is asked, so the request holds exactly what was
    // chosen at that time.
    const ids = this.sale.chosen.map(({ idTalent }) => idTalent);
    if (ids.length) askThen(strGet(REALLY_SELL), () => this.guard.send(Msgh5new.CreateTalentSell(ids)));
    else errorTip_strGet(NOTHING_CHOSEN);
  }

  /**
   * A refused sale leaves list and choice untouched, so the player can try again.
   */
  private OnAnswer({ data: ok }: Heard<'talentSaleAnswered'>): void {
    if (!ok) return;
    successTip_strGet(SOLD);
    this.OnUpdateUI();
  }

  private OnBtnShop(): void {
    if (!FuncOpen(Func.talentShop, true)) return;
    openTalentShop();
    this.SimpleClose();
  }
}

const maySellOrange = (): boolean => TeamLev(LEVEL_FOR_ORANGE).bOpen;

/**
 * Sorts by quality from low to high, then by type, which puts equal talents side by side. `filter`
 * has made a new array, so the sort does not touch the one from `ownTalents`.
 */
function talentsForSale(): UserTalentInfo[] {
  const talents = ownTalents().filter(isForSale);
  return talents.sort((a, b) => a.u8Quality - b.u8Quality || a.nType - b.nType);
}

/**
 * Talents worn by a hero or without a quality row are never for sale. Of the rest, `ShowQua` 4
 * passes at once, 5 needs the team level and no master skill, and 6 fails. `u8Quality` serves only
 * for the table lookup, as the limit is on the scale of items.
 */
function isForSale({ idOwner, nType, u8Quality, ShowQua }: UserTalentInfo): boolean {
  if (idOwner || !s_card_talent_quality.Ins.QueryItem(nType, u8Quality)) return false;
  return ShowQua < SHOWN_ORANGE || (ShowQua === SHOWN_ORANGE && maySellOrange() && !hasMasterSkill(nType));
}

registerWindow('WndTalentSell', WndTalentSell, parts, DIALOG);
