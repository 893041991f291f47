import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Samples } from './synth';

/** Music comes with the first map, so it must be light. */
const MUSIC_FROM_SEC = 10;

export async function toMp3(sound: Samples): Promise<Uint8Array> {
  const bitrate = sound.length > MUSIC_FROM_SEC * RATE ? 32 : 64;
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate });
  // The encoder uses its buffer again for the next piece.
  const pieces = [Buffer.from(encoder.encode([sound]))];
  pieces.push(Buffer.from(encoder.finalize()));
  return Buffer.concat(pieces);
}
