import { findModules } from '../features/find';
import type { Feature } from './Feature';
import { type FeatureFile, Rulebook } from './Rulebook';

/** Reads every `rules.ts` below a folder. One that fails is left out, and is among the problems of the result. */
export async function findRules(root?: string): Promise<Rulebook> {
  const problems: string[] = [];
  const modules = await findModules<{ rules: () => Feature }>('rules.ts', (error) => problems.push(error.message), root);
  const features = modules.flatMap(({ file, module }): FeatureFile[] => {
    try {
      return [{ file, feature: module.rules() }];
    } catch (error) {
      problems.push(`${file} must export \`rules\`, a function that returns the feature: ${error}`);
      return [];
    }
  });
  return new Rulebook(features, problems);
}

/**
 * The rules of the local world. A problem is only a warning here, so that the tests of other features go on; it fails the test of this
 * file and `npm start`. This module waits for the rules, so they import it and `GameServer` as types only.
 */
export const foundRules = await findRules();
for (const problem of foundRules.problems) console.warn(problem);
