/*
 * Lets the player put together the crew for one event and send it. Open stores the event and
 * empties the crew before the window is shown. From then on mPosCard is the crew by position,
 * while mArrCard and ids hold the heroes listed for the chosen camp. Taps on rows and positions
 * end in place, which changes mPosCard and redraws the rows and the event panel. Sending runs
 * through the checks on points, stars and camps in that order, and the first that fails stops it.
 */
import { errorTip_strFormat, errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { rowsOf } from '#core/ui/lists';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import { s_voyage_need, type s_voyage_need_item } from '#game/data/tables/s_voyage_need';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { ToggleButton } from '#platform/ui/controls/ToggleButton';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { UIComponent } from '#platform/ui/UIComponent';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { closeWithOffer } from './closeWithOffer';
import { GOD_KING_CAMP, placeAutomatically, type Sailor, satisfiesCamp } from './crew';
import { conditionColour, type HeroPicker, sailorOf, sailorsAtHome, showSailor } from './heroPicker';
import { WndVoyageDetailTbl } from './WndVoyageDetailTbl';
import { WndVoyageLev } from './WndVoyageLev';
import { VOYAGE_REWARD_DISPATCH_CARD_NUM, ZxVoyageMgr } from './ZxVoyageMgr';

const TOO_FEW_HEROES = 320000019;
const NEEDS_STARS = 320000020;
const NEEDS_CAMP = 320000021;
const WRONG_CAMP = 320000022;
const NO_ROOM = 320000023;

const LAST_POS = 2;
/**
 * It is also the index of the first camp button, so a tap on button 0 lists the heroes of every
 * camp.
 */
const ALL_CAMPS = 0;

const parts = {
  list: rows(WndVoyageDetailTbl),
  no_card: UIComponent,
  btnCamp: each(ToggleButton, ALL_CAMPS, 5),
  btnCamp8: ToggleButton,
  g_pos: each(Group, 0, LAST_POS),
  need_camp: each(Image, 0, LAST_POS),
  card: each(Component, 0, LAST_POS),
  time: Label,
  g_need_star: Group,
  starIcon: Image,
  need_star_num: Label,
  condition_tip: Label,
  point_num: Label,
  btnAutoSet: Button,
  btnDispatch: Button,
};

/** The player chooses the heroes for an event on offer, and sends them. */
export class WndVoyageDetail extends UIBase<typeof parts> implements HeroPicker {
  static get Ins(): WndVoyageDetail {
    return singleton(this);
  }

  private mPos = 0;
  private mEventID = 0;
  private mCamp = ALL_CAMPS;
  /** The id of the hero on each position; 0 if it is empty. */
  private mPosCard: number[] = [];
  /**
   * The heroes listed for mCamp. The automatic choice takes its crew from here too, so what
   * showCamp filters out cannot be chosen by it.
   */
  private mArrCard: Sailor[] = [];
  private readonly ids = new ArrayCollection<number>();
  private readonly subscriptions = new Subscriptions(this);
  private readonly guard = new RequestGuard(Evt.voyageDispatchAnswered);

  /**
   * The fields must be set before the window opens, because drawing looks the event up by
   * mEventID. The camp goes back to ALL_CAMPS here, as OnHideWindow does not reset it.
   */
  Open(pos: number, eventID: number): void {
    [this.mPos, this.mEventID, this.mCamp] = [pos, eventID, ALL_CAMPS];
    this.mPosCard = new Array(VOYAGE_REWARD_DISPATCH_CARD_NUM).fill(0);
    UIMgr.Ins.OpenWindow(WND.WndVoyageDetail);
  }

  /**
   * An empty position holds 0, so this is also true for an id of 0 while a position is free.
   */
  CheckInTmpForm(idCard: number): boolean {
    return this.mPosCard.includes(idCard);
  }

  /** Puts a hero on the first position that he fits. If he is already on one, removes him. */
  OnSetCard(idCard: number): void {
    // A position with camp 0 is not used by the event and does not count as empty. With camps [3,
    // 0, 5] and crew [0, 0, 41], only position 0 is left.
    const empty = [...this.camps.keys()].filter((pos) => this.camps[pos] && !this.mPosCard[pos]);
    // The result may be position 0, so it has to be compared with undefined and not tested for
    // truth.
    const fitting = empty.find((pos) => fits(idCard, this.camps[pos]));
    if (this.CheckInTmpForm(idCard)) this.place(this.mPosCard.indexOf(idCard), 0);
    else if (fitting !== undefined) this.place(fitting, idCard);
    else errorTip_strGet(empty.length ? WRONG_CAMP : NO_ROOM);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.ids;
    // The buttons are numbered from 0 to 5, and the number passed to the handler is the camp
    // itself. The god king button lies outside that range and is wired separately.
    this.tap(ui.btnCamp, (camp) => this.showCamp(camp));
    this.tap(ui.btnCamp8, () => this.showCamp(GOD_KING_CAMP));
    this.tap(ui.g_pos, (pos) => this.place(pos, 0));
    this.tap(ui.btnAutoSet, () => this.OnBtnAutoSet());
    this.tap(ui.btnDispatch, () => this.OnBtnDispatch());
  }

  override OnInit(): void {
    this.subscriptions.on(AttrObser, Item.information, this.PartUI_Event);
    this.AddObserver(Evt.voyageMissionsChanged, this.OnMissions);
    // The state is passed as a function, so it is worked out from the mPos and mEventID held at
    // the time of the call.
    closeWithOffer(this, Evt.voyageEventsChanged, () => ZxVoyageMgr.Ins.stateOf(this.mPos, this.mEventID));
  }

  override OnUpdateUI(): void {
    this.showCamp(this.mCamp);
    this.PartUI_Event();
  }

  override OnHideWindow(): void {
    this.ids.removeAll();
    [this.mPos, this.mEventID, this.mPosCard, this.mArrCard] = [0, 0, [], []];
  }

  private get event(): s_voyage_need_item | undefined {
    return s_voyage_need.Ins.Query(this.mEventID);
  }

  /**
   * One entry for each position; 0 marks a position that the event does not use. Empty for an
   * unknown event, so loops over it do nothing.
   */
  private get camps(): readonly number[] {
    return this.event?.arrCamp ?? [];
  }

  /** The camp that the first position without a fitting hero requires. */
  private get lackingCamp(): number | undefined {
    // Camps of 0 are skipped, so a camp that is found is never 0 and callers can test the result
    // for truth.
    return this.camps.find((camp, pos) => camp && !fits(this.mPosCard[pos], camp));
  }

  private countWithStars(star: number): number {
    // An id without a sailor counts as -1 stars, so an empty position is not counted even if the
    // event asks for 0 stars.
    return this.mPosCard.filter((idCard) => (sailorOf(idCard)?.star ?? -1) >= star).length;
  }

  private showCamp(camp: number): void {
    const { ui } = this;
    // Read anew at each call, so a change of the switch in WndVoyageLev takes effect the next time
    // the list is built.
    const keepsGodKings = WndVoyageLev.Ins.GetIsSel();
    this.mCamp = camp;
    for (const [n, button] of [...ui.btnCamp.entries(), [GOD_KING_CAMP, ui.btnCamp8] as const]) button.selected = n === camp;
    visible(ui.btnCamp8, !keepsGodKings);
    // Heroes on a mission are left out. The god king filter applies to whichever camp is shown,
    // because hiding their button alone would not keep them out of the other lists.
    this.mArrCard = sailorsAtHome(ZxVoyageMgr.Ins.GetVInfoCardList(), camp).filter((one) => !keepsGodKings || one.camp !== GOD_KING_CAMP);
    this.ids.source = this.mArrCard.map(({ idCard }) => idCard);
    MoveListFocus(ui.list, 0, 0);
    ui.no_card.visible = !this.ids.length;
  }

  private PartUI_Event(): void {
    const { ui, event } = this;
    // Without a table entry there is nothing to draw, and the lines below read its columns.
    if (!event) return;
    for (const [pos, camp] of this.camps.entries()) {
      visible(ui.g_pos[pos], camp > 0);
      ui.need_camp[pos].source = `ywbg091_${camp}_png`;
      MainCommon.setComponentGray(ui.need_camp[pos], !this.mPosCard[pos]);
      showSailor(ui.card[pos], this.mPosCard[pos]);
    }
    const starred = this.countWithStars(event.sk_star);
    // The star condition is shown only if the event asks for both a star and a number of heroes.
    ui.g_need_star.visible = event.sk_star > 0 && event.sk_num > 0;
    if (ui.g_need_star.visible) ui.starIcon.source = `ywtybg024_${event.sk_star}_png`;
    // For two heroes of star 5, a crew with stars 6, 5 and 4 gives "2/2", since higher stars count
    // as well.
    ui.need_star_num.text = `${starred}/${event.sk_num}`;
    // These are the same star and camp conditions that OnBtnDispatch checks, so the colour must
    // change together with them.
    ui.condition_tip.textColor = conditionColour(!this.lackingCamp && starred >= event.sk_num);
    ui.time.text = countdownText(event.sk_run_time);
    ui.point_num.text = `${amountHeld(Item.information)}/${event.sk_info_value}`;
  }

  /** A crew that was sent before may only leave now. Its heroes cannot be chosen any more. */
  private OnMissions(): void {
    const away = ZxVoyageMgr.Ins.GetVInfoCardList();
    // Heroes who stay keep their positions. If 31 is away, [12, 0, 31] becomes [12, 0, 0]. The
    // redraw that follows also rebuilds the list without him.
    this.mPosCard = this.mPosCard.map((idCard) => (away.includes(idCard) ? 0 : idCard));
    this.OnUpdateUI();
  }

  private place(pos: number, idCard: number): void {
    this.mPosCard[pos] = idCard;
    this.onPlaced();
  }

  private onPlaced(): void {
    // Placing a hero does not change the ids in the list, so the rows have to be told to redraw.
    for (const row of rowsOf(this.ui.list, WndVoyageDetailTbl)) row.OnDataChg();
    this.PartUI_Event();
  }

  private OnBtnAutoSet(): void {
    // Must come first: showCamp refills mArrCard, which would otherwise hold the heroes of a
    // single camp.
    if (this.mCamp !== ALL_CAMPS) this.showCamp(ALL_CAMPS);
    const crew = placeAutomatically(this.mArrCard, this.camps, this.event?.sk_star ?? 0);
    if (!crew) errorTip_strGet(TOO_FEW_HEROES);
    // If no crew can be formed, the one that the player has chosen stays in place.
    this.mPosCard = crew ?? this.mPosCard;
    this.onPlaced();
  }

  private OnBtnDispatch(): void {
    const { event, lackingCamp, mPos, mEventID } = this;
    // The cost is checked before the crew, so a player short of points gets no message about stars
    // or camps.
    if (!event || !MainCommon.CheckItemNum(Item.information, event.sk_info_value, true)) return;
    if (this.countWithStars(event.sk_star) < event.sk_num)
      errorTip_strFormat(NEEDS_STARS, event.sk_num, s_card_frame.Ins.Query(event.sk_star)?.sk_quality ?? '');
    else if (lackingCamp) errorTip_strFormat(NEEDS_CAMP, s_card.GetCampName(lackingCamp));
    else this.guard.send(Msgh5new.CreateVoyageDispatch(mPos, mEventID, this.mPosCard), this.thenClose());
  }
}

/**
 * An id without a sailor fits no camp, which is how an unfilled position comes to count as
 * lacking.
 */
function fits(idCard: number, camp: number): boolean {
  const sailor = sailorOf(idCard);
  return !!sailor && satisfiesCamp(sailor.camp, camp);
}

registerWindow('WndVoyageDetail', WndVoyageDetail, parts, DIALOG);
