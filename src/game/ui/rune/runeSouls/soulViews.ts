import type { Numbered } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { s_card } from '#game/data/tables/s_card';
import { s_skill } from '#game/data/tables/s_skill';
import type { s_soul_item } from '#game/data/tables/s_soul';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { item } from '#game/ui/common/item';
import { openSkillTip } from '#game/ui/common/openTips';
import type { UserSoulInfo } from '#game/ui/hero/souls/ZXUserHeroSoulMgr';
import type { Component } from '#platform/ui/Component';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { ZXRuneMgr } from '../runes/ZXRuneMgr';

interface SoulParts {
  readonly skill: Component;
  readonly icon: Image;
  readonly name: Label;
  readonly stars: Numbered<Image>;
}

/** Shows a soul with the skill that it gives to a rune. If it has no such skill, nothing is changed. */
export function showSoul(soul: s_soul_item, { skill, icon, name, stars }: SoulParts): void {
  if (!s_skill.Ins.QueryItem(soul.sk_equip_skill)) return;
  item.SetSoulSkill(skill, soul.sk_equip_skill);
  icon.source = soul.sk_icon;
  name.text = soul.sk_name;
  for (const [n, star] of stars.entries()) visible(star, n < soul.sk_star);
}

export function openSoulSkill(soul: s_soul_item | undefined): void {
  if (soul && s_skill.Ins.QueryItem(soul.sk_equip_skill)) openSkillTip(soul.sk_equip_skill);
}

/** The name of the hero who wears the rune with this soul; empty if there is none. */
export function wearerOfSoul({ idOwner: idRune }: UserSoulInfo): string {
  const card = ZxCardMgr.Ins.GetCInfo(ZXRuneMgr.Ins.GetRuneInfo(idRune)?.idOwner ?? 0);
  return (card && s_card.Ins.Query(card.idCardType)?.sk_name) ?? '';
}
