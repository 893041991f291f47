import { build, type Plugin } from 'vite';
import { findCodeFromText, withoutCodeFromText } from './codeFromText';

export interface Script {
  /** "launcher.js" */
  file: string;
  code: string;
}

const common = {
  configFile: false,
  logLevel: 'warn',
  publicDir: false,
  define: { 'process.env.NODE_ENV': '"production"' },
} as const;

/**
 * The drawing library fetches its own touch handling and page elements only when asked to, and the client never asks. Bundled into one
 * script they would be put up at once, and no renderer could be made on a host without a page.
 */
const withoutPageExtensions: Plugin = {
  name: 'without-page-extensions',
  load: { filter: { id: /\/pixi\.js\/lib\/environment-\w+\/\w+All\.mjs$/ }, handler: () => '' },
};

interface BundleOptions {
  /** Script names with their entry modules. */
  entries: Record<string, string>;
  format: 'cjs' | 'iife';
  /** The script that takes every module outside these folders; each entry's script keeps only its own. */
  shared?: { script: string; except: RegExp };
  /** What stands around the code. */
  wrap?: (file: string) => [before: string, after: string];
}

interface ClientOptions {
  minify?: boolean;
  /** Source maps beside the scripts. */
  maps?: boolean;
}

async function bundle({ entries, format, shared, wrap }: BundleOptions, { minify = true, maps = false }: ClientOptions): Promise<Script[]> {
  const output = {
    entryFileNames: '[name].js',
    chunkFileNames: '[name].js',
    ...(wrap && {
      postBanner: ({ fileName }: { fileName: string }) => wrap(fileName)[0],
      postFooter: ({ fileName }: { fileName: string }) => wrap(fileName)[1],
    }),
    ...(shared && { codeSplitting: { groups: [{ name: shared.script, test: (id: string) => !shared.except.test(id) }] } }),
  };
  const built = await build({
    ...common,
    plugins: [withoutCodeFromText(), withoutPageExtensions],
    build: {
      write: false,
      target: 'es2022',
      minify,
      sourcemap: maps,
      lib: { entry: entries, formats: [format], name: 'script' },
      // The scripts talk through what they put up for each other, not through the exports of their entries.
      rolldownOptions: { preserveEntrySignatures: false, output },
    },
  });
  const scripts = [built]
    .flat()
    .flatMap((result) =>
      'output' in result
        ? result.output.map((part) => ({ file: part.fileName, code: part.type === 'chunk' ? part.code : String(part.source) }))
        : [],
    );
  for (const { file, code } of scripts) {
    if (!file.endsWith('.js')) continue;
    const [found] = findCodeFromText(file, code);
    if (found) throw new Error(`${file} makes code from text, which many hosts forbid: ${found}`);
  }
  return scripts;
}

/**
 * The launcher script and the game script. Both come from one graph, so that the game script holds only what is its own: everything
 * outside the game's folders lies in the launcher script.
 */
export function bundleClient(options: ClientOptions = {}): Promise<Script[]> {
  return bundle(
    {
      entries: { launcher: 'src/loader/main.ts', game: 'src/game/main.ts' },
      format: 'cjs',
      shared: { script: 'launcher', except: /\/src\/(game|wire)\// },
      wrap: (file) => [`zxDefine(${JSON.stringify(file)},function(require,exports,module){`, '});'],
    },
    options,
  );
}

/** A script that stands by itself. */
export async function bundleAlone(name: string, entry: string, options: ClientOptions = {}): Promise<Script> {
  const [script] = await bundle({ entries: { [name]: entry }, format: 'iife' }, options);
  return script;
}
