import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { FrmEuiPath } from '#core/skin/skinFiles';
import { ComponentEx } from '#core/ui/ComponentEx';
import { type NoParts, type Parts, rows, type Ui } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import type { s_decorate_item } from '#game/data/tables/s_decorate';
import { s_item_getway } from '#game/data/tables/s_item_getway';
import { FuncOpen } from '#game/flag/check';
import { ZXGoFuncMgr } from '#game/flag/ZXGoFuncMgr';
import { ActInfoMgr } from '#game/model/ActInfoMgr';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { DecorateState, ZXDecorateMgr } from '#game/model/ZXDecorateMgr';
import { MsgCard2 } from '#game/msg/MsgCard2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { SetChatBubble, SetNameFrame } from '#game/ui/common/helpers';
import { SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { SetMyHead } from '#game/ui/common/playerHeads';
import { getWnd } from '#game/ui/getWnd';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Act } from '#wire/Act';
import { Attr } from '#wire/Attr';
import { Func } from '#wire/Func';
import { OnUSEITEMRet } from '#wire/MsgCard2';
import { type DecorationKind, listOf } from './decorationKinds';
import { type DecorationEntry, WndDecorate_Tbl } from './WndDecorate_Tbl';

const WEAR = 22000152;
const ACTIVATE = 21002061;
const GET = 10000551;
const NO_WAY = 10000552;
const SAMPLE_LINE = 440000618;

const badges: Readonly<Record<DecorateState, string | undefined>> = {
  [DecorateState.none]: undefined,
  [DecorateState.unlockable]: 'ywwd524_2_png',
  [DecorateState.owned]: 'ywwd524_1_png',
  [DecorateState.worn]: 'ywwd524_3_png',
};

const pageParts = {
  DataList: rows(WndDecorate_Tbl),
  myHead: Component,
  Name: Label,
  namecard: Image,
  bubble: Image,
  Content0: Label,
  getDesc: Label,
  using: Image,
  btnUse: Button,
};

const mainWindow = () => getWnd('WndDecorateMain');

/** The decorations of one kind: a list, the chosen one tried on, and a button that wears, activates or finds it. */
export abstract class DecorationPage<P extends Parts = NoParts> extends ComponentEx<P & typeof pageParts> {
  abstract readonly kind: DecorationKind;

  private readonly mList = new ArrayCollection<DecorationEntry>();
  /** The chosen decoration. */
  private mDecorate?: s_decorate_item;
  private readonly activating = new RequestGuard(OnUSEITEMRet);

  /** Opens the window on this page, with a decoration chosen. */
  Open(idDecoration = 0): void {
    if (FuncOpen(Func.decorations, true)) mainWindow().OpenByType(this.kind.tab, idDecoration);
  }

  override OnCreate(): void {
    const { DataList, btnUse } = this.shared;
    this.tap(btnUse, () => this.OnBtnUse());
    DataList.itemRendererSkinName = FrmEuiPath(this.kind.rowSkin);
    DataList.dataProvider = this.mList;
  }

  /** Called when the page is shown. Without `row` the last choice stays. If there was none, the worn decoration is chosen. */
  UpdSkinName(row?: s_decorate_item): void {
    this.mDecorate = row ?? this.mDecorate;
    this.OnUpdateUI();
  }

  /** Forgets the choice and the list. */
  OnClear(): void {
    this.mDecorate = undefined;
    this.mList.removeAll();
  }

  IsSel(row: s_decorate_item): boolean {
    return row.sk_id === this.mDecorate?.sk_id;
  }

  OnSel(row: s_decorate_item): void {
    if (this.IsSel(row)) return;
    this.mDecorate = row;
    this.OnUpdateUI();
  }

  OnUpdateUI(): void {
    const chosen = this.InitList();
    const state = this.stateOf(chosen);
    const { using, getDesc, btnUse } = this.shared;
    this.showPlayer();
    using.source = badges[state];
    getDesc.text = chosen.sk_desc;
    btnUse.label = strGet(state === DecorateState.none ? GET : state === DecorateState.unlockable ? ACTIVATE : WEAR);
    this.showChoice(chosen, state);
  }

  /** Shows the player with the chosen decoration, and its description. */
  protected showChoice(_row: s_decorate_item, state: DecorateState): void {
    visible(this.shared.getDesc, state === DecorateState.none);
    visible(this.shared.btnUse, state === DecorateState.unlockable || state === DecorateState.owned);
  }

  private get shared(): Ui<typeof pageParts> {
    return this.ui as Ui<typeof pageParts>;
  }

  /** The plain entry counts as worn while the player wears no other. */
  private stateOf({ sk_id }: s_decorate_item): DecorateState {
    if (sk_id) return ZXDecorateMgr.Ins.GetUDInfoState(sk_id);
    return this.kind.worn() ? DecorateState.owned : DecorateState.worn;
  }

  /** Fills the list, and returns the chosen decoration. */
  private InitList(): s_decorate_item {
    const list = listOf(this.kind);
    this.mDecorate ??= list.find(({ sk_id }) => sk_id === this.kind.worn()) ?? list[0];
    this.mList.replaceAll(list.map((row) => ({ row, page: this })));
    return this.mDecorate;
  }

  /** Shows the player with everything that he wears. */
  private showPlayer(): void {
    const { myHead, Name, namecard, bubble, Content0 } = this.shared;
    SetMyHead(myHead);
    SetUserNameWithGrowthVip(Name, ZXComAttrMgr.Ins.Query(Attr.roleName, ''), ZXComAttrMgr.Ins.Query(Attr.growthVipLevel));
    SetNameFrame(namecard, ZXDecorateMgr.Ins.GetUsingNameDecorate());
    SetChatBubble(bubble, ZXDecorateMgr.Ins.GetUsingChatBubble());
    Content0.text = strGet(SAMPLE_LINE);
  }

  private OnBtnUse(): void {
    const { kind, mDecorate: row } = this;
    if (!row) return;
    const state = this.stateOf(row);
    if (state === DecorateState.none) goAndGet(row.sk_id);
    else if (state === DecorateState.unlockable) this.activating.send(MsgCard2.CreateUSEITEM_REQ(row.sk_id, 1));
    else if (state === DecorateState.owned) for (const request of row.sk_id ? [kind.wear(row)] : kind.takeOff(kind.worn())) request.send();
  }
}

function goAndGet(itemType: number): void {
  const way = s_item_getway.Ins.Query(itemType)?.sk_getway?.[0];
  if (!way || (way === Func.decorationLottery && !ActInfoMgr.Ins.IsOpen(Act.stoneLottery))) errorTip_strGet(NO_WAY);
  else if (FuncOpen(way, true)) {
    ZXGoFuncMgr.Ins.OnGoFunc(way);
    mainWindow().SimpleClose();
    getWnd('WndPlayerInfo').SimpleClose();
  }
}

registerView('DecorationPage', DecorationPage, pageParts);
