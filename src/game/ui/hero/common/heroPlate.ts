/** A hero on display: his name, camp and quality, and his figure. Parts that a skin lacks are left out. */

import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { s_card } from '#game/data/tables/s_card';
import { s_card_clergy } from '#game/data/tables/s_card_clergy';
import { s_card_frame } from '#game/data/tables/s_card_frame';
import type { CardParam } from '#game/ui/common/CardParam';
import { labelOf, partOf, setImage, setText } from '#game/ui/common/fill';
import { tmpItemParam } from '#game/ui/common/ItemParam';
import { item } from '#game/ui/common/item';
import { MainCommon } from '#game/ui/common/MainCommon';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { showExtraStars } from '#game/ui/common/main/cards';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import { LowFrameMgr } from '#game/ui/hub/LowFrameMgr';
import type { Component } from '#platform/ui/Component';

export const GOD_KINGS = 8;

/** The parts as `t:HeroPlate` and `t:HeroStage` name them; a window with other names passes those that differ. */
const usual = {
  name: 'card_name',
  titlePlate: 'nameBg',
  power: 'power',
  campGround: 'img_camp_bg',
  camp: 'img_country_icon',
  quality: 'quaName',
  qualityEffect: 'qua_eff',
  extraStars: 'g_hur_star',
  extraStarCount: 'hur_star_num',
  figure: 'card_role',
  shadow: 'shadow_eff',
};
export type PlateNames = Partial<typeof usual>;

export function showHeroPlate(skin: Component | undefined, hero: CardParam, names: PlateNames = {}): void {
  const row = s_card.Ins.Query(hero.idCardType);
  if (!skin || !row) return;
  const part = { ...usual, ...names };
  const star = hero.u32Star;
  item.SetParamName(labelOf(skin, part.name), tmpItemParam.get().SetCardParam(hero).SetName(hero.GetClergyName()));
  setImage(skin, part.titlePlate, s_card_clergy.Ins.QueryLev(row.sk_id, hero.u16ClergyLev)?.sk_icon);
  setText(skin, part.power, MainCommon.NumValFormate(hero.nBattlePower, 1));
  setImage(skin, part.campGround, `ywtybg021_${row.sk_camp === GOD_KINGS ? row.sk_sub_camp || 1 : row.sk_camp}_png`);
  setImage(skin, part.camp, s_card.GetCampIcon(row));
  setImage(skin, part.quality, s_card_frame.Ins.Query(star)?.sk_qua_img);
  showExtraStars(skin, part.extraStars, part.extraStarCount, star);

  const shine = MainCommon.GetStarQuaEff(star);
  UIEffect.DelSeqAni(partOf(skin, part.qualityEffect));
  if (shine) UIEffect.AddEffectFront(partOf(skin, part.qualityEffect), tmpEft.get().SetEft(shine));
}

/** `cardSkin`: the skin in which he is shown, usually the one he wears. God kings stand on a glow of their own. */
export function showHeroModel(skin: Component | undefined, hero: CardParam, names: PlateNames = {}, cardSkin = hero.nSkinId): void {
  if (!skin) return;
  const part = { ...usual, ...names };
  const model = tmpMdParams.get().SetSpecialCardMP(cardSkin, hero.idCardType).Star(hero.u32Star);
  const role = RoleInfoMgr.Ins.Query(model.GetLook());
  UIEffect.SetModel(partOf(skin, part.figure), model);

  const shadow = partOf(skin, part.shadow);
  UIEffect.DelSeqAni(shadow);
  if (role && s_card.Ins.Query(hero.idCardType)?.IsGodKing && !LowFrameMgr.Ins.IsLow)
    UIEffect.AddEffectFront(shadow, tmpEft.get().SetEft(`${role.look}_dy`).SetAction('d_show'));
}
