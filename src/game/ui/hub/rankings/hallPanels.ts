/** The two panels of the hall of rankings: the player's own place, and the entry that he has chosen in the list. */

import { strFormat, strGet } from '#core/base/strings';
import type { Ui } from '#core/ui/parts';
import { visible } from '#core/ui/visible';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { PowerFormate } from '#game/data/text/numberTexts';
import { E_QUERY_INFO_TYPE } from '#game/model/E_QUERY_INFO_TYPE';
import { ZXPlayerMgr } from '#game/model/ZXPlayerMgr';
import { MsgT7VQ2 } from '#game/msg/MsgT7VQ2';
import { tmpHeadParam } from '#game/ui/common/HeadParam';
import { SetNameFrame } from '#game/ui/common/helpers';
import { tmpMdParams } from '#game/ui/common/ModelParams';
import { GetStarQuaEff, SetStarQuaImage } from '#game/ui/common/main/badges';
import { SetArtifactBall, showExtraStars } from '#game/ui/common/main/cards';
import { SetTextWithQua, SetUserNameWithGrowthVip } from '#game/ui/common/main/colours';
import { IsMe, IsUserID } from '#game/ui/common/main/players';
import { SetHead } from '#game/ui/common/playerHeads';
import { UIEffect } from '#game/ui/common/UIEffect';
import { tmpEft } from '#game/ui/common/UIEftParam';
import type { GuildListInfo } from '#game/ui/guild/home/guildRecords';
import { ZXGuildMgr } from '#game/ui/guild/home/ZXGuildMgr';
import { PKRankToStr } from '#game/ui/pvp/arena/ZXPVP_PkData';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Component } from '#platform/ui/Component';
import { Button } from '#platform/ui/controls/Button';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import { UIComponent } from '#platform/ui/UIComponent';
import { Ranking } from '#wire/Ranking';
import type { Place, PlayerPlace } from './hallRows';
import { formOf, GUILDS, isEudemonRanking, isHeroRanking, lookOf } from './rankLooks';

const OWN_PLACE = 510000394;
const GUILDS_PLACE = 510000395;
const POINTS = 310000335;
const GUILD_LEVEL = 510000366;
const AWAKENED = '1';

/**
 * Kept apart from panelParts because showChosen needs no more than these, so a view without the
 * parts for the player's own place can use it too.
 */
export const chosenParts = {
  nobody: UIComponent,
  Model: UIComponent,
  Artifact_g: UIComponent,
  g_CurPlayerHead: UIComponent,
  head: Component,
  Name: Label,
  namecard: Image,
  Lev: Label,
  g_curPower: UIComponent,
  Power: Label,
  g_curScore: UIComponent,
  Score: Label,
  g_eudemon_name: UIComponent,
  eudemon_name: Label,
  eudemon_qua: Image,
  g_qua: UIComponent,
  quaName: Image,
  qua_eff: UIComponent,
  g_hur_star: UIComponent,
  hur_star_num: Label,
  btnInfo: Button,
};

export const panelParts = {
  curRankPre: Label,
  curRank: Label,
  extDesc: UIComponent,
  g_Lev: UIComponent,
  lev: Label,
  g_Point: UIComponent,
  curRankPre0: Label,
  point: Label,
  g_Power: UIComponent,
  power: Label,
  g_Score: UIComponent,
  score: Label,
  ...chosenParts,
};

type PanelUi = Ui<typeof chosenParts>;

/** Shows the player's own place. Without a guild, the guild ranking tells that he has none. */
export function showOwnPlace(ui: Ui<typeof panelParts>, topType: number): void {
  const look = lookOf(topType);
  const guild = ZXGuildMgr.Ins.GetMyGuildInfo();
  const ofGuilds = topType === GUILDS;
  // Yields which of the four groups to show, and its value. A guild with 5000 battle power gives
  // 'Power' and 5000. Without a guild, or in a ranking whose look has no `own`, the empty array
  // leaves kind undefined and value 0.
  const [kind, value = 0] =
    (ofGuilds ? guild && ['Power' as const, guild.battlePower] : look.own?.(ZXToptenzMgr.Ins.GetMyVal(topType))) ?? [];
  ui.curRankPre.text = strGet(ofGuilds ? GUILDS_PLACE : OWN_PLACE);
  ui.curRank.text = PKRankToStr(ofGuilds ? (guild?.pos ?? 0) : ZXToptenzMgr.Ins.GetMyPos(topType));
  visible(ui.extDesc, !!look.hasNote);
  // The names must match both the g_ parts and the kinds that `own` returns. An undefined kind
  // matches none of them and hides all four groups.
  for (const name of ['Lev', 'Point', 'Power', 'Score'] as const) visible(ui[`g_${name}`], name === kind);
  ui.curRankPre0.text = strGet(POINTS);
  // All four labels are written whatever the kind, since just the matching group is visible. Level
  // and points appear as they are, power and score in the short format for power.
  ui.lev.text = ui.point.text = String(value);
  ui.power.text = ui.score.text = PowerFormate(Number(value));
}

/** If an entry has no hero to show, it gets the first one from the player's details. Returns whether it has one now. */
export function findHero({ topType, info }: PlayerPlace): boolean {
  // The hero found is stored in the entry itself, so later calls need no lookup. If the details
  // are not there yet, or hold no cards, cardType stays 0 and the result is false.
  info.cardType ||= ZXPlayerMgr.Ins.QueryPlayer(info.idRole, formOf(topType))?.CardList.at(0)?.card_type ?? 0;
  return info.cardType !== 0;
}

/** Requests the player's details, unless his hero is known. */
export function askForHero(place: PlayerPlace): void {
  // The reply is not handled here. Once the details have arrived, findHero must run again to put
  // the hero into the entry.
  if (!findHero(place)) MsgT7VQ2.CreateUserDetailInfoReq(place.info.idRole, formOf(place.topType), E_QUERY_INFO_TYPE.eQIT_USER).send();
}

/**
 * Clears first and fills afterwards: parts that just some entries use are hidden, and the figure
 * and the artifact are removed, so that the former entry does not show through. The functions it
 * calls rely on this and switch on what they need. Without a place, the sign for nobody remains.
 */
export function showChosen(ui: PanelUi, skin: Component, place: Place | undefined): void {
  for (const part of [ui.g_curPower, ui.g_curScore, ui.g_qua, ui.g_eudemon_name, ui.btnInfo, ui.Lev]) visible(part, false);
  visible(ui.g_CurPlayerHead, !!place);
  visible(ui.nobody, !place);
  UIEffect.DelSeqAni(ui.Model);
  SetArtifactBall(skin, 0, 0);
  if (!place) return;
  // The two kinds of entry have no common tag; the presence of the guild key tells them apart.
  if ('guild' in place) showLeader(ui, place.guild);
  else showPlayer(ui, skin, place);
}

/**
 * For a guild the panel shows its leader, with the guild's level in Lev. The button for details
 * stays hidden, as showChosen left it.
 */
function showLeader(ui: PanelUi, guild: GuildListInfo): void {
  for (const part of [ui.g_curPower, ui.Lev]) visible(part, true);
  ui.Power.text = PowerFormate(guild.leaderBattlePower);
  ui.Lev.text = strFormat(GUILD_LEVEL, guild.lev);
  SetUserNameWithGrowthVip(ui.Name, guild.leaderName);
  SetHead(ui.head, tmpHeadParam.get().SetPlayerStr(guild.leaderName).SetCardType(guild.leaderLookface).SetTip(false));
  SetNameFrame(ui.namecard, guild.u32NameFrame);
  // If the leader's figure has no role info, no model is set and the place stays empty.
  if (RoleInfoMgr.Ins.Query(guild.facadeCard)) UIEffect.SetModel(ui.Model, tmpMdParams.get().CardType(guild.facadeCard));
}

function showPlayer(ui: PanelUi, skin: Component, place: PlayerPlace): void {
  const { topType, info } = place;
  // The value is a battle power just in the power ranking and the hero rankings. Elsewhere the
  // text is still written, but its group is hidden.
  visible(ui.g_curPower, topType === Ranking.power || isHeroRanking(topType));
  ui.Power.text = PowerFormate(info.val);
  // Eudemon rankings show a score and a name, the others the star quality of a hero. The group of
  // the other kind is already hidden by showChosen.
  if (isEudemonRanking(topType)) showEudemon(ui, place);
  else showQuality(ui, skin, info.showCardStar);
  SetUserNameWithGrowthVip(ui.Name, info.name, info.growthVip);
  SetHead(ui.head, tmpHeadParam.get().SetTargetInfo(info).SetForm(formOf(topType)));
  SetNameFrame(ui.namecard, info.nNameFrame);
  // There is no button on the player's own entry, nor on ids that IsUserID does not accept.
  visible(ui.btnInfo, IsUserID(info.idRole) && !IsMe(info.idRole));
  SetTUInfoModel(ui, skin, place);
}

function showEudemon(ui: PanelUi, { topType, info }: PlayerPlace): void {
  for (const part of [ui.g_curScore, ui.g_eudemon_name]) visible(part, true);
  ui.Score.text = PowerFormate(info.eudemonScore);
  // In a eudemon ranking the ranking type is also the item type of the eudemon, so it serves as
  // the key for name and quality. An empty own name falls back to the name in the table.
  SetTextWithQua(ui.eudemon_name, info.eudemonName || s_item_type.Ins.QueryName(topType), s_eudemon.Ins.QueryQua(topType));
  // Quality 3 gives ywtybg032_3_png. Quality 0 has no picture, and undefined removes the former
  // one.
  ui.eudemon_qua.source = info.eudemonAttrQua ? `ywtybg032_${info.eudemonAttrQua}_png` : undefined;
}

function showQuality(ui: PanelUi, skin: Component, star: number): void {
  // Not every star count has an effect. Without one, the effect of the entry shown before must be
  // deleted.
  const shine = GetStarQuaEff(star);
  visible(ui.g_qua, star > 0);
  SetStarQuaImage(ui.quaName, star);
  showExtraStars(skin, 'g_hur_star', 'hur_star_num', star);
  if (shine) UIEffect.AddEffectFront(ui.qua_eff, tmpEft.get().SetEft(shine));
  else UIEffect.DelSeqAni(ui.qua_eff);
}

/** Shows the ranked hero or eudemon. In a ranking of players it shows the hero whom the player has chosen as his figure. */
function SetTUInfoModel(ui: PanelUi, skin: Component, { topType, info }: PlayerPlace): void {
  const model = tmpMdParams.get();
  // The ranking type is used as the card type of the model, and an awakened eudemon gets a
  // different sub-image.
  if (isEudemonRanking(topType)) UIEffect.SetModel(ui.Model, model.CardType(topType).SubImg(info.eudemonAwake ? AWAKENED : ''));
  else if (isHeroRanking(topType)) {
    // In a hero ranking the type is the hero's card type. The skin and the weapon come from the
    // ranked hero, not from the figure that the player has chosen.
    if (RoleInfoMgr.Ins.Query(topType)) UIEffect.SetModel(ui.Model, model.SetSpecialCardMP(info.nRankSkinId, topType));
    SetArtifactBall(skin, info.u32GodWeapon, info.u8GodWeaponStar);
  } else {
    // cardType can still be 0 if findHero has found nothing yet. Without role info no model is
    // set, and the figure stays cleared until the entry is shown again.
    if (RoleInfoMgr.Ins.Query(info.cardType)) UIEffect.SetModel(ui.Model, model.SetCardMP(info));
    SetArtifactBall(skin, info.u32FacadeCardGodWeapon, info.u8FacadeCardGodWeaponStar);
  }
}
