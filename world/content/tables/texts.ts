import { readFileSync } from 'node:fs';
import { launcherWords } from '../../../pages/words';
import { findFiles } from '../../features/find';
import { attempt, Ledger } from '../problems';
import type { Documents } from './table';

type Texts = readonly (readonly [id: number, text: string])[];

const FOLDER = 'world/content/texts';

function read(file: string): Texts {
  const entries = Object.entries(JSON.parse(readFileSync(file, 'utf8')) as object);
  if (!entries.every(([id, text]) => /^\d+$/.test(id) && typeof text === 'string')) throw new Error('texts are written { "40": "Notice" }');
  return entries.map(([id, text]) => [Number(id), text]);
}

/** The texts of the launcher, which are loaded before everything else. */
export const launcherTexts = (): Texts => read(`${FOLDER}/launcher.json`);

/** The English for the words that stand in code, by their patterns. */
export const translations = (): Readonly<Record<string, string>> => ({
  ...launcherWords.en,
  ...JSON.parse(readFileSync(`${FOLDER}/translations.json`, 'utf8')),
});

/** The texts of the game: those that many features use, and those in each feature's `texts.json`. */
export function gameTexts(): Texts {
  const ledger = new Ledger();
  return [`${FOLDER}/game.json`, ...findFiles('texts.json')].flatMap((file) =>
    (attempt(file, () => read(file)) ?? []).filter(([id]) => ledger.claim(`text ${id}`, file)),
  );
}

export const textTables = (): Documents => ({ guistr_json: { guistr: gameTexts() } });
