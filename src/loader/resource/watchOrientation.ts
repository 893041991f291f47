/*
 * Shows a full-screen picture while the phone is on its side and removes it when it is upright,
 * checking once at the start and after each turn.
 */
import { setTimeOut } from '#platform/time/Ticker';

const SETTLE_MS = 300;
const PICTURE = 'resource/assets/ui/preload/screen_tips.png';

/** Covers the page while the phone is in landscape, and asks the player to turn it. */
export function watchOrientation(): void {
  const { window, document } = globalThis as Partial<typeof globalThis>;
  if (!window || !document) return;
  let cover: HTMLElement | undefined;
  const check = () => {
    // Landscape is 90 or -90. Where the property is undefined the result is NaN, and the page
    // stays uncovered.
    const onItsSide = Math.abs(window.orientation) === 90;
    // The element is created once and reused, so repeated checks never stack covers.
    if (onItsSide) document.body.appendChild((cover ??= makeCover(document)));
    else cover?.remove();
  };
  const checkSoon = () => void setTimeOut(check, undefined, SETTLE_MS);
  window.addEventListener('onorientationchange' in window ? 'orientationchange' : 'resize', checkSoon);
  checkSoon();
}

function makeCover(document: Document): HTMLElement {
  const cover = document.createElement('div');
  cover.style.cssText = `position:fixed;inset:0;z-index:99999;background:#000 url(${PICTURE}) center/auto 100% no-repeat`;
  return cover;
}
