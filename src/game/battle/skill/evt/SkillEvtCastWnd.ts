/*
 * Chooses a window class by the kind of the skill, takes a window from the cache and lets it run
 * for the caster. Beg sets the window up, OnUpdate merely asks it whether it has ended, and
 * OnRelease returns it to the cache.
 */
import { CacheMgr } from '#core/base/CacheMgr';
import { isInReview } from '#core/host/isInReview';
import { s_skill, type s_skill_item } from '#game/data/tables/s_skill';
import { s_skill_convert_show } from '#game/data/tables/s_skill_convert_show';
import type { FTRoleTarget } from '../../report/FTRoleTarget';
import type { CastWnd } from '../wnd/CastWnd';
import { CastArtifactWnd, CastCombinWnd, CastConvertWnd, CastGodKingWnd, CastSkWnd } from '../wnd/castWnds';
import { ZXSkillEvtBase } from './ZXSkillEvtBase';

// Kinds of skills with a banner of their own.
const COMBINATION = 5;
const ARTIFACT = 7;

export function focusAll(targets: readonly FTRoleTarget[]): void {
  for (const target of targets) target.GetMapRole(true)?.CmdMgr.OnFocus();
}

/** Shows the banner of the skill that is cast. */
export class SkillEvtCastWnd extends ZXSkillEvtBase<'castWnd'> {
  private wnd?: CastWnd;

  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role, scData: show } = this;
    if (isInReview()) return false;
    if (!role || !show) return false;
    const table = s_skill.Ins;
    // The skill being cast comes first; if the table has no row for it, the first skill of the
    // show's type decides the banner.
    const skill = table.Query(role.SkillMgr.GetCastSkillID()) ?? table.Query(s_skill.getSkillFirstId(show.skillType));
    if (!skill) return false;
    this.wnd = CacheMgr.Ins.New<CastWnd>(bannerOf(skill));
    this.wnd.SetNormalBtl(show.IsNormalBtlSkill);
    this.wnd.SetOwner(role);
    if (this.param.focus) focusAll(this.targets);
    return true;
  }

  override OnUpdate(): void {
    // Without a window the step ends at once instead of waiting forever.
    this.isEnd = this.wnd?.CheckIsEnd() ?? true;
  }

  override OnRelease(): void {
    const { wnd } = this;
    this.wnd = undefined;
    // The owner is removed before the window goes back to the cache, so that it holds no reference
    // to the caster there.
    wnd?.SetOwner(undefined);
    CacheMgr.Ins.Delete(wnd);
    super.OnRelease();
  }
}

/**
 * The order of the tests counts: sk_type wins over the convert table, and that table wins over the
 * god king check.
 */
function bannerOf({ sk_id, sk_type }: s_skill_item): new () => CastWnd {
  const type = s_skill.getSkillType(sk_id);
  if (sk_type === COMBINATION) return CastCombinWnd;
  if (sk_type === ARTIFACT) return CastArtifactWnd;
  if (s_skill_convert_show.Ins.Query(type)) return CastConvertWnd;
  return s_skill.IsGodKingSkill(type) ? CastGodKingWnd : CastSkWnd;
}
