import { readdirSync } from 'node:fs';
import { attempt } from '../problems';
import { gather, sources } from '../sources';
import { Archive } from './Archive';
import { looksOf, lookTables } from './looks';
import { tablesOf } from './rows';
import { type Documents, table } from './table';
import { textTables } from './texts';

/** The names of all tables for which the client has a class. Tables to which no feature adds rows stay empty. */
const NAMES = readdirSync('src/game/data/tables').flatMap((file) => /^(\w+)\.ts$/.exec(file)?.[1] ?? []);

let joined: Documents | undefined;

/** The whole archive of tables, which both the client and the server read. Copy a document before you change it. */
export const documents = (): Documents => ({ ...(joined ??= join()) });

/** The documents of each source file, not joined. */
export function documentParts(): { file: string; documents: Documents }[] {
  const figures = gather('figure', (content) => content.figures);
  return sources().flatMap(({ file, content }) => {
    const parts = attempt(file, () => [...tablesOf(content), lookTables(looksOf(content), figures, Object.keys(content.figures ?? {}))]);
    return (parts ?? []).map((part) => ({ file, documents: part }));
  });
}

function join(): Documents {
  const archive = new Archive();
  for (const part of documentParts()) attempt(part.file, () => archive.add(part.file, part.documents));
  return Object.assign({}, ...NAMES.map((name) => table(name, [], [])), archive.documents, textTables());
}
