import { strFormat, strGet } from '#core/base/strings';
import { GetEffectVal } from '#game/data/tables/s_effect';
import { s_gem_star, type s_gem_star_item } from '#game/data/tables/s_gem_star';
import { s_gem_suit } from '#game/data/tables/s_gem_suit';
import { s_skill } from '#game/data/tables/s_skill';
import { item } from '#game/ui/common/item';
import { SetCommonTextColor } from '#game/ui/common/main/colours';
import type { Component } from '#platform/ui/Component';
import type { Button } from '#platform/ui/controls/Button';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { LINE_INACTIVE, showEffect } from '../equipment/tipLines';
import type { gemStep } from './gemRules';

const SO_MANY = 440000568;
const SO_MANY_OF_STAR = 440000569;
/** The text ids with the words for the stars of gems follow this one. */
const STAR_WORDS = 440000580;

const BONUS_MET = 0xf8f9f7;
const CONDITION_MET = 0xff6d00;

/** Shows the attributes of a gem, one on each line. `gains` show what the next star adds. */
export function showGemAttributes(
  gem: number,
  pictures: Iterable<Image>,
  values: Iterable<Label>,
  gains: Iterable<Label> = [],
  next?: s_gem_star_item,
): void {
  const effects = s_gem_star.Ins.Query(gem)?.ActAttr ?? [];
  const images = [...pictures];
  for (const [n, label] of [...values].entries()) {
    label.visible = images[n].visible = n < effects.length;
    if (label.visible) showEffect(images[n], label, effects[n]);
  }
  for (const [n, label] of [...gains].entries()) {
    const raised = effects[n] && next?.ActAttr[n];
    label.visible = !!raised;
    if (raised) label.text = GetEffectVal(raised.eType, raised.val - effects[n].val);
  }
}

/**
 * Shows the tiers of a suit. With `godWeapon`, those that the weapon fulfils are lit and the others grey. 0 is a weapon that fulfils none.
 */
export function showSuitTiers(gemType: number, conditions: Iterable<Label>, bonuses: Iterable<Label>, godWeapon?: number): void {
  const tiers = s_gem_suit.Ins.QueryByType(gemType);
  const bonusLabels = [...bonuses];
  for (const [n, condition] of [...conditions].entries()) {
    const [tier, bonus] = [tiers.at(n), bonusLabels[n]];
    condition.visible = bonus.visible = !!tier;
    if (!tier) continue;
    condition.text = tier.sk_need_star
      ? strFormat(SO_MANY_OF_STAR, tier.sk_need_num, strGet(STAR_WORDS + tier.sk_need_star))
      : strFormat(SO_MANY, tier.sk_need_num);
    bonus.text = s_skill.Ins.Query(tier.sk_effect_skill)?.sk_real_desc ?? '';
    if (godWeapon === undefined) continue;
    const isMet = s_gem_suit.Ins.CheckisAct(tier, godWeapon);
    condition.textColor = isMet ? CONDITION_MET : LINE_INACTIVE;
    bonus.textColor = isMet ? BONUS_MET : LINE_INACTIVE;
  }
}

/** Shows "2/3" for what the next star takes. The button is enabled if the player has all of it. */
export function showGemStep(step: NonNullable<ReturnType<typeof gemStep>>, result: Component, count: Label, button: Button): void {
  item.SetType(result, step.next.sk_id);
  count.text = `${step.held}/${step.next.sk_cost_item_num}`;
  SetCommonTextColor(count, step.isMet);
  button.enabled = step.isMet;
}
