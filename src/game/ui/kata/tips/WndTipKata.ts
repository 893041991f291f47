import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { s_kata_card, type s_kata_card_item } from '#game/data/tables/s_kata_card';
import { s_kata_card_relation } from '#game/data/tables/s_kata_card_relation';
import { KataFlag } from '#game/flag/kata/KataFlag';
import type { Message } from '#game/msg/Message';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { nextQualityCost, nextStarCost } from '../cards/cardRules';
import { CARD_SKIN, KATA_DIALOG, showCard, showEffects } from '../cards/display';
import { isEquipped, isInMainBag, KATA_MAX_STAR, type KataInfo } from '../cards/KataInfo';
import { WndKataMain } from '../cards/WndKataMain';
import { ZXKataMgr } from '../cards/ZXKataMgr';
import { WndKataCompound } from './WndKataCompound';
import { WndKataRelation } from './WndKataRelation';
import { WndKataStarUpSuc } from './WndKataStarUpSuc';
import { WndRecGetKata } from './WndRecGetKata';

const STARS = 320000459;
const EQUIP = 320000460;
const TAKE_OFF = 320000461;
const TO_MAIN_BAG = 320000473;
const STAR_UP = 320000469;
const ADVANCE = 320000470;
const TOO_FEW_COPIES = 320000462;
const NO_ROOM_TO_TAKE_OFF = 320000464;
const NO_ROOM_IN_MAIN_BAG = 320000474;

const OWN_STAR = 0x4efd00;
const IN_FORCE = 0xfff7a3;
const NOT_IN_FORCE = 0x99978f;
const RED_BUTTON = 'Button_uf_redwSkin';
const BLUE_BUTTON = 'Button_uf_redw_blueSkin';
const TOP_QUALITY = 8;

const parts = {
  img_title: Image,
  kata_name: Label,
  pic: Image,
  star: each(Image, 0, 2),
  tag: each(Image, 0, 2),
  g_eudemon: Group,
  eudemon_desc: Label,
  // The effects of the three stars.
  g_star: each(Group, 1, 3),
  star_name: each(Label, 1, 3),
  g_attr1: each(Group, 0, 2),
  g_attr2: each(Group, 0, 2),
  g_attr3: each(Group, 0, 2),
  attricon1: each(Image, 0, 2),
  attricon2: each(Image, 0, 2),
  attricon3: each(Image, 0, 2),
  attr1: each(Label, 0, 2),
  attr2: each(Label, 0, 2),
  attr3: each(Label, 0, 2),
  // Only for a card that the player owns.
  g_cost: Group,
  g_cost_self: Group,
  main_kata: Component,
  cost_kata: Component,
  cost_num: Label,
  img_max_star: Image,
  btnStarUp: Button,
  flag_starup: Image,
  g_btn: Group,
  btnSell: Button,
  btnSetPos: Button,
};

const firstEmpty = (isWanted: (record: KataInfo) => boolean) =>
  ZXKataMgr.Ins.records.find((record) => isWanted(record) && !record.kataCard);

/** The tip of a kata card: what it does at each star and, if it is the player's, all that he can do with it. */
export class WndTipKata extends UIBase<typeof parts> {
  static get Ins(): WndTipKata {
    return singleton(this);
  }

  /** The card's position. Undefined in a preview. */
  private mKInfo?: KataInfo;
  /** The card of a preview. */
  private mKataCard = 0;
  private readonly guard = new RequestGuard(Evt.kataStarUpAnswered, Evt.kataMoveAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(record: KataInfo): void {
    this.openWith(record, 0);
  }

  OpenPreview(kataCard: number): void {
    this.openWith(undefined, kataCard);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.tag, (i) => this.card && WndKataRelation.Ins.Open(this.card.arrTag[i]));
    this.tap(ui.btnStarUp, () => this.mKInfo && this.OnBtnStarUp(this.mKInfo));
    this.tap(ui.btnSetPos, () => this.mKInfo?.kataCard && this.OnBtnSetPos(this.mKInfo));
    this.tap(ui.btnSell, () => this.mKInfo && WndRecGetKata.Ins.Open(this.mKInfo));
  }

  override OnInit(): void {
    // A compound may have raised the shown card, and a sale may have returned it.
    this.AddObserver(Evt.kataStarUpAnswered, ({ data: ok }) => ok && this.OnUpdateUI());
    this.AddObserver(Evt.kataSaleAnswered, ({ data: ok }) => ok && this.mKInfo && !this.mKInfo.kataCard && this.SimpleClose());
    this.subscriptions.onFlag(KataFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    const { ui, card, mKInfo: record } = this;
    visible(ui.g_btn, !!card && !!record);
    visible(ui.g_cost, false);
    this.OnFlag();
    if (!card) return;
    this.PartUI_Card(card);
    this.PartUI_Stars(card);
    if (!record) return;
    this.PartUI_Buttons(record);
    this.PartUI_Cost(record, card);
  }

  override OnHideWindow(): void {
    this.mKInfo = undefined;
    this.mKataCard = 0;
  }

  private get card(): s_kata_card_item | undefined {
    return s_kata_card.Ins.Query(this.mKInfo?.kataCard ?? this.mKataCard);
  }

  /** A tap on a card's relation tag reaches the card too. If it has opened the relation, the card's tip stays closed. */
  private openWith(record: KataInfo | undefined, kataCard: number): void {
    if (UIMgr.Ins.QuerySkin(WND.WndKataRelation) && !UIMgr.Ins.IsInClosed(WND.WndKataRelation)) return;
    this.mKInfo = record;
    this.mKataCard = kataCard;
    UIMgr.Ins.OpenRefresh(WND.WndTipKata);
  }

  private PartUI_Card(card: s_kata_card_item): void {
    const { ui } = this;
    ui.img_title.source = card.sk_qua < TOP_QUALITY ? 'ywbg691_png' : 'ywbg691_1_png';
    MainCommon.SetTextWithQua(ui.kata_name, card.sk_card_name, card.sk_qua);
    ui.pic.source = card.sk_card_show;
    ui.pic.x = card.sk_show_point_x;
    ui.pic.y = card.sk_show_point_y;
    for (const [i, star] of ui.star.entries()) {
      star.source = `ywtybg001_${card.sk_qua - 1}_png`;
      visible(star, i < card.sk_star);
    }
    for (const [i, tag] of ui.tag.entries()) {
      tag.source = s_kata_card_relation.Ins.QueryIcon(card.arrTag[i]);
      visible(tag, !!card.arrTag[i]);
    }
    ui.eudemon_desc.text = s_kata_card.Ins.Query2(card.sk_type, card.sk_qua, KATA_MAX_STAR)?.sk_desc ?? '';
    ui.eudemon_desc.textColor = card.sk_star === KATA_MAX_STAR ? IN_FORCE : NOT_IN_FORCE;
    visible(ui.g_eudemon, !!ui.eudemon_desc.text);
  }

  private PartUI_Stars(card: s_kata_card_item): void {
    const { ui } = this;
    for (const star of [1, 2, 3] as const) {
      const row = s_kata_card.Ins.Query2(card.sk_type, card.sk_qua, star);
      const lines = { g_attr: ui[`g_attr${star}`], attricon: ui[`attricon${star}`], attr: ui[`attr${star}`] };
      visible(ui.g_star[star], !!row);
      ui.star_name[star].text = star + strGet(STARS);
      ui.star_name[star].textColor = row === card ? OWN_STAR : NOT_IN_FORCE;
      showEffects(lines, row?.arrEft ?? [], row === card ? IN_FORCE : NOT_IN_FORCE);
    }
  }

  private PartUI_Buttons(record: KataInfo): void {
    const { btnSetPos, btnSell } = this.ui;
    const inBagLabel = isInMainBag(record) ? EQUIP : TO_MAIN_BAG;
    btnSetPos.skinName = isEquipped(record) ? RED_BUTTON : BLUE_BUTTON;
    btnSetPos.label = strGet(isEquipped(record) ? TAKE_OFF : inBagLabel);
    visible(btnSell, !isEquipped(record));
  }

  private PartUI_Cost(record: KataInfo, card: s_kata_card_item): void {
    const { ui } = this;
    const cost = nextStarCost(card);
    const copies = ZXKataMgr.Ins.GetSameKataInfo(record).length;
    visible(ui.g_cost, !!(cost ?? nextQualityCost(card)));
    visible(ui.img_max_star, !cost);
    visible(ui.g_cost_self, !!cost?.sk_cost_self);
    ui.btnStarUp.label = strGet(cost ? STAR_UP : ADVANCE);
    ui.btnStarUp.enabled = !cost || (!!cost.sk_cost_self && copies >= cost.sk_cost_num);
    if (!cost?.sk_cost_self) return;
    for (const face of [ui.main_kata, ui.cost_kata]) showCard(face, card.sk_id);
    MainCommon.setComponentGray(ui.cost_kata, copies < cost.sk_cost_num);
    ui.cost_num.text = `${Math.min(copies, cost.sk_cost_num)}/${cost.sk_cost_num}`;
  }

  private OnFlag(): void {
    visible(this.ui.flag_starup, KataFlag.Ins.GetFlag(this.mKInfo?.kataCard ?? 0));
  }

  private OnBtnStarUp(record: KataInfo): void {
    const cost = this.card && nextStarCost(this.card);
    const copies = ZXKataMgr.Ins.GetSameKataInfo(record);
    if (!cost) WndKataCompound.Ins.Open(record);
    else if (copies.length < cost.sk_cost_num) errorTip_strGet(TOO_FEW_COPIES);
    else if (cost.sk_cost_self)
      this.request(MsgCommon.CreateKataStarUp(record, copies.slice(0, cost.sk_cost_num)), () => this.OnStarredUp(record));
  }

  private OnBtnSetPos(record: KataInfo): void {
    const target = firstEmpty(isInMainBag(record) ? isEquipped : isInMainBag);
    if (target) this.request(MsgCommon.CreateKataMove(record, target), () => this.SimpleClose());
    else if (isInMainBag(record)) {
      WndKataMain.Ins.SetCofirm(record);
      this.SimpleClose();
    } else errorTip_strGet(isEquipped(record) ? NO_ROOM_TO_TAKE_OFF : NO_ROOM_IN_MAIN_BAG);
  }

  /** `done` is called after a success, unless the tip shows another card by then. */
  private request(message: Message, done: () => void): void {
    const { mKInfo: record } = this;
    if (this.guard.send(message, (ok) => ok && record === this.mKInfo && done())) WndKataMain.Ins.SaveRealtion();
  }

  private OnStarredUp(record: KataInfo): void {
    WndKataStarUpSuc.Ins.Open(record);
    this.SimpleClose();
  }
}

registerWindow('WndTipKata', WndTipKata, parts, { ...KATA_DIALOG, needSkins: [CARD_SKIN, RED_BUTTON, BLUE_BUTTON] });
