/** The entry of the launcher script. It defines the functions that the boot script calls after this script has run. */
import '#platform/host/miniGame/globals';
import '#core/controls/elements';
import { InitGameCfg } from '#core/host/GameCfg';
import { hostThatCan } from '#core/host/MiniGameApi';
import { evalJS } from '#core/host/shellOperations';
import { gGameAdp } from '#core/host/ZXGameAdp';
import { ZXScreenAdapter } from '#core/scene/ZXScreenAdapter';
import type { Stage } from '#platform/display/Stage';
import { startMiniGameEngine } from '#platform/engine/MiniGameEngine';
import { type EngineSettings, PageEngine } from '#platform/engine/PageEngine';
import { useHost } from '#platform/host/Host';
import { hostOfMiniGame } from '#platform/host/miniGame/hostOfMiniGame';
import { pageHost } from '#platform/host/page/pageHost';
import { Main } from './start/Main';

/** The mini-game host; undefined in a page. */
const miniGame = hostThatCan('createCanvas');

const lifeCycle = {
  onPause: () => gGameAdp.GetLifeAdp().lifecycle_onPause(),
  onResume: () => gGameAdp.GetLifeAdp().lifecycle_onResume(),
};

type Options = Pick<EngineSettings, 'screenAdapter' | 'canvasScaleFactor'>;

async function startEngine(options: Options): Promise<Stage> {
  if (miniGame) return startMiniGameEngine({ api: miniGame, ...options, ...lifeCycle });
  const player = document.getElementById('player') ?? document.body;
  const engine = await PageEngine.start({ player, ...options, ...lifeCycle });
  return engine.stage;
}

useHost(miniGame ? hostOfMiniGame(miniGame) : pageHost());
Object.assign(globalThis, {
  InitGameCfg,
  ZXScreenAdapter,
  evalJS,
  runEngine: async (options: Options) => new Main(await startEngine(options)),
});
