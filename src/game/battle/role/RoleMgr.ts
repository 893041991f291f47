import '#game/map/link';
import { CacheMgr } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { singleton } from '#core/host/singleton';
import type { BattleCard } from '#game/battle/report/BattleCard';
import type { BattleEudemon, BtlExtEudemon } from '#game/battle/report/sides';
import type { BATTLE_POS_INFO } from '#game/data/constants/battlePlaces';
import { IsEudemon, MAIN_HERO_TYPE } from '#game/data/itemKinds';
import { s_activity_map } from '#game/data/tables/s_activity_map';
import { s_card } from '#game/data/tables/s_card';
import { s_eudemon } from '#game/data/tables/s_eudemon';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { s_item_type } from '#game/data/tables/s_item_type';
import { s_sgmap } from '#game/data/tables/s_sgmap';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { WorldInfoMgr } from '#game/map/WorldInfoMgr';
import { GetColorByQua } from '#game/model/qualityColour';
import { BattleFunc, BTL_SPD } from './BattleFunc';
import { MapRoleBase } from './MapRoleBase';
import { MapRoleCollab } from './MapRoleCollab';
import { MapRoleEudemon } from './MapRoleEudemon';
import { RoleAttr } from './RoleAttr';
import { type RoleInfo, RoleInfoMgr } from './RoleInfoMgr';
import { BATTLE_CAMP_DIR, IsEudemonPos, type RoleDir, RoleStatus } from './roleConst';
import { ZXRoleRebornMgr } from './ZXRoleRebornMgr';

/** What the roles of a battle are made from. */
export interface BattleSource {
  readonly Data: {
    GetData(slot: number): unknown;
    readonly Info: {
      GetCamp(camp: number): Readonly<Record<number, BattleCard>>;
      GetECamp(camp: number): Readonly<Record<number, BattleEudemon>>;
      GetEudemonExtInfo(camp: number, pos: number): BtlExtEudemon | undefined;
    };
  };
  GetEPha(): number;
  GetPhaFight(): { GetEPha(): number } | undefined;
}

/** The slot of a battle's data that holds its map. */
const MAP_SLOT = 4;

// Phases of a battle and of the fight in it.
const FIGHTING = 2;
const FIGHT_RESUMED = 3;

const BATTLE_INIT_CAMP = [2, 1];

/** In review mode every enemy has this model. */
const REVIEW_MODEL = 100118;

/** How far off the screen a role starts, beside its own width. */
const OFF_SCREEN = 80;

type Camp = Record<number, MapRoleBase | undefined>;

/** The roles of the battle on screen, by camp and position. */
export class RoleMgr {
  static get Ins(): RoleMgr {
    return singleton(this);
  }

  private readonly dicCamp: Record<number, Camp | undefined> = {};
  /** Roles that have lost their place, but still show something. */
  private readonly leaving = new Set<MapRoleBase>();

  // ---- a battle

  /** `continuing`: the battle was left and is entered again. */
  InitBattle(battle: BattleSource, continuing = false): boolean {
    this.InitMidBattle(battle);
    const map = Number(battle.Data.GetData(MAP_SLOT));
    if (s_activity_map.Ins.Query(s_sgmap.MapID2MapType(map))?.sk_allow_eudemon === 0) return true;
    for (const camp of BATTLE_INIT_CAMP) {
      const eudemon = this.firstEudemon(camp, battle);
      if (!eudemon || continuing) continue;
      eudemon.mPreBtlSkill = true;
      eudemon.SkillMgr.CastEudemonInit();
    }
    return true;
  }

  /** Creates all roles except the eudemons. */
  InitMidBattle(battle: BattleSource): boolean {
    ZXRoleRebornMgr.Ins.Clear();
    this.DestroyBattle();
    for (const camp of BATTLE_INIT_CAMP)
      for (const unit of Object.values(battle.Data.Info.GetCamp(camp))) this.CreateRole(camp, unit, battle);
    return true;
  }

  private firstEudemon(camp: number, battle: BattleSource): MapRoleEudemon | undefined {
    for (const unit of Object.values(battle.Data.Info.GetECamp(camp) ?? {})) {
      const role = unit.nEudemonType ? this.CreateEudemon(camp, unit, battle) : undefined;
      if (role) return role;
    }
    return undefined;
  }

  DestroyBattle(): boolean {
    for (const camp of Object.keys(this.dicCamp)) this.DestroyCamp(Number(camp));
    for (const role of this.leaving) if (role.IsLeaving) role.Release();
    this.leaving.clear();
    return true;
  }

  /** Removes the roles of a camp: at once, or each when it has nothing left to show. */
  DestroyCamp(camp: number, now = true): void {
    const roles = this.GetRoleCamp(camp) ?? {};
    for (const pos of Object.keys(roles).map(Number)) {
      const role = roles[pos];
      roles[pos] = undefined;
      if (!role) continue;
      if (now) {
        role.Release();
        CacheMgr.Ins.Delete(role);
      } else this.letGo(role);
    }
  }

  private letGo(role: MapRoleBase): void {
    role.TryToRelease();
    this.leaving.add(role);
  }

  // ---- making roles

  CrtRole(type: number, info: RoleInfo): MapRoleBase {
    return CacheMgr.Ins.New(info.collab ? MapRoleCollab : IsEudemon(type) ? MapRoleEudemon : MapRoleBase);
  }

  private model(id: number): RoleInfo | undefined {
    const info = RoleInfoMgr.Ins.Query(id);
    if (!info) log.Alert(`模型未配置：${id}`, true);
    return info;
  }

  /** Creates a hero or a monster; undefined if its looks or its position are unknown. */
  CreateRole(camp: number, unit: BattleCard, battle: BattleSource): MapRoleBase | undefined {
    const isReviewed = gRemoteGameCfg.quenta_sh && camp === 2;
    const info = this.model(isReviewed ? REVIEW_MODEL : unit.nCardSkin || unit.mCardType);
    const slot = BattleFunc.GetBtlPosInfo(camp, unit.pos, false);
    if (info && !slot) log.Alert(`阵位信息不存在: ${unit.pos}`, true);
    if (!info || !slot) return undefined;
    const role = this.CrtRole(unit.mCardType, info);
    if (!role.Create(info, camp)) return undefined;
    role.ROLE_DIR = this.GetCampDir(camp);
    this.setAttributes(role, unit);
    if (unit.isBoss) role.SetScale(ZX_GLOBAL.ZX_BOSS_SCALE);
    if (unit.mCardType === MAIN_HERO_TYPE) role.SetBtlModelScale(ZX_GLOBAL.ZX_BATTLE_MAIN_SCALE);
    this.enter(role, camp, unit.pos, slot, battle);
    if (unit.mHp <= 0) role.SetHP(0);
    const rank = s_god_weapon.Ins.QueryRank(unit.mCardType, unit.nGodWeapon, unit.nGodWeaponStar);
    if (rank) role.AddVEffect(rank, 0);
    this.AddRole(camp, unit.pos, role);
    return role;
  }

  private setAttributes(role: MapRoleBase, unit: BattleCard): void {
    const quality = s_card.Ins.QueryQua(unit.mCardType);
    const values: [RoleAttr, number | string][] = [
      [RoleAttr.speed, BTL_SPD],
      [RoleAttr.frameRate, ZX_GLOBAL.ZXFRAME_RATE],
      [RoleAttr.runMap, 0],
      [RoleAttr.id, unit.id],
      [RoleAttr.cardType, unit.mCardType],
      [RoleAttr.name, unit.capName || (s_card.Ins.Query(unit.mCardType)?.sk_name ?? '')],
      [RoleAttr.formationPos, unit.pos],
      [RoleAttr.posShow, unit.pos],
      [RoleAttr.hp, unit.mHp],
      [RoleAttr.maxHp, unit.mMaxHP],
      [RoleAttr.mp, unit.mMP],
      [RoleAttr.maxMp, unit.mMaxMP],
      [RoleAttr.captainType, unit.mCaptainType],
      [RoleAttr.boss, unit.isBoss],
      [RoleAttr.maxRagePoint, unit.nMaxRagePoint],
      [RoleAttr.ragePoint, unit.nInitRagePoint],
      [RoleAttr.evolution, unit.evolutionNum],
      [RoleAttr.superEvolution, unit.superEvolutionNum],
      [RoleAttr.awake, unit.awakeId],
      [RoleAttr.soulLev, unit.soulLev],
      [RoleAttr.goldenLev, unit.goldenLev],
      [RoleAttr.topTenRank, unit.toptenzPos],
      [RoleAttr.star, unit.star],
      [RoleAttr.lev, unit.lev],
      [RoleAttr.clergyLev, unit.clergyLev],
      [RoleAttr.callee, Number(unit.isCallee)],
      [RoleAttr.godWeapon, unit.nGodWeapon],
      [RoleAttr.godWeaponStar, unit.nGodWeaponStar],
      [RoleAttr.quality, quality],
      [RoleAttr.nameColour, GetColorByQua(quality)],
    ];
    for (const [id, value] of values) role.AttrMgr.SetAttr(id, value);
  }

  /** Puts a role on the map: in its place, or off the screen if the fight has not begun. */
  private enter(role: MapRoleBase, camp: number, pos: number, slot: BATTLE_POS_INFO, battle: BattleSource): void {
    role.Load();
    const isRunning = battle.GetEPha() === FIGHTING && battle.GetPhaFight()?.GetEPha() === FIGHT_RESUMED;
    const width = role.GetRelRoleW() + OFF_SCREEN;
    const offset = isRunning ? 0 : camp === 1 ? -slot.x - width : slot.x + width;
    const { x, y } = onMap(slot);
    role.Born(x, y, pos, true, offset);
  }

  /** Moves the roles to where their places are on a screen that has changed its size. */
  FitToScreen(): void {
    for (const role of this.roles) {
      const { Camp: camp, CampPos: pos, PosBorn: old } = role;
      const slot = IsEudemonPos(pos) ? BattleFunc.GetBtlPosInfoE(camp) : BattleFunc.GetBtlPosInfo(camp, pos, false);
      if (!slot) continue;
      const { x, y } = onMap(slot);
      role.MoveWithPlace(x - old.x, y - old.y);
    }
  }

  /** Creates the camp's eudemon. An existing one is used again. */
  CreateEudemon(camp: number, unit: BattleEudemon, battle: BattleSource): MapRoleEudemon | undefined {
    const { nEudemonType: type, Pos: pos } = unit;
    const info = this.model(type);
    const slot = BattleFunc.GetBtlPosInfoE(camp);
    if (info && !slot) log.Alert(`阵位信息不存在: ${pos}`, true);
    if (!info || !slot) return undefined;
    const role = this.takeEudemon(camp, pos) ?? CacheMgr.Ins.New(MapRoleEudemon);
    const ext = battle.Data.Info.GetEudemonExtInfo(camp, pos);
    if (!role.Create(info, camp, ext?.GetSkin() ?? '')) return undefined;
    role.ROLE_DIR = this.GetCampDir(camp);
    const points = unit.skillPoint || (s_eudemon.Ins.Query(type)?.sk_skill_point ?? 1);
    const values: [RoleAttr, number | string][] = [
      [RoleAttr.cardType, type],
      [RoleAttr.speed, BTL_SPD],
      [RoleAttr.posShow, pos],
      [RoleAttr.frameRate, ZX_GLOBAL.ZXFRAME_RATE],
      [RoleAttr.evolutionSkin, ext?.nEvolutionSkin ?? 0],
      [RoleAttr.skillPoint, points],
      [RoleAttr.maxSkillPoint, unit.maxSkillPoint || points],
      [RoleAttr.hp, points],
      [RoleAttr.maxHp, points],
      [RoleAttr.name, s_item_type.Ins.QueryName(type)],
      [RoleAttr.runMap, 0],
    ];
    for (const [id, value] of values) role.AttrMgr.SetAttr(id, value);
    this.enter(role, camp, pos, slot, battle);
    role.SetHP(points);
    this.AddRole(camp, pos, role);
    return role;
  }

  private takeEudemon(camp: number, pos: number): MapRoleEudemon | undefined {
    const old = this.GetCampEudemon(camp);
    if (!(old instanceof MapRoleEudemon)) return undefined;
    const roles = this.GetRoleCamp(camp);
    if (roles && old.CampPos !== pos) {
      delete roles[old.CampPos];
      old.Release();
    }
    return old;
  }

  /** Puts a role on a position. The old one leaves when it has nothing left to show. */
  AddRole(camp: number, pos: number, role: MapRoleBase): void {
    const roles = (this.dicCamp[camp] ??= {});
    const old = roles[pos];
    if (old && old !== role) this.letGo(old);
    roles[pos] = role;
  }

  // ---- finding roles

  GetRoleCamp(camp: number): Camp | undefined {
    return this.dicCamp[camp];
  }

  GetRole(camp: number, pos: number, onlyInBattle = true): MapRoleBase | undefined {
    const role = this.dicCamp[camp]?.[pos];
    return role && (!onlyInBattle || role.IsInBattle()) ? role : undefined;
  }

  /** Finds a role by its type, without summoned ones. */
  GetRoleByType(camp: number, cardType: number, onlyInBattle = true): MapRoleBase | undefined {
    return this.rolesOf(camp).find(
      (role) => role.CardType === cardType && !role.AttrMgr.GetAttr(RoleAttr.callee) && (!onlyInBattle || role.IsInBattle()),
    );
  }

  GetEudemon(camp: number): MapRoleBase | undefined {
    return this.rolesOf(camp).find((role) => IsEudemonPos(role.CampPos) && role.IsInBattle());
  }

  /** The camp's eudemon, even if it is not in the battle. */
  GetCampEudemon(camp: number): MapRoleBase | undefined {
    return this.rolesOf(camp).find((role) => IsEudemonPos(role.CampPos));
  }

  private rolesOf(camp: number): MapRoleBase[] {
    return Object.values(this.dicCamp[camp] ?? {}).filter((role) => role !== undefined);
  }

  private get roles(): MapRoleBase[] {
    return Object.keys(this.dicCamp).flatMap((camp) => this.rolesOf(Number(camp)));
  }

  GetCampDir(camp: number): RoleDir {
    return BATTLE_CAMP_DIR[camp];
  }

  TransPos(pos: number): number {
    return pos;
  }

  // ---- all together

  /** Whether the playback has to wait for a role. By default, roles that have left the battle for good do not count. */
  IsAnyRoleInBusy(onlyInBattle = true): boolean {
    const counts = (role: MapRoleBase) => !onlyInBattle || role.IsInBattle() || role.CheckStatus(RoleStatus.reborn);
    // This runs in every frame, so it makes no list of all roles.
    return BATTLE_INIT_CAMP.some((camp) => Object.values(this.dicCamp[camp] ?? {}).some((role) => role?.IsInBusy() && counts(role)));
  }

  /** Sends all roles back to their places. Returns whether any was away. */
  AllRunBack(): boolean {
    const away = this.roles.filter((role) => role.IsInBattle() && !role.IsInBornPos);
    return countShown(away, (role) => role.SkillMgr.CastRunBack()) > 0;
  }

  /** Lets the heroes run onto the field. Returns how many do; each of them raises `Evt.preBattleRunFinished` when he has arrived. */
  AllPreBtlRun(): number {
    const outside = this.roles.filter((role) => role.IsInBattle() && !role.IsInBornPos && !IsEudemonPos(role.CampPos));
    return countShown(outside, (role) => role.SkillMgr.CastPreBtlRun());
  }
}

/** The point of the map that is at this point of the screen. */
const onMap = ({ x, y }: BATTLE_POS_INFO): BATTLE_POS_INFO => ({
  x: Math.trunc(WorldInfoMgr.Ins.ScrToWorld_X(x)),
  y: Math.trunc(WorldInfoMgr.Ins.ScrToWorld_Y(y)),
});

/** Roles whose run cannot be shown jump to their position and do not count. */
function countShown(roles: readonly MapRoleBase[], run: (role: MapRoleBase) => boolean): number {
  let count = 0;
  for (const role of roles)
    if (run(role)) count++;
    else role.SetPos(role.PosBorn.x, role.PosBorn.y);
  return count;
}
