import { gPlatform } from '#core/host/GameCfg';
import { onReset } from '#platform/reset';

/** The platform that the game runs on, by number; 3 is the engine's native runtime. */
export let gamePF = gPlatform.MidPlatform;

/** The game reads it as it takes over: its script may have come before the page's record. */
export function readPlatform(): void {
  gamePF = gPlatform.MidPlatform;
}

onReset(readPlatform);
