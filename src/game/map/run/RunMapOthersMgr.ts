/*
 * Shows runners for other players, who are picked at random from stored lists. CreateRoles removes
 * the old runners and asks the server for players; the answer comes back through OnMsgRet, and
 * RelCreateRoles then builds a runner for each player that RandRoles returns. StopRun and End
 * close this path until CreateRoles is called again, so an answer that comes late adds nobody to
 * the map.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { strGet } from '#core/base/strings';
import { singleton } from '#core/host/singleton';
import { RoleAttr } from '#game/battle/role/RoleAttr';
import { RoleInfoMgr } from '#game/battle/role/RoleInfoMgr';
import { MAIN_HERO_TYPE } from '#game/data/itemKinds';
import { ZX_GLOBAL } from '#game/data/ZX_GLOBAL';
import { GetColorByQua } from '#game/model/qualityColour';
import { MapRunRole } from './MapRunRole';
import { RunMapOtherDataMgr } from './RunMapOtherDataMgr';
import type { RunMapRole } from './RunMapRole';

const NO_NAME = 550010742;
/** A position off the screen, until they are told to run somewhere. */
const ASIDE = -100;

/** Shows other players' heroes on the running map. */
export class RunMapOthersMgr {
  static get Ins(): RunMapOthersMgr {
    return singleton(this);
  }

  private runRoles: MapRunRole[] = [];
  /** Whether the players have been requested. */
  private reqCrt = false;
  /**
   * Whether runners may be created. It outlives the answer, so RelCreateRoles can be called again
   * for a new random choice without another request.
   */
  private canCrt = false;
  /** Whether they start to run as soon as they arrive. */
  private needRun = false;

  Begin(_map: number, _isNew: boolean): void {}

  CreateRoles(): void {
    this.DelRoles();
    RunMapOtherDataMgr.Ins.QueryNorRoles();
    this.reqCrt = this.canCrt = true;
    this.needRun = false;
  }

  OnMsgRet(): void {
    this.reqCrt = false;
    this.RelCreateRoles();
  }

  RelCreateRoles(): void {
    if (!this.canCrt) return;
    this.DelRoles();
    for (const player of RunMapOtherDataMgr.Ins.RandRoles()) {
      const role = createRole(player);
      if (role) this.runRoles.push(role);
    }
    if (!this.needRun) return;
    this.needRun = false;
    this.BeginRun();
  }

  BeginRun(): void {
    if (this.reqCrt) this.needRun = true;
  }

  StopRun(): void {
    // The runners stay in the list and on the map; only their commands end. End removes them as
    // well.
    for (const role of this.runRoles) role.CmdMgr.StopRun();
    this.canCrt = false;
  }

  DelRoles(): void {
    const roles = this.runRoles;
    // The list is emptied before the runners are released, so it never holds one that has already
    // gone back to the cache.
    this.runRoles = [];
    for (const role of roles) {
      role.Release();
      CacheMgr.Ins.Delete(role);
    }
  }

  End(): void {
    this.DelRoles();
    this.reqCrt = this.canCrt = false;
  }

  ReloginClearData(): void {
    this.End();
  }
}

/** All players have the look of the main hero. */
function createRole({ id, name, lookFace, qua, avatarUrl }: RunMapRole): MapRunRole | undefined {
  const info = RoleInfoMgr.Ins.Query(MAIN_HERO_TYPE);
  // Checked before a runner is taken from the cache, so none is left over when the look is
  // unknown. The caller skips the player.
  if (!info) return undefined;
  const role = CacheMgr.Ins.New(MapRunRole);
  role.Create(info, 1);
  // An empty name is replaced by a text from the string table, and the colour of the name follows
  // from the quality.
  const attributes: readonly [RoleAttr, number | string][] = [
    [RoleAttr.cardType, MAIN_HERO_TYPE],
    [RoleAttr.name, name || strGet(NO_NAME)],
    [RoleAttr.avatar, avatarUrl],
    [RoleAttr.lookFace, lookFace],
    [RoleAttr.quality, qua],
    [RoleAttr.nameColour, GetColorByQua(qua)],
    [RoleAttr.id, id],
  ];
  for (const [attribute, value] of attributes) role.AttrMgr.SetAttr(attribute, value);
  role.Born(ASIDE, ASIDE, 1);
  role.SetBtlModelScale(ZX_GLOBAL.ZX_RUNLEADER_SCALE);
  role.Load();
  return role;
}
