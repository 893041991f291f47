/*
 * Tests the sound players and the background music on a test host whose clock moves only with
 * `advance`. Requested sounds load when `serveFiles` answers, so a test can act between request
 * and arrival. The outcome is read from `testHost.playing` through `playing()`, which turns each
 * entry into a name, a start offset and a mark for endless play. Single sounds go through the
 * three effect players; music follows `MapBgSoundMgr`, driven by direct calls and by game events.
 */
import { beforeEach, describe, expect, it, vi } from 'vitest';
import { InitGameCfg } from '#core/host/GameCfg';
import { Observer } from '#core/host/Observer';
import { testHost } from '#platform/host/testing/TestHost';
import { resources } from '#platform/resource/ResourceManager';
import { serveFiles } from '#platform/resource/testing/serveFiles';
import { Evt } from '#wire/Evt';
import { UserData } from '#wire/UserData';
import { BattleMgr } from '../battle/flow/BattleMgr';
import { UserDataMgr } from '../model/UserDataMgr';
import { CardSoundEftMgr } from './CardSoundEftMgr';
import { MapBgSoundMgr, SoundEnv } from './MapBgSoundMgr';
import { UISoundEftMgr } from './UISoundEftMgr';
import { UISoundNotStopEftMgr } from './UISoundNotStopEftMgr';

/** Each sound is as long as its place in this list, and is told by that. */
const SOUNDS = ['', 'r3_mp3', 'r7_mp3', 'r8_mp3', 'a_mp3', 'b_mp3'];
/**
 * The size carries the identity: `a_mp3` is at place 4, gets 4000 bytes and is reported as 4
 * seconds long, which `playing` uses as the index back into `SOUNDS`. Two entries of one length
 * could not be told apart.
 */
const files = Object.fromEntries(SOUNDS.map((name, i) => [name, new Uint8Array(i * 1000)]));

/**
 * Loading only places the requests; the sounds are there once `serveFiles` has answered, so the
 * result must be awaited before a test counts on immediate play.
 */
const load = async (...names: string[]) => {
  for (const name of names) resources.load(name, () => {});
  await serveFiles(files);
};
/**
 * The offset is the one at which the sound was started, not how far it has got. Thus a track that
 * has run for 700 ms still reads `from 0.0`.
 */
const playing = () =>
  testHost.playing.map(({ sound, start, plays }) => `${SOUNDS[sound.seconds]} from ${start.toFixed(1)}${plays ? '' : ' for ever'}`);

// The empty name at place 0 is left out of the manifest; it is there so that no real sound has
// length 0.
beforeEach(() => {
  resources.addManifest({ items: SOUNDS.slice(1).map((name) => ({ name, url: name, type: 'sound' })) });
  MapBgSoundMgr.Ins.Init();
});

describe('single sounds', () => {
  it('cut off the last one of their player only, unless they may overlap', async () => {
    await load('a_mp3', 'b_mp3');
    // The first player's `a_mp3` gives way to its own `b_mp3`, while the second player keeps both.
    // That leaves three sounds, and shows that the second player does not silence the first.
    for (const player of [UISoundEftMgr.Ins, UISoundNotStopEftMgr.Ins]) for (const sound of ['a_mp3', 'b_mp3']) player.PlayEft(sound);
    expect(playing()).toEqual(['b_mp3 from 0.0', 'a_mp3 from 0.0', 'b_mp3 from 0.0']);
  });

  it('of the interface are not played late, those of heroes are when they still fit', async () => {
    UISoundEftMgr.Ins.PlayEft('a_mp3');
    CardSoundEftMgr.Ins.PlayEft('a_mp3');
    // This second request comes while `a_mp3` is still loading and takes its place, so just one
    // late hero sound is heard after the files arrive.
    CardSoundEftMgr.Ins.PlayEft('b_mp3');
    await serveFiles(files);
    expect(playing()).toEqual(['b_mp3 from 0.0']);
    // The file is loaded by now, so the interface sound plays at once and joins the `b_mp3` that
    // is still sounding.
    UISoundEftMgr.Ins.PlayEft('a_mp3');
    expect(playing()).toHaveLength(2);
  });

  it('that were still loading when the game went to the background, or when the player wanted no more, are not heard', async () => {
    const music = MapBgSoundMgr.Ins;
    // `meanwhile` runs between the request and the arrival of the file, which is the moment that
    // this test is about.
    const late = async (key: string, meanwhile: () => void) => {
      CardSoundEftMgr.Ins.PlayEft(key);
      meanwhile();
      await serveFiles(files);
      return playing();
    };
    expect(await late('a_mp3', () => music.OnPause())).toEqual([]);
    music.OnResume();
    // Uses the other sound because `a_mp3` has been loaded by the first case and would no longer
    // arrive late.
    expect(await late('b_mp3', () => music.SoundEft_Switch(false))).toEqual([]);
  });

  it('are off while the player or the host wants none, and in the background', async () => {
    await load('a_mp3');
    const sounds = () => {
      UISoundEftMgr.Ins.PlayEft('a_mp3');
      // `splice(0)` empties the list as it counts, so each call reports just its own sound.
      return testHost.playing.splice(0).length;
    };
    const music = MapBgSoundMgr.Ins;
    expect(sounds()).toBe(1);
    music.SoundEft_Switch(false);
    expect([sounds(), UserDataMgr.Ins.GetData(UserData.soundsOff)]).toEqual([0, 1]);
    music.SoundEft_Switch(true);
    music.OnPause();
    expect(sounds()).toBe(0);
    music.OnResume();
    expect(sounds()).toBe(1);
    InitGameCfg({ soundOn: false });
    music.SoundEft_Switch(false);
    // With sound off by the host, the player's switch is not stored: the value stays at the 0 left
    // by switching on above, where line-for-line the same call gave 1 before.
    expect([sounds(), UserDataMgr.Ins.GetData(UserData.soundsOff)]).toEqual([0, 0]);
  });
});

describe('music', () => {
  // The promise is returned, so the runner waits until all three tracks are loaded and no music
  // test depends on loading time.
  beforeEach(() => load('r3_mp3', 'r7_mp3', 'r8_mp3'));

  it('comes back from the background with the new track when it left during a change', () => {
    const music = MapBgSoundMgr.Ins;
    music.PlaySound(SoundEnv.mainMap);
    // The pause comes before any time has passed, in the middle of the change from `r3_mp3` to
    // `r8_mp3`. Coming back must start the new track, not the old one.
    music.PlaySound(SoundEnv.adventure);
    music.OnPause();
    expect(playing()).toEqual([]);
    music.OnResume();
    expect(playing()).toEqual(['r8_mp3 from 0.0 for ever']);
  });

  it('waits for a player who has left the page while he was entering the game', () => {
    const music = MapBgSoundMgr.Ins;
    music.OnPause();
    Observer.dispatchEvent(Evt.gameEntered);
    expect(playing()).toEqual([]);
    music.OnResume();
    expect(playing()).toEqual(['r3_mp3 from 0.0 for ever']);
  });

  it('follows the player, and takes up the main track where it stopped', () => {
    const music = MapBgSoundMgr.Ins;
    music.PlaySound(SoundEnv.serverChoice);
    expect(playing()).toEqual([]);
    Observer.dispatchEvent(Evt.gameEntered);
    testHost.advance(700);
    music.PlaySound(SoundEnv.entrance);
    // The old track is still there right after the request; the new one is seen after the clock
    // has moved 400 ms.
    expect(playing()).toEqual(['r3_mp3 from 0.0 for ever']);
    testHost.advance(400);
    expect(playing()).toEqual(['r7_mp3 from 0.0 for ever']);
    music.PlaySound(SoundEnv.mainMap);
    testHost.advance(400);
    // `r3_mp3` had run for 700 ms when the change was asked for, and that position is kept. The
    // time of the change itself does not count.
    expect(playing()).toEqual(['r3_mp3 from 0.7 for ever']);
    Observer.dispatchEvent(Evt.relogin);
    music.OnPause();
    music.OnResume();
    // After a relogin there is no track to resume, so a pause and a return must stay silent.
    expect(playing()).toEqual([]);
  });

  it('changes for battles away from the main line', () => {
    Observer.dispatchEvent(Evt.gameEntered);
    const battle = (type: number) => {
      vi.spyOn(BattleMgr.Ins, 'GetBtlMap').mockReturnValue({ sk_activity_type: type } as never);
      Observer.dispatchEvent(Evt.battleShowStarts);
      testHost.advance(400);
      const during = playing();
      Observer.dispatchEvent(Evt.battleShowCleanedUp);
      testHost.advance(400);
      // Takes the first track during and after the battle, and cuts each to its first two
      // characters, such as `r8`. Silence would make `track` undefined and fail the test.
      return [during, playing()].map(([track]) => track.slice(0, 2));
    };
    // Type 0 keeps the main track; type 27 switches to `r8` and goes back to `r3` after the
    // clean-up.
    expect([battle(0), battle(27)]).toEqual([
      ['r3', 'r3'],
      ['r8', 'r3'],
    ]);
  });

  it('stops in the background and goes on there; switched off it stays off, also in the next run', () => {
    const music = MapBgSoundMgr.Ins;
    Observer.dispatchEvent(Evt.gameEntered);
    testHost.advance(500);
    music.OnPause();
    expect(playing()).toEqual([]);
    music.OnResume();
    expect(playing()).toEqual(['r3_mp3 from 0.5 for ever']);
    // The browser may hold sound back until the player touches the page again.
    expect(testHost.playing[0].isMusic).toBe(true);
    music.Music_Switch(false);
    // A new track is asked for on purpose: being switched off must also hold for later requests.
    music.PlaySound(SoundEnv.adventure);
    testHost.advance(400);
    expect([playing(), testHost.store.get('bgMsOn')]).toEqual([[], '0']);
  });
});
