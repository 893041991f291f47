import { MsgTimeSyn } from '#game/msg/MsgTimeSyn';
import { PreProcessMsg } from '#game/msg/PreProcessMsg';
import { TimeSeviceGet } from '#game/net/TimeSeviceGet';
import { useTestHost } from '#platform/host/testing/TestHost';
import { setLogSink } from '#platform/log';
import { random, seedRandom } from '#platform/random';
import { resetAll } from '#platform/reset';
import * as MsgNewbie from '#wire/MsgNewbie';
import { allMessages } from '#wire/protocol';
import { CountedBuffer, damaged, sampleFrame } from '#wire/testing/sample';
import { testContent } from '#world/content/build/testContent';
import { documents } from '#world/content/tables/documents';
import { Tables } from '#world/game/Tables';
import { RawClient } from '#world/game/testing/RawClient';
import { TestWorld } from '#world/game/testing/TestWorld';

const ROUND = 1000;

/**
 * Sends damaged messages to a client in the game, and to its server. None may throw or be read beyond its end. After each thousand
 * messages, the client must still be able to communicate with its server. The same seed gives the same messages.
 */
export async function soak(frames = 100_000, seed = 1): Promise<string> {
  useTestHost();
  resetAll();
  const world = await TestWorld.start({ tables: new Tables(documents()) }, testContent());
  await world.enter('ada');
  const { uid, token } = world.launcher.accounts.enter('bob');
  const stranger = new RawClient(world.game).logIn(uid, { token }).say(MsgNewbie.create, { name: 'bob', lookFace: 101000 });
  setLogSink(() => {});
  seedRandom(seed);
  for (let n = 0; n < frames; n++) {
    const { name, layout } = allMessages[Math.floor(random() * allMessages.length)];
    const frame = damaged(sampleFrame(layout, random), random);
    try {
      if (layout.side === 'client') stranger.sayFrame(frame);
      else read(frame);
    } catch (error) {
      throw new Error(`frame ${n} of seed ${seed}, ${name}, ${Buffer.from(frame).toString('hex')}`, { cause: error });
    }
    if (n % ROUND === ROUND - 1) await talk(world);
  }
  const crash = world.serverLog.find((line) => line.includes('\n    at '));
  if (crash) throw new Error(`seed ${seed}, on the server: ${crash}`);
  return `${frames} frames of seed ${seed}`;
}

function read(frame: Uint8Array): void {
  const buf = new CountedBuffer(frame);
  PreProcessMsg(buf);
  if (buf.reads > buf.allowed) throw new Error(`${buf.reads} reads in ${buf.size} bytes`);
}

/**
 * Checks that the client still gets answers. Some messages correctly end a session, or make it impossible to resume. But the player must
 * always be able to return to the game, if necessary through the login.
 */
async function talk(world: TestWorld): Promise<void> {
  for (let tries = 0; tries < 5; tries++) {
    if (tries > 2) await world.logOut();
    await world.comeBack('ada');
    const { logTime } = TimeSeviceGet.Ins;
    MsgTimeSyn.CreateGetTime().send();
    await world.pass(10_000);
    if (TimeSeviceGet.Ins.logTime !== logTime) return;
  }
  throw new Error('the client gets no answers any more');
}
