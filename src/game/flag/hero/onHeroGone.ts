import { TalentFlag } from '../rune/TalentFlag';
import { ClergyFlag } from './ClergyFlag';
import { FusionTempleFlag } from './FusionTempleFlag';
import { HeroFlag } from './HeroFlag';

/** Called when a hero was spent or taken apart. Updates all dots that depend on the player's heroes. */
export function onHeroGone(): void {
  for (const { Ins: dots } of [HeroFlag, FusionTempleFlag, TalentFlag]) dots.Notify();
  ClergyFlag.Ins.OnNotifyToUpdate();
}
