import { Effect2CardAttr } from '#game/data/tables/s_effect';
import type { s_rune_attr_item } from '#game/data/tables/s_rune_attr';
import type { s_rune_gay_item } from '#game/data/tables/s_rune_gay';
import type { s_rune_gay_attr_item } from '#game/data/tables/s_rune_gay_attr';
import type { Actor } from '#world/game/Actor';
import { campOf } from '#world/game/heroes';
import type { Hero } from '#world/game/Player';
import { type Share, valuesOfEffects } from '#world/game/power';
import { baseSkillOf, campAttributeRows, isSkillSlotOpen, qualityOf, type Rune, runesOwnedBy } from './runes';

type Value = readonly [attribute: number, amount: number];

/** What a hero's runes add to him: their attributes and open skills, the camp attributes if he is of their camp, and the rune master. */
export function shareOfRunes(actor: Actor, hero: Hero): Share | undefined {
  const worn = runesOwnedBy(actor).filter(({ idOwner }) => idOwner === hero.idCard);
  if (!worn.length) return undefined;
  return { values: [...worn.flatMap((rune) => valuesOfRune(actor, rune, campOf(actor, hero))), ...valuesOfMaster(actor, hero, worn)] };
}

function valuesOfRune(actor: Actor, rune: Rune, camp: number): Value[] {
  const { tables } = actor.server;
  const attributes = [
    ...rune.attrArr.flatMap((sk_group) => tables.row<s_rune_attr_item>('s_rune_attr', { sk_group, sk_lev: rune.starLev }) ?? []),
    ...(rune.camp === camp ? rune.campAttrArr.flatMap((id) => campAttributeRows(actor).filter(({ sk_id }) => sk_id === id)) : []),
  ];
  const skills = rune.skillArr.flatMap((idGroup, slot) =>
    idGroup && isSkillSlotOpen(actor, rune, slot) ? [baseSkillOf(actor, idGroup) + rune.skillLevArr[slot]] : [],
  );
  return [
    ...attributes.map(({ sk_attr_type, sk_attr_val }): Value => [Effect2CardAttr(sk_attr_type), sk_attr_val]),
    ...skills.flatMap((sk_id) => valuesOfEffects(tables.row('s_rune_skill_effect', { sk_id }))),
  ];
}

function valuesOfMaster(actor: Actor, { idCardType }: Hero, worn: readonly Rune[]): Value[] {
  const { tables } = actor.server;
  const stars = worn.filter((rune) => qualityOf(actor, rune) >= tables.setting('RUNE_GAY_MIN_QUALITY')).map(({ starLev }) => starLev);
  if (stars.length < 2) return [];
  const bond = tables.row<s_rune_gay_item & { sk_id: number }>('s_rune_gay', { sk_id: idCardType });
  return tables
    .rows<s_rune_gay_attr_item>('s_rune_gay_attr')
    .filter(({ sk_group, sk_lev }) => sk_group === bond?.sk_group && sk_lev <= Math.min(...stars))
    .flatMap(valuesOfEffects);
}
