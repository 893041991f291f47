/** Makes the page's services available to tests. */
import { host, useHost } from '#platform/host/Host';
import { pageHost } from '#platform/host/page/pageHost';
import { frameLoop } from '#platform/time/FrameLoop';

useHost(pageHost());
const step = () => {
  frameLoop.step();
  requestAnimationFrame(step);
};
step();
Object.assign(window, { host });
