import { createMp3Encoder } from 'wasm-media-encoders';
import { isMusic, RATE, type Samples } from './synth';

/** The samples of a frame, and the silence with which the encoder begins. */
const FRAME = 576;
const DELAY = 576;

export async function toMp3(sound: Samples): Promise<Uint8Array> {
  // Music comes with the first map, so it must be light.
  const bitrate = isMusic(sound) ? 32 : 64;
  const encoder = await createMp3Encoder();
  encoder.configure({ sampleRate: RATE, channels: 1, bitrate });
  // The encoder uses its buffer again for the next piece.
  const pieces = [Buffer.from(encoder.encode([sound]))];
  pieces.push(Buffer.from(encoder.finalize()));
  const frames = Buffer.concat(pieces);
  const count = Math.round((frames.length * RATE) / (bitrate * 125 * FRAME));
  return Buffer.concat([lengthFrame(count, count * FRAME - DELAY - sound.length), frames]);
}

/**
 * A silent frame that tells players how much silence the encoder has added at both ends. Without it, music would stumble whenever it begins
 * again, and all sounds would come late.
 */
function lengthFrame(frames: number, padding: number): Buffer {
  const frame = Buffer.alloc(208);
  // One channel at 22050 Hz, like the sounds, and 64 kbit/s.
  frame.set([0xff, 0xf3, 0x80, 0xc4]);
  frame.write('Info', 13);
  // The next field is the number of frames.
  frame.writeUInt32BE(1, 17);
  frame.writeUInt32BE(frames, 21);
  frame.write('LAME3.100', 25);
  frame.writeUIntBE(DELAY * 0x1000 + padding, 46, 3);
  // Some players believe the frame only with its checksum.
  frame.writeUInt16BE(crc16(frame.subarray(0, 59)), 59);
  return frame;
}

function crc16(bytes: Uint8Array): number {
  let crc = 0;
  for (const byte of bytes) {
    crc ^= byte;
    for (let bit = 0; bit < 8; bit++) crc = (crc >> 1) ^ (crc & 1 ? 0xa001 : 0);
  }
  return crc;
}
