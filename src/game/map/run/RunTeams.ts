/*
 * Keeps the runners on the map in step with the player's main formation. Events about the
 * formation, equipment or screen size lead to UpdateCardByPos and CreateDragon, which compare the
 * current data with the existing runners and create, refresh or remove them. Heroes are stored by
 * row, sorted from front to back, and the valid rows and the foremost position are derived from
 * that. These derived values are not recalculated by each change to the heroes, so CreateRoles
 * updates the cards first, then the rows, then the position. Runners come from the shared cache
 * and go back to it.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import type { Point } from '#core/base/geometry';
import { Observer } from '#core/host/Observer';
import { ZXScrObserver } from '#core/scene/ZXScrObserver';
import { BattleMgr } from '#game/battle/flow/BattleMgr';
import { BattleFunc, MAX_POS_PERCOL } from '#game/battle/role/BattleFunc';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { RoleAct } from '#game/battle/role/roleConst';
import type { BATTLE_POS_INFO } from '#game/data/constants/battlePlaces';
import { s_god_weapon } from '#game/data/tables/s_god_weapon';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import type { CardInfo } from '#game/model/CardInfo';
import { FORMATION_POS_NUM } from '#game/model/FormInfo';
import { GetColorByQua } from '#game/model/qualityColour';
import { ZxCardMgr } from '#game/model/ZxCardMgr';
import { ZxFormMgr } from '#game/model/ZxFormMgr';
import type { Heard } from '#game/msg/EventData';
import { tmpCardParam } from '#game/ui/common/CardParam';
import { ZxEudemonMgr } from '#game/ui/eudemon/store/ZxEudemonMgr';
import { Evt } from '#wire/Evt';
import { FormType } from '#wire/FormType';
import { MapLayerName } from '../MapLayerName';
import { MapLayers } from '../MapLayers';
import { WorldInfoMgr } from '../WorldInfoMgr';
import type { MapRunAnemy } from './MapRunAnemy';
import { MapRunDragon } from './MapRunDragon';
import { MapRunLeader } from './MapRunLeader';
import type { MapRunRoleBase } from './MapRunRoleBase';
import { RunMapMgr } from './RunMapMgr';

/**
 * Rows count from 1 and serve directly as indexes of mRoles, whose index 0 stays empty.
 */
const ROWS = [1, 2, 3];
const EUDEMON_SLOT = 1;
/** The eudemon's position in battle reports; the running map has only one. */
const EUDEMON_POS = 22;

/**
 * The remainder gives the row, and a remainder of 0 stands for the last one. With three positions
 * per column, 4 gives row 1, while 6 gives 0 and so row 3.
 */
const rowOf = (pos: number): number => pos % MAX_POS_PERCOL || MAX_POS_PERCOL;

/** The position of a runner in the world, for a place on the screen. */
const spotOf = ({ x, y }: BATTLE_POS_INFO): Point => ({
  x: WorldInfoMgr.Ins.ScrToWorld_X(x + ZX_GLOBAL.RUNMAP_TEAM_OFFX),
  y: WorldInfoMgr.Ins.ScrToWorld_Y(y),
});

/** The player's main formation on the running map: heroes in three rows, and the eudemon. */
export class RunTeams {
  /** Heroes by row. The first one is in front and leads. */
  private mRoles: MapRunLeader[][] = [];
  private validedRows: number[] = [];
  /**
   * Replaced as a whole and not changed in place, so a caller who kept the earlier point does not
   * see it move.
   */
  private headedPos: Point = { x: 0, y: 0 };
  private mDragon?: MapRunDragon;

  constructor() {
    Observer.addEventListener(Evt.formationRead, this.OnFormation, this);
    // The listener is wrapped so that the event is not passed on as `force`, which would pull
    // moving heroes back to their places.
    for (const event of [Evt.godWeaponsRead, Evt.skinWornAnswered, Evt.lowFrameChanged])
      Observer.addEventListener(event, () => this.UpdateCards());
    Observer.addEventListener(Evt.eudemonDisplayChanged, this.CreateDragon, this);
    // The runners' places are calculated from screen coordinates, so they are worked out again
    // when the size changes. Moving heroes finish their run first.
    ZXScrObserver.addEventListener(ZXScrObserver.SIZE_CHG, () => BattleMgr.Ins.IsLoginEnd() && this.CreateRoles());
    Observer.addEventListener(Evt.relogin, this.End, this);
  }

  Begin(_map: number, _isNew: boolean): void {
    this.CreateRoles();
  }

  /** Updates the runners to the formation. `force` also puts those back in their places who are moving. */
  CreateRoles(force = false): void {
    this.UpdateCards(force);
    this.UpdateValidRows();
    this.UpdateHeadedLeaderPos();
    this.CreateDragon();
  }

  End(): void {
    this.DelRoles();
    this.validedRows = [];
    // This has to be reset here, because UpdateHeadedLeaderPos only ever moves the point forward.
    this.headedPos = { x: 0, y: 0 };
  }

  private OnFormation({ data: form }: Heard<'formationRead'>): void {
    if (form !== FormType.main || !BattleMgr.Ins.IsLoginEnd()) return;
    this.CreateRoles();
    // The enemies are told last, when the rows and leaders already match the new formation.
    RunMapMgr.Ins.Anemys.OnHeroFormationChg();
  }

  // ---- rows

  get Rows(): number {
    return this.validedRows.length;
  }

  /** The rows with at least one hero. The caller may change the list. */
  get ValidedRows(): number[] {
    return [...this.validedRows];
  }

  UpdateValidRows(): void {
    // The result is in ascending order: with heroes in rows 1 and 3 only, it is [1, 3].
    this.validedRows = ROWS.filter((row) => this.GetLeaderByRow(row));
  }

  GetLeaderByRow(row: number): MapRunLeader | undefined {
    return this.mRoles[row]?.[0];
  }

  /** (0, 0) for a row without heroes. */
  GetLeaderPos(row: number): Point {
    const leader = this.GetLeaderByRow(row);
    return leader ? { x: leader.worldX, y: leader.worldY } : { x: 0, y: 0 };
  }

  /** The position of the foremost leader so far. */
  get HeadedLeaderPos(): Readonly<Point> {
    return this.headedPos;
  }

  UpdateHeadedLeaderPos(): void {
    for (const row of this.validedRows) {
      const leader = this.GetLeaderPos(row);
      // Only x counts, and the point never goes back. From x = 500, leaders at 480 and 530 move it
      // to 530; if both later stand at 400, it stays at 530.
      if (leader.x > this.headedPos.x) this.headedPos = leader;
    }
  }

  // ---- heroes

  GetCard(pos: number): MapRunLeader | undefined {
    // Heroes are found by the attribute that `describe` sets, not by their index in the row,
    // because the index depends on who is in front.
    return this.mRoles[rowOf(pos)]?.find((role) => role.AttrMgr.GetAttr(RoleAttr.formationPos) === pos);
  }

  DelCard(pos: number): void {
    const role = this.GetCard(pos);
    if (!role) return;
    // The others keep their order, so if the leader is removed, the next hero leads. The list of
    // valid rows is not touched here.
    this.mRoles[rowOf(pos)] = this.mRoles[rowOf(pos)].filter((other) => other !== role);
    giveBack(role);
  }

  private UpdateCards(force = false): void {
    // Empty positions are visited too; that is how heroes who have left the formation are removed.
    for (let pos = 1; pos <= FORMATION_POS_NUM; pos++) this.UpdateCardByPos(pos, force);
  }

  /** Creates, refreshes or removes the runner of one position. */
  UpdateCardByPos(pos: number, force = false): void {
    const card = ZxCardMgr.Ins.GetCInfo_FPos(pos, FormType.main);
    const place = BattleFunc.GetBtlPosInfo(1, pos, true);
    if (!card?.idCardType || !place) {
      this.DelCard(pos);
      return;
    }
    // The look of the skin comes first, then that of the card type. If neither is known, a runner
    // who is already there stays as he is.
    const look = RoleInfoMgr.Ins.Query(card.nSkinId) ?? RoleInfoMgr.Ins.Query(card.idCardType);
    if (!look) return;
    const spot = spotOf(place);
    const known = this.GetCard(pos);
    const role = known ?? CacheMgr.Ins.New(MapRunLeader);
    // A known hero who only looks different keeps his runner, and with it his place in the row.
    if (!known) role.Create(look, 1);
    else if (role.BaseInfo !== look) role.ChgLook(look, 1);
    // Done for known heroes as well, so that a new star or quality shows. For a new one it must
    // come before the next GetCard, which would not find him without his formation position.
    describe(role, card, pos);
    if (!known) {
      role.Born(spot.x, spot.y, pos);
      role.SetBtlModelScale(ZX_GLOBAL.ZX_RUNLEADER_SCALE);
      load(role);
      // Joins only after Born has placed him, because the row is sorted by position in the world.
      this.join(role, rowOf(pos));
    }
    role.SetIdleAction(RoleAct.run);
    role.AddVEffect(s_god_weapon.Ins.QueryRank(card.idCardType, card.u32GodWeaponType, card.u16GodWeaponStar), 0);
    // A new hero has already been placed above. A known one is put back in his place if he stands
    // still, or in any case with `force`.
    if (!known || (role.CmdMgr.IsMoving() && !force)) return;
    role.Born(spot.x, spot.y, pos);
    role.SetStarEft(card.idCardType, card.u32Star, ZX_GLOBAL.RUNMAP_STAR_EFFECT_OX, ZX_GLOBAL.RUNMAP_STAR_EFFECT_OY);
  }

  private join(role: MapRunLeader, row: number): void {
    role.SetRow(row);
    // The greatest x comes first. A hero at 300 who joins others at 420 and 250 becomes the
    // second, and the one at 420 still leads.
    this.mRoles[row] = [...(this.mRoles[row] ?? []), role].sort((a, b) => b.worldX - a.worldX);
  }

  // ---- the eudemon

  HasEudemon(): boolean {
    return !!this.mDragon;
  }

  CreateDragon(): void {
    // An empty slot, or an id that the store does not know, ends in the removal of the eudemon
    // below.
    const id = ZxFormMgr.Ins.GetFInfo(FormType.main)?.posEudemon[EUDEMON_SLOT];
    const eudemon = id ? ZxEudemonMgr.Ins.GetEudemonByID(id) : undefined;
    const place = BattleFunc.GetBtlPosInfoE(1, false);
    if (!eudemon || !place) {
      this.DelEudemon();
      return;
    }
    const look = RoleInfoMgr.Ins.Query(eudemon.nType);
    if (!look) return;
    const skin = eudemon.GetSetSkin();
    const { x, y } = spotOf(place);
    // Another eudemon is created anew, because a change of the look alone would lose its skin.
    const known = this.mDragon?.BaseInfo === look && this.mDragon.SubImg === skin;
    const role = (this.mDragon ??= CacheMgr.Ins.New(MapRunDragon));
    if (!known) {
      role.Create(look, 1, skin);
      role.AttrMgr.SetAttr(RoleAttr.cardType, eudemon.nType);
      role.Born(x, y, EUDEMON_POS);
      load(role);
    }
    role.SetIdleAction(RoleAct.run);
    // A new eudemon was placed above. A known one is put back only while it stands still, so an
    // attack run is not cut short.
    if (known && !role.CmdMgr.IsMoving()) role.Born(x, y, EUDEMON_POS);
  }

  DelEudemon(): void {
    const role = this.mDragon;
    // Cleared before the release, so HasEudemon is already false while the runner is being given
    // back.
    this.mDragon = undefined;
    if (role) giveBack(role);
  }

  // ---- all of them

  /** The leader of the row attacks. */
  KillAnemys(enemies: readonly MapRunAnemy[], row: number): void {
    this.GetLeaderByRow(row)?.DoAtk(enemies);
  }

  KillAnemysByDragon(enemies: readonly MapRunAnemy[]): void {
    this.mDragon?.DoAtk(enemies);
  }

  AllStop(): void {
    // Commands and skills are stopped separately. The eudemon may be undefined here, hence the
    // optional calls.
    for (const role of [...this.mRoles.flat(), this.mDragon]) {
      role?.StopCmd();
      role?.SkillMgr.Stop();
    }
  }

  DelRoles(): void {
    const roles = this.mRoles.flat();
    this.mRoles = [];
    for (const role of roles) giveBack(role);
    this.DelEudemon();
  }
}

function load(role: MapRunRoleBase): void {
  role.DoLoad(MapLayers.Ins.GetLayer(MapLayerName.Ground_BaseObj), 1);
}

/**
 * The caller must drop its own reference first, as DelCard, DelEudemon and DelRoles do, because
 * the cache may hand the object out again.
 */
function giveBack(role: MapRunRoleBase): void {
  role.Release();
  CacheMgr.Ins.Delete(role);
}

/**
 * Copies the card's data to the runner. Both position attributes get the same value; GetCard
 * relies on `formationPos`.
 */
function describe(role: MapRunLeader, card: CardInfo, pos: number): void {
  const { name, lookface, qua } = tmpCardParam.get().SetCInfo(card);
  const attributes: readonly [RoleAttr, number | string][] = [
    [RoleAttr.cardType, card.idCardType],
    [RoleAttr.name, name],
    [RoleAttr.lookFace, lookface],
    [RoleAttr.posShow, pos],
    [RoleAttr.star, card.u32Star],
    [RoleAttr.quality, qua],
    [RoleAttr.nameColour, GetColorByQua(qua)],
    [RoleAttr.id, card.idCard],
    [RoleAttr.formationPos, pos],
  ];
  for (const [attribute, value] of attributes) role.AttrMgr.SetAttr(attribute, value);
}
