import { ComponentEx } from '#core/ui/ComponentEx';
import { registerView } from '#core/ui/views';
import { SetEudemonSkill } from '#game/ui/common/main/eudemons';
import { Component } from '#platform/ui/Component';
import { Image } from '#platform/ui/Image';
import { Label } from '#platform/ui/Label';
import type { EudemonInfo } from './EudemonInfo';
import type { SkillKind } from './traits';

const parts = { img: Image, skillLev: Label, skillType: Image, imgQua: Image, pic: Image, skill_target: Component };

/** The icon of a eudemon's skill, with its level, kind and quality. */
export class EudemonSkill extends ComponentEx<typeof parts> {
  override OnCreate(): void {
    this.touchChildren = false;
  }

  /** Shows the skill `ahead` levels higher than it is. The icon hides if the eudemon has no such skill. */
  show(eudemon: EudemonInfo, kind: SkillKind, ahead = 0): void {
    SetEudemonSkill(this, eudemon, kind, ahead);
  }
}

registerView('EudemonSkill', EudemonSkill, parts, 'EudemonSkillSkin');
