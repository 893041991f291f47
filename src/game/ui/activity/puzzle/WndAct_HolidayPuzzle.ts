import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { ItemBase } from '#game/data/ItemBase';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_puzzle_gift } from '#game/data/tables/s_puzzle_gift';
import { s_saint_skin } from '#game/data/tables/s_saint_skin';
import { PUZZLE } from '#game/flag/activity/actChecks';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { UserDataMgr } from '#game/model/UserDataMgr';
import { AttrObser } from '#game/msg/AttrObser';
import type { Message } from '#game/msg/Message';
import { MsgCommon } from '#game/msg/MsgCommon';
import { ClaimGuard, RequestGuard } from '#game/msg/RequestGuard';
import { setImage, setText } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { CheckItemNum } from '#game/ui/common/main/spending';
import { playOnce } from '#game/ui/common/playOnce';
import { showRewards } from '#game/ui/common/showRewards';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { GetTime } from '#platform/time/clock';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { ConfirmKey } from '#wire/ConfirmKey';
import { Evt } from '#wire/Evt';
import { Func } from '#wire/Func';
import { Item } from '#wire/Item';
import { UserRecord } from '#wire/UserRecord';
import { showHeld } from '../draws/holdings';
import { askBefore } from '../draws/questions';
import { ActPage, type PageSpec } from '../frame/page/ActPage';
import { registerActs } from '../frame/registry';
import { bitOfPiece, isComplete, PIECES, PuzzleSlot } from './pieces';

const RULES = 10000223;
const DRAW_FREE = 320000440;
const TOO_FAST = 320000441;
const DRAW_FIRST = 320000442;
const OPEN_FIRST_PIECE = 320000443;
const OPEN_PIECE = 320000444;
const DRAW_AGAIN = 320000445;
const CLAIM = 320000446;
const WAITING = 320000447;
const LEAST_MS_BETWEEN_DRAWS = 2000;

const parts = {
  img_puzzle: Image,
  piece: each(Component, 1, PIECES),
  mask: each(UIComponent, 1, PIECES),
  final_item: Component,
  img_lock: UIComponent,
  rect_final_item: UIComponent,
  g_final_item: UIComponent,
  btnFunc: Button,
  flag_btn: UIComponent,
  g_refresh_cost: UIComponent,
  cost_num: Label,
  btnPieceReward: Button,
  flag_piece_reward: UIComponent,
  piece_reward_num: Label,
  piece_item: Component,
  piece_item_num: Label,
  my_item_icon: Image,
  my_item_num: Label,
  btnAddItem: Button,
};

const slot = (n: number) => UserDataMgr.Ins.GetUserDataInfo(UserRecord.puzzleGift).GetData(n);
const isDrawn = () => !!slot(PuzzleSlot.itemType) && !!slot(PuzzleSlot.amount);
const isOpen = (piece: number) => !!(slot(PuzzleSlot.opened) & bitOfPiece(piece));
const drawPrice = () => s_config.Ins.QueryVal('PUZZLE_GIFT_REFRESH_EMONEY');
/** The first row also has the cost and the piece reward of the whole puzzle. */
const firstRow = () => s_puzzle_gift.Ins.Query(1);

/** The picture puzzle: the player draws a final reward, and opens the pieces that cover its picture. */
export class WndAct_HolidayPuzzle extends ActPage<typeof parts> {
  static get Ins(): WndAct_HolidayPuzzle {
    return singleton(this);
  }

  static override readonly keptAtRelogin = [...ActPage.keptAtRelogin, 'mBtnTime'];

  protected readonly spec: PageSpec = {
    window: WND.WndAct_HolidayPuzzle,
    act: PUZZLE,
    countdown: 'end',
    redraw: { records: [UserRecord.puzzleGift] },
    rule: RULES,
  };

  private readonly changing = new RequestGuard(Evt.puzzleRewardAnswered, Evt.puzzlePieceAnswered);
  private readonly claiming = new ClaimGuard([Evt.userRecordArrived, UserRecord.puzzleGift]);
  private isEffectOn = false;
  private mBtnTime = Number.NEGATIVE_INFINITY;

  /** The picture changes only after the effect of a draw or a piece. */
  private get isWaiting(): boolean {
    return this.changing.busy || this.isEffectOn;
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    this.tap(ui.btnFunc, () => this.isWaiting || this.OnBtnFunc());
    this.tap(ui.piece, (piece) => this.isWaiting || this.OnBtnPiece(piece));
    this.tap(ui.btnPieceReward, () => this.isWaiting || this.claiming.send(MsgCommon.CreatePuzzlePieceItem()));
    this.tap(ui.btnAddItem, () => ZXGoFuncMgr.Ins.OnGoFunc(Func.puzzleGiftWays));
    this.tap(ui.rect_final_item, () => this.info?.u32Param1 && getWnd('WndTipBox').Open(this.info.u32Param1, false));
  }

  override OnInit(): void {
    const { ui } = this;
    const row = firstRow();
    if (row) this.subscriptions.on(AttrObser, row.sk_cost_item, this.PartUI_ItemNum);
    ui.cost_num.text = String(drawPrice());
    this.PartUI_PieceReward(s_gift.Ins.Query(row?.sk_gift ?? 0));
    for (const [n, piece] of ui.piece.entries()) {
      const cost = s_puzzle_gift.Ins.Query(n);
      setImage(piece, 'cost_icon', cost && IconInfoMgr.Ins.QueryItem(cost.sk_cost_item));
      setText(piece, 'cost_num', cost ? `x${cost.sk_cost_num}` : '');
    }
  }

  override OnUpdateUI(): void {
    this.PartUI_ItemNum();
    if (this.isWaiting) return;
    this.PartUI_Picture();
    this.PartUI_Buttons();
  }

  override OnHideWindow(): void {
    this.isEffectOn = false;
  }

  private PartUI_PieceReward(rewards: readonly ItemBase[]): void {
    if (!rewards.length) return;
    const amounts = rewards.map(({ itemNum }) => itemNum);
    item.SetBase(this.ui.piece_item, new ItemBase(rewards[0].itemType, 0));
    this.ui.piece_item_num.text = [...new Set([Math.min(...amounts), Math.max(...amounts)])].join('-');
  }

  private PartUI_ItemNum(): void {
    const row = firstRow();
    if (row) showHeld(this.ui.my_item_icon, this.ui.my_item_num, row.sk_cost_item);
  }

  private PartUI_Picture(): void {
    const { ui } = this;
    ui.img_puzzle.source = s_saint_skin.Ins.QueryPuzzleImg(slot(PuzzleSlot.itemType));
    showRewards([ui.final_item], isDrawn() ? [new ItemBase(slot(PuzzleSlot.itemType), slot(PuzzleSlot.amount))] : []);
    visible(ui.img_lock, !isDrawn());
    for (const [n, piece] of ui.piece.entries()) for (const cover of [piece, ui.mask[n]]) visible(cover, !isOpen(n));
  }

  private PartUI_Buttons(): void {
    const { ui } = this;
    const [opened, draws, waiting] = [PuzzleSlot.opened, PuzzleSlot.draws, PuzzleSlot.waiting].map(slot);
    ui.btnPieceReward.enabled = waiting > 0;
    visible(ui.flag_piece_reward, waiting > 0);
    ui.piece_reward_num.text = waiting ? strFormat(WAITING, waiting) : '';
    visible(ui.g_refresh_cost, !opened && draws > 0);
    if (opened) ui.btnFunc.label = strGet(CLAIM);
    else ui.btnFunc.label = strGet(draws ? DRAW_AGAIN : DRAW_FREE);
    ui.btnFunc.enabled = !opened || isComplete(opened);
    visible(ui.flag_btn, opened ? isComplete(opened) : !draws);
  }

  private OnBtnFunc(): void {
    const opened = slot(PuzzleSlot.opened);
    if (!opened) this.drawReward();
    else if (isDrawn() && isComplete(opened)) this.claiming.send(MsgCommon.CreatePuzzleGiftFinItem());
  }

  private drawReward(): void {
    if (GetTime() - this.mBtnTime < LEAST_MS_BETWEEN_DRAWS) {
      errorTip_strGet(TOO_FAST);
      return;
    }
    this.mBtnTime = GetTime();
    if (slot(PuzzleSlot.draws) && !CheckItemNum(Item.diamonds, drawPrice(), true)) return;
    this.change(MsgCommon.CreatePuzzleGiftRefresh(), this.ui.g_final_item, 'ui_dzbj04');
  }

  private OnBtnPiece(piece: number): void {
    const cost = s_puzzle_gift.Ins.Query(piece);
    const open = () => this.change(MsgCommon.CreatePuzzleGiftUnlock(piece), this.ui.piece[piece], 'pintu');
    if (!isDrawn()) errorTip_strGet(DRAW_FIRST);
    else if (!cost || isOpen(piece) || !CheckItemNum(cost.sk_cost_item, cost.sk_cost_num, true)) return;
    else if (slot(PuzzleSlot.opened)) askBefore(strGet(OPEN_PIECE), open, ConfirmKey.puzzlePiece);
    else askBefore(strGet(OPEN_FIRST_PIECE), open);
  }

  private change(request: Message, place: UIComponent, effect: string): void {
    const end = () => {
      this.isEffectOn = false;
      this.redraw();
    };
    this.changing.send(request, (ok) => {
      this.isEffectOn = true;
      if (ok && this.curSkin) playOnce(place, effect, { onEnd: end });
      else end();
    });
  }
}

registerWindow('WndAct_HolidayPuzzle', WndAct_HolidayPuzzle, parts, { needSkins: ['Activity_Holiday_puzzle_tblSkin'] });
registerActs(PUZZLE, { page: 'WndAct_HolidayPuzzle' });
