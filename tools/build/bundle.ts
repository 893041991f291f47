import { relative } from 'node:path';
import { build, type Plugin } from 'vite';
import { findCodeFromText, withoutCodeFromText } from './codeFromText';
import { packagesOf } from './licences';

export interface Script {
  /** The name of the file, such as "launcher.js". */
  file: string;
  code: string;
  /** The folders of the packages whose code is in it. */
  packages: string[];
}

/** The oldest versions that run the client. Older ones also lack functions that it calls, such as `toSorted`. */
const OLDEST_BROWSERS = ['chrome110', 'safari16', 'firefox115'];
/** Mini-games also run in the engines of old phones. For these, the hosts' documentation asks for the translation of async functions. */
const OLDEST_HOSTS = 'es2016';

const common = {
  configFile: false,
  logLevel: 'warn',
  publicDir: false,
  define: { 'process.env.NODE_ENV': '"production"' },
} as const;

/**
 * Leaves out the drawing library's own touch handling and page elements. The library loads them only on request, and the client never
 * requests them. In a single script they would be installed at once, and no renderer could be made on a host without a page.
 */
const withoutPageExtensions: Plugin = {
  name: 'without-page-extensions',
  load: { filter: { id: /\/pixi\.js\/lib\/environment-\w+\/\w+All\.mjs$/ }, handler: () => '' },
};

/**
 * The drawing library creates a second drawing context only to ask for the highest precision of shaders. That takes a slow phone a tenth of
 * a second, and all shaders of the client are content with the medium one.
 */
const withoutTestContext: Plugin = {
  name: 'without-test-context',
  load: {
    filter: { id: /\/pixi\.js\/lib\/.*\/getMaxFragmentPrecision\.mjs$/ },
    handler: () => `export const getMaxFragmentPrecision = () => 'mediump';`,
  },
};

interface BundleOptions {
  /** The entry module of each script, by the script's name. */
  entries: Record<string, string>;
  format: 'cjs' | 'iife';
  /** The script that contains all modules outside these folders. The scripts of the other entries only contain their own modules. */
  shared?: { script: string; except: RegExp };
  /** Returns the text before and after the code of a file. */
  wrap?: (file: string) => [before: string, after: string];
}

interface ClientOptions {
  minify?: boolean;
  /** Whether to write source maps, too. */
  maps?: boolean;
  /** Whether the scripts are for mini-game hosts. */
  inMiniGame?: boolean;
}

async function bundle(
  { entries, format, shared, wrap }: BundleOptions,
  { minify = true, maps = false, inMiniGame = false }: ClientOptions,
): Promise<Script[]> {
  const output = {
    entryFileNames: '[name].js',
    chunkFileNames: '[name].js',
    ...(wrap && {
      postBanner: ({ fileName }: { fileName: string }) => wrap(fileName)[0],
      postFooter: ({ fileName }: { fileName: string }) => wrap(fileName)[1],
    }),
    ...(shared && { codeSplitting: { groups: [{ name: shared.script, test: (id: string) => !shared.except.test(relative('.', id)) }] } }),
  };
  const built = await build({
    ...common,
    define: { ...common.define, ...(inMiniGame && { globalThis: 'GameGlobal' }) },
    plugins: [withoutCodeFromText(), withoutPageExtensions, withoutTestContext],
    build: {
      write: false,
      target: inMiniGame ? OLDEST_HOSTS : OLDEST_BROWSERS,
      minify,
      sourcemap: maps,
      lib: { entry: entries, formats: [format], name: 'script' },
      // The scripts don't use the exports of each other's entries. They communicate through global values.
      rolldownOptions: { preserveEntrySignatures: false, output },
    },
  });
  const scripts = [built].flat().flatMap((result) =>
    'output' in result
      ? result.output.map((part) => ({
          file: part.fileName,
          code: part.type === 'chunk' ? part.code : String(part.source),
          packages: part.type === 'chunk' ? packagesOf(part.moduleIds) : [],
        }))
      : [],
  );
  for (const { file, code } of scripts) {
    if (!file.endsWith('.js')) continue;
    const [found] = findCodeFromText(file, code);
    if (found) throw new Error(`${file} makes code from text, which many hosts forbid: ${found}`);
  }
  return scripts;
}

const SHARED = { script: 'launcher', except: /^src[\\/](game|wire)[\\/]/ };

/**
 * Builds the launcher script and the game script together. The game script only contains the modules in the game's folders, and the
 * launcher script all others.
 */
export function bundleClient(options: ClientOptions = {}): Promise<Script[]> {
  return bundle(
    {
      entries: { launcher: 'src/loader/main.ts', game: 'src/game/main.ts' },
      format: 'cjs',
      shared: SHARED,
      // Browsers compile a function in parentheses together with the script, beside the page's own work. Without them they would only skim it
      // first, and the page would have to wait while it is compiled for the call.
      wrap: (file) => [`zxDefine(${JSON.stringify(file)},(function(require,exports,module){`, '}));'],
    },
    options,
  );
}

/** The same for mini-game hosts, with the boot script. There the scripts are modules, and the game's script is the entry of a folder. */
export async function bundleMiniGame(): Promise<Script[]> {
  const entries = { launcher: 'src/loader/main.ts', 'game/game': 'src/game/main.ts' };
  const options = { inMiniGame: true };
  // The boot script comes first and brings functions that the others need, so it must not import them.
  const boot = await bundleAlone('boot', 'src/boot/miniGame.ts', options);
  return [boot, ...(await bundle({ entries, format: 'cjs', shared: SHARED }, options))];
}

/** Builds a script that needs no other one. */
export async function bundleAlone(name: string, entry: string, options: ClientOptions = {}): Promise<Script> {
  const [script] = await bundle({ entries: { [name]: entry }, format: 'iife' }, options);
  return script;
}
