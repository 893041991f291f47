import { createMp3Encoder } from 'wasm-media-encoders';
import { RATE, type Samples } from './synth';

export async function toMp3(sound: Samples, bitrate: 48 | 64 = 64): Promise<Uint8Array> {
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate });
  // The encoder uses its buffer again for the next piece.
  const pieces = [Buffer.from(encoder.encode([sound]))];
  pieces.push(Buffer.from(encoder.finalize()));
  return Buffer.concat(pieces);
}
