import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename } from 'node:path';

const MESSAGES_OR_TABLE = /'#(wire\/Msg\w+|game\/msg\/Msg\w+|game\/data\/tables\/\w+)'/g;

/** The folders and files that a check is about. An empty scope is about everything. */
export class Scope {
  /** The names of files that are named after a class or a skin. */
  private readonly names: ReadonlySet<string>;
  private readonly words: ReadonlySet<string>;
  /**
   * The message and table files that the scope imports, because a feature writes lines there, too. They count by their paths only: their
   * names and words are those of many features.
   */
  readonly linesElsewhere: readonly string[];

  constructor(readonly paths: readonly string[]) {
    const files = paths.flatMap(filesIn);
    const sources = files.map((file) => readFileSync(file, 'utf8'));
    this.names = new Set(files.map((file) => basename(file).split('.')[0]).filter((name) => /^[A-Z].*[A-Z_]|Skin$/.test(name)));
    this.words = new Set(sources.flatMap(wordsOf));
    const imported = sources.flatMap((source) => [...source.matchAll(MESSAGES_OR_TABLE)].map(([, name]) => `src/${name}.ts`));
    this.linesElsewhere = [...new Set(imported)].filter((file) => existsSync(file));
  }

  /**
   * Whether a message begins with one of the paths, or names one of their classes. In the second case a change may have broken a caller
   * elsewhere.
   */
  concernsCode(message: string): boolean {
    const isAbout = (path: string) => message.startsWith(path) && /^\W/.test(message.slice(path.length));
    if (!this.paths.length || this.paths.some(isAbout) || this.linesElsewhere.some(isAbout)) return true;
    return wordsOf(message).some((word) => this.names.has(word));
  }

  /**
   * Whether a message about the content concerns the scope. Rows and pictures have no files of their own, so the message counts if the id
   * or key at its end occurs in the scope's files.
   */
  concernsContent(message: string): boolean {
    const last = wordsOf(message).at(-1) ?? '';
    const isWrittenHere = /^\d{3,}$|_/.test(last) && this.words.has(last);
    if (isWrittenHere || this.concernsCode(message)) return true;
    return this.paths.some((path) => message.includes(`${path}/`)) || this.linesElsewhere.some((file) => message.includes(file));
  }
}

/**
 * The paths for an argument. A path stands for itself. An area ("hero") or a feature ("hero/souls") stands for its folders in the game and
 * in the world, and for the area's flags.
 */
export function pathsOf(argument: string): string[] {
  const name = argument.replace(/^\.\/|\/+$/g, '');
  if (existsSync(name)) return [name];
  const own = [`src/game/ui/${name}`, `world/features/${name}`].filter((path) => existsSync(path));
  const flags = `src/game/flag/${name.split('/')[0]}`;
  return own.length && existsSync(flags) ? [...own, flags] : own;
}

const wordsOf = (text: string): string[] => text.match(/\w+/g) ?? [];

function filesIn(path: string): string[] {
  if (!statSync(path).isDirectory()) return [path];
  const files = readdirSync(path, { recursive: true, encoding: 'utf8' });
  return files.filter((file) => /\.(ts|xml|json)$/.test(file)).map((file) => `${path}/${file}`);
}
