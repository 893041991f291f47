/** Results of all modes for tests. The modes have tables of a row or two, and managers with fixed answers. */

import { BtlKind } from '#game/battle/flow/BtlKind';
import type { BtlTypeBase } from '#game/battle/flow/BtlTypeBase';
import { Slot } from '#game/battle/flow/BtlTypeData';
import { BtlTypeResItem, PKResultRet } from '#game/battle/flow/BtlTypeResMgr';
import { BtlExtInfo } from '#game/battle/report/sides';
import { addFight, newBattle } from '#game/battle/report/testing/reports';
import { ItemBase } from '#game/data/ItemBase';
import { fillTable } from '#game/data/reader/testing/fillTable';
import { s_boss_dmg_lev } from '#game/data/tables/s_boss_dmg_lev';
import { s_config } from '#game/data/tables/s_config';
import { s_gift } from '#game/data/tables/s_gift';
import { s_guild_battle } from '#game/data/tables/s_guild_battle';
import { s_league_job } from '#game/data/tables/s_league_job';
import { s_ms_expedition_robot } from '#game/data/tables/s_ms_expedition_robot';
import { s_ore_vein } from '#game/data/tables/s_ore_vein';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZXComAttrMgr } from '#game/model/ZXComAttrMgr';
import { WndAct_WeekEndBoss } from '#game/ui/activity/weekendBoss/WndAct_WeekEndBoss';
import { WndFamilyKingReady } from '#game/ui/family/ladder/WndFamilyKingReady';
import { ZXGuildBattleMgr } from '#game/ui/guild/battle/ZXGuildBattleMgr';
import { WndMSExpeditionMain } from '#game/ui/pve/expedition/WndMSExpeditionMain';
import { ZXMSExpeditionMgr } from '#game/ui/pve/expedition/ZXMSExpeditionMgr';
import { KuangBattleMgr } from '#game/ui/pve/mine/KuangBattleMgr';
import { ZXActivityMapMgr } from '#game/ui/pve/progress/ZXActivityMapMgr';
import { WndPKMain2 } from '#game/ui/pvp/arena/WndPKMain2';
import { ZXPVPMgr } from '#game/ui/pvp/arena/ZXPVPMgr';
import { ContestMgr } from '#game/ui/pvp/contest/ContestMgr';
import { ZXPKCSMgr } from '#game/ui/pvp/crossArena/ZXPKCSMgr';
import { ZXToptenzMgr } from '#game/ui/pvp/rankings/ZXToptenzMgr';
import { Attr } from '#wire/Attr';
import { Item } from '#wire/Item';
import { MapType, mapIdOf } from '#wire/MapType';

/**
 * Describes a mode by what sets it apart. All fields may be left out, and an empty occasion gives
 * a normal battle without a map.
 */
export interface Occasion {
  readonly kind?: BtlKind;
  readonly mapType?: number;
  /** The ranking, for a fight against a player. */
  readonly ranking?: number;
}

const HERO = 101000;
const GIFT = 9000001;
/** The damage of the player's only attack. */
export const DAMAGE = 4000;
const HP = 10_000;

/** Each mode has two maps; the second one is the last. */
export const mapOf = (mapType: number): number => mapIdOf(mapType, 1);

/** Experience, gold, diamonds and a medal. */
const USUAL_AWARDS = [
  new ItemBase(Item.teamExperience, 50),
  new ItemBase(Item.gold, 200),
  new ItemBase(Item.diamonds, 20),
  new ItemBase(Item.friendshipMedal, 2),
];

/** A battle that has ended, and its record with the awards. */
export function ended({ kind, mapType, ranking }: Occasion, won = true, awards = USUAL_AWARDS): [BtlTypeBase, BtlTypeResItem] {
  // An explicit kind wins; otherwise a ranking implies a fight between players, and anything else
  // is a normal battle.
  const battle = newBattle(kind ?? (ranking ? BtlKind.pk : BtlKind.normal));
  const record = Object.assign(new BtlTypeResItem(1), { mItems: awards });
  // Compared with undefined so that a map type of 0 would still set the map, whereas a ranking of
  // 0 counts as none.
  if (mapType !== undefined) battle.Data.SetData(Slot.map, mapOf(mapType));
  if (ranking) {
    battle.Data.SetData(Slot.type, ranking);
    // A rank, or the first fort.
    battle.Data.SetData(Slot.pos, 2);
    record.mPkInfo = Object.assign(new PKResultRet(), { nToptenzType: ranking });
  }
  // One attack and its effect: the unit at position 1 uses a skill on position 51, which loses
  // 4000 of its 10000 and keeps 6000. The trigger id of the second event repeats the skill id of
  // the first, which ties the damage to that attack.
  const blow = [
    { type: 3 as const, mUserPos: 1, mSkillID: 1001001, mTargetPos: 51, mSkillRes: 2 },
    { type: 5 as const, mUserPos: 51, mVal: HP - DAMAGE, mChgVal: -DAMAGE, mTriggerId: 1001001 },
  ];
  const { Info } = battle.Data;
  addFight(Info, blow, { 1: HP, 51: HP }, Number(won)).OnAllEvtRcv();
  // Has to follow `addFight`, which is given the two units; the name is attached to the first of
  // them.
  Info.GetAllUnit()[0].mExtInfo[2] = Object.assign(new BtlExtInfo(), { strName: 'Isolde' });
  return [battle, record];
}

/** Replaces members of a manager by these values. */
export function pretend<T extends object>(manager: T, answers: { readonly [K in keyof T]?: unknown }): void {
  // Defines an own property on the instance, which hides a method or a getter of the class where a
  // plain assignment to a getter would fail. `configurable` lets a later test replace the answer
  // again. A newly defined member is read-only to ordinary code.
  for (const [name, value] of Object.entries(answers)) Object.defineProperty(manager, name, { value, configurable: true });
}

/**
 * Writes the few rows that the panels look up. The ids have to agree with the answers in
 * `pretendModes`, because a panel that finds no row for its fort or mine draws nothing. The writer
 * is a parameter, so a caller can supply another one that takes a table and its rows.
 */
export function fillModeTables(fill = fillTable): void {
  const map = { sk_chapter: 1, sk_name: 'Old Shaft', sk_nickname: 'Stone Warden', sk_battle_field_num: 3, sk_boss_gift: GIFT };
  // Two rows for each map type, with consecutive ids that start at `mapOf(type)`. `ended` uses the
  // first, so a following map exists.
  const maps = Object.values(MapType).flatMap((type) => [0, 1].map((n) => ({ sk_id: mapOf(type) + n, sk_activity_type: type, ...map })));
  fill(s_sgmap.Ins, maps);
  // One gift of 30 diamonds serves twice: as the boss gift of every map above and as the gift for
  // fighting over a mine.
  fill(s_gift.Ins, [{ sk_package_id: GIFT, sk_itemtype: Item.diamonds, sk_item_data: 30 }]);
  fill(s_config.Ins, [
    { sk_id: 'GUILD_BATTLE_FIGHT_EXT_SCORE', sk_val: 15 },
    { sk_id: 'AWARD_OREVEIN_FIGHT_POINT_MINUTE', sk_val: 2 },
    { sk_id: 'OREVEIN_FIGHT_GIFT', sk_val: GIFT },
  ]);
  // The id equals the `nFortId` that `GetLastFort` answers.
  fill(s_guild_battle.Ins, [{ sk_id: 1, sk_name: 'The North Fort' }]);
  fill(s_ms_expedition_robot.Ins, [{ sk_id: 1, sk_name: 'Old Guard', sk_facade_card: HERO, sk_team_lev: 44 }]);
  const place = { sk_id: 1, sk_group: 1, sk_index: 1, sk_type: 1 };
  // `GetLastTarget` answers 1, which leads to this row, and its `sk_map_id` leads on to a map that
  // has a name.
  fill(s_ore_vein.Ins, [{ ...place, sk_map_id: mapOf(MapType.mineGuard), sk_award_point: 100, sk_award_ore: 12 }]);
  fill(s_league_job.Ins, [
    { sk_id: 1, sk_name: 'King' },
    { sk_id: 2, sk_name: 'Duke' },
  ]);
  // The second level starts at 8000. A fight with 4000 damage therefore lies within the first and
  // still has a level ahead of it.
  fill(s_boss_dmg_lev.Ins, [
    { sk_id: 1, sk_val_min: 0 },
    { sk_id: 2, sk_val_min: 2 * DAMAGE },
  ]);
}

/**
 * Gives the managers fixed answers, so that each panel finds an opponent, a score or a target
 * without a server. The same rival is used throughout, which lets tests expect one name in every
 * mode that shows him.
 */
export function pretendModes(): void {
  const rival = { idRole: 7, name: 'Isolde', growthVip: 0, lookface: 100110, lev: 58, vip: 3, vipLev: 3, avatarUrl: '' };
  // The attacker's id is read once, here, so the player's attributes must be in place before this
  // function is called.
  const fight = { atker: ZXComAttrMgr.Ins.Query(Attr.roleId, 0), defender: rival.idRole, i32Money: 12, i32ChangeValue: 8 };
  Object.assign(WndPKMain2.Ins, { fightTarget: { ...rival, val: 1100 } });
  pretend(ZXPVPMgr.Ins, { GetEventList: () => [fight] });
  pretend(WndFamilyKingReady.Ins, { GetTargetInfo: () => ({ ...rival, pos: 1 }) });
  pretend(ContestMgr.Ins, { ContestTargetInfo: rival });
  pretend(ZXPKCSMgr.Ins, { GetUserInfo: () => ({ nScore: 1480 }), GetTargetScore: () => 20 });
  pretend(ZXToptenzMgr.Ins, { GetMyVal: () => DAMAGE, GetMyPos: () => 12 });
  pretend(WndAct_WeekEndBoss.Ins, { GetPreDmg: () => DAMAGE });
  // Only the first heroic map has details, with 2 of 3 stars; other maps answer undefined.
  pretend(ZXActivityMapMgr.Ins, { GetDetail: (map: number) => (map === mapOf(MapType.heroicBiography) ? { nStar: 2 } : undefined) });
  // Answers with a loss: the bar falls from 80 to 55 and the text reports 80.1 - 55.3 = 24.8
  // taken.
  pretend(ZXGuildBattleMgr.Ins, { GetLastFort: () => ({ nFortId: 1, HP: 80, HP2: 80.1 }), GetFortRole: () => ({ HP: 55, HP2: 55.3 }) });
  pretend(ZXMSExpeditionMgr.Ins, { GetBtlTarget: () => 1, GetBtlCardObj: () => [1, 2, 3] });
  pretend(WndMSExpeditionMain.Ins, {
    // The level depends on the card id, so cards 1, 2 and 3 come out as levels 41, 42 and 43 and
    // can be told apart.
    GetFormCInfo: (idCard: number) => ({ idCard, idCardType: HERO, u8Lev: 40 + idCard, u32Star: 5, nSkinId: 0 }),
  });
  pretend(KuangBattleMgr.Ins, {
    GetLastTarget: () => 1,
    Addition: 1500,
    Score: 40,
    GetLastHpPercent: () => 100,
    // Together with the earlier 100 this makes 37.5 per cent taken, a fraction that the text has
    // to keep.
    GetCurHpPercent: () => 62.5,
  });
  // The number of attacks goes through the manager's own setter and is not replaced like the
  // members above.
  KuangBattleMgr.Ins.SetAtkReachNum(5);
}
