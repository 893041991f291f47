/*
 * Draws the bar over a fighter: level, rank, camp, title, HP, buff icons and rage points. `Create`
 * binds a role, and `OnUpdateUI` draws the whole bar from that role's attributes, while the
 * narrower updates redraw one part when its value changes. The buff icons and the last rage points
 * are kept here instead of being read from the role, so `Release` has to clear both before the bar
 * serves another one. While no role is shown, `OnUpdateUI` and the updates of HP, buffs and rage
 * draw nothing.
 */
import { strFormat, strGet } from '#core/base/strings';
import { each, optional } from '#core/ui/parts';
import { registerView } from '#core/ui/views';
import { visible } from '#core/ui/visible';
import { s_buff_icon } from '#game/data/tables/s_buff_icon';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy, type s_card_clergy_item } from '#game/data/tables/s_card_clergy';
import { hexColour } from '#game/ui/common/hexColour';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { ProgressBar } from '#platform/ui/controls/ProgressBar';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import type { MapRoleBase } from '../role/MapRoleBase';
import { RoleAttr } from '../role/RoleAttr';
import { BuffIcons, ENDLESS_ROUNDS } from './BuffIcons';
import { RoleBar } from './RoleBar';

/**
 * Numbered parts count from 1, so code that fills them from an array subtracts 1. Optional parts
 * may be missing from the skin, and their users check for that.
 */
const parts = {
  roleFlag: UIComponent,
  titleImg: Image,
  roleName: Label,
  hero_rank: UIComponent,
  img_country_icon: Image,

  hpG: Group,
  prgHp: optional(ProgressBar),
  prgHpPre: optional(ProgressBar),

  gClergy: Group,
  imgBlood: Image,
  clergyName: Label,
  rectClergy: UIComponent,

  buffG: optional(Group),
  buff: each(Image, 1, 9),
  imgRound: each(UIComponent, 1, 9),
  round: each(Label, 1, 9),
  count: each(Label, 1, 9),

  gRage: Group,
  gRages: each(Group, 1, 6, 'gRage#'),
  ragePoint: each(Image, 1, 6),
  eftRage: each(UIComponent, 1, 6),
};

/** The value of `showType` with which the HP bar is shown. */
const WITH_HP = 3;
/**
 * The text of the level line, which takes the level as its argument.
 */
const LEVEL_LINE = 550010900;
/**
 * The text that replaces the number of rounds for a buff that does not run out.
 */
const WHOLE_BATTLE = 10000121;
/** Roles on the first six places of a ranking show their place. */
const LAST_RANK = 6;
/** A role begins to glow when it has this many rage points. */
const RAGING = 4;

/** What stands over a hero or a monster. */
export class ZXRoleUIHead extends RoleBar<typeof parts> {
  /**
   * Any value but `WITH_HP` hides the HP bar.
   */
  private showType = 0;
  /**
   * Filled by the buff events even while no role is shown, so that the next `OnUpdateUI` can draw
   * what has been added meanwhile.
   */
  private readonly icons = new BuffIcons();
  /** Rage points when they were last shown. */
  private mRagePoint = 0;

  Create(role: MapRoleBase, showType: number): void {
    // Has to come before the new values are set, because it clears the icons and the rage of the
    // role before.
    this.Release();
    this.showType = showType;
    this.bind(role);
  }

  override Release(): void {
    this.OnRoleRelease();
    super.Release();
    this.icons.clear();
    // From 0, a next role that already has four points plays the beginning of the glow instead of
    // going straight to its loop.
    this.mRagePoint = 0;
  }

  OnRoleRelease(): void {
    // `Create` also comes here with a new bar, which may have no skin yet and so no part whose
    // effect could end.
    if (this.skin) UIEffect.DelSeqAni(this.ui.hero_rank);
  }

  UpdatePos(): void {
    this.placeOverHead();
  }

  OnUpdateUI(): void {
    const role = this.shownRole;
    if (!role) return;
    const { ui } = this;
    const { AttrMgr: attributes } = role;
    visible(ui.roleFlag, attributes.GetAttr(RoleAttr.boss) !== 0);
    if (!role.IsRunMap) {
      const title = attributes.GetAttr(RoleAttr.title);
      visible(ui.titleImg, title !== 0);
      // A title of 3 shows `herotitle_3_png`; 0 means no title, and the picture is just hidden.
      if (title) ui.titleImg.source = `herotitle_${title}_png`;
    }
    visible(ui.hpG, this.showType === WITH_HP);
    if (this.showType === WITH_HP) {
      // Has to follow the line that shows `hpG`, because it hides the group again for a role whose
      // maximum HP is 0.
      this.SetHpBg();
      this.UpdClergyEft();
      this.UpdateHP();
      // The bars only slide for hits, and not from the HP of the fighter before.
      for (const bar of [ui.prgHp, ui.prgHpPre]) bar?.finishSlide();
    }
    ui.roleName.text = strFormat(LEVEL_LINE, Math.max(attributes.GetAttr(RoleAttr.lev), 1));
    this.UpdRank();
    ui.img_country_icon.source = s_card.GetCampIcon(s_card.Ins.Query(role.CardType));
    this.UdpateBuffG();
    this.UpdatePos();
    this.UpdateRagePoint();
  }

  private UpdRank(): void {
    const rank = this.roleOwner?.AttrMgr.GetAttr(RoleAttr.topTenRank) ?? 0;
    // Rank 3 plays `ani_3`. Rank 0 or 7 gives an empty name, which ends the effect of an earlier
    // rank.
    loop(this.ui.hero_rank, rank >= 1 && rank <= LAST_RANK ? 'paiming' : '', `ani_${rank}`);
  }

  // ---- HP

  /** Sets both bars to the current value; one of them may move there slowly. */
  UpdateHP(): void {
    const role = this.shownRole;
    const { prgHp, prgHpPre } = this.ui;
    if (!role || !prgHp || !prgHpPre) return;
    const hp = role.AttrMgr.GetAttr(RoleAttr.hp);
    // 250 of 1000 HP give 25. The divisor is at least 1, so a maximum of 0 does no harm, and HP
    // above the maximum stop at 100.
    prgHp.value = prgHpPre.value = Math.min(100, (hp / Math.max(role.AttrMgr.GetAttr(RoleAttr.maxHp), 1)) * 100);
  }

  private get clergy(): s_card_clergy_item | undefined {
    const role = this.roleOwner;
    return role && s_card_clergy.Ins.QueryLev(role.CardType, role.AttrMgr.GetAttr(RoleAttr.clergyLev));
  }

  /** A hero's title lies behind his bar. */
  private SetHpBg(): void {
    const { ui, clergy } = this;
    visible(ui.gClergy, !!clergy?.sk_blood_icon);
    if (clergy?.sk_blood_icon) {
      ui.imgBlood.source = clergy.sk_blood_icon;
      ui.clergyName.text = clergy.sk_name;
      ui.clergyName.textColor = hexColour(clergy.sk_color, 0xffffff);
      ui.clergyName.strokeColor = hexColour(clergy.sk_Stroke);
    }
    if (!this.roleOwner?.AttrMgr.GetAttr(RoleAttr.maxHp)) visible(ui.hpG, false);
  }

  private UpdClergyEft(): void {
    loop(this.ui.rectClergy, this.clergy?.sk_light ?? '');
  }

  // ---- buffs

  OnBuffAdded(type: number, rounds: number): void {
    this.icons.add(type, rounds);
    this.UdpateBuffG();
  }

  /**
   * With `refresh` false the picture stays until the next redraw, so a caller can remove several
   * buffs and draw once.
   */
  OnBuffDeled(type: number, refresh = true): void {
    this.icons.delete(type);
    if (refresh) this.UdpateBuffG();
  }

  /**
   * A count of 0 takes the icon away, even that of an endless buff.
   */
  OnBuffCount(type: number, count: number, rounds?: number): void {
    this.icons.countTo(type, count, rounds);
    this.UdpateBuffG();
  }

  OnBuffRoundDec(): void {
    this.icons.passRound();
    this.UdpateBuffG();
  }

  private UdpateBuffG(): void {
    if (!this.shownRole) return;
    const { ui } = this;
    if (!ui.buffG) return;
    // Counts buffs without a picture too, so the group can be visible with nothing in it.
    visible(ui.buffG, this.icons.size > 0);
    // Buffs without a picture drop out before the places are given, which leaves no gaps: if the
    // first of eleven has none, the second takes place 1 and the eleventh finds no place.
    const shown = [...this.icons].flatMap(([type, icon]) => {
      const source = s_buff_icon.Ins.QueryIcon(type);
      return source ? [{ source, ...icon }] : [];
    });
    for (const [n, image] of ui.buff.entries()) {
      const icon = shown[n - 1];
      const isEndless = !!icon && icon.rounds >= ENDLESS_ROUNDS;
      for (const part of [image, ui.round[n], ui.count[n]]) visible(part, !!icon);
      visible(ui.imgRound[n], !!icon && !isEndless);
      if (!icon) continue;
      image.source = icon.source;
      ui.round[n].text = isEndless ? strGet(WHOLE_BATTLE) : String(icon.rounds);
      ui.count[n].text = String(icon.count);
    }
  }

  // ---- rage

  UpdateRagePoint(): void {
    const role = this.shownRole;
    if (!role) return;
    const { ui } = this;
    const maximum = role.AttrMgr.GetAttr(RoleAttr.maxRagePoint);
    const points = role.AttrMgr.GetAttr(RoleAttr.ragePoint);
    visible(ui.gRage, maximum > 0);
    if (!maximum) return;
    for (const [n, slot] of ui.gRages.entries()) {
      visible(slot, maximum >= n);
      // With 3 points of 4, places 1 to 3 get picture 2, place 4 gets picture 1, and places 5 and
      // 6 are hidden.
      if (maximum >= n) ui.ragePoint[n].source = `ywbg733_${points >= n ? 2 : 1}_png`;
    }
    // Compared before `mRagePoint` is overwritten: going from 3 to 4 begins the glow, going from 4
    // to 5 only continues it.
    const isNew = points >= RAGING && this.mRagePoint < RAGING;
    this.mRagePoint = points;
    if (isNew) for (const part of ui.eftRage) this.beginRage(part);
    else this.loopRage();
  }

  private beginRage(part: UIComponent): void {
    // Reads the points when `ani1` has ended, not when it began, so a role that has spent them
    // meanwhile stops glowing.
    const onBegun = () => loop(part, this.mRagePoint >= RAGING ? 'sqbd' : '', 'ani2');
    UIEffect.AddEffectFront(part, tmpEft.get().SetEft('sqbd').SetAction('ani1').SetPlayCount(1).SetCB(onBegun));
  }

  private loopRage(): void {
    for (const part of this.ui.eftRage) loop(part, this.mRagePoint >= RAGING ? 'sqbd' : '', 'ani2');
  }

  /** Starts the effects in the bar again. They end whenever the bar leaves the screen, even for a moment. */
  UpdateEffect(): void {
    if (!this.shownRole) return;
    this.UpdRank();
    this.UpdClergyEft();
    this.loopRage();
  }
}
registerView('ZXRoleUIHead', ZXRoleUIHead, parts, 'Battle_RoleInfo');

/** Repeats an effect on a part. Without a name it ends the effect that plays there. */
function loop(part: UIComponent, effect: string, action = ''): void {
  if (effect) UIEffect.AddEffectFront(part, tmpEft.get().SetEft(effect).SetAction(action));
  else UIEffect.DelSeqAni(part);
}
