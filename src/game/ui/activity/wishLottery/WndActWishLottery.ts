import { strFormat } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { IsCard } from '#game/data/itemKinds';
import { s_card } from '#game/data/tables/s_card';
import { s_config } from '#game/data/tables/s_config';
import type { s_wish_lottery_award_item } from '#game/data/tables/s_wish_lottery_award';
import { amountHeld } from '#game/model/ZXComAttrMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Heard } from '#game/msg/EventData';
import { MsgCommon } from '#game/msg/MsgCommon';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { openWaysTo } from '#game/ui/common/openTips';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { UIMapRole } from '#game/ui/common/UIMapRole';
import { GOD_KINGS, showHeroModel, showHeroPlate } from '#game/ui/hero/common/heroPlate';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import type { UserWishLotteryInfo } from './UserWishLotteryInfo';
import { WndActWishLottery_List } from './WndActWishLottery_List';
import { WndActWishLotteryTen } from './WndActWishLotteryTen';
import { canDrawOnce, drawWish, showSingleDraw, singleDrawParts, TEN } from './wishDraws';
import { shownToken, wishText } from './wishRules';
import { ZXWishLotteryMgr } from './ZXWishLotteryMgr';

const WISH_LOTTERY = 2644;
const HELD_OF_COST = 30000000426;
const RULES = 30000000427;
const SEASON = 30000000432;
/** The card type of the figure that grants the wishes. */
const GENIE = 100951;
const GENIE_SCALE = 0.62;
const CHANGE_WISH = 'ywbg854_1_png';
const WISH_LIST = 'ywbg854_2_png';

const parts = {
  ...singleDrawParts,
  btnLottery10: Button,
  flag_lottery10: Image,
  g_lottery: Group,
  my_num: Label,
  btnAdd: Button,
  date: Label,
  role_slm: UIMapRole,
  act_desc: Label,
  btnGo: Image,
  // The candidates.
  g_choose: Group,
  person_wish: Group,
  item: each(Group, 0, 7),
  icon_item: each(Image, 0, 7),
  num: each(Label, 0, 7),
  eft: each(Group, 0, 7),
  // The wish, or the candidate that is being looked at.
  btn: Button,
  item_target: Group,
  wish_item_img: Image,
  wish_item_num: Label,
  card_target: Group,
  nameBg: Image,
  g_country: Group,
};

/** The wish lottery: the player names one of six prizes, and draws until it comes. */
export class WndActWishLottery extends ActPage<typeof parts> {
  static get Ins(): WndActWishLottery {
    return singleton(this);
  }

  protected readonly spec: PageSpec = {
    window: WND.WndActWishLottery,
    act: WISH_LOTTERY,
    countdown: 'end',
    redraw: { acts: 'any', events: [Evt.wishLotteryChanged] },
    rule: RULES,
  };
  private previewed?: s_wish_lottery_award_item;

  GetFlag(): boolean {
    return canDrawOnce(shownToken());
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const button of [ui.btnLottery1, ui.btnLotteryfree, ui.btnLottery10]) this.tap(button, () => drawWish(button === ui.btnLottery10));
    this.tap(ui.item, (slot) => this.OnBtnCandidate(slot));
    this.tap(ui.btn, () => this.previewed && MsgCommon.CreateUserChoiceWishAwardReq(this.previewed.sk_id).send());
    this.tap(ui.btnGo, () => this.OnBtnGo());
    this.tap(ui.btnAdd, () => openWaysTo(shownToken()));
  }

  override OnInit(): void {
    this.AddObserver(Evt.wishLotteryResultsArrived, this.OnRetLottery);
    this.subscriptions.on(AttrObser, Item.wishingStar, this.PartUI_Tokens);
  }

  override OnUpdateUI(): void {
    const { ui, info, record } = this;
    if (!info) return;
    const wish = record.ItemWishAwardItem;
    if (this.previewed && !record.ItemRandArr.includes(this.previewed)) this.previewed = undefined;
    this.PartUI_Tokens();
    this.PartUI_Candidates();
    this.PartUI_Target(wish ?? this.previewed);
    visible(ui.g_lottery, !!record.mIdWishAward);
    ui.btnGo.source = record.mIdWishAward ? CHANGE_WISH : WISH_LIST;
    ui.date.text = strFormat(SEASON, info.u32Param1);
    UIEffect.SetModel(ui.role_slm, tmpMdParams.get().CardType(GENIE).Scale(GENIE_SCALE));
  }

  override OnHideWindow(): void {
    this.previewed = undefined;
  }

  private get record(): UserWishLotteryInfo {
    return ZXWishLotteryMgr.Ins.UserInfo;
  }

  private PartUI_Tokens(): void {
    const { ui } = this;
    const held = amountHeld(shownToken());
    const cost = s_config.Ins.QueryVal('WISH_LOTTERY_COST_ITEM_NUM');
    if (cost) ui.my_num.text = strFormat(HELD_OF_COST, held, cost);
    showSingleDraw(ui, shownToken());
    visible(ui.flag_lottery10, held >= TEN);
  }

  private PartUI_Candidates(): void {
    const { ui, record } = this;
    const candidates = record.ItemRandArr;
    for (const part of [ui.person_wish, ui.g_choose]) visible(part, record.mIdRandAward.length > 0 && !record.mIdWishAward);
    for (const [s, slot] of ui.item.entries()) {
      const prize = candidates[s];
      visible(slot, !!prize);
      if (!prize) continue;
      ui.icon_item[s].source = IconInfoMgr.Ins.QueryAny(prize.sk_item_type);
      ui.num[s].text = String(prize.sk_item_num);
      visible(ui.num[s], prize.sk_item_num !== 1);
    }
  }

  private PartUI_Target(prize: s_wish_lottery_award_item | undefined): void {
    const { ui } = this;
    const isCard = !!prize && IsCard(prize.sk_item_type);
    for (const holder of ui.eft) UIEffect.DelSeqAni(holder);
    ui.act_desc.text = wishText(this.record, prize);
    visible(ui.btn, !!prize);
    ui.btn.enabled = !this.record.mIdWishAward;
    visible(ui.card_target, isCard);
    visible(ui.item_target, !!prize && !isCard);
    if (isCard) this.PartUI_Card(prize.sk_item_type);
    else if (prize) {
      ui.wish_item_img.source = IconInfoMgr.Ins.QueryAny(prize.sk_item_type);
      ui.wish_item_num.text = String(prize.sk_item_num);
    }
  }

  private PartUI_Card(cardType: number): void {
    const row = s_card.Ins.Query(cardType);
    visible(this.ui.card_target, !!row);
    if (!row) return;
    const hero = tmpCardParam.get().SetType(cardType).SetStar(row.sk_star);
    showHeroPlate(this.curSkin, hero);
    showHeroModel(this.curSkin, hero);
    visible(this.ui.nameBg, false);
    visible(this.ui.g_country, row.sk_camp === GOD_KINGS);
  }

  private OnBtnCandidate(slot: number): void {
    const prize = this.record.ItemRandArr[slot];
    if (!prize) return;
    this.previewed = prize;
    this.PartUI_Target(prize);
    UIEffect.AddEffectFront(this.ui.eft[slot], tmpEft.get().SetEft('xyzz_1').SetAction('d_show'));
  }

  /** The server keeps the old wish until a new one is named. */
  private OnBtnGo(): void {
    const { record } = this;
    if (!record.ItemWishAwardItem) WndActWishLottery_List.Ins.OpenWnd();
    else {
      record.mIdWishAward = 0;
      this.redraw();
    }
  }

  private OnRetLottery({ data: results }: Heard<'wishLotteryResultsArrived'>): void {
    if (results?.length) WndActWishLotteryTen.Ins.OpenWnd(results);
  }
}

registerWindow('WndActWishLottery', WndActWishLottery, parts);
registerActs(WISH_LOTTERY, { page: 'WndActWishLottery', onlyDot: () => WndActWishLottery.Ins.GetFlag() });
