/*
 * Shows the equipped positions, the relations and the main bag, and runs the replacement of an
 * equipped card. `mSrcKInfo` switches between two modes: while it is set, the confirm panel stands
 * in for the bag, and a tap on a position chooses it instead of opening something. A replacement
 * goes from `SetCofirm` through `OnBtnPos` to `OnBtnYes`. A successful answer ends the choice,
 * redraws the page and compares the relations with those saved at the request, to announce what
 * was gained.
 */
import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { MoveListFocus } from '#core/ui/listFocus';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { KataFlag } from '#game/flag/kata/KataFlag';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { getWnd } from '#game/ui/getWnd';
import { Subscriptions } from '#game/ui/hub/Subscriptions';
import { WndTipRule } from '#game/ui/hub/tips/WndTipRule';
import { E_PRIVILEGE, ZXPrivilegeMgr } from '#game/ui/shop/vip/ZXPrivilegeMgr';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { TweenGroup } from '#platform/ui/TweenGroup';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { powerOfCards } from './cardRules';
import { CARD_SKIN, showCard } from './display';
import { KataBag } from './KataBag';
import { E_KATA_PKG_TYPE, isInExtraBag, KATA_MAX_BAG, KATA_MAX_POS, type KataInfo } from './KataInfo';
import { type RelationRow, relationsOf, tiersGained } from './relations';
import { WndKataAttr } from './WndKataAttr';
import { WndKataBagExtra } from './WndKataBagExtra';
import { WndKataMain_Bag } from './WndKataMain_Bag';
import { WndKataMain_Relation } from './WndKataMain_Relation';
import { WndKataPosTask } from './WndKataPosTask';
import { WndKataRelationGet } from './WndKataRelationGet';
import { ZXKataMgr } from './ZXKataMgr';

const RULES = 10000229;
const CHOOSE_FIRST = 320000454;
const NEEDS_PRIVILEGE = 320000475;

const parts = {
  power: Label,
  g_pos: each(Group, 1, KATA_MAX_POS),
  img_add: each(Image, 1, KATA_MAX_POS),
  img_open: each(Image, 1, KATA_MAX_POS),
  img_lock: each(Image, 1, KATA_MAX_POS),
  flag_pos: each(Image, 1, KATA_MAX_POS),
  pos_kata: each(Component, 1, KATA_MAX_POS),
  list_relation: rows(WndKataMain_Relation),
  btnBook: Button,
  btnLottery: Button,
  btnAttr: Button,
  btnRule: Button,
  // The bag.
  g_bag: Group,
  list_bag: rows(WndKataMain_Bag),
  btnBagMove: Button,
  bagUp: TweenGroup,
  bagDown: TweenGroup,
  g_bag_extra: Group,
  btnBagExtra: Button,
  flag_bag_extra: Image,
  // The choice of the equipped card that is to be replaced.
  g_confirm: Group,
  confirm_kata: Component,
  ani: each(TweenGroup, 1, KATA_MAX_POS),
  btnYes: Button,
  btnNo: Button,
};

const equippedAt = (position: number) => ZXKataMgr.Ins.GetKataInfo(E_KATA_PKG_TYPE.inpos, position);
/**
 * Positions open in order, so the next one is the highest opened plus 1. With 4 opened it is 5;
 * with all 9 opened it is 10, which matches no position on the page.
 */
const nextPosition = () => ZXKataMgr.Ins.GetMaxPos(E_KATA_PKG_TYPE.inpos) + 1;
const hasPrivilege = () => !!ZXPrivilegeMgr.Ins.GetInfo(E_PRIVILEGE.PRIVILEGE_CARD_KATACARD);
const tip = () => getWnd('WndTipKata');

/** The kata cards, as a page in the home screen of the eudemons: the equipped positions, their relations and the main bag. */
export class WndKataMain extends UIBase<typeof parts> {
  static get Ins(): WndKataMain {
    return singleton(this);
  }

  private readonly mListBag = new ArrayCollection<KataInfo | 0>();
  private readonly mListRelation = new ArrayCollection<RelationRow>();
  /** While a card is being replaced: the bag card that comes, and the position that is chosen for it. */
  private mSrcKInfo?: KataInfo;
  private mDestKinfo?: KataInfo;
  /**
   * Tells which of the two bag tweens was started last: true for `bagUp`.
   */
  private mBagUp = false;
  /**
   * The relations by type as they stood at the last request. The map holds the row objects
   * themselves, so a gain shows only if later updates bring new rows instead of changing these.
   */
  private mSaveRelation = new Map<number, RelationRow>();
  private readonly moving = new RequestGuard(Evt.kataMoveAnswered);
  private readonly subscriptions = new Subscriptions(this);

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndKataMain);
  }

  /** Closes only this page, while `SimpleClose` closes the whole home screen. */
  Close(): void {
    UIMgr.Ins.CloseWindow(WND.WndKataMain);
  }

  override SimpleClose(): void {
    getWnd('WndEudemonsList').SimpleClose();
  }

  /** Called before a move or star-up is requested, so that the relations gained by it can be announced. */
  SaveRealtion(): void {
    this.mSaveRelation = new Map(this.mListRelation.source.map((relation) => [relation.relationType, relation]));
  }

  /** Lets the player choose the equipped card that this bag card replaces. */
  SetCofirm(record: KataInfo): void {
    this.mSrcKInfo = record;
    // A position chosen for an earlier card is dropped, so that Yes can't apply it to this one.
    this.mDestKinfo = undefined;
    this.PartUI_Confirm();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.list_bag.dataProvider = this.mListBag;
    ui.list_relation.dataProvider = this.mListRelation;
    this.tap(ui.g_pos, (position) => this.OnBtnPos(position));
    this.tap(ui.btnBook, () => getWnd('WndKataBook').Open());
    this.tap(ui.btnLottery, () => getWnd('WndKataLottery').Open());
    this.tap(ui.btnAttr, () => WndKataAttr.Ins.Open());
    this.tap(ui.btnRule, () => WndTipRule.Ins.OpenFor(RULES));
    this.tap(ui.btnBagMove, () => this.OnBtnBagMove());
    this.tap(ui.btnBagExtra, openExtraBag);
    this.tap(ui.btnYes, () => this.OnBtnYes());
    this.tap(ui.btnNo, () => this.OnBtnNo());
  }

  override OnInit(): void {
    const { ui } = this;
    for (const list of [ui.list_bag, ui.list_relation]) MoveListFocus(list, 0, 0);
    // Goes with `mBagUp`, which is false whenever the page opens, so the first tap on the move
    // button plays `bagUp`.
    ui.bagUp.reset();
    // While a card is being replaced, changes don't redraw the page under the player's choice. It
    // catches up in `OnBtnNo` or `showOutcome`, which both run the full update.
    this.AddObserver(Evt.kataCardsChanged, () => this.mSrcKInfo || this.OnUpdateUI());
    // A star-up is requested outside this class, but its answer is handled here too, since its
    // gains show in the same relation list. A failed answer leaves the page as it is.
    for (const event of [Evt.kataStarUpAnswered, Evt.kataMoveAnswered]) this.AddObserver(event, ({ data: ok }) => ok && this.showOutcome());
    this.subscriptions.onFlag(KataFlag.Ins, this.OnFlag);
  }

  override OnUpdateUI(): void {
    this.OnFlag();
    this.PartUI_Relation();
    this.PartUI_Confirm();
  }

  override OnHideWindow(): void {
    for (const pulse of this.ui.ani) this.StopUITween(pulse);
    this.mListBag.removeAll();
    this.mListRelation.removeAll();
    this.mSaveRelation.clear();
    // Without this the page would open again with the confirm panel and a card from the last
    // visit.
    this.mSrcKInfo = this.mDestKinfo = undefined;
    this.mBagUp = false;
  }

  /**
   * Redraws only the parts that carry flags. It also runs while a card is being replaced, which is
   * why `PartUI_Pos` takes the current choice into account.
   */
  private OnFlag(): void {
    this.PartUI_Pos();
    this.PartUI_Bag();
    this.PartUI_BagExtra();
  }

  private PartUI_Pos(): void {
    const { ui } = this;
    const next = nextPosition();
    const shown: number[] = [];
    for (const [position, face] of ui.pos_kata.entries()) {
      const record = equippedAt(position);
      // The chosen position previews the coming card, so the pictures and the power show the
      // result before anything is sent: if card 25 is to replace card 11, this position draws 25
      // and adds 25 to `shown`. The test of `record` is needed because a locked position has none;
      // before a choice is made, undefined would equal `mDestKinfo` and each locked position would
      // draw the coming card.
      const kataCard = (record && record === this.mDestKinfo ? this.mSrcKInfo : record)?.kataCard ?? 0;
      shown.push(kataCard);
      showCard(face, kataCard);
      // Exactly one of these three pictures is visible: the first for an opened position, with or
      // without a card, the second for the next one to open, the third for those beyond it.
      visible(ui.img_add[position], !!record);
      visible(ui.img_open[position], !record && position === next);
      visible(ui.img_lock[position], !record && position !== next);
      // The mark follows the record, not the previewed card. A locked position has no card to ask
      // about, so the flag of the position itself is used.
      visible(ui.flag_pos[position], record ? KataFlag.Ins.GetFlag(record.kataCard) : KataFlag.Ins.GetPos(position));
    }
    ui.power.text = MainCommon.PowerFormate(Math.floor(powerOfCards(shown)));
  }

  private PartUI_Bag(): void {
    this.mListBag.replaceAll(KataBag.Ins.cellsOf('main'));
  }

  private PartUI_BagExtra(): void {
    const { ui } = this;
    const { Ins: store } = ZXKataMgr;
    const canStarUp = store.records.some((record) => isInExtraBag(record) && KataFlag.Ins.GetFlag(record.kataCard));
    // The way to the extra bag appears once the 20 positions of the main bag are opened; the
    // privilege only decides whether its button is gray.
    visible(ui.g_bag_extra, store.GetMaxPos(E_KATA_PKG_TYPE.bag) >= KATA_MAX_BAG);
    visible(ui.flag_bag_extra, canStarUp);
    MainCommon.setComponentGray(ui.btnBagExtra, !hasPrivilege());
  }

  private PartUI_Relation(): void {
    this.mListRelation.replaceAll(relationsOf(ZXKataMgr.Ins.records));
  }

  private PartUI_Confirm(): void {
    const { ui, mSrcKInfo: coming } = this;
    visible(ui.g_bag, !coming);
    visible(ui.g_confirm, !!coming);
    // Shows the coming card until a position is chosen, then the card that would be replaced. The
    // `??` tests the record and not its card, so choosing an opened but empty position gives 0.
    showCard(ui.confirm_kata, (this.mDestKinfo ?? coming)?.kataCard ?? 0);
    for (const [position, pulse] of ui.ani.entries()) {
      // A tap on a card's tag would open its relation over the choice.
      ui.pos_kata[position].touchChildren = !coming;
      // Only positions that hold a card pulse. This runs again on each choice, so a pulse that is
      // already playing is left alone instead of being restarted.
      if (!coming || !equippedAt(position)?.kataCard) pulse.reset();
      else if (!pulse.isPlaying) this.PlayUITween(pulse, 0);
    }
  }

  /**
   * During a replacement a tap overrides the earlier choice, and a tap on a locked position clears
   * it, as there is no record. Otherwise a card opens its tip and the next position its tasks,
   * while opened empty positions and those further on do nothing.
   */
  private OnBtnPos(position: number): void {
    const record = equippedAt(position);
    if (this.mSrcKInfo) {
      this.mDestKinfo = record;
      this.PartUI_Pos();
      this.PartUI_Confirm();
    } else if (record?.kataCard) tip().Open(record);
    else if (position === nextPosition()) WndKataPosTask.Ins.Open();
  }

  /**
   * The relations are saved only if `send` returns a truthy value; otherwise those saved for an
   * earlier request stay. The sent card is handed to `OnMoved`, because `mSrcKInfo` may be another
   * one by then.
   */
  private OnBtnYes(): void {
    const { mSrcKInfo: coming, mDestKinfo: replaced } = this;
    if (!coming || !replaced) errorTip_strGet(CHOOSE_FIRST);
    else if (this.moving.send(MsgCommon.CreateKataMove(coming, replaced), (ok) => ok && this.OnMoved(coming))) this.SaveRealtion();
  }

  private OnBtnNo(): void {
    if (!this.mSrcKInfo) return;
    // The tip is opened before the fields are cleared, since it needs the coming card. The player
    // gets back to that card's tip with the bag behind it.
    tip().Open(this.mSrcKInfo);
    this.mSrcKInfo = this.mDestKinfo = undefined;
    this.OnUpdateUI();
  }

  private OnBtnBagMove(): void {
    const { bagUp, bagDown, list_bag } = this.ui;
    this.mBagUp = !this.mBagUp;
    // `mBagUp` already has its new value here. If it has just become true, `bagDown` is stopped
    // and `bagUp` played, so the two tweens don't run against each other.
    this.StopUITween(this.mBagUp ? bagDown : bagUp);
    this.PlayUITween(this.mBagUp ? bagUp : bagDown, 0);
    MoveListFocus(list_bag, 0, 0);
  }

  /** The player may be choosing a place for another card when the answer comes. */
  private OnMoved(card: KataInfo): void {
    if (card === this.mSrcKInfo) this.mSrcKInfo = this.mDestKinfo = undefined;
  }

  private showOutcome(): void {
    // The update must come first: it refills `mListRelation`, which the check compares with the
    // saved rows. In the other order the check would see the rows from before the answer and miss
    // the gain.
    this.OnUpdateUI();
    this.CheckOpenRelation();
  }

  private CheckOpenRelation(): void {
    const gained = tiersGained(this.mSaveRelation, this.mListRelation.source);
    if (gained.length) WndKataRelationGet.Ins.Open(gained);
  }
}

/**
 * Tests the privilege at the moment of the tap, so one gained while the page is open counts at
 * once. Without it, agreeing to the question leads to the privileges in the shop.
 */
function openExtraBag(): void {
  const toShop = () => ZXGoFuncMgr.Ins.OnGoFunc(Func.rechargePrivileges);
  if (hasPrivilege()) WndKataBagExtra.Ins.Open();
  else askThen(strGet(NEEDS_PRIVILEGE), toShop);
}

registerWindow('WndKataMain', WndKataMain, parts, { needSkins: [CARD_SKIN] });
