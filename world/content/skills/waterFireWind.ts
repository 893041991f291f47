import type { ClipSource } from '../../anim/clipFiles';
import { fire, fireEffects } from './fire';
import type { Missile } from './objects';
import type { Course } from './Show';
import { water, waterEffects } from './water';
import { wind, windEffects, windMissiles } from './wind';

/** The own skills of the rarest heroes of water, fire and wind. */
export const waterFireWind: Readonly<Record<number, Course>> = { ...water, ...fire, ...wind };

/** The effects that only these skills have. */
export const waterFireWindEffects: Readonly<Record<string, ClipSource>> = { ...waterEffects, ...fireEffects, ...windEffects };

/** The missiles that only these skills have. */
export const waterFireWindMissiles: Readonly<Record<string, Missile>> = windMissiles;
