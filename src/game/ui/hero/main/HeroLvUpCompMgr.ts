import { singleton } from '#core/host/singleton';
import { UISoundEftMgr } from '#game/sound/UISoundEftMgr';
import { partOf } from '#game/ui/common/fill';
import type { Component } from '#platform/ui/Component';
import { HeroLevelUp_Comp } from './HeroLevelUp_Comp';

/** The skins of the two effects. */
export const LEVEL_UP_SKINS = ['Hero_levelUPSkin', 'Hero_levelUP2Skin'];

/** Plays the two effects of a level-up. An effect that is still playing starts again instead of appearing twice. */
export class HeroLvUpCompMgr {
  static get Ins(): HeroLvUpCompMgr {
    return singleton(this);
  }

  private readonly comps = new Map<number, HeroLevelUp_Comp>();

  /** Plays them in the part "levUp_eff" of a window's skin. */
  LvUpShow(skin: Component): void {
    for (const [i, name] of LEVEL_UP_SKINS.entries()) {
      const idx = i + 1;
      const playing = this.comps.get(idx);
      if (playing) playing.RestAni();
      else {
        const comp = new HeroLevelUp_Comp().Create(name, () => this.DtlComp(idx));
        this.comps.set(idx, comp);
        partOf(skin, 'levUp_eff')?.addChild(comp);
      }
    }
    UISoundEftMgr.Ins.PlayEft('LvUP_mp3');
  }

  DtlComp(idx: number): void {
    this.comps.delete(idx);
  }
}
