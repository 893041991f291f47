import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { each, rows } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import { IconInfoMgr } from '#game/data/IconInfoMgr';
import { s_card_skin } from '#game/data/tables/s_card_skin';
import { GetEffectStr, s_effect } from '#game/data/tables/s_effect';
import { s_skill } from '#game/data/tables/s_skill';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { RequestGuard } from '#game/msg/RequestGuard';
import { MainCommon } from '#game/ui/common/MainCommon';
import { openRules, openSkillTip } from '#game/ui/common/openTips';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ArrayCollection } from '#platform/ui/list/ArrayCollection';
import { Evt } from '#wire/Evt';
import { Item } from '#wire/Item';
import { GOD_KINGS, showHeroModel, showHeroPlate } from '../common/heroPlate';
import type { HeroInfo } from '../list/HeroInfo';
import { WndHeroMain } from '../main/WndHeroMain';
import { OWN_LOOK, OWN_LOOK_NAME, OWN_LOOK_QUALITY, skinCost, skinsOf } from './skinRules';
import { WndHeroCard_tbl } from './WndHeroCard_tbl';

const WEAR = 420000573;
const IS_WORN = 420000575;
const RULES = 420000576;

const parts = {
  g_country: Group,
  g_left: Group,
  g_right: Group,
  btnChgLeft: Button,
  btnChgRight: Button,
  skin_name: Label,
  name_bg: Image,
  gAttr: Group,
  gAtrr: each(Group, 0, 3),
  icon: each(Image, 0, 3),
  attr: each(Label, 0, 3),
  gSkill: Group,
  iconSkill: Image,
  DataList: rows(WndHeroCard_tbl),
  btnWear: Button,
  /** Button 0 activates with the skin's own item, button 1 with its substitute. */
  btnActive: each(Button, 0, 1),
  btnTips: Button,
};

/** The skins of the hero in the hero window. The player can look at them, activate them and let him wear one. */
export class WndHeroCard extends UIBase<typeof parts> {
  static get Ins(): WndHeroCard {
    return singleton(this);
  }

  /** The skin that is shown. */
  private mCardSkin = OWN_LOOK;
  private readonly mList = new ArrayCollection<number>();
  private readonly guard = new RequestGuard(Evt.skinActivationAnswered, Evt.skinWornAnswered);

  get mCard(): HeroInfo {
    return WndHeroMain.Ins.mCard;
  }

  Open(): void {
    UIMgr.Ins.OpenWindow(WND.WndHeroCard);
  }

  GetCurSkin(): number {
    return this.mCard.nSkinId;
  }

  GetCard(): number {
    return this.mCard.idCardType;
  }

  CheckSel(skinId: number): boolean {
    return skinId === this.mCardSkin;
  }

  OnSel(skinId: number): void {
    const before = this.mCardSkin;
    if (skinId === before) return;
    this.mCardSkin = skinId;
    this.PartUI_Skin();
    this.PartUI_Buttons();
    for (const id of [before, skinId]) this.mList.itemUpdated(id);
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    ui.DataList.dataProvider = this.mList;
    this.tap(ui.btnChgLeft, () => this.OnBtnChg(-1));
    this.tap(ui.btnChgRight, () => this.OnBtnChg(1));
    this.tap(ui.btnWear, () => this.OnBtnWear());
    this.tap(ui.btnActive, (n) => this.OnBtnActive(n === 1));
    this.tap(ui.iconSkill, () => this.OnBtnSkill());
    this.tap(ui.btnTips, () => openRules(RULES));
  }

  override OnInit(): void {
    getWnd('WndTop2').SetShowItem(this, [Item.skinVoucher, Item.heroExperience, Item.breakthroughStone]);
    this.AddObserver(Evt.skinActivationAnswered, this.OnRetActive);
    this.AddObserver(Evt.skinWornAnswered, this.OnUpdateUI);
    this.mCardSkin = this.GetCurSkin();
  }

  override OnUpdateUI(): void {
    this.PartUI_Hero();
    this.PartUI_Skin();
    this.mList.source = skinsOf(this.GetCard());
    this.PartUI_Buttons();
  }

  override OnHideWindow(): void {
    this.mList.removeAll();
    this.mCardSkin = OWN_LOOK;
    getWnd('WndTop2').RecoverShow(this);
  }

  private PartUI_Hero(): void {
    showHeroPlate(this.curSkin, this.mCard);
    visible(this.ui.g_country, this.mCard.camp === GOD_KINGS);
  }

  private PartUI_Skin(): void {
    const { ui } = this;
    const row = s_card_skin.Ins.Query(this.mCardSkin);
    showHeroModel(this.curSkin, this.mCard, {}, this.mCardSkin);
    ui.skin_name.text = row?.sk_name ?? strGet(OWN_LOOK_NAME);
    ui.name_bg.source = `ywbg885_${row?.sk_quality ?? OWN_LOOK_QUALITY}_png`;
    visible(ui.gAttr, !!row);
    if (!row) return;
    for (const [n, group] of ui.gAtrr.entries()) {
      const effect = row.arrEft.at(n);
      visible(group, !!effect);
      if (!effect) continue;
      ui.icon[n].source = s_effect.Ins.QueryIcon(effect.eType);
      ui.attr[n].text = GetEffectStr(effect.eType, effect.val, ':');
    }
    const skill = s_skill.Ins.QueryItem(row.sk_skill);
    visible(ui.gSkill, !!skill);
    ui.iconSkill.source = skill?.picture;
  }

  private PartUI_Buttons(): void {
    const { ui, mCardSkin: skinId } = this;
    const hasHero = !!this.mCard.idCard;
    const isOwned = ZxCardMgr.Ins.CheckSkinActive(skinId);
    const isWorn = skinId === this.GetCurSkin();
    [ui.g_left.visible, ui.g_right.visible] = WndHeroMain.Ins.GetBtnChgShow();
    visible(ui.btnWear, hasHero && isOwned);
    ui.btnWear.enabled = !isWorn;
    ui.btnWear.label = strGet(isWorn ? IS_WORN : WEAR);
    for (const [n, button] of ui.btnActive.entries()) {
      const cost = hasHero && !isOwned ? skinCost(skinId, n === 1) : undefined;
      visible(button, !!cost);
      if (cost) Object.assign(button, { icon: IconInfoMgr.Ins.QueryItem(cost.itemType), label: String(cost.amount) });
    }
  }

  private OnBtnChg(direction: -1 | 1): void {
    WndHeroMain.Ins.OnBtnChg(direction);
    this.mCardSkin = this.GetCurSkin();
    this.OnUpdateUI();
  }

  private OnBtnSkill(): void {
    const skill = s_card_skin.Ins.Query(this.mCardSkin)?.sk_skill ?? 0;
    if (s_skill.Ins.QueryItem(skill)) openSkillTip(skill);
  }

  private OnBtnWear(): void {
    if (this.guard.send(MsgT7VQ2.CreateCardSkinSetReq(this.mCard.idCard, this.mCardSkin))) WndHeroMain.Ins.RememberCard();
  }

  private OnBtnActive(replacement: boolean): void {
    const cost = skinCost(this.mCardSkin, replacement);
    if (cost && MainCommon.CheckItemNum(cost.itemType, cost.amount, true))
      this.guard.send(MsgT7VQ2.CreateCardSkinActiveReq(this.mCardSkin, replacement));
  }

  /** Redraws all rows, because another skin may have had its red dot for the item that was spent. */
  private OnRetActive(): void {
    this.mList.allUpdated();
    this.PartUI_Buttons();
  }
}

registerWindow('WndHeroCard', WndHeroCard, parts);
