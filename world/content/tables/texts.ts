import { readFileSync } from 'node:fs';
import type { Documents } from './table';

type Texts = readonly (readonly [id: number, text: string])[];

const read = (file: string): Texts => JSON.parse(readFileSync(`world/content/texts/${file}.json`, 'utf8')) as Texts;

/** The launcher's own texts, which are there before everything else. */
export const launcherTexts = (): Texts => read('launcher');

export const gameTexts = (): Texts => read('game');

export const textTables = (): Documents => ({ guistr_json: { guistr: gameTexts() } });
