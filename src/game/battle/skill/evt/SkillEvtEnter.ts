import { SkillEvtRun } from './SkillEvtRun';

/** The caster runs onto the battlefield, to his place. */
abstract class SkillEvtEnter<N extends 'preBtlRun' | 'backUpRun'> extends SkillEvtRun<N> {
  override Beg(): boolean {
    super.Beg();
    const { roleOwner: role } = this;
    if (!role || role.IsInBornPos) return false;
    return this.runTo(role.PosBorn.x, role.PosBorn.y, { run: true, turn: true });
  }

  /** However the run has ended, he stands in his place and looks at the enemy. */
  override OnRelease(): void {
    const { roleOwner: role } = this;
    super.OnRelease();
    if (!role) return;
    role.SetPos(role.PosBorn.x, role.PosBorn.y);
    role.DIR = role.Camp === 1 ? 1 : 0;
  }
}

/** Before the fight. */
export class SkillEvtPreBtlRun extends SkillEvtEnter<'preBtlRun'> {}

/** During the fight. */
export class SkillEvtBackUpRun extends SkillEvtEnter<'backUpRun'> {}
