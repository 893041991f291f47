/*
 * Shows one piece of equipment and offers to sell, wear, replace, take off or forge it. The piece
 * sits in mParam, which openAs fills before the window opens and from which everything is drawn.
 * The buttons either send a request through the guard or hand over to another window. When the
 * server reports a successful change, OnChanged reads the piece from the bag again and redraws the
 * tip.
 */
import { strFormat, strGet } from '#core/base/strings';
import { errorTip_strGet } from '#core/base/tips';
import { each } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { s_config } from '#game/data/tables/s_config';
import { GetEffectVal } from '#game/data/tables/s_effect';
import { s_equip, type s_equip_item } from '#game/data/tables/s_equip';
import { campBonus, s_equip_camp_attr } from '#game/data/tables/s_equip_camp_attr';
import { s_god_equip_star } from '#game/data/tables/s_god_equip_star';
import { s_item_sell } from '#game/data/tables/s_item_sell';
import { s_item_type } from '#game/data/tables/s_item_type';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import type { Heard } from '#game/msg/EventData';
import { Msgh5new } from '#game/msg/Msgh5new';
import { RequestGuard } from '#game/msg/RequestGuard';
import { ItemParam, SlotAttr, tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { SetTextWithQua, setComponentGray } from '#game/ui/common/main/colours';
import { getWnd } from '#game/ui/getWnd';
import { BagTab } from '#game/ui/hero/list/heroLists';
import { Button } from '#platform/ui/controls/Button';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { Evt } from '#wire/Evt';
import { cardRowOf } from './pieces';
import { godStars, godSuitLines, type SuitLine, suitLines, suitOfWearer } from './suits';
import { equipTipFrame, LINE_ACTIVE, LINE_INACTIVE, showEffect, suitCondition } from './tipLines';

const GOD_SUIT_OF = 440000088;
const CAMP_BONUS = 320000034;
const SELL = 22000200;
const WEAR = 22000201;
const TAKE_OFF = 22000202;
const REPLACE = 22000203;
const AT_LAST_STAR = 440000101;

export const equipTipParts = {
  ...equipTipFrame,
  equip_score: Label,
  equip_profession: Image,
  desc: Label,
  g_god: Group,
  godLine: each(Group, 0, 3, 'g_god#'),
  god_icon: each(Image, 0, 3),
  god_attr: each(Label, 0, 3),
  god_num: each(Label, 0, 3),
  g_camp: Group,
  camp_get: Image,
  camp_desc: Label,
  btnSwitch: Button,
  btnForge: Button,
  g_btn: Group,
  btnIdx: each(Button, 0, 1),
};

/** One piece of equipment: its attributes, the suits of its wearer, its camp, and what can be done with it. */
export abstract class EquipTip extends UIBase<typeof equipTipParts> {
  /**
   * The tip's own copy. openAs clones the caller's param into it, so later changes to that param
   * do not reach the tip.
   */
  private readonly mParam = new ItemParam();
  /** The hero to whom the button "Wear" gives the piece. With 0 it leads to the list of heroes. */
  private mSetCard = 0;
  private readonly guard = new RequestGuard(Evt.equipAnswered);

  /**
   * The ID of the hero who wears the piece, or 0 if nobody does or no item is set. The meaning of
   * both main buttons hangs on it.
   */
  private get owner(): number {
    return this.mParam.IInfo?.Owner ?? 0;
  }

  private get hasButtons(): boolean {
    return !!this.mParam.GetAttr(SlotAttr.tipEquipButtons);
  }

  private get isAtLastStar(): boolean {
    return this.mParam.star_lev >= s_config.Ins.QueryVal('GOD_EQUIP_MAX_STAR');
  }

  /** Reads the piece from the bag again. Pass item type 0 if its type may have changed. */
  UpdateParam(itemType = this.mParam.itemType): void {
    const piece = ZXComAttrMgr.Ins.QueryItem(this.mParam.ID, itemType);
    // If the bag no longer has the piece, the tip keeps what it had.
    if (piece) this.mParam.get().SetIInfo(piece).SetTipEquipBtn();
  }

  override OnCreateWindow(): void {
    const { ui } = this;
    // The first button takes the piece off a wearer by handing it to him again. Without a wearer
    // it leads to selling.
    this.tap(ui.btnIdx[0], () => (this.owner ? this.handTo(this.owner) : this.OnBtnSell()));
    this.tap(ui.btnIdx[1], () => this.OnBtnWear());
    this.tap(ui.btnSwitch, () => getWnd('WndEquipSwitch').Open(this.mParam));
    this.tap(ui.btnForge, () => this.OnBtnForge());
  }

  override OnInit(): void {
    // The three answers share one handler, since wearing, a new camp and a new star all change
    // what the tip shows.
    for (const event of [Evt.equipAnswered, Evt.equipCampAnswered, Evt.godEquipStarUpAnswered]) this.AddObserver(event, this.OnChanged);
  }

  override OnUpdateUI(): void {
    const row = s_equip.Ins.Query(this.mParam.itemType);
    // A type that is missing from the table leaves the tip as it was drawn last.
    if (!row) return;
    // Comes first because it returns the share that PartUI_Head adds to the score and the
    // attributes.
    const bonus = this.PartUI_Camp(row);
    this.PartUI_Head(row, bonus);
    this.PartUI_Suits(row);
    this.PartUI_Buttons();
  }

  ReloginClearData(): void {
    this.mParam.Reset();
    this.mSetCard = 0;
  }

  protected openAs(id: number, param: ItemParam, setCard: number): void {
    // The piece and the hero must be set before the window opens, as drawing and the buttons read
    // them.
    this.mParam.get().CloneFrom(param);
    this.mSetCard = setCard;
    UIMgr.Ins.OpenWindow(id);
  }

  /**
   * A subclass can override this to change the title alone.
   */
  protected nameOf({ name }: ItemParam): string {
    return name;
  }

  /** `bonus` is the share that the piece gains from its wearer's camp. */
  private PartUI_Head(row: s_equip_item, bonus: number): void {
    const { ui, mParam } = this;
    // Works on the shared scratch param, so that switching off the tip of the picture does not
    // touch mParam.
    item.SetParam(ui.item, tmpItemParam.get().CloneFrom(mParam).SetTipNone());
    SetTextWithQua(ui.equip_name, this.nameOf(mParam), mParam.qua);
    ui.equip_score.text = String(row.sk_score + campBonus(row.sk_score, bonus));
    ui.equip_pos.text = ZX_GLOBAL.GetEquipPosName(row.sk_pos);
    ui.equip_profession.source = `or024_${row.sk_profession}_png`;
    ui.desc.text = s_item_type.Ins.Query(row.sk_id)?.sk_desc ?? '';
    ui.img_qua.source = `ywbg206_${ZX_GLOBAL.GetEquipQua(row.sk_star)}_png`;
    for (const [n, group] of ui.g_base.entries()) {
      // The loop runs over the lines of the skin, not over the effects. With two effects, a third
      // line finds nothing and is hidden.
      const effect = row.arrEft.at(n);
      visible(group, !!effect);
      if (!effect) continue;
      showEffect(ui.base_icon[n], ui.base_attr[n], effect);
      // Appends the part that comes from the camp, so it has to follow showEffect, which writes
      // the text.
      ui.base_attr[n].text += GetEffectVal(effect.eType, campBonus(effect.val, bonus), '+');
    }
  }

  private PartUI_Suits({ sk_profession }: s_equip_item): void {
    const { ui } = this;
    // Both suits are judged by what the wearer has on, not by this piece alone.
    const [worn, counts] = suitOfWearer(this.owner);
    const plain = suitLines(worn, counts);
    // Without any god stars among the counts the list stays empty, which hides the whole group
    // below.
    const godly = godStars(sk_profession, counts).length ? godSuitLines(sk_profession, counts) : [];
    visible(ui.g_suit, worn.length > 0);
    visible(ui.g_god, godly.length > 0);
    // As with the attributes, a line of the skin without a matching entry gets undefined, and
    // showLine hides it.
    for (const [n, group] of ui.suitLine.entries())
      showLine(plain[n], group, ui.suit_icon[n], ui.suit_attr[n], ui.suit_num[n], suitCondition);
    for (const [n, group] of ui.godLine.entries()) showLine(godly[n], group, ui.god_icon[n], ui.god_attr[n], ui.god_num[n], godCondition);
  }

  /** Shows the bonus of the camp, and returns how much of it the piece has now. */
  private PartUI_Camp({ sk_star }: s_equip_item): number {
    const { ui } = this;
    const share = s_equip_camp_attr.Ins.QueryPrecent(sk_star);
    // A star without a share in the table counts as having no camp, whatever the piece itself
    // says. This hides the group and both of its buttons.
    const camp = share > 0 ? (this.mParam.IInfo?.Camp ?? 0) : 0;
    // Active only while a hero of the same camp wears the piece.
    const isActive = !!camp && cardRowOf(this.owner)?.sk_camp === camp;
    // Changing the camp or forging needs a camp, a tip that was opened with buttons, and at least
    // the star from the config.
    const canChange = !!camp && this.hasButtons && sk_star >= s_config.Ins.QueryVal('RAND_EQUIP_CAMP_CONSUME_MIN_STAR');
    visible(ui.g_camp, !!camp);
    for (const button of [ui.btnSwitch, ui.btnForge]) visible(button, canChange);
    // OnBtnForge makes the same test and answers a tap with a tip.
    setComponentGray(ui.btnForge, this.isAtLastStar);
    ui.camp_get.source = isActive ? 'ywbg207_2_png' : 'ywbg207_1_png';
    // Applying the share to 100 gives the bonus as a percentage.
    ui.camp_desc.text = strFormat(CAMP_BONUS, ZX_GLOBAL.GetCampName(camp), campBonus(100, share));
    ui.camp_desc.textColor = isActive ? LINE_ACTIVE : LINE_INACTIVE;
    // An inactive bonus is still described in the text, but 0 keeps it out of the score and the
    // attributes.
    return isActive ? share : 0;
  }

  private PartUI_Buttons(): void {
    const { ui, owner } = this;
    visible(ui.g_btn, this.hasButtons);
    ui.btnIdx[0].label = strGet(owner ? TAKE_OFF : SELL);
    ui.btnIdx[1].label = strGet(owner ? REPLACE : WEAR);
    // Taking off is possible for any worn piece. Selling needs a row for the type in s_item_sell.
    ui.btnIdx[0].enabled = !!owner || !!s_item_sell.Ins.Query(this.mParam.itemType);
  }

  /** Gives the piece to a hero. If he wears it already, he takes it off. The list from which the tip was opened closes with it. */
  private handTo(idCard: number): void {
    this.guard.send(Msgh5new.CreateEquipSet(idCard, [this.mParam.ID]), this.thenClose(getWnd('WndEquipList')));
  }

  private OnBtnSell(): void {
    getWnd('WndSellTempItems').Open(this.mParam);
    this.SimpleClose();
  }

  /**
   * A free piece goes straight to the hero in mSetCard if there is one, otherwise the list of
   * heroes opens. A worn piece leads to the list of pieces for the same position, from which its
   * wearer can pick another.
   */
  private OnBtnWear(): void {
    const { owner, mParam } = this;
    if (!owner && this.mSetCard) {
      this.handTo(this.mSetCard);
      // Leaves the tip open here, because handTo closes it through thenClose.
      return;
    }
    if (owner) getWnd('WndEquipList').Open(owner, s_equip.Ins.Query(mParam.itemType)?.sk_pos ?? 0, mParam.ID);
    else getWnd('WndHeroList').Open(BagTab.heroes);
    this.SimpleClose();
  }

  private OnBtnForge(): void {
    // The next star of a piece has the item type one higher, so type 500 needs a row 501. If it is
    // missing, the piece counts as finished even below the highest star of the config.
    if (this.isAtLastStar || !s_god_equip_star.Ins.Query(this.mParam.itemType + 1)) errorTip_strGet(AT_LAST_STAR);
    else getWnd('WndEquipForge').Open(this.mParam);
  }

  private OnChanged({ data: ok }: Heard<'equipAnswered' | 'equipCampAnswered' | 'godEquipStarUpAnswered'>): void {
    // A refusal changes nothing, and without an item there is nothing to read again.
    if (!ok || !this.mParam.IInfo) return;
    // A new star can give the piece another type, under which the old one would not find it, so
    // the search goes by 0.
    this.UpdateParam(0);
    this.OnUpdateUI();
  }
}

/**
 * Takes the same arguments as suitCondition, so that showLine can be given either of them.
 */
const godCondition = (star: number, pieces: number) => strFormat(GOD_SUIT_OF, ZX_GLOBAL.GetEquipShowStar(star), pieces);

function showLine(
  line: SuitLine | undefined,
  group: Group,
  picture: Image,
  value: Label,
  condition: Label,
  words: typeof godCondition,
): void {
  visible(group, !!line);
  // A hidden line keeps its old texts and colours, which are written again before it is next
  // shown.
  if (!line) return;
  showEffect(picture, value, line.effect);
  condition.text = words(line.star, line.pieces);
  value.textColor = condition.textColor = line.isMet ? LINE_ACTIVE : LINE_INACTIVE;
}

registerView('EquipTip', EquipTip, equipTipParts);
