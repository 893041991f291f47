import { CacheMgr } from '#core/base/CacheMgr';
import { log } from '#core/host/log';
import { ZXCollabBuffSkillMgr } from '#game/battle/skill/ZXCollabBuffSkillMgr';
import { ZXCollabSkillMgr } from '#game/battle/skill/ZXCollabSkillMgr';
import type { ZXRoleBuffSkillMgr } from '#game/battle/skill/ZXRoleBuffSkillMgr';
import type { ZXRoleSkillMgrBase } from '#game/battle/skill/ZXRoleSkillMgrBase';
import type { ZXSkillManager } from '#game/battle/skill/ZXSkillManager';
import { ZXSkillManagerCollab } from '#game/battle/skill/ZXSkillManagerCollab';
import { s_colla } from '#game/data/tables/s_colla';
import { ZXCollabCmdMgr } from './cmd/ZXCollabCmdMgr';
import { MapRoleBase } from './MapRoleBase';
import { MapRoleCollabPart } from './MapRoleCollabPart';
import { RoleAttr } from './RoleAttr';
import { RoleInfoMgr } from './RoleInfoMgr';
import { ROLE_ACT_MAP, RoleAct } from './roleConst';

/** A fighter with two bodies that act together. The bodies play the actions; everything else belongs to the role itself. */
export class MapRoleCollab extends MapRoleBase {
  private mRoles: readonly MapRoleCollabPart[] = [];
  /** The bodies that have not begun the current action yet, and those that have not finished it. */
  private mActionChgLsn = new Set<number>();
  private mActionEndLsn = new Set<number>();

  /** The id of its row in `s_colla`, which names the bodies. */
  private get collabId(): number {
    return this.BaseInfo?.cardType ? this.BaseInfo.id : this.CardType;
  }

  GetRole(index: number): MapRoleCollabPart | undefined {
    return this.mRoles[index];
  }

  // ---- managers

  override get CmdMgr(): ZXCollabCmdMgr {
    if (!(this.mCmdMgr instanceof ZXCollabCmdMgr)) this.mCmdMgr = new ZXCollabCmdMgr();
    return this.mCmdMgr as ZXCollabCmdMgr;
  }

  override get SkillManager(): ZXSkillManager {
    return (this.mSkillManager ??= new ZXSkillManagerCollab());
  }

  override get BuffSkillMgr(): ZXRoleBuffSkillMgr {
    return (this.mBuffSkillMgr ??= new ZXCollabBuffSkillMgr());
  }

  override NewSkillMgr(): ZXRoleSkillMgrBase {
    const mgr = new ZXCollabSkillMgr();
    mgr.SetOwner(this);
    for (const part of this.mRoles) mgr.AddMgr(part.SkillMgr);
    return mgr;
  }

  protected override OnUpdateSkillMgrEnd(): void {
    const mgr = this.GetDefSkillMgr();
    if (mgr instanceof ZXCollabSkillMgr) for (const part of this.mRoles) mgr.AddMgr(part.SkillMgr);
  }

  // ---- life

  override Load(): void {
    super.Load();
    for (const part of this.mRoles) part.Load();
  }

  override BaseLoader(): void {
    super.BaseLoader(false);
    this.OnInfoSeted();
  }

  /** Does nothing: only its parts have bodies. */
  override LoadDisplayObj(): void {}

  private OnInfoSeted(): void {
    if (!this.BaseInfo?.collab) {
      log.Print('创建类型错误');
      return;
    }
    const row = s_colla.Ins.Query(this.collabId);
    if (!row) {
      log.Print('创建协同单位错误');
      return;
    }
    for (const model of [row.sk_cid1, row.sk_cid2]) {
      const part = this.AddRole(model);
      const mgr = this.SkillMgr;
      if (mgr instanceof ZXCollabSkillMgr) mgr.AddMgr(part.SkillMgr);
      this.CmdMgr.AddMgr(part.CmdMgr);
    }
  }

  AddRole(model: number): MapRoleCollabPart {
    const part = CacheMgr.Ins.New(MapRoleCollabPart);
    part.Create(RoleInfoMgr.Ins.Query(model), this.Camp);
    part.SetOwner(this, this.mRoles.length);
    part.AttrMgr.SetAttr(RoleAttr.cardType, this.CardType);
    this.mRoles = [...this.mRoles, part];
    return part;
  }

  override Born(x: number, y: number, pos: number, flag = true, offsetX = 0): void {
    super.Born(x, y, pos, flag, offsetX);
    const id = this.BaseInfo?.id ?? this.collabId;
    for (const [i, part] of this.mRoles.entries()) {
      const [dx, dy] = s_colla.Ins.GetCardCollaOff(id, i);
      part.Born(x + dx, y + dy, pos, flag, offsetX);
      part.DIR = this.Camp === 1 ? 1 : 0;
    }
  }

  /** The bodies move with the role. */
  override MovePlace(dx: number, dy: number): void {
    super.MovePlace(dx, dy);
    for (const part of this.mRoles) part.MovePlace(dx, dy);
  }

  override Reset(): void {
    super.Reset();
    this.dropParts();
  }

  override Release(): void {
    this.dropParts();
    super.Release();
  }

  private dropParts(): void {
    const parts = this.mRoles;
    this.mRoles = [];
    this.mActionChgLsn.clear();
    this.mActionEndLsn.clear();
    for (const part of parts) {
      part.Release();
      CacheMgr.Ins.Delete(part);
    }
  }

  override OnUpdate(dt: number): void {
    super.OnUpdate(dt);
    if (!this.IsReleased) for (const part of this.mRoles) part.OnUpdate(dt);
  }

  override UpdFRateSTD(rate: number): void {
    super.UpdFRateSTD(rate);
    for (const part of this.mRoles) part.UpdFRateSTD(rate);
  }

  override IsInBusy(): boolean {
    return super.IsInBusy() || this.mRoles.some((part) => part.IsInBusy());
  }

  override StopCmd(interrupt = false): void {
    super.StopCmd(interrupt);
    for (const part of this.mRoles) part.StopCmd(interrupt);
  }

  // ---- acting together

  override SetAction(action: string, times = -1): boolean {
    return this.together(RoleAct.named, action, times, (part) => part.SetAction(action, times));
  }

  override SetActionByType(type: RoleAct, times = -1): boolean {
    return this.together(type, ROLE_ACT_MAP[type], times, (part) => part.SetActionByType(type, times));
  }

  /** A fallen role stays down. */
  override SetIdleAction(type: RoleAct, now = true): boolean {
    this.noteIdle(type);
    return !this.IsDead() && this.together(type, ROLE_ACT_MAP[type], -1, (part) => part.SetIdleAction(type, now));
  }

  /** Plays what at least one of the bodies can do, and waits for those. */
  private together(type: RoleAct, action: string, times: number, play: (part: MapRoleCollabPart) => boolean): boolean {
    const before = [this.mActionChgLsn, this.mActionEndLsn];
    this.mActionChgLsn = new Set(this.mRoles.keys());
    this.mActionEndLsn = new Set(this.mRoles.keys());
    const idle = this.mRoles.filter((part) => !play(part));
    if (idle.length === this.mRoles.length) {
      // No part can play the action, so all of them continue with their current one.
      [this.mActionChgLsn, this.mActionEndLsn] = before;
      return false;
    }
    this.noteAct(type, action, times);
    for (const part of idle) {
      this.OnActionPartChg(part.GetIndex(), false);
      this.mActionEndLsn.delete(part.GetIndex());
    }
    return true;
  }

  override OnActionChg(_looped: boolean): void {}

  override OnActionEnd(): void {}

  /** Called when a body has begun the action. When all have, the role itself has begun it. */
  OnActionPartChg(index: number, looped: boolean): void {
    if (this.mActionChgLsn.delete(index) && !this.mActionChgLsn.size) super.OnActionChg(looped);
  }

  OnActionPartEnd(index: number): void {
    if (this.mActionEndLsn.delete(index) && !this.mActionEndLsn.size) super.OnActionEnd();
  }
}
