import { strFormat, strGet } from '#core/base/strings';
import { s_card } from '#game/data/tables/s_card';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import type { CardInfo } from '#game/model/CardInfo';
import { labelOf, partOf, setImage, setText, show } from '#game/ui/common/fill';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { showExtraStars } from '#game/ui/common/main/cards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { Component } from '#platform/ui/Component';

const LEVEL = 30000000014;
const UNKNOWN_NAME = 320000046;

/** The glows of a pedestal that is still empty. */
const WAITING = ['ui_zhz001', 'ui_zhz002'];

export type Side = 'l' | 'r';

export interface SideHero {
  /** His type. If he is not known yet, only its camp is shown. */
  readonly cardType: number;
  readonly star: number;
  readonly level: number;
  readonly skinId?: number;
  readonly isUnknown?: boolean;
}

/** One of the two pedestals of a swap, as `t:SwapSide` lays it out. Without a hero it is empty; one who is not known yet is hidden. */
export function showSwapSide(skin: Component | undefined, side: Side, hero: SideHero | undefined): void {
  if (!skin) return;
  const role = partOf(skin, `${side}card_role`);
  const lights = hero ? WAITING.slice(0, Number(!!hero.isUnknown)) : side === 'l' ? WAITING : [];
  for (const i of WAITING.keys()) {
    const holder = partOf(skin, `${side}card_eft${i + 1}`);
    UIEffect.DelSeqAni(holder);
    if (lights[i]) UIEffect.AddEffectFront(holder, tmpEft.get().SetEft(lights[i]));
  }
  show(skin, `g_${side}card`, !!hero);
  if (!hero || hero.isUnknown) UIEffect.DelModel(role);
  else
    UIEffect.SetModel(
      role,
      tmpMdParams
        .get()
        .SetSpecialCardMP(hero.skinId ?? 0, hero.cardType)
        .Star(hero.star),
    );
  if (hero) showPlate(skin, side, hero);
}

function showPlate(skin: Component, side: Side, { cardType, star, level, isUnknown }: SideHero): void {
  const letter = side.toUpperCase();
  MainCommon.SetTextWithQua(
    labelOf(skin, `${side}card_name`),
    isUnknown ? strGet(UNKNOWN_NAME) : item.GetName(cardType),
    item.Star2Qua(star),
  );
  setText(skin, `${side}card_lev`, strFormat(LEVEL, level));
  setImage(skin, `${side}card_camp`, s_card.GetCampIcon(s_card.Ins.Query(cardType)));
  setImage(skin, `quaName${letter}`, s_card_frame.Ins.Query(star)?.sk_qua_img);
  showExtraStars(skin, `g_hur_star_${letter}`, `hur_star_num_${letter}`, star);
}

export const sideOf = (card: CardInfo): SideHero => ({
  cardType: card.idCardType,
  star: card.u32Star,
  level: card.u8Lev,
  skinId: card.nSkinId,
});
