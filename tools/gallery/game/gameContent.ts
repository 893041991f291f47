/*
 * Makes the local world's content available to gallery pages that show parts of the game. The
 * first request starts a single load, which registers the manifests, fetches the resource groups
 * and then sets up the tables, texts and effects that build on them. After a successful load, each
 * request also switches the shared skin and asset adapters to those of the game.
 */
import '#core/controls/elements';
import '#game/map/link';
import { AnimationFactory } from '#core/anim/AnimationFactory';
import { RhythmMgr } from '#core/base/RhythmMgr';
import { useRectEffects } from '#core/controls/bar/ZXEftRect';
import { LogicAdp } from '#core/host/adapters';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { useThemeAdapter } from '#core/skin/skinFiles';
import { CfgJsonResMgr } from '#game/data/reader/CfgJsonResMgr';
import { ZXComStr } from '#game/data/text/ZXComStr';
import { rectEffects } from '#game/ui/common/UIEffect';
import { AssetAdapter } from '#loader/resource/AssetAdapter';
import { MergeJsonZipProcessor } from '#loader/resource/MergeJsonZipProcessor';
import { resources } from '#platform/resource/ResourceManager';
import { mapFontFamily } from '#platform/text/fonts';
import { useAssetAdapter } from '#platform/ui/assets';
import { controlSkins } from '#world/content/skins/controls';
import { plain } from '#world/content/skins/plain';

declare global {
  interface ImportMeta {
    glob(files: string | string[], options: { eager: true; query: '?raw'; import: 'default' }): Record<string, string>;
  }
}

const files = import.meta.glob(['../../../world/content/skins/{battle,items}/*.xml', '../../../world/features/hub/**/skins/*.xml'], {
  eager: true,
  query: '?raw',
  import: 'default',
});
/**
 * The keys are bare file names without folders. If a name occurs twice, the later source wins, so
 * a skin file replaces a control skin of the same name.
 */
const sources = { ...controlSkins, ...Object.fromEntries(Object.entries(files).map(([path, source]) => [nameOf(path), source])) };

function nameOf(path: string): string {
  // Drops the folders and the last extension: 'a/b/Foo.xml' becomes 'Foo'. Requested paths go
  // through the same function, so they match whatever folder they name.
  return path.replace(/^.*\/|\.\w+$/g, '');
}

/** The skins from their present sources. */
const skins = {
  // Answers before it returns, since the sources are already in memory. An empty source counts as
  // missing.
  getTheme(path: string, onLoaded: (text: string) => void, onError: () => void): void {
    const name = nameOf(path);
    if (sources[name]) onLoaded(plain(name, sources[name]));
    else onError();
  },
};

/** The texts of the local world. */
class Texts extends LogicAdp {
  override strGet(id: number): string {
    return ZXComStr.Ins.Get(id);
  }
  override strFormat(id: number, ...values: unknown[]): string {
    return ZXComStr.Ins.Format(id, ...values);
  }
}

/**
 * Keeps the promise instead of the result, so that views which ask at the same time share one
 * load. An answer of false is kept, too.
 */
let loading: Promise<boolean> | undefined;

/** Loads the game's tables, texts and pictures from `npm start`. Returns false if no server has them. */
export async function loadGameContent(): Promise<boolean> {
  loading ??= load();
  const isThere = await loading;
  if (!isThere) return false;
  // Other pages of the gallery use their own skins and pictures.
  useThemeAdapter(skins);
  useAssetAdapter(new AssetAdapter());
  return true;
}

async function load(): Promise<boolean> {
  for (const manifest of ['resource/loader.res.json', 'resource/default.res.json']) {
    // A failed connection rejects, while a missing file resolves with `ok` false. Both end the
    // load with false.
    const answer = await fetch(manifest).catch(() => undefined);
    if (!answer?.ok) return false;
    resources.addManifest(await answer.json(), 'resource/');
  }
  // Has to be known before the groups are loaded, in case one of them contains a resource of this
  // type.
  resources.useProcessor('mergeJsonZip', new MergeJsonZipProcessor());
  for (const group of ['preload', 'rc_base', 'cfgjson']) await resources.loadGroup(group);
  // The skins are designed for the game's typeface.
  mapFontFamily('', 'baloo, han');
  // Reads what the group 'cfgjson' has brought, so it can't come before the loop above.
  CfgJsonResMgr.Ins.InitAllCfg('cfgjson');
  gGameAdp.SetLogicAdp(new Texts());
  AnimationFactory.Ins.InitCfg(undefined, {});
  useRectEffects(rectEffects);
  RhythmMgr.Ins.Init();
  return true;
}
