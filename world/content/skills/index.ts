import { actionInfo } from './objects';
import { type Course, writeShows } from './Show';
import { sameShow, skillShows } from './skills';
import { systemShows } from './system';

export { glowingEffects, skillEffects } from './effects';
export { skillPictures } from './pictures';
export { skillSkins } from './skins';

/** The course of every show, as it was written. */
export const skillCourses: Readonly<Record<number, Course>> = { ...systemShows, ...skillShows };

/**
 * What the client reads about skills, by the keys of the archive: which show a skill has, the course of each show, its steps, what
 * buffs look like when they work, and what belongs to actions. To add a skill, write its show in `skills.ts`.
 */
export function skillDocuments(): Record<string, unknown> {
  const { shows, events } = writeShows(skillCourses);
  return {
    skillInfo_json: { ...Object.fromEntries(Object.keys(shows).map((id) => [id, Number(id)])), ...sameShow },
    skillShow_json: shows,
    skillEvent_json: events,
    buffShow_json: { 100001: ['sk_poison', 0.8, 0], 100013: ['sk_heal', 0.8, 0], 100021: ['sk_impact_green', 0.7, 0.5] },
    actionInfo_json: actionInfo,
  };
}
