import type { Page } from './Page';

const TICK_MS = 50;
const BACKGROUND_COLOUR = '#1b1a20';
const DIM = '#08081cc0';
const BACKGROUND = 'resource/loading/res/idx_bg2.jpg';
const HANDHELD = /Android|webOS|iPhone|iPad|iPod|BlackBerry|IEMobile|Opera Mini/i;

/**
 * The page's own loading screen, which is shown until the engine runs. The real progress is unknown, so the bar follows a time curve: fast
 * at first, then slower and slower towards 100 %.
 */
export class ZXIndexLoading {
  private loadTime = 0;
  private loadInter = 0.02;
  private loadpercent = 0;
  private loadingInterID?: number;

  constructor(private readonly page: Page) {}

  begin(): void {
    this.adapterScr();
    this.page.addEventListener?.('resize', this.adapterScr);
    this.showPro(0);
    this.loadingInterID = this.page.setInterval?.(() => this.loadCodeAndRes(), TICK_MS) as number | undefined;
  }

  /** Removes the loading screen and adds a background behind the game. */
  end(): void {
    this.stop();
    this.page.removeEventListener?.('resize', this.adapterScr);
    const overlay = this.element('loadingUi');
    if (overlay) {
      overlay.style.display = 'none';
      overlay.remove();
    }
    this.setBackground();
  }

  /** Called when the start has failed. Shows a button for a new start, and the reason if the player can do something about it. */
  fail(reason = ''): void {
    this.stop();
    const notice = this.element('loadingNotice');
    if (notice) notice.textContent = reason;
    const retry = this.element('loadingRetry');
    if (retry) retry.hidden = false;
  }

  /** Fits the block into the window. */
  readonly adapterScr = (): void => {
    const block = this.element('loadingShow');
    if (!block) return;
    const root = this.page.document?.documentElement;
    const width = this.page.innerWidth || root?.clientWidth || 0;
    const height = this.page.innerHeight || root?.clientHeight || 0;
    const scale = Math.min(width / block.offsetWidth, height / block.offsetHeight);
    block.style.left = `${(width - block.offsetWidth * scale) / 2}px`;
    block.style.top = `${(height - block.offsetHeight * scale) / 2}px`;
    block.style.transform = `scale(${scale})`;
  };

  showPro(percent: number): void {
    const bar = this.element('loadingBar');
    if (bar) bar.style.width = `${percent}%`;
    const text = this.element('proPer');
    if (text) text.textContent = `${percent.toFixed(2)}%`;
  }

  private loadCodeAndRes(): void {
    if (this.loadpercent < 100) {
      this.loadTime += this.loadInter;
      const growth = Math.exp(2 * this.loadTime);
      this.loadpercent = (100 * (growth - 1)) / (growth + 1);
      if (this.loadpercent >= 99) this.loadInter = 0.005;
    }
    this.showPro(this.loadpercent);
  }

  private stop(): void {
    this.page.clearInterval?.(this.loadingInterID);
  }

  private setBackground(): void {
    const body = this.page.document?.body;
    if (!body) return;
    const picture = this.page.ZXUseBgImg && !HANDHELD.test(this.page.navigator?.userAgent ?? '');
    if (!picture || !this.addBackgroundPicture(body)) body.style.backgroundColor = BACKGROUND_COLOUR;
  }

  /** Adds the background picture. Returns false if this fails. */
  private addBackgroundPicture(body: HTMLElement): boolean {
    if (this.element('game_bg')) return true;
    try {
      const layer = body.ownerDocument.createElement('div');
      layer.id = 'game_bg';
      // The picture is darkened, so that it does not distract from the game. The colour is visible until the picture is loaded.
      const background = `linear-gradient(${DIM}, ${DIM}), url("${BACKGROUND}") no-repeat center top / cover ${BACKGROUND_COLOUR}`;
      layer.style.cssText = `position:absolute;inset:0;background:${background};pointer-events:none`;
      body.insertBefore(layer, body.firstChild);
      return true;
    } catch {
      return false;
    }
  }

  private element(id: string): HTMLElement | null {
    return this.page.document?.getElementById(id) ?? null;
  }
}
