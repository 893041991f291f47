import { findModules } from '../features/find';
import type { Feature } from './Feature';
import { type FeatureFile, Rulebook } from './Rulebook';

/** Loads every `rules.ts` in a folder. Files that fail are left out and listed in `problems`. */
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
 * The rules of the local world. Problems are only warnings here, so that the tests of other features still run. The test of this file and
 * `npm start` treat them as errors. This module waits for the rules, so they can only import types from it and from `GameServer`.
 */
export const foundRules = await findRules();
for (const problem of foundRules.problems) console.warn(problem);
