/**
 * Reads the local world's content as the client will, and says what is missing: parts that windows declare and skins lack, texts,
 * and whatever a row, a skill or a skin names. A part of `npm test`.
 */
import '#core/controls/elements';
import { ZXEXMLParser } from '#core/skin/ZXEXMLParser';
import { useTestHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import type { SkinClass } from '#platform/ui/Component';
import { Content } from '../build/Content';
import { gameContent } from '../game';
import { launcherContent } from '../launcher';
import { readAllSkins } from '../skins/skins';
import { documents } from '../tables/documents';
import { launcherTexts } from '../tables/texts';
import { missingInCode } from './code';
import { checkTables } from './tables';
import { missingParts, readViews } from './views';

useTestHost();
const problems: string[] = [];
setLogSink((level, text) => level === 'error' && problems.push(text));

// The keys alone: nothing is drawn.
const content = new Content({ keep: async () => '' });
launcherContent(content);
gameContent(content);
const { keys } = content;

const skins = readAllSkins();
const views = await readViews((problem) => problems.push(problem));
const classes = new Map<string, SkinClass>();
for (const [name, layout] of Object.entries(skins)) {
  try {
    const skin = new ZXEXMLParser().parse(layout);
    if (skin) classes.set(name, skin);
  } catch (error) {
    problems.push(error instanceof Error ? error.message : String(error));
  }
  for (const key of new Set(layout.match(/\b\w+_(?:png|jpg)\b/g)))
    if (!keys.has(key)) problems.push(`skin ${name}: there is no picture ${key}`);
}
for (const { name, skin, parts } of views) {
  const cls = classes.get(skin);
  if (!cls) problems.push(`${name} has no skin ${skin}; \`npm run skin ${name}\` drafts one`);
  else for (const part of missingParts(parts, new cls().members)) problems.push(`skin ${skin} lacks the part ${part} of ${name}`);
}

const archive = documents();
problems.push(...checkTables(archive, keys));
const { guistr } = archive.guistr_json as { guistr: readonly (readonly [number, string])[] };
problems.push(...missingInCode(new Set([...guistr, ...launcherTexts()].map(([id]) => id)), keys));

if (problems.length) {
  console.error([...new Set(problems)].join('\n'));
  process.exit(1);
}
console.log(`content: ${views.length} views, ${Object.keys(skins).length} skins and ${keys.size} files fit together`);
