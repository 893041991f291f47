/**
 * Reads the local world's content like the client and reports what is missing: parts that windows declare but skins lack, texts, and
 * whatever else a row, a skill or a skin refers to. Each line names the file concerned, if there is one. This runs as a part of `npm test`.
 */
import '#core/controls/elements';
import { useTestHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { hearProblems } from '../problems';
import { readAllSkins, skinSources } from '../skins/skins';
import { documentParts, documents } from '../tables/documents';
import { rowsOf } from '../tables/table';
import { gameTexts, launcherTexts, translations } from '../tables/texts';
import { missingInCode } from './code';
import { checkGuides } from './guides';
import { keysOfContent } from './keysOfContent';
import { checkSkins } from './skins';
import { checkTables } from './tables';
import { readViews } from './views';
import { wordFaults } from './words';

useTestHost();
const problems: string[] = [];
hearProblems((problem) => problems.push(problem));
setLogSink((level, text) => level === 'error' && problems.push(text));

const keys = keysOfContent();
const skins = readAllSkins();
const views = await readViews((problem) => problems.push(problem));
const archive = documents();
const allTexts = [...gameTexts(), ...launcherTexts()];
const texts = new Set(allTexts.map(([id]) => id));
const settings = new Set(rowsOf(archive, 's_config').map(({ sk_id }) => sk_id));
problems.push(
  ...checkSkins(skins, views, keys, new Map(skinSources().map(({ name, file }) => [name, file]))),
  ...checkTables(archive, keys, documentParts()),
  ...checkGuides(archive, skins, views),
  ...missingInCode({ texts, keys, settings, translations: translations() }),
  ...allTexts.flatMap(([id, text]) => [...wordFaults(text)].map((fault) => `text ${id}: ${fault}`)),
);

if (problems.length) {
  // The further lines of a problem are indented, so that `npm run check` keeps them together.
  console.error([...new Set(problems)].map((problem) => problem.replaceAll('\n', '\n  ')).join('\n'));
  process.exit(1);
}
console.log(`content: ${views.length} views, ${Object.keys(skins).length} skins, ${texts.size} texts and ${keys.size} files fit together`);
