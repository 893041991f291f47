import '../host/miniGame/globals';
import { expect, it, vi } from 'vitest';
import { host } from '../host/Host';
import type { MiniGameServices } from '../host/miniGame/MiniGameServices';
import { TouchEvents, type TouchPoint } from '../input/TouchEvent';
import { setLogSink } from '../log';
import { startMiniGameEngine } from './MiniGameEngine';

it('enables sound by a touch, and lets go of the finger when the player leaves', async () => {
  const heard: Record<string, (event?: unknown) => void> = {};
  const on = (name: string) => (listener: (event: never) => void) => {
    heard[name] = listener as () => void;
  };
  const api: MiniGameServices = { onTouchStart: on('touch'), onHide: on('hide') };
  // The engine waits for the first frame, and no other is needed here.
  vi.stubGlobal('requestAnimationFrame', vi.fn().mockImplementationOnce(queueMicrotask));
  // Without a canvas nothing is drawn, which is reported.
  setLogSink(() => {});
  const screenAdapter = { calculateStageSize: () => ({ stageWidth: 720, stageHeight: 1280, displayWidth: 360, displayHeight: 640 }) };
  const stage = await startMiniGameEngine({ api, screenAdapter });
  const log: string[] = [];
  vi.spyOn(host.sounds, 'unlock').mockImplementation(() => log.push('sound'));
  for (const type of [TouchEvents.BEGIN, TouchEvents.END])
    stage.addEventListener(type, (event) => log.push(`${type} ${(event as TouchPoint).stageX}`));
  // TikTok gives the place on the screen, WeChat that in the window.
  heard.touch({ changedTouches: [{ identifier: 0, screenX: 10, screenY: 10 }] });
  heard.hide();
  expect(log).toEqual(['sound', `${TouchEvents.BEGIN} 10`, `${TouchEvents.END} 10`]);
});
