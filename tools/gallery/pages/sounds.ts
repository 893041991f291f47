/*
 * Computes two short melodies as WAV files in memory, has the host decode them, and plays one as
 * music and the other as an effect. The music's controls share a channel and the position where it
 * last stopped, so that playing goes on from there. Until decoding is done, the buttons have no
 * sound to play.
 */
import { Events } from '#platform/events/GameEvent';
import { host } from '#platform/host/Host';
import { Sound, type SoundChannel } from '#platform/sound/Sound';
import { Tween } from '#platform/tween/Tween';
import { button, colors, column, label, row } from '../look';
import { page } from '../page';

const RATE = 22_050;

/** A sound file with a few notes that fade out. */
function melody(notes: readonly number[], seconds: number): Uint8Array {
  const samples = Math.round(notes.length * seconds * RATE);
  // The header takes 44 bytes and each sample two. Eight notes of 0.3 seconds make 52,920 samples
  // and thus 105,884 bytes.
  const file = new DataView(new ArrayBuffer(44 + samples * 2));
  const text = (at: number, letters: string) => {
    for (let i = 0; i < letters.length; i++) file.setUint8(at + i, letters.charCodeAt(i));
  };
  text(0, 'RIFF');
  // WAV numbers are little-endian, hence the true. This size leaves out the first 8 bytes of the
  // file: 44 - 8 = 36, plus the samples.
  file.setUint32(4, 36 + samples * 2, true);
  text(8, 'WAVEfmt ');
  // The format block: 16 bytes long, uncompressed, one channel, then samples and bytes per second,
  // bytes per sample and bits per sample. These must agree with RATE and with setInt16 below.
  file.setUint32(16, 16, true);
  file.setUint16(20, 1, true);
  file.setUint16(22, 1, true);
  file.setUint32(24, RATE, true);
  file.setUint32(28, RATE * 2, true);
  file.setUint16(32, 2, true);
  file.setUint16(34, 16, true);
  text(36, 'data');
  file.setUint32(40, samples * 2, true);
  for (let i = 0; i < samples; i++) {
    const time = i / RATE;
    const age = time % seconds;
    const wave = Math.sin(2 * Math.PI * notes[Math.floor(time / seconds)] * time);
    // Each note rises within 5 ms, which avoids a click, and then decays; after 0.3 seconds about
    // a sixth is left. The peak of 9000 stays well inside 16 bits.
    file.setInt16(44 + i * 2, wave * 9000 * Math.min(1, age * 200) * Math.exp(-age * 6), true);
  }
  return new Uint8Array(file.buffer);
}

page('Sounds', 'Browsers keep silent until the first touch.', (show) => {
  const state = label('Loading.', { textColor: colors.quiet });
  let music: Sound | undefined;
  let chime: Sound | undefined;
  let channel: SoundChannel | undefined;
  let stoppedAt = 0;
  host.sounds.decode(melody([440, 554, 659, 554, 494, 587, 740, 587], 0.3)).then((data) => {
    music = new Sound(data);
    state.text = `${data.seconds.toFixed(1)} seconds of music.`;
  });
  host.sounds.decode(melody([1320, 1760], 0.12)).then((data) => {
    chime = new Sound(data);
  });

  const stop = () => {
    // The position is read before the channel goes. Without a channel the old position stays, so
    // stopping twice loses nothing.
    stoppedAt = channel?.position ?? stoppedAt;
    // Ends a running fade, which would otherwise go on changing a channel that is no longer used.
    if (channel) Tween.removeTweens(channel);
    channel?.stop();
    channel = undefined;
  };
  const play = () => {
    // Saves the position and keeps a second tap from starting the music twice.
    stop();
    channel = music?.playMusic(stoppedAt);
  };
  const loudness = (volume: number) => () => channel && Tween.get(channel).to({ volume }, 800);
  const controls = column([
    state,
    row([button('Play on', play), button('Stop', stop)]),
    row([button('Fade out', loudness(0)), button('Fade in', loudness(1))]),
  ]);
  controls.addEventListener(Events.REMOVED_FROM_STAGE, stop);
  show('Music without end', controls);

  const ended = label('', { textColor: colors.quiet });
  const ring = () =>
    chime?.play(0, 3).addEventListener(Events.SOUND_COMPLETE, () => {
      ended.text = 'Rung three times.';
    });
  show('An effect', row([button('Ring', ring), ended], { verticalAlign: 'middle' }));
});
