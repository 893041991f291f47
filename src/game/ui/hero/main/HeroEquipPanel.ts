import { strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { Observer } from '#core/host/Observer';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { askThen } from '#core/window/askThen';
import { s_card } from '#game/data/tables/s_card';
import { GodEquip0, s_equip } from '#game/data/tables/s_equip';
import { s_wicked_equip } from '#game/data/tables/s_wicked_equip';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { EquipFlag } from '#game/flag/forge/EquipFlag';
import { WickedEquipFlag } from '#game/flag/rune/WickedEquipFlag';
import { ZxEquipMgr } from '#game/model/ZxEquipMgr';
import type { Message } from '#game/msg/Message';
import { Msgh5new } from '#game/msg/Msgh5new';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ItemParam, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { openWaysTo } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { WickedEquipMgr } from '#game/ui/rune/wicked/WickedEquipMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Evt } from '#wire/Evt';
import { GOD_KINGS } from '../common/heroPlate';
import { HeroPanel } from './HeroPanel';

const TAKE_ALL_OFF = 320000054;
const EQUIP_THE_BEST = 320000055;
const WILL_BE_BOUND = 320000658;
const NOTHING_TO_EQUIP = 10100052;

/** The background of wicked equipment changes every 50 levels, from level 150 on. */
const WICKED_GROUNDS = { from: 150, every: 50 };

const parts = {
  g_equip: each(Group, 1, 4),
  Equip: each(Component, 1, 4),
  img_equip_pos: each(Image, 1, 4),
  img_wicked_bg: each(Image, 1, 4),
  EquipFlag: each(Image, 1, 4),
  btnAutoEquip: Button,
  AutoEquipFlag: Image,
  g_wicked_btn: Group,
  btnWickedEquip: Button,
  WickedEquipFlag: Image,
};

/** Ids of equipment: the pieces that the hero wears, and free ones that would suit him better. */
interface Outfit {
  readonly worn: number[];
  readonly better: number[];
}

/** The four pieces that a hero wears, and a button that puts on the best ones or takes all off. God kings have a second set. */
export class HeroEquipPanel extends HeroPanel<typeof parts> {
  private mWickedEquipTab = false;
  private readonly guard = new RequestGuard(Evt.equipAnswered, Evt.wickedEquipWornAnswered);

  override OnCreate(): void {
    const { ui } = this;
    this.tap(ui.g_equip, (pos) => (this.mWickedEquipTab ? this.OnBtnWickedPos(pos) : this.OnBtnEquipPos(pos)));
    this.tap(ui.btnAutoEquip, () => this.OnBtnAutoEquip());
    this.tap(ui.btnWickedEquip, () => this.OnBtnWickedEquip());
  }

  override OnInit(): void {
    for (const flag of [EquipFlag.Ins, WickedEquipFlag.Ins]) this.subscriptions.onFlag(flag, this.OnFlagEquip);
    this.subscriptions.on(Observer, Evt.bagRecordChanged, this.PartUI_AutoEquip);
  }

  OnUpdateUI(): void {
    const { ui } = this;
    const isGodKing = this.mCard.camp === GOD_KINGS;
    this.mWickedEquipTab &&= isGodKing;
    this.visible = this.wnd.showsGear;
    if (!this.visible) return;
    visible(ui.g_wicked_btn, isGodKing);
    for (const [pos] of ui.g_equip.entries()) this.PartUI_Position(pos);
    this.PartUI_AutoEquip();
    this.OnFlagEquip();
  }

  private PartUI_Position(pos: number): void {
    const { ui, mWickedEquipTab: isWicked } = this;
    const { idCard } = this.mCard;
    const wicked = isWicked ? WickedEquipMgr.Ins.GetEquipedObj(idCard).get(pos) : undefined;
    const plain = isWicked ? undefined : ZxEquipMgr.Ins.GetEquipObj(idCard).get(pos);
    ui.img_equip_pos[pos].source = `ywmain007_3_${pos}${isWicked ? 'a' : ''}_png`;
    ui.Equip[pos].visible = !!(wicked ?? plain);
    if (wicked) item.SetParam(ui.Equip[pos], tmpItemParam.get().SetWEInfo(wicked).SetTipNone());
    if (plain) item.SetParam(ui.Equip[pos], tmpItemParam.get().SetIInfo(plain).SetTipNone());
    const row = wicked && s_wicked_equip.Ins.Query(wicked.itemType);
    ui.img_wicked_bg[pos].visible = !!row;
    if (row) ui.img_wicked_bg[pos].source = `ywtybg044_${Math.floor((row.sk_lev - WICKED_GROUNDS.from) / WICKED_GROUNDS.every)}_png`;
  }

  private PartUI_AutoEquip(): void {
    const { worn, better } = this.mWickedEquipTab ? this.GetBestWickedEquips() : this.GetBestEquips();
    this.ui.btnAutoEquip.label = strGet(!better.length && worn.length ? TAKE_ALL_OFF : EQUIP_THE_BEST);
  }

  /** The button that switches sets shows the red dot of the set that is hidden. */
  private OnFlagEquip(): void {
    const { ui } = this;
    const { idCard } = this.mCard;
    const [shown, other] = this.mWickedEquipTab ? [WickedEquipFlag.Ins, EquipFlag.Ins] : [EquipFlag.Ins, WickedEquipFlag.Ins];
    for (const [pos, dot] of ui.EquipFlag.entries()) dot.visible = shown.GetFlag(idCard, pos);
    ui.AutoEquipFlag.visible = shown.GetFlag(idCard);
    ui.WickedEquipFlag.visible = other.GetFlag(idCard);
  }

  private GetBestEquips(): Outfit {
    const { idCard } = this.mCard;
    const equipment = ZxEquipMgr.Ins;
    return outfitOf(equipment.GetEquipObj(idCard), equipment.GetBestEquipObj(idCard), ({ ID }) => ID);
  }

  private GetBestWickedEquips(): Outfit {
    const { idCard } = this.mCard;
    const equipment = WickedEquipMgr.Ins;
    return outfitOf(equipment.GetEquipedObj(idCard), equipment.GetBestObj(idCard), ({ idEquip }) => idEquip);
  }

  private OnBtnWickedEquip(): void {
    this.mWickedEquipTab = !this.mWickedEquipTab;
    this.OnUpdateUI();
  }

  private OnBtnAutoEquip(): void {
    const { idCard } = this.mCard;
    const { worn, better } = this.mWickedEquipTab ? this.GetBestWickedEquips() : this.GetBestEquips();
    const ids = better.length ? better : worn;
    const sendWicked = () => this.send(MsgT7VQ2.SetWickedEquip(idCard, better.length > 0, ids));
    if (!ids.length) errorTip_strGet(NOTHING_TO_EQUIP);
    else if (!this.mWickedEquipTab) this.send(Msgh5new.CreateEquipSet(idCard, ids));
    else if (better.every((id) => WickedEquipMgr.Ins.GetWEInfo(id)?.bind)) sendWicked();
    else askThen(strGet(WILL_BE_BOUND), sendWicked);
  }

  private send(request: Message): void {
    if (this.guard.send(request)) this.wnd.RememberCard();
  }

  private OnBtnWickedPos(pos: number): void {
    const { idCard } = this.mCard;
    const worn = WickedEquipMgr.Ins.GetEquipedObj(idCard).get(pos);
    this.wnd.RememberCard();
    if (worn) getWnd('WndTipWickedEquip').OpenShow(worn.idEquip, idCard);
    else getWnd('WndWickedEquipList').Open(idCard, pos);
  }

  private OnBtnEquipPos(pos: number): void {
    const { idCard, idCardType } = this.mCard;
    const worn = ZxEquipMgr.Ins.GetEquipObj(idCard).get(pos);
    const profession = s_card.Ins.QueryProfession(idCardType);
    const wanted = ZX_GLOBAL.GetHeroMainDefaultEquip(profession, pos);
    this.wnd.RememberCard();
    if (worn) {
      const isGodly = !!worn.Camp && (s_equip.Ins.Query(worn.TypeID)?.sk_star ?? 0) >= GodEquip0;
      const tip = isGodly ? getWnd('WndTipGodEquip') : getWnd('WndTipEquip');
      tip.Open(new ItemParam().SetIInfo(worn).SetTipEquipBtn(), idCard);
    } else if (ZxEquipMgr.Ins.CheckFree(profession, pos)) getWnd('WndEquipList').Open(idCard, pos);
    else if (wanted) openWaysTo(wanted);
  }
}

function outfitOf<Piece>(onHim: ReadonlyMap<number, Piece>, best: ReadonlyMap<number, Piece>, idOf: (piece: Piece) => number): Outfit {
  const worn = [...onHim.values()].map(idOf);
  return { worn, better: [...best.values()].map(idOf).filter((id) => !worn.includes(id)) };
}

registerView('HeroEquipPanel', HeroEquipPanel, parts, 'HeroEquipPanelSkin');
