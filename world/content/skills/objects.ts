import type { ZXActionInfo } from '#game/battle/role/ZXActionInfoMgr';
import { thunderLightDarkMissiles } from './thunderLightDark';
import { waterFireWindMissiles } from './waterFireWind';

/** What a missile does where it hits. */
export type Missile = Partial<ZXActionInfo>;

/** Missiles: their size, and what happens where they hit. */
const objects: Readonly<Record<string, Missile>> = {
  sk_arrow: {
    hitEffect: 'sk_impact_green',
    hitEffectScale: 0.7,
    hitEffectRand: 1,
    hitBack: 10,
    hitBackT: 60,
    hitBackHT: 60,
    hitBackRT: 120,
  },
  sk_wave: { hitEffect: 'sk_impact_blue', hitEffectScale: 0.7, hitEffectRand: 1, hitBack: 18, hitBackT: 60, hitBackHT: 60, hitBackRT: 140 },
  sk_bullet_fire: { hitEffect: 'sk_blast', hitEffectScale: 0.75, hitBack: 16, hitBackT: 70, hitBackHT: 80, hitBackRT: 160 },
  sk_bullet_ice: { hitEffect: 'sk_impact_blue', hitEffectScale: 1 },
  sk_bullet_dark: { hitEffect: 'sk_blast_dark', hitEffectScale: 0.7 },
  sk_bullet_gold: { hitEffect: 'sk_impact', hitEffectScale: 1.1, hitShake: 1, hitShakeP: [2, 5, 90, 220] },
  sk_disk: { hitEffect: 'sk_impact_blue', hitEffectScale: 0.9, hitEffectRand: 1, arrowNoRotaion: 1 },
  sk_thunder: {
    hitEffect: 'sk_impact_blue',
    hitEffectScale: 1.1,
    hitEffectPF: 0.2,
    event: [{ t: 'roleshake', v: { x: 5, y: 0, ct: 60, lt: 240 } }],
  },
  sk_beam: { hitEffect: 'sk_impact', hitEffectScale: 1.2, hitEffectRand: 1 },
  sk_meteor: {},
  sk_star: {},
  ...waterFireWindMissiles,
  ...thunderLightDarkMissiles,
};

/** How tall somebody stands. His health is shown above that. */
const standing = (h: number) => ({ stand: { boxRole: { w: 90, h } } });

/** The sizes of fighters, and the data of missiles. */
export const actionInfo = {
  default: standing(165),
  // These have leaves or ears on their heads.
  mob_treant: standing(182),
  mob_wolf: standing(196),
  object: objects,
};
