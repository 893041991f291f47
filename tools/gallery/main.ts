/** The gallery shows every component of the client in use, with a page for each kind. `npm start` serves it at /gallery. */
import { PageEngine, type ScreenAdapter } from '#platform/engine/PageEngine';
import { useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { Gallery } from './Gallery';
import { loadSamples } from './samples';

declare global {
  interface ImportMeta {
    glob(files: string, options: { eager: true }): unknown;
  }
}

import.meta.glob('./pages/*.ts', { eager: true });

/** On a phone the stage is 720 units wide, as in the game. Larger screens show more, and nothing larger. */
const adapter: ScreenAdapter = {
  calculateStageSize(_mode, width, height) {
    const scale = Math.min(1, width / 720);
    return {
      stageWidth: Math.round(width / scale),
      stageHeight: Math.round(height / scale),
      displayWidth: width,
      displayHeight: height,
    };
  },
};

useHost(pageHost());
document.body.style.cssText = 'margin:0;height:100vh;height:100dvh;overflow:hidden;background:#161a22';
PageEngine.start({ player: document.body, screenAdapter: adapter, canvasScaleFactor: window.devicePixelRatio }).then(async (engine) => {
  await loadSamples();
  const gallery = new Gallery(engine);
  engine.stage.addChild(gallery);
  Object.assign(window, { gallery });
  gallery.open(decodeURIComponent(location.hash.slice(1)));
});
