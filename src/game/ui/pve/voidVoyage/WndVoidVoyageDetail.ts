import { strFormat } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { rowsOf } from '#core/ui/lists';
import { rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_config } from '#game/data/tables/s_config';
import { s_void_explore } from '#game/data/tables/s_void_explore';
import { countdownText } from '#game/model/timeTexts';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { closeWithOffer } from '../voyage/closeWithOffer';
import { conditionColour, type HeroPicker, sailorsAtHome, showSailor } from '../voyage/heroPicker';
import { WndVoidVoyageDetailTbl } from './WndVoidVoyageDetailTbl';
import { ZXVoidVoyageMgr } from './ZXVoidVoyageMgr';

const NOBODY_FITS = 10000432;
const CHOOSE_A_HERO = 30000016;
const ONE_IS_CHOSEN = 30000018;
/** Stars above this number are shown as extra stars. */
const PLAIN_STARS = 13;

const parts = {
  list: rows(WndVoidVoyageDetailTbl),
  no_card: Label,
  g_pos0: Group,
  card0: Component,
  need_camp0: Image,
  time: Label,
  g_extra_star: Group,
  extra_star: Label,
  need_viod_num: Label,
  condition_tip: Label,
  point_num: Label,
  btnAutoSet: Button,
  btnDispatch: Button,
};

/** The player chooses a hero for an event of the void voyages, and sends him. Each event takes only one. */
export class WndVoidVoyageDetail extends UIBase<typeof parts> implements HeroPicker {
  static get Ins(): WndVoidVoyageDetail {
    return singleton(this);
  }

  private pos = 0;
  private eventID = 0;
  /** The id of the chosen hero; 0 if there is none. */
  private chosen = 0;
  private readonly candidates = new ArrayCollection<number>();
  private readonly guard = new RequestGuard(Evt.voidVoyageDispatchAnswered);

  Open(pos: number, eventID: number): void {
    [this.pos, this.eventID] = [pos, eventID];
    UIMgr.Ins.OpenWindow(WND.WndVoidVoyageDetail);
  }

  CheckInTmpForm(idCard: number): boolean {
    return idCard === this.chosen;
  }

  OnSetCard(idCard: number): void {
    if (idCard === this.chosen) this.choose(0);
    else if (this.chosen) errorTip_strGet(ONE_IS_CHOSEN);
    else this.choose(idCard);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list.dataProvider = this.candidates;
    this.tap(ui.g_pos0, () => this.choose(0));
    this.tap(ui.btnAutoSet, () => this.OnBtnAutoSet());
    this.tap(ui.btnDispatch, () => this.OnBtnDispatch());
  }

  override OnInit(): void {
    this.AddObserver(Evt.voidVoyageMissionsAdded, this.OnMissions);
    closeWithOffer(this, Evt.voidVoyageEventsReplaced, () => ZXVoidVoyageMgr.Ins.stateOf(this.pos, this.eventID));
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    const event = s_void_explore.Ins.Query(this.eventID);
    if (!event) return;
    const extraStars = Math.max(0, event.sk_card_star - PLAIN_STARS);
    const points = Math.min(amountHeld(Item.voidCharts), s_config.Ins.QueryVal('VOID_INFO_MAX_VAL'));
    const sailors = sailorsAtHome(ZXVoidVoyageMgr.Ins.GetVInfoCardList(), event.sk_card_camp);
    this.candidates.source = sailors.filter(({ star }) => star >= event.sk_card_star).map(({ idCard }) => idCard);
    ui.no_card.visible = !this.candidates.length;
    ui.no_card.text = strFormat(NOBODY_FITS, extraStars ? ` (+${extraStars})` : '');
    ui.point_num.text = `${points}/${event.sk_info_num}`;
    ui.time.text = countdownText(event.sk_run_time);
    ui.need_camp0.source = `ywbg091_${event.sk_card_camp}_png`;
    visible(ui.g_extra_star, extraStars > 0);
    ui.extra_star.text = `+${extraStars}`;
    ui.need_viod_num.visible = event.sk_card_star > 0 && event.sk_card_num > 0;
    this.choose(this.chosen);
  }

  override OnHideWindow(): void {
    this.pos = this.eventID = this.chosen = 0;
    this.candidates.removeAll();
  }

  /** A hero who was sent before may only leave now. He cannot be chosen any more. */
  private OnMissions(): void {
    if (ZXVoidVoyageMgr.Ins.GetVInfoCardList().includes(this.chosen)) this.chosen = 0;
    this.OnUpdateUI();
  }

  private choose(idCard: number): void {
    const { ui } = this;
    this.chosen = idCard;
    showSailor(ui.card0, idCard);
    ui.need_viod_num.text = idCard ? '1/1' : '0/1';
    ui.condition_tip.textColor = conditionColour(idCard > 0);
    for (const row of rowsOf(ui.list, WndVoidVoyageDetailTbl)) row.OnDataChg();
  }

  private OnBtnAutoSet(): void {
    const lowest = this.candidates.source.at(-1);
    if (lowest) this.choose(lowest);
    else errorTip_strGet(CHOOSE_A_HERO);
  }

  private OnBtnDispatch(): void {
    const event = s_void_explore.Ins.Query(this.eventID);
    if (!event || !MainCommon.CheckItemNum(Item.voidCharts, event.sk_info_num, true)) return;
    const { pos, eventID, chosen } = this;
    if (chosen) this.guard.send(MsgT7VQ2.CreateUserVoidDispatchCardReq(pos, eventID, chosen), this.thenClose());
    else errorTip_strGet(CHOOSE_A_HERO);
  }
}

registerWindow('WndVoidVoyageDetail', WndVoidVoyageDetail, parts, DIALOG);
