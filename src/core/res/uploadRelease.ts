import { gRemoteGameCfg } from '#core/host/RemoteGameCfg';
import { type BitmapData, onBitmapDataUploaded } from '#platform/display/Texture';
import { onReset } from '#platform/reset';
import { GetTime } from '#platform/time/clock';
import { frameLoop } from '#platform/time/FrameLoop';

const PASS_MS = 200;
const MOST_A_PASS = 50;
/** How many milliseconds a picture that is not drawn stays in the graphics device. */
const updWebGLDT = 3000;

/** The pictures in the graphics device, in the order of their uploads. */
const uploaded = new Set<BitmapData>();
let preST = 0;

onBitmapDataUploaded((data) => uploaded.add(data));
frameLoop.on('cleanUp', () => releaseUploads(GetTime()));
onReset(() => {
  uploaded.clear();
  preST = 0;
});

/** Removes pictures from the graphics device that were not drawn for a while, the newest uploads first. */
function releaseUploads(now: number): void {
  if (now - preST < PASS_MS) return;
  preST = now;
  const age = gRemoteGameCfg.updWebGLCD || updWebGLDT;
  let released = 0;
  for (const data of [...uploaded].reverse()) {
    if (data.upload && now - data.upload.lastDrawn < age) continue;
    uploaded.delete(data);
    data.upload?.release();
    if (++released === MOST_A_PASS) return;
  }
}
