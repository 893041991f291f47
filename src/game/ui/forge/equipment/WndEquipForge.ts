/*
 * Shows a piece of god equipment beside what it becomes with one more star, and sends the request
 * to forge it. `Open` copies the piece into `mParam`, and the table rows, the price and the
 * preview all derive from its item type. The materials are picked in `WndChoiceEquip`, which
 * returns their IDs through `OnSel`. After a successful answer the window goes on with the raised
 * piece, which keeps its ID.
 */
import { strFormat } from '#core/base/strings';
import { errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import type { EffectBase } from '#game/data/EffectBase';
import { s_config } from '#game/data/tables/s_config';
import { GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import { s_equip, type s_equip_item } from '#game/data/tables/s_equip';
import { s_god_equip_star, type s_god_equip_star_item } from '#game/data/tables/s_god_equip_star';
import { NumValFormate, neededText } from '#game/data/text/numberTexts';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { amountHeld, ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { ZXItemInfo } from '#game/model/ZXItemInfo';
import { ZxEquipMgr } from '#game/model/ZxEquipMgr';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { partOf } from '#game/ui/common/fill';
import { ItemParam, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { SetCommonTextColor, setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { StarUpPackage } from '#game/ui/rune/runeStars/StarUpPackage';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { previewType } from './equipNumbers';
import { godSuitLines, suitOfWearer } from './suits';
import { LINE_ACTIVE, LINE_INACTIVE } from './tipLines';
import { WndChoiceEquip } from './WndChoiceEquip';

const GOD_SUIT_COUNT = 440000089;
const TOO_FEW_MATERIALS = 440000090;
const FORGED = 440000099;
const NOT_FORGED = 440000100;

const ACTIVE_NOW = 0xf2f7ef;
const COUNT_MET = 0xffffff;
const COUNT_UNMET = 0x2a2a2a;

const parts = {
  /** The piece, and what it becomes. */
  item: each(Component, 0, 1),
  gBase: each(Group, 0, 3),
  baseIcon: each(Image, 0, 3),
  baseDesc: each(Label, 0, 3),
  baseOld: each(Label, 0, 3),
  baseNew: each(Label, 0, 3),
  gGod: each(Group, 0, 3),
  godIcon: each(Image, 0, 3),
  godDesc: each(Label, 0, 3),
  godOld: each(Label, 0, 3),
  godNew: each(Label, 0, 3),
  godBg: each(Image, 0, 3),
  godNum: each(Label, 0, 3),
  /** The material pieces, and two items. */
  cost: each(Component, 0, 2),
  costNum: each(Label, 0, 2),
  btnForge: Button,
};

/**
 * A missing effect reads as 0, so an attribute that only the next star brings is shown as growing
 * from 0.
 */
const valueText = (effect: EffectBase | undefined) => (effect ? GetEffectVal(effect.eType, effect.val, '') : '0');

/** Raises god equipment by a star, for other pieces and for items. It comes back as the next item type. */
export class WndEquipForge extends UIBase<typeof parts> {
  static get Ins(): WndEquipForge {
    return singleton(this);
  }

  private readonly mParam = new ItemParam();
  /**
   * IDs of the chosen pieces. They were picked for one price, so they are emptied whenever
   * `mParam` moves to another piece or star.
   */
  private mMaterials: number[] = [];
  private readonly guard = new RequestGuard(Evt.godEquipStarUpAnswered);

  private get current(): s_equip_item | undefined {
    return s_equip.Ins.Query(this.mParam.itemType);
  }

  /**
   * The price is stored under the type that forging yields, which is the number after the present
   * one: a piece of type 5000 would look up 5001. Without such a row no cost is drawn and both
   * buttons do nothing.
   */
  private get price(): s_god_equip_star_item | undefined {
    return s_god_equip_star.Ins.Query(this.mParam.itemType + 1);
  }

  Open(param: ItemParam | undefined): void {
    if (!param) return;
    this.mParam.get().CloneFrom(param);
    this.mMaterials = [];
    UIMgr.Ins.OpenWindow(WND.WndEquipForge);
  }

  /**
   * Takes a copy of the IDs and redraws the cost alone, as the choice changes neither the
   * attributes nor the suit.
   */
  OnSel(materialIds: readonly number[]): void {
    this.mMaterials = [...materialIds];
    this.PartUI_Cost();
  }

  override OnCreateWindow(): void {
    this.tap(this.ui.cost[0], () => this.OnBtnMaterials());
    this.tap(this.ui.btnForge, () => this.OnBtnForge());
  }

  override OnInit(): void {
    // The bag can change while the window is open, and the held amounts, their colours and the
    // grey pictures have to follow.
    this.AddObserver(Evt.bagRecordChanged, this.PartUI_Cost);
  }

  override OnUpdateUI(): void {
    const { ui, mParam, current } = this;
    const target = s_equip.Ins.Query(mParam.itemType + 1);
    item.SetParam(ui.item[0], tmpItemParam.get().CloneFrom(mParam).SetTipNone());
    // Without a next type there is nothing to compare, so only the first slot is filled and the
    // rest stays as it was.
    if (!current || !target) return;
    item.SetParam(ui.item[1], tmpItemParam.get().SetIInfo(mParam.IInfo).SetItemType(target.sk_id).SetTipNone());
    this.PartUI_Base(current, target);
    this.PartUI_GodSuit(current, target);
    this.PartUI_Cost();
  }

  ReloginClearData(): void {
    this.mParam.Reset();
    this.mMaterials = [];
  }

  /**
   * Pairs the effects of both rows by their index. The target decides how many groups are visible,
   * so an effect that only the current row had at a later index would not be shown.
   */
  private PartUI_Base(current: s_equip_item, target: s_equip_item): void {
    const { ui } = this;
    for (const [n, group] of ui.gBase.entries()) {
      const next = target.arrEft.at(n);
      visible(group, !!next);
      if (!next) continue;
      ui.baseIcon[n].source = s_effect.Ins.QueryIcon(next.eType);
      ui.baseDesc[n].text = s_effect.Ins.QueryDesc(next.eType);
      ui.baseOld[n].text = valueText(current.arrEft[n]);
      ui.baseNew[n].text = valueText(next);
    }
  }

  private PartUI_GodSuit(current: s_equip_item, { sk_profession, sk_star }: s_equip_item): void {
    const { ui } = this;
    const owner = this.mParam.IInfo?.Owner ?? 0;
    // A piece that nobody wears has owner 0. No other pieces count for it then, and `count` stays
    // 1.
    const worn = owner ? [...ZxEquipMgr.Ins.GetEquipObj(owner).values()] : [];
    // The forged piece is counted by itself, as it still lacks the star.
    const count = 1 + worn.filter(({ TypeID }) => (s_equip.Ins.Query(TypeID)?.sk_star ?? 0) >= sk_star).length;
    // `before` tells what the wearer has now, while `after` asks about the star being forged
    // alone. With two worn pieces that already have that star, `count` is 3: the tiers of 2 and 3
    // pieces are met, and the tier of 4 is not. Passing `sk_star` as the fallback makes an unmet
    // tier show the values of this star too.
    const before = godSuitLines(current.sk_profession, suitOfWearer(owner)[1]);
    const after = godSuitLines(sk_profession, new Map([[sk_star, count]]), sk_star);
    for (const [n, group] of ui.gGod.entries()) {
      visible(group, n < after.length);
      if (!group.visible) continue;
      const { effect, pieces, isMet } = after[n];
      ui.godIcon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.godDesc[n].text = s_effect.Ins.QueryDesc(effect.eType);
      // A line that has no counterpart in the present suit reads 0 in the inactive colour.
      Object.assign(ui.godOld[n], { text: valueText(before[n]?.effect), textColor: before[n]?.isMet ? ACTIVE_NOW : LINE_INACTIVE });
      Object.assign(ui.godNew[n], { text: valueText(effect), textColor: isMet ? LINE_ACTIVE : LINE_INACTIVE });
      ui.godNum[n].text = strFormat(GOD_SUIT_COUNT, ZX_GLOBAL.GetEquipShowStar(sk_star), count, pieces);
      ui.godNum[n].textColor = isMet ? COUNT_MET : COUNT_UNMET;
      ui.godBg[n].source = isMet ? 'ywbg649_2_png' : 'ywbg649_1_png';
    }
  }

  private PartUI_Cost(): void {
    const { ui, price, current } = this;
    if (!price || !current) return;
    // The slot pictures any piece of the wanted position and star, not a chosen one: position 2
    // and star 30 give 6000 + 200 + 30 - 1 = 6229.
    item.SetType(ui.cost[0], previewType(current.sk_pos, price.sk_cost_equip_star));
    ui.costNum[0].text = `${this.mMaterials.length}/${price.sk_cost_equip_num}`;
    setComponentGray(partOf(ui.cost[0], 'ImgItem'), this.mMaterials.length < price.sk_cost_equip_num);
    // Slots 1 and 2 take entries 0 and 1 of `Cost`, as slot 0 belongs to the material pieces. A
    // slot without an entry is hidden together with its label.
    for (const n of [1, 2]) {
      const due = price.Cost.at(n - 1);
      ui.cost[n].visible = ui.costNum[n].visible = !!due;
      if (!due) continue;
      const held = amountHeld(due.itemType);
      item.SetParam(ui.cost[n], tmpItemParam.get().SetItemType(due.itemType));
      ui.costNum[n].text = (n === 1 ? `${NumValFormate(held, 2)}/` : '') + neededText(due.itemNum);
      SetCommonTextColor(ui.costNum[n], held >= due.itemNum);
      setComponentGray(partOf(ui.cost[n], 'ImgItem'), held < due.itemNum);
    }
  }

  private OnBtnMaterials(): void {
    // While an answer is pending the choice stays closed, since the pieces already sent may be
    // about to be consumed.
    const { price, current } = this;
    if (price && current && !this.guard.busy)
      WndChoiceEquip.Ins.Open(this.mParam.ID, current.sk_pos, price.sk_cost_equip_star, price.sk_cost_equip_num, this.mMaterials);
  }

  private OnBtnForge(): void {
    const { price } = this;
    if (!price) return;
    // The pieces are counted before the items are checked, and the request goes out only if both
    // suffice.
    if (this.mMaterials.length < price.sk_cost_equip_num) errorTip_strGet(TOO_FEW_MATERIALS);
    else if (MainCommon.CheckItemArr(price.Cost, true)) this.forge(this.mParam.ID);
  }

  /**
   * The ID comes as a parameter because `mParam` may hold another piece by the time of the answer.
   * The tips and the refresh of the bag or hero window do not depend on this window being open;
   * only going on to the next star passes through `whileShown`.
   */
  private forge(idPiece: number): void {
    const goOn = this.whileShown((piece?: ZXItemInfo) => this.goOnWith(piece));
    this.guard.send(Msgh5new.CreateGodEquipUpstarReq(idPiece, this.mMaterials), (ok) => {
      // The answer tells only whether it worked, so the piece is queried again by its ID. After a
      // refusal it stays undefined, and `goOnWith` then has no piece to show.
      const piece = ok ? ZXComAttrMgr.Ins.QueryItem(idPiece) : undefined;
      if (ok) {
        successTip_strGet(FORGED);
        if (UIMgr.Ins.IsWndVisible(WND.WndBagNew)) getWnd('WndBagNew').OnUpdateUI();
        else if (UIMgr.Ins.IsWndVisible(WND.WndHeroMain)) getWnd('WndHeroMain').PartUI_Equip();
      } else errorTip_strGet(NOT_FORGED);
      if (piece) getWnd('WndSoulStoneUpStarShow').Open(StarUpPackage.equipment, piece.ID);
      goOn(piece);
    });
  }

  /** Shows the forged piece with what its next star takes. Closes at the last star, and if there is no such piece. */
  private goOnWith(piece: ZXItemInfo | undefined): void {
    // This has to come first: `current` is looked up from `mParam` at each access, so the star
    // compared below is that of the raised piece. The old materials went into the forging, so the
    // next star starts with none chosen.
    this.mParam.get().SetIInfo(piece);
    this.mMaterials = [];
    if (this.current && this.current.sk_star < s_config.Ins.QueryVal('GOD_EQUIP_MAX_STAR')) this.OnUpdateUI();
    else this.SimpleClose();
  }
}

registerWindow('WndEquipForge', WndEquipForge, parts, DIALOG);
