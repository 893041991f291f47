import { describe, expect, it } from 'vitest';
import { FakePage } from './testing/FakePage';
import { ZXIndexLoading } from './ZXIndexLoading';

function loading() {
  const page = new FakePage();
  const [overlay, block, bar, text] = ['loadingUi', 'loadingShow', 'loadingBar', 'proPer'].map((id) => page.document.addById(id));
  const screen = new ZXIndexLoading(page.asPage);
  screen.begin();
  return { page, screen, overlay, block, bar, text };
}

describe('the page loading screen', () => {
  it('rises fast, then creeps, and never passes 100 %', () => {
    const { page, bar, text } = loading();
    const shown = [text.textContent];
    for (const ticks of [1, 9, 10, 30, 50, 33, 10_000, 80_000]) {
      page.tick(ticks);
      shown.push(text.textContent);
    }
    expect(shown).toEqual(['0.00%', '2.00%', '19.74%', '37.99%', '76.16%', '96.40%', '99.03%', '100.00%', '100.00%']);
    expect(bar.style.width).toBe('100%');
  });

  it('fits its block into the window, also after a resize, until it ends', () => {
    const { page, screen, overlay, block } = loading();
    expect(block.style).toMatchObject({ left: '0px', top: '80px', transform: 'scale(0.5)' });
    page.innerWidth = 1440;
    page.innerHeight = 1280;
    page.raise('resize');
    expect(block.style).toMatchObject({ left: '360px', top: '0px', transform: 'scale(1)' });
    screen.end();
    page.innerWidth = 720;
    page.raise('resize');
    expect(block.style.left).toBe('360px');
    expect(overlay.parent).toBeUndefined();
  });

  it.each([
    [true, 'Desktop', 'game_bg', undefined],
    [true, 'an iphone', '', '#1b1a20'],
    [false, 'Desktop', '', '#1b1a20'],
  ])('leaves a background: picture %s on %s', (ZXUseBgImg, userAgent, first, colour) => {
    const { page, screen } = loading();
    Object.assign(page, { ZXUseBgImg });
    page.navigator.userAgent = userAgent;
    screen.end();
    screen.end();
    expect(page.document.body.children.filter((c) => c.id === 'game_bg').length).toBe(first ? 1 : 0);
    expect(page.document.body.firstChild?.id === 'game_bg').toBe(!!first);
    expect(page.document.body.style.backgroundColor).toBe(colour);
  });
});
