import { strFormat, strGet, strHtmlFormateParse } from '#core/base/strings';
import { errorTip_strFormat, errorTip_strGet, successTip_strGet } from '#core/base/tips';
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { tmpConfirmInfo } from '#core/window/ConfirmInfo2';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { DIALOG, registerWindow } from '#core/window/WND_INFO';
import { s_skill } from '#game/data/tables/s_skill';
import { s_soul, type s_soul_item } from '#game/data/tables/s_soul';
import { HeroSoulFlag } from '#game/flag/hero/HeroSoulFlag';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { MsgCommon } from '#game/msg/MsgCommon';
import { RequestGuard } from '#game/msg/RequestGuard';
import { openSkillTip } from '#game/ui/common/openTips';
import { playOnce } from '#game/ui/common/playOnce';
import { getWnd } from '#game/ui/getWnd';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { showHeroCost } from '../choose/costSlot';
import { giveAway } from '../crystal/giveAway';
import {
  ancientRuneCount,
  firstMaterials,
  isCapped,
  isInMainLineUp,
  isLocked,
  MaxHeroSoulStarNum,
  nextSoulRow,
  SO_MANY_OF,
  SOUL_ATTRIBUTE_NAMES,
  SoulUnlock,
  soulAttributes,
  soulMaterials,
  unlockProgress,
} from './soulRules';
import { ZXUserHeroSoulMgr } from './ZXUserHeroSoulMgr';

const CHOOSE_HEROES = 30000000204;
const STAR_RAISED = 30000000205;
const TOO_FEW_RUNES = 30000000207;
const NEEDS_SOULS = 30000000208;
const NEEDS_RUNES = 30000000281;
const ACTIVATE_WITH_FIGHTER = 30000000209;
const RAISE_WITH_FIGHTER = 30000000210;
/** Text ids for the three attributes: with the value of the next star, and with the first value of a soul that is not active. */
const NEXT_VALUES = [30000000211, 30000000212, 30000000213];
const FIRST_VALUES = [30000000254, 30000000255, 30000000256];

const parts = {
  star: each(Image, 0, 4),
  img_soul: Image,
  bgImg: Image,
  campImg: Image,
  desc_soul: Label,
  active_Ani: Group,

  g_attr: Group,
  old_act_icon: each(Image, 1, 3),
  old_act_Attr: each(Label, 1, 3),
  img_next_attr: Image,
  g_new: Group,
  new_act_icon: each(Image, 1, 3),
  new_act_Attr: each(Label, 1, 3),
  /** Group 1 shows the skill at the present star, group 2 at the next. */
  g_skill: each(Group, 1, 2),
  img_skill: each(Image, 1, 2),
  lbl_skill: each(Label, 1, 2),
  img_next: Image,

  img_max: Image,
  g_unlock: Group,
  desc: Label,
  g_active: Group,
  need_num: Label,
  desc_num: Label,
  g_levup: Group,
  lev_item: Component,
  lev_item_num: Label,
  lev_item_num0: Label,
  btnact: Button,
  btnUpRank: Button,
};

/** One hero soul: what it gives, and the heroes that activate it or raise its star. */
export class WndHeroSoul extends UIBase<typeof parts> {
  static get Ins(): WndHeroSoul {
    return singleton(this);
  }

  /** The ids of the heroes chosen for the next star. */
  SelectCardID: number[] = [];
  private type = 0;
  private readonly guard = new RequestGuard(Evt.soulsChanged);

  private get star(): number {
    return ZXUserHeroSoulMgr.Ins.GetHeroSoulStar(this.type);
  }

  /** The row of the soul's star. If it is not active, that of the first star. */
  private get row(): s_soul_item | undefined {
    return s_soul.Ins.QueryItem(this.type, this.star || 1);
  }

  private get next(): s_soul_item | undefined {
    return this.star < MaxHeroSoulStarNum ? nextSoulRow(this.type) : undefined;
  }

  Open(type: number): void {
    this.type = type;
    UIMgr.Ins.OpenWindow(WND.WndHeroSoul);
  }

  setSelectCardId(ids: readonly number[]): void {
    this.SelectCardID = [...ids];
    if (this.curSkin) this.PartUI_Function();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    for (const button of [ui.btnact, ui.btnUpRank]) this.tap(button, () => this.OnBtnStep());
    this.tap(ui.lev_item, () => this.OnBtnMaterial());
    this.tap(ui.g_skill, (n) => openSkillTip((n === 1 ? this.row : this.next)?.sk_equip_skill ?? 0));
  }

  override OnInit(): void {
    this.AddObserver(Evt.soulsChanged, this.OnSoulsChanged);
    this.AddObserver(Evt.soulTypeAdded, () => playOnce(this.ui.active_Ani, 'hl_jx'));
    this.chooseFirst();
  }

  override OnUpdateUI(): void {
    this.PartUI_Icon();
    this.PartUI_Function();
    this.PartUI_Attr();
  }

  override OnHideWindow(): void {
    this.SelectCardID = [];
  }

  ReloginClearData(): void {
    this.type = 0;
  }

  /** Chooses for the player. A redrawing does not do this, or those whom he has taken out would come back. */
  private chooseFirst(): void {
    this.SelectCardID = this.next ? firstMaterials(this.next).map(({ idCard }) => idCard) : [];
  }

  private PartUI_Icon(): void {
    const { ui } = this;
    const first = s_soul.Ins.QueryItem(this.type);
    if (!first) return;
    for (const [n, image] of ui.star.entries()) image.source = n < this.star ? 'ywbg683_png' : undefined;
    ui.img_soul.source = ui.bgImg.source = first.sk_icon;
    ui.campImg.source = `ywbg091_${first.sk_camp}_png`;
    ui.desc_soul.text = first.sk_name;
  }

  private PartUI_Function(): void {
    const { ui, next } = this;
    const shown = !next ? ui.img_max : isCapped(this.type) ? ui.g_unlock : !this.star && isLocked(next) ? ui.g_active : ui.g_levup;
    for (const part of [ui.img_max, ui.g_unlock, ui.g_active, ui.g_levup]) part.visible = part === shown;
    if (!next) return;
    if (shown === ui.g_unlock) ui.desc.text = strFormat(SO_MANY_OF, ancientRuneCount(), ancientRuneCount() + 1);
    else if (shown === ui.g_active) {
      ui.need_num.text = strFormat(next.sk_unlock_type === SoulUnlock.souls ? NEEDS_SOULS : NEEDS_RUNES, next.sk_unlock_val);
      ui.desc_num.text = strFormat(SO_MANY_OF, unlockProgress(next), next.sk_unlock_val);
    } else this.PartUI_Step(next);
  }

  private PartUI_Step(next: s_soul_item): void {
    const { ui } = this;
    const { sk_need_card_type: type, sk_need_card_star: star, sk_need_card_num: num } = next;
    visible(ui.btnact, !this.star);
    visible(ui.btnUpRank, !!this.star);
    showHeroCost({ head: ui.lev_item, name: ui.lev_item_num0 }, { type, star, num }, { chosen: soulMaterials(type, star).length });
    ui.lev_item_num.text = strFormat(SO_MANY_OF, this.SelectCardID.length, num);
  }

  private PartUI_Attr(): void {
    const { ui, row, star } = this;
    if (!row) return;
    const next = star ? this.next : undefined;
    const hasNewSkill = !!next && next.sk_equip_skill !== row.sk_equip_skill;
    for (const part of [ui.g_new, ui.img_next_attr]) visible(part, !!next);
    for (const part of [ui.g_skill[2], ui.img_next]) visible(part, hasNewSkill);
    for (const [i, { icon, value }] of soulAttributes(row).entries()) {
      ui.old_act_icon[i + 1].source = icon;
      ui.old_act_Attr[i + 1].text = star ? strGet(SOUL_ATTRIBUTE_NAMES[i]) + value : strFormat(FIRST_VALUES[i], value);
    }
    this.showSkill(1, row);
    if (!next) return;
    for (const [i, { icon, value }] of soulAttributes(next).entries()) {
      ui.new_act_icon[i + 1].source = icon;
      ui.new_act_Attr[i + 1].textFlow = strHtmlFormateParse(NEXT_VALUES[i], value);
    }
    this.showSkill(2, next);
  }

  private showSkill(n: number, row: s_soul_item): void {
    const skill = s_skill.Ins.QueryItem(row.sk_equip_skill);
    this.ui.img_skill[n].source = skill?.picture;
    this.ui.lbl_skill[n].text = String(skill?.sk_lev ?? '');
  }

  private OnBtnMaterial(): void {
    const { next } = this;
    const asked = next && { cardType: next.sk_need_card_type, star: next.sk_need_card_star, needCardNum: next.sk_need_card_num };
    getWnd('WndChoiceItem4').OpenWindow(asked);
  }

  private OnBtnStep(): void {
    const { next, type } = this;
    const ids = [...this.SelectCardID];
    if (!next || this.guard.busy) return;
    const question = strGet(this.star ? RAISE_WITH_FIGHTER : ACTIVATE_WITH_FIGHTER);
    if (next.sk_unlock_type === SoulUnlock.ancientRunes && isLocked(next)) errorTip_strFormat(TOO_FEW_RUNES, next.sk_unlock_val);
    else if (ids.length < next.sk_need_card_num) errorTip_strGet(CHOOSE_HEROES);
    else if (ids.some(isInMainLineUp))
      tmpConfirmInfo
        .get()
        .SetBtnNum(2)
        .SetContent(question)
        .SetCbFunc(() => this.send(type, ids))
        .OpenWnd();
    else this.send(type, ids);
  }

  /** The server sends no result. If the soul comes back with a higher star, the request has succeeded. */
  private send(type: number, ids: readonly number[]): void {
    const souls = ZXUserHeroSoulMgr.Ins;
    const { id, star = 0 } = souls.getSoul(type) ?? {};
    const tell = () => {
      if (id && souls.GetHeroSoulStar(type) > star) successTip_strGet(STAR_RAISED);
    };
    giveAway(ids, () => {
      if (id) this.guard.send(MsgCommon.CreateUserSoulUpstarReq(id, ids.length, ids), tell);
      else this.guard.send(MsgCommon.CreateUserSoulActiveReq(type, ids.length, ids), tell);
    });
  }

  private OnSoulsChanged(): void {
    const areUsedUp = this.SelectCardID.some((id) => !ZxCardMgr.Ins.GetCInfo(id));
    if (areUsedUp) this.chooseFirst();
    this.OnUpdateUI();
    HeroSoulFlag.Ins.Notify();
  }
}

registerWindow('WndHeroSoul', WndHeroSoul, parts, DIALOG);
