/** The launcher script's entry: puts up what the boot script calls once this script has run. */
import { InitGameCfg } from '#core/host/GameCfg';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import { type EngineSettings, PageEngine } from '#platform/engine/PageEngine';
import { useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Main } from './start/Main';

async function runEngine({ screenAdapter, canvasScaleFactor }: Pick<EngineSettings, 'screenAdapter' | 'canvasScaleFactor'>): Promise<void> {
  const { stage } = await PageEngine.start({
    player: document.getElementById('player') ?? document.body,
    screenAdapter,
    canvasScaleFactor,
    onPause: () => gGameAdp.GetLifeAdp().lifecycle_onPause(),
    onResume: () => gGameAdp.GetLifeAdp().lifecycle_onResume(),
  });
  new Main(stage);
}

useHost(pageHost());
Object.assign(globalThis, { InitGameCfg, ZXScreenAdapter, runEngine });
