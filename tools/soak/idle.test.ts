import { expect, it } from 'vitest';
import { census } from '#core/base/census';
import { UIMgr } from '#core/window/UIMgr';
import { WndBarrageTalkBattle } from '#game/ui/hub/panel/WndBarrageTalkBattle';
import { WND } from '#game/ui/windows';
import { testHost } from '#platform/host/testing/TestHost';
import { tapObject } from '#platform/input/TouchInput';
import { seedRandom } from '#platform/random';
import { SECOND_MS } from '#platform/time/durations';
import { frameLoop } from '#platform/time/FrameLoop';
import { Attr } from '#wire/Attr';
import { testContent } from '#world/content/build/testContent';
import { documents } from '#world/content/tables/documents';
import { setAttribute } from '#world/game/goods';
import { Tables } from '#world/game/Tables';
import { TestWorld } from '#world/game/testing/TestWorld';
import { grown, sendBack } from './idle';

/** The seconds after which all unused resources have been removed. */
const LONG_REST = 240;
const OLD_HAND = 60;

/** Fights battle after battle from the first map on, until one is lost. */
async function fightOn(world: TestWorld): Promise<void> {
  for (const session of world.game.playing) sendBack(session, 0);
  await world.pass();
  tapObject(WndBarrageTalkBattle.Ins.ui.btnTask);
  for (let rested = 0; rested < 20; ) {
    await world.pass(SECOND_MS);
    rested = [WND.WndBattleLineUp, WND.WndBattleRes].some((id) => UIMgr.Ins.IsWndVisible(id)) ? 0 : rested + 1;
  }
}

it('battles leave nothing behind', async () => {
  seedRandom(7);
  const world = await TestWorld.start({ tables: new Tables(documents()) }, testContent());
  const { changed, left } = world.launcher.stage;
  // Nothing draws or plays sounds here, so this does what the renderer and the sounds would do.
  const stop = frameLoop.on('draw', () => {
    for (const object of changed) object.dirty = 0;
    changed.length = left.length = 0;
    for (const { plays, sound, channel, end } of [...testHost.playing]) if (plays && channel.position > sound.seconds * plays) end();
  });
  try {
    await world.enter('ada');
    // The level opens all functions and activities, so that no new level adds to the client's data.
    for (const session of world.game.playing) setAttribute(session, Attr.teamLevel, OLD_HAND);
    for (let i = 0; i < 2; i++) await fightOn(world);
    await world.pass(LONG_REST * SECOND_MS);
    const first = census();
    for (let i = 0; i < 3; i++) await fightOn(world);
    await world.pass(LONG_REST * SECOND_MS);
    expect(grown(first, census())).toEqual([]);
  } finally {
    stop();
  }
}, 300_000);
