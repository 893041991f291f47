/** The HP of both sides. */

import { strFormat } from '#core/base/strings';
import { SetBMFontAndText } from '#core/ui/controls';
import { visible } from '#core/ui/visible';
import type { MapRoleBase } from '#game/battle/role/MapRoleBase';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { RoleMgr } from '#game/battle/role/RoleMgr';
import { IsEudemonPos } from '#game/battle/role/roleConst';
import { s_boss_dmg_lev } from '#game/data/tables/s_boss_dmg_lev';
import type { s_sgmap_item } from '#game/data/tables/s_sgmap';
import { percentText } from '#game/data/text/numberTexts';
import { ZXNewGuildBossMgr } from '#game/ui/guild/boss/ZXNewGuildBossMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { MapType } from '#wire/MapType';
import { MainCommon } from '../../common/MainCommon';
import type { LineUpUi } from './lineUpParts';
import { isDragonMap } from './skipRules';

const RANK = 30000000326;
const DAMAGE_OF = 30000000327;

const BOSS_MAPS: readonly number[] = [
  MapType.guildBoss,
  MapType.openServerBoss,
  MapType.weekendBoss,
  MapType.yearBoss,
  MapType.heroNpc,
  MapType.yearEudemonBoss,
];
const BOSS_LAYERS = [1, 2, 3, 4, 5].map((n) => `ywbg469_2_${n}_png`);
const BOSS_TRAIL = 'ywbg469_2_0_png';
const LAYERS = ['ufbg088_4_png', 'ufbg088_7_png', 'ufbg088_6_png', 'ufbg088_5_png', 'ufbg088_2_png'];
const TRAIL = 'ufbg088_3_png';

const LAYERS_OF_BOSS = 100;
/** The HP of each layer for bosses without a limit. */
const ENDLESS_LAYER = 100_000;
/** The ranking of the open-server boss. */
const SERVER_BOSS_RANKING = 139;

/**
 * An unknown camp gives an empty list. Empty places and roles at eudemon positions are dropped
 * here, so neither adds HP; showGodKings counts its cards from this list too, so a change to the
 * filter also changes the god kings shown.
 */
export const rolesOf = (camp: number): MapRoleBase[] =>
  Object.values(RoleMgr.Ins.GetRoleCamp(camp) ?? {}).filter((role) => !!role && !IsEudemonPos(role.CampPos)) as MapRoleBase[];

function sums(roles: readonly MapRoleBase[]): { hp: number; max: number } {
  const total = (attribute: RoleAttr) => roles.reduce((sum, { AttrMgr }) => sum + AttrMgr.GetAttr(attribute), 0);
  return { hp: total(RoleAttr.hp), max: total(RoleAttr.maxHp) };
}

export function showHealth(ui: LineUpUi, map: s_sgmap_item | undefined, damage: number): void {
  // Roles with a non-zero callee attribute are left out of the player's own bar. The enemy sum
  // below has no such filter.
  const own = sums(rolesOf(1).filter(({ AttrMgr }) => !AttrMgr.GetAttr(RoleAttr.callee)));
  // The test for HP above zero also covers an empty side, where 0 / 0 would give NaN. With 300 of
  // 1200 HP the bar stands at 25.
  const percent = own.hp > 0 ? (100 * own.hp) / own.max : 0;
  ui.L_HpBar.value = percent;
  ui.L_HpNum.text = percentText(percent);

  const enemy = sums(rolesOf(2));
  const type = map?.sk_activity_type;
  // Without a map the type is undefined, which counts as no boss, so the view with both sides is
  // shown.
  const isBoss = type !== undefined && (BOSS_MAPS.includes(type) || isDragonMap(type));
  visible(ui.g_both_sides, !isBoss);
  visible(ui.g_only_boss, isBoss);
  visible(ui.g_serverboss, type === MapType.openServerBoss);
  const [count, bars, images, trail] = isBoss
    ? [ui.hp_boss_count, ui.hp_boss, BOSS_LAYERS, BOSS_TRAIL]
    : [ui.hp_count, ui.hp_p, LAYERS, TRAIL];
  // The weekend boss is endless in each case, a guild boss only when its manager says so for this
  // map. Other battles pass 0 as the HP per layer and leave the split to the number of layers.
  const isEndless = type === MapType.weekendBoss || (type === MapType.guildBoss && ZXNewGuildBossMgr.Ins.IsBattleMax(map?.sk_id ?? 0));
  const layers = isBoss ? LAYERS_OF_BOSS : 1;
  const perLayer = isEndless ? ENDLESS_LAYER : 0;
  MainCommon.SetMultyHp(count, bars[1], bars[2], bars[3], images, trail, enemy.hp, enemy.max, true, layers, perLayer);
  // This has to follow SetMultyHp, which was given the same count label that showServerBoss then
  // empties.
  if (type === MapType.openServerBoss) showServerBoss(ui, damage);
}

/** This boss cannot be beaten, so the level of the damage is shown in place of its HP. */
function showServerBoss(ui: LineUpUi, damage: number): void {
  // Compares the level of the current damage with that of the player's value in the ranking. If
  // either level is missing, the labels and the icon stay as they are.
  const now = s_boss_dmg_lev.Ins.QueryDmg(damage);
  const best = s_boss_dmg_lev.Ins.QueryDmg(ZXToptenzMgr.Ins.GetMyVal(SERVER_BOSS_RANKING));
  if (!now || !best) return;
  // The higher level wins, and a tie keeps the ranked one: with level 4 now and level 6 in the
  // ranking, the icon and number of 6 are shown.
  const shown = now.sk_id > best.sk_id ? now : best;
  const { Ico, TextImg } = shown.GetLevImgObj();
  ui.hp_boss_count.text = '';
  ui.lev_icon.source = Ico;
  SetBMFontAndText(ui.serverBossLev, TextImg, strFormat(RANK, shown.sk_id));
  ui.serverBossHpTex.text = strFormat(DAMAGE_OF, MainCommon.NumValFormate(damage), MainCommon.NumValFormate(now.sk_val_min));
}
