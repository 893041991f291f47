import { TalentFlag } from '../rune/TalentFlag';
import { ClergyFlag } from './ClergyFlag';
import { FusionTempleFlag } from './FusionTempleFlag';
import { HeroFlag } from './HeroFlag';

/** A hero was spent or taken apart: whoever counts heroes counts anew. */
export function onHeroGone(): void {
  for (const { Ins: dots } of [HeroFlag, FusionTempleFlag, TalentFlag]) dots.Notify();
  ClergyFlag.Ins.OnNotifyToUpdate();
}
