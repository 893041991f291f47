import { gGameCfg } from '#core/host/GameCfg';
import { page } from '#core/host/page';
import { onReset } from '#platform/reset';
import { resources } from '#platform/resource/ResourceManager';
import { setLineSplitPattern } from '#platform/text/splitWords';
import { Label } from '#platform/ui/Label';
import { registerComponent } from '#platform/ui/properties';
import { FSBase } from '../minigame/FSBase';
import { ExtThemProcessor } from './ExtThemProcessor';
import { gGameVCL } from './gGameVCL';
import { MergeJsonZipProcessor } from './MergeJsonZipProcessor';
import { watchOrientation } from './watchOrientation';
import { ZXLabel } from './ZXLabel';

onReset(() => registerComponent('Label', Label));

/** The channel that is played in portrait only, and says so. */
const PORTRAIT_CHANNEL = 157;

/** What the client installs to load its resources: here, in a page. */
export class PLTBase {
  FS = new FSBase();

  /** Skins of the game's own controls wait for the game's code. */
  constructor(private readonly boot: { AwaitLoadExtCode(callback: () => void): void }) {}

  async Init(): Promise<void> {
    await this.FS.Init();
    this.InitBase();
    resources.useProcessor('mergeJsonZip', new MergeJsonZipProcessor());
  }

  InitBase(): void {
    resources.versions = gGameVCL;
    resources.useProcessor('tjson', new ExtThemProcessor((done) => this.boot.AwaitLoadExtCode(done)));
    this.InitRuvel();
    this.InitWordWrap();
  }

  InitRuvel(): void {
    if (gGameCfg.sdkType === PORTRAIT_CHANNEL) watchOrientation();
  }

  InitWordWrap(): void {
    if (page.ZX_WORD_WARP_REG) setLineSplitPattern(page.ZX_WORD_WARP_REG);
    if (!page.ZX_WORD_WRAP) return;
    registerComponent('Label', ZXLabel);
    // Tips, speech bubbles and translated labels are not made from that class.
    Label.wrapsWords = true;
  }

  /** Mini-games carry the first manifest along. */
  mapPackagedManifest(_manifest: string): void {}

  /** The same for the picture of the first screen. */
  mapPackagedLogo(): void {}
}
