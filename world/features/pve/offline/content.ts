import type { FeatureContent } from '#world/content/kit';

/** The privilege of the growth VIP that adds minutes to the chest. */
export const MORE_MINUTES = 505;

export const content: FeatureContent = {
  // Each level adds an hour.
  privileges: { [MORE_MINUTES]: [0, 60, 120, 180, 240, 300] },
};
