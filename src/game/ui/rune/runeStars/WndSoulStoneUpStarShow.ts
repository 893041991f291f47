/*
 * Compares an item before and after a star-up, for three kinds of item in one layout. `Open`
 * stores the kind, an id and the old star; `OnUpdateUI` then picks the function for that kind from
 * `comparisons`. Each of these functions reduces its own data to a `Comparison`, so the drawing
 * does not depend on the kind. They return undefined if data is missing, and then nothing is
 * redrawn.
 */
import { singleton } from '#core/host/singleton';
import { each } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { UIBase } from '#core/window/UIBase';
import { UIMgr } from '#core/window/UIMgr';
import { registerWindow } from '#core/window/WND_INFO';
import type { EffectBase } from '#game/data/EffectBase';
import { GetEffectVal } from '#game/data/tables/s_effect';
import { GodEquip0, s_equip } from '#game/data/tables/s_equip';
import { s_gem_star } from '#game/data/tables/s_gem_star';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { WND } from '#game/ui/windows';
import { Component } from '#platform/ui/Component';
import { Group } from '#platform/ui/Group';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';
import { StarUpPackage } from './StarUpPackage';
import { type StarStep, showStep, starStep } from './starStep';

/** What the window shows about a star-up. A line that is undefined is hidden, but the lines after it do not move up. */
interface Comparison {
  /**
   * Image source for the heading.
   */
  readonly header: string;
  readonly before: ItemParam;
  readonly after: ItemParam;
  /**
   * Entry 0 belongs to group 1, entry 5 to group 6.
   */
  readonly lines: readonly (StarStep | undefined)[];
}

/**
 * Headings: the first is for runes and for equipment whose old star is below `GodEquip0`, the
 * second for equipment from that star on, the third for gems.
 */
const NEW_STAR = 'ywwd089_5_png';
const FORGED = 'ywwd089_11_png';
const GEM_RAISED = 'ywwd089_12_png';

const parts = {
  img_skillUp: Image,
  rune_old: Component,
  rune_new: Component,
  group: each(Group, 1, 6),
  icon: each(Image, 1, 6),
  type: each(Label, 1, 6),
  l_val: each(Label, 1, 6),
  r_val: each(Label, 1, 6),
};

/** A rune, a piece of equipment or a gem before and after its new star. */
export class WndSoulStoneUpStarShow extends UIBase<typeof parts> {
  static get Ins(): WndSoulStoneUpStarShow {
    return singleton(this);
  }

  /**
   * `none` has no entry in `comparisons`, so nothing is drawn before the first `Open`.
   */
  private mPackage = StarUpPackage.none;
  private mId = 0;
  /**
   * Only `compareRune` uses it. Equipment and gems derive their old state from the item type.
   */
  private mOldLev = 0;

  /** `id`: that of the rune or of the piece; for a gem, the new item type. `oldLev`: the star that the rune had before. */
  Open(kind: StarUpPackage, id: number, oldLev = 0): void {
    this.mPackage = kind;
    this.mId = id;
    this.mOldLev = oldLev;
    UIMgr.Ins.OpenWindow(WND.WndSoulStoneUpStarShow);
  }

  override OnUpdateUI(): void {
    const { ui } = this;
    // Undefined for a kind without a function as well as for an id whose data cannot be found.
    const shown = comparisons[this.mPackage]?.(this.mId, this.mOldLev);
    if (!shown) return;
    ui.img_skillUp.source = shown.header;
    item.SetParam(ui.rune_old, shown.before.SetTipNone());
    item.SetParam(ui.rune_new, shown.after.SetTipNone());
    for (const [n, group] of ui.group.entries()) {
      // The groups count from 1 and the lines from 0. With 4 lines, groups 5 and 6 get undefined
      // and are hidden.
      const line = shown.lines[n - 1];
      visible(group, !!line);
      if (line) showStep(ui, n, line);
    }
  }
}

/**
 * The functions stand further down; as function declarations they are hoisted and can already be
 * named here.
 */
const comparisons: Partial<Record<StarUpPackage, (id: number, oldLev: number) => Comparison | undefined>> = {
  [StarUpPackage.rune]: compareRune,
  [StarUpPackage.equipment]: compareEquipment,
  [StarUpPackage.gem]: compareGem,
};

/**
 * Both sides are built from `oldLev`, not from the rune's present star: an `oldLev` of 2 compares
 * stars 2 and 3.
 */
function compareRune(idRune: number, oldLev: number): Comparison | undefined {
  const rune = ZXRuneMgr.Ins.GetRuneInfo(idRune);
  if (!rune) return undefined;
  // Each side needs its own `ItemParam`, because both exist at the same time. One shared object
  // would end up with the later star on both sides.
  const at = (star: number) => new ItemParam().SetRuneInfo(rune).SetStarLev(star);
  return { header: NEW_STAR, before: at(oldLev), after: at(oldLev + 1), lines: rune.attrArr.map((id) => starStep(id, oldLev)) };
}

/**
 * `id` is that of the piece, which already has its new type. The old state is the type one lower:
 * a piece of type 5012 is compared with row 5011.
 */
function compareEquipment(id: number): Comparison | undefined {
  const piece = ZXComAttrMgr.Ins.QueryItem(id);
  const [old, next] = piece ? [s_equip.Ins.Query(piece.TypeID - 1), s_equip.Ins.Query(piece.TypeID)] : [];
  if (!piece || !old || !next) return undefined;
  // The old side takes the piece's info first and then the lower type.
  return {
    header: old.sk_star >= GodEquip0 ? FORGED : NEW_STAR,
    before: new ItemParam().SetIInfo(piece).SetItemType(piece.TypeID - 1),
    after: new ItemParam().SetIInfo(piece),
    lines: linesOf(old.arrEft, next.arrEft),
  };
}

/**
 * Here the id is itself the new item type, and the old gem is the type one below it.
 */
function compareGem(itemType: number): Comparison | undefined {
  const [old, next] = [s_gem_star.Ins.Query(itemType - 1), s_gem_star.Ins.Query(itemType)];
  if (!old || !next) return undefined;
  const gem = (type: number) => new ItemParam().SetItemType(type);
  return { header: GEM_RAISED, before: gem(itemType - 1), after: gem(itemType), lines: linesOf(old.ActAttr, next.ActAttr) };
}

/**
 * Effects are paired by position, and the type is taken from the new one. If the old row has 2
 * effects and the new one 3, the third line starts from '0'.
 */
function linesOf(old: readonly EffectBase[], next: readonly EffectBase[]): StarStep[] {
  const text = (effect: EffectBase | undefined) => (effect ? GetEffectVal(effect.eType, effect.val, '') : '0');
  return next.map((effect, i) => ({ type: effect.eType, before: text(old[i]), after: text(effect) }));
}

registerWindow('WndSoulStoneUpStarShow', WndSoulStoneUpStarShow, parts, { need_black: true });
