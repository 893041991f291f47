import { s_skill } from '#game/data/tables/s_skill';
import { s_skill_convert_rate } from '#game/data/tables/s_skill_convert_rate';
import type { FTRoleTarget } from '../report/FTRoleTarget';
import type { FTSkillInfo } from '../report/FTSkillInfo';
import type { MapRoleBase } from '../role/MapRoleBase';
import { applyAtOnce } from './applyAtOnce';
import type { SC_Data } from './SC_Data';
import type { SkillCastParam, SkillEnded } from './SkillCastParam';
import { ZXRoleSkillMgrBase } from './ZXRoleSkillMgrBase';

/** The index of the member who leads the combination. */
const CONVERTSKILL_MAIN_ROLE_INDEX = 0;

interface Part {
  readonly mgr: ZXRoleSkillMgrBase;
  readonly showType: number;
  readonly request: SkillCastParam;
}

/** A skill that several roles cast together. */
interface Combination {
  /** The skill from the report. The members play copies of it. */
  readonly skill: FTSkillInfo;
  readonly parts: readonly Part[];
  readonly ended?: SkillEnded;
  /** The number of parts that have not ended. */
  playing: number;
  /** The shows of the parts, and the positions of their casters; 0 for parts without a show. */
  castIds: readonly number[];
  places: readonly number[];
}

/**
 * Skills that several roles cast together. Each of them plays his own show on his default manager and deals a share of the damage. The
 * skill is over when the last show has ended.
 */
export class ZXConvertSkillMgr extends ZXRoleSkillMgrBase {
  override readonly Type: number = 3;
  /** The default managers of the members, the leader's first. */
  private mMgrs: readonly ZXRoleSkillMgrBase[] = [];
  /** The show of each member, by skill and member. */
  private readonly mSkill2Map = new Map<string, number>();
  private mCastCache: readonly Combination[] = [];
  private current?: Combination;

  // ---- members

  AddMgr(member: ZXRoleSkillMgrBase): void {
    if (!this.mMgrs.includes(member)) this.mMgrs = [...this.mMgrs, member];
  }

  HasMgrs(): boolean {
    return this.mMgrs.length > 0;
  }

  SetSkill2Map(skillType: number, cardType: number, showType: number): void {
    this.mSkill2Map.set(`${skillType},${cardType}`, showType);
  }

  GetCastRoles(): (MapRoleBase | undefined)[] {
    return this.mMgrs.map((member) => member.GetOwner());
  }

  /** Returns the positions of the casting roles in the formation. */
  GetCombRole(): number[] {
    return this.GetCastRoles().map((role) => role?.CampPos ?? 0);
  }

  private get main(): ZXRoleSkillMgrBase | undefined {
    return this.mMgrs[CONVERTSKILL_MAIN_ROLE_INDEX];
  }

  /** Lets the partners use their own managers. */
  override SetSkillMgr(): void {
    for (const partner of this.mMgrs.slice(1)) partner.GetOwner()?.SetSkillMgr(partner);
  }

  // ---- what they are doing

  CombCardIsCasting(): boolean {
    return this.mMgrs.some((member) => member.IsCastSkill());
  }

  override IsCastSkill(): boolean {
    return this.mCastCache.length > 0 || !!this.current || this.CombCardIsCasting();
  }

  /** Whether a member plays a show of his own. */
  private get isAnyoneBusy(): boolean {
    return this.GetCastRoles().some((role) => role && role.SkillMgr !== this && role.SkillMgr.GetDeqCastInfo().length > 0);
  }

  override GetDeqCastInfo(): readonly SC_Data[] {
    return this.main?.GetDeqCastInfo() ?? [];
  }

  override GetCastSkillID(): number {
    return this.main?.GetCastSkillID() ?? 0;
  }

  override GetTargets(): readonly FTRoleTarget[] | undefined {
    return this.main?.GetTargets();
  }

  override GetUTargets(): readonly FTRoleTarget[] | undefined {
    return this.main?.GetUTargets();
  }

  // ---- casting

  override CastSkillEx(skillType: number, request: SkillCastParam): boolean {
    const { Data: skill } = request;
    if (!skill || request.ShowData) return this.castAlone(skillType, request);
    const rates = s_skill_convert_rate.Ins.Query(s_skill.getSkillType(skill.mSkillID))?.sk_comb_skill_rate;
    const parts = this.mMgrs.flatMap((mgr, i): Part[] => {
      const role = mgr.GetOwner();
      const showType = i && role ? (this.mSkill2Map.get(`${skillType},${role.CardType}`) ?? 0) : skillType;
      return role ? [{ mgr, showType, request: partOf(request, skill, i, rates ? (rates[i] ?? 0) : Number(!i)) }] : [];
    });
    this.mSkill2Map.clear();
    const combination: Combination = { skill, parts, ended: request.EndCallBack, playing: 0, castIds: [], places: [] };
    if (this.IsCastSkill() || this.isAnyoneBusy || !this.CheckImmCast()) {
      this.mCastCache = [...this.mCastCache, combination];
      return parts.length > 0;
    }
    const isCast = this.RelCastOneSkill(combination);
    if (!isCast) this.mMgrs = [];
    return isCast;
  }

  /** Casts a skill on the leader's own manager. What he shows alone, such as his way back, does not concern the others. */
  private castAlone(skillType: number, request: SkillCastParam): boolean {
    const own = this.main ?? this.roleOwner?.GetDefSkillMgr();
    if (own) this.AddMgr(own);
    return !!own?.CastSkillEx(skillType, request);
  }

  /** Lets all members begin. */
  private RelCastOneSkill(combination: Combination): boolean {
    const { parts } = combination;
    this.SetSkillMgr();
    const count: SkillEnded = (show, mgr) => {
      if (!--combination.playing) this.OnAllSkillEnd(combination, show, mgr);
    };
    combination.castIds = parts.map(({ mgr, showType, request }) => {
      request.SetShowData(true).SetEndCallBack(count);
      const isCast = !!mgr.GetOwner() && mgr.CastSkillEx(showType, request);
      if (isCast) combination.playing++;
      return isCast ? request.RetSCID : 0;
    });
    if (!combination.playing) return false;
    combination.places = parts.map(({ mgr }) => mgr.GetOwner()?.CampPos ?? 0);
    for (const { Data: copy } of parts.map(({ request }) => request))
      if (copy) {
        copy.CombCastIds = combination.castIds;
        copy.CombCampPoses = combination.places;
      }
    this.current = combination;
    for (const role of this.GetCastRoles()) role?.BuffMgr.OnCombSkillStart();
    return true;
  }

  // ---- time

  /** Partners are updated by their own roles. */
  override OnUpdate(dt: number): void {
    if (!this.roleOwner) return;
    if (!this.CombCardIsCasting()) {
      // A member has left the field during the skill.
      if (this.current) this.OnAllSkillEnd(this.current);
      else this.beginWaiting();
    }
    this.main?.OnUpdate(dt);
    if (!this.IsCastSkill()) this.leave();
  }

  private beginWaiting(): void {
    const [next, ...rest] = this.mCastCache;
    if (!next || this.isAnyoneBusy || !this.CheckImmCast()) return;
    this.mCastCache = rest;
    if (this.RelCastOneSkill(next)) return;
    applyAtOnce(next.skill, this.roleOwner);
    next.ended?.(undefined, this);
  }

  // ---- the end

  /** Brings everybody to the reported HP, whatever the shares have added up to. */
  private OnAllSkillEnd(combination: Combination, show?: SC_Data, mgr: ZXRoleSkillMgrBase = this): void {
    if (this.current !== combination) return;
    this.current = undefined;
    combination.ended?.(show, mgr);
    const role = this.roleOwner;
    if (role && !role.IsRunMap && s_skill.Ins.IsActSkill(combination.skill.mSkillID)) AdjustEndHp(combination);
    this.endTogether();
    if (this.mCastCache.length) return;
    // The leader may have to run back first.
    this.mMgrs = this.main?.IsCastSkill() ? this.mMgrs.slice(0, 1) : [];
    role?.SkillManager.OnSkillEnd(this);
  }

  /** Shows the effects again that were in the way of the skill. */
  private endTogether(): void {
    for (const member of this.GetCastRoles()) member?.BuffMgr.OnCombSkillEnd();
  }

  override Interrupt(): void {
    for (const member of this.mMgrs) member.Interrupt();
  }

  override Stop(): void {
    for (const member of this.mMgrs) member.Stop();
    this.$Clear();
  }

  override $Clear(): void {
    super.$Clear();
    if (this.current) this.endTogether();
    const members = this.mMgrs;
    this.mMgrs = this.mCastCache = [];
    this.current = undefined;
    this.mSkill2Map.clear();
    for (const member of members) member.$Clear();
  }
}

/** A member who deals no damage has no targets of his own, but he knows those of the others. */
function partOf(request: SkillCastParam, skill: FTSkillInfo, index: number, rate: number): SkillCastParam {
  const isMain = index === CONVERTSKILL_MAIN_ROLE_INDEX;
  const copy = skill.Clone(undefined, { targets: rate !== 0, combTargets: !isMain, atkBackInfo: isMain });
  copy.ComboRate = rate;
  copy.ComboIndex = index;
  copy.SkillOwnerType = isMain ? 1 : 2;
  return request.Clone().SetData(copy);
}

function AdjustEndHp({ skill, castIds, places }: Combination): void {
  for (const target of skill.mTargets)
    target.GetPostAttr().AdjustActHPAttr(target.GetMapRole(), castIds[0] ?? 0, 1, 0, 0, places, castIds, true);
}
