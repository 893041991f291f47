import { gPlatform } from '#core/host/GameCfg';
import { onReset } from '#platform/reset';

/** The number of the platform on which the game runs; 3 is the engine's native runtime. */
export let gamePF = gPlatform.MidPlatform;

/** Called when the game starts, because this module may have been loaded before the page's record. */
export function readPlatform(): void {
  gamePF = gPlatform.MidPlatform;
}

onReset(readPlatform);
