import { existsSync, readdirSync, readFileSync, statSync } from 'node:fs';
import { basename } from 'node:path';

/** The folders and files that a check is about. An empty scope is about everything. */
export class Scope {
  /** The names of files that are named after a class or a skin. */
  private readonly names: ReadonlySet<string>;
  private readonly words: ReadonlySet<string>;

  constructor(readonly paths: readonly string[]) {
    const files = paths.flatMap(filesIn);
    this.names = new Set(files.map((file) => basename(file).split('.')[0]).filter((name) => /^[A-Z].*[A-Z_]|Skin$/.test(name)));
    this.words = new Set(files.flatMap((file) => wordsOf(readFileSync(file, 'utf8'))));
  }

  /**
   * Whether a message begins with one of the paths, or names one of their classes. In the second case a change may have broken a caller
   * elsewhere.
   */
  concernsCode(message: string): boolean {
    if (!this.paths.length || this.paths.some((path) => message.startsWith(path) && /^\W/.test(message.slice(path.length)))) return true;
    return wordsOf(message).some((word) => this.names.has(word));
  }

  /**
   * Whether a message about the content concerns the scope. Rows and pictures have no files of their own, so the message counts if the id
   * or key at its end occurs in the scope's files.
   */
  concernsContent(message: string): boolean {
    const last = wordsOf(message).at(-1) ?? '';
    const isWrittenHere = /^\d{3,}$|_/.test(last) && this.words.has(last);
    return isWrittenHere || this.concernsCode(message) || this.paths.some((path) => message.includes(`${path}/`));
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
