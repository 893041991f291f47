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

/** The channel that asks the player to turn the phone to portrait. */
const PORTRAIT_CHANNEL = 157;

/** Installs everything that loads resources in a page. */
export class PLTBase {
  FS = new FSBase();

  /** `boot` tells when the game's code is loaded. Skins with the game's own controls need it. */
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
    // This is also set for the base class, because tips, speech bubbles and translated labels do not use `ZXLabel`.
    Label.wrapsWords = true;
  }

  /** Does nothing in a page. Mini-games contain the first manifest. */
  mapPackagedManifest(_manifest: string): void {}

  /** Does nothing in a page. Mini-games contain the picture of the first screen. */
  mapPackagedLogo(): void {}
}
