import type { EffectBase } from '#game/data/EffectBase';
import { s_card } from '#game/data/tables/s_card';
import { GetEffectStr, GetEffectVal, s_effect } from '#game/data/tables/s_effect';
import type { s_saint_rank_item } from '#game/data/tables/s_saint_rank';
import { s_saint_skin, type s_saint_skin_item } from '#game/data/tables/s_saint_skin';
import { s_saint_skin_star, type s_saint_skin_star_item } from '#game/data/tables/s_saint_skin_star';
import { s_saint_skin_theme, type s_saint_skin_theme_item } from '#game/data/tables/s_saint_skin_theme';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import type { Image } from '#platform/ui/Image';
import type { Label } from '#platform/ui/Label';
import { Attr } from '#wire/Attr';
import { ZxGodAreaMgr } from './ZxGodAreaMgr';

export const areSaintsOpen = (): boolean => !!ZXComAttrMgr.Ins.Query(Attr.saintsOpen, 0);
export const isLightOpen = (): boolean => !!ZXComAttrMgr.Ins.Query(Attr.saintLightOpen, 0);

/** The first row of each theme. It holds the theme's name. */
export const saintThemes = (): s_saint_skin_theme_item[] => Object.values(s_saint_skin_theme.Ins.QueryThemeAll());

export const firstSaint = (theme = saintThemes().at(0)?.sk_type ?? 0): number => s_saint_skin.Ins.AllArrlist(theme).at(0)?.sk_id ?? 0;

/** The saint that a relic or a shard belongs to. */
export const saintOfItem = (itemType: number): s_saint_skin_item | undefined =>
  saintThemes()
    .flatMap(({ sk_type }) => s_saint_skin.Ins.AllArrlist(sk_type))
    .find((row) => activationPrices(row).some(({ type }) => type === itemType));

/** Undefined if the player lacks the saint or it has its highest star. */
export function nextStarOf(saint: number): s_saint_skin_star_item | undefined {
  const owned = ZxGodAreaMgr.Ins.GetSaintInfo(saint);
  return owned && s_saint_skin_star.Ins.QueryItem(saint, owned.nStar + 1);
}

/** The two items that can activate a saint; one is enough. Their order is that of the modes in the request. */
export const activationPrices = (row: s_saint_skin_item): { type: number; num: number }[] => [
  { type: row.sk_active_item_type, num: row.sk_active_item_num },
  { type: row.sk_active_replace_item, num: row.sk_active_replace_num },
];

export const hasSaintsFor = (light: s_saint_rank_item): boolean =>
  ZxGodAreaMgr.Ins.isCanUp(light.sk_need_skin_star, light.sk_need_skin_num);

/** The name of the hero who wears a saint. */
export function wearerOf(saint: number): string | undefined {
  const card = ZxCardMgr.Ins.GetCInfo(ZxGodAreaMgr.Ins.GetSaintInfo(saint)?.idWearCard ?? 0);
  return card && s_card.Ins.Query(card.idCardType)?.sk_name;
}

/** Shows "Attack:120". Bonuses produce fractions, which are cut off because heroes do not get them either. */
export function showSaintEffect(icon: Image, label: Label, { eType, val }: EffectBase): void {
  icon.source = s_effect.Ins.QueryIcon(eType);
  label.text = GetEffectStr(eType, Math.floor(val), ':', -1, false, true);
}

/** "120", or "5%" if the effect is a rate; empty for 0. */
export const saintAmountText = (kind: number, amount: number, sign = ''): string =>
  GetEffectVal(kind, Math.max(0, Math.floor(amount)), sign);
