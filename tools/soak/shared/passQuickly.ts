import { FpsMgr } from '#core/base/FpsMgr';
import { testHost } from '#platform/host/testing/TestHost';
import type { Gamer } from '#world/game/testing/Gamer';

const FRAMES = 4;
const ANSWERS_MS = 50;

/** Lets time pass with only a few frames. After each step the servers answer and files arrive. */
export async function passQuickly(player: Gamer, ms: number, stepMs = 500): Promise<void> {
  for (let passed = 0; passed < ms; passed += stepMs) {
    // The game would ask the player whether to show less.
    FpsMgr.Ins.End();
    await player.world.pass(ANSWERS_MS);
    testHost.advance(stepMs - ANSWERS_MS, stepMs / FRAMES);
    player.server.world.catchUp();
  }
}
