import { gGameCfg } from '#core/host/GameCfg';
import { resources } from '#platform/resource/ResourceManager';
import { FSXYX } from '../minigame/FSXYX';
import { miniGameProcessors } from '../minigame/processors';
import { gGameVCL } from './gGameVCL';
import { PLTBase } from './PLTBase';

const DEFAULT_LOGO = 'logo_1_93d758e9.jpg';
/** The path of the logo in the mini-game's own package. */
const PACKAGED_LOGO = 'innerRes/assets/ui/jpg/4s_jpg016.jpg';

/** Installs everything that loads resources on a mini-game host, where they are stored in the file cache. */
export class WXPLT extends PLTBase {
  override FS = new FSXYX();

  override async Init(): Promise<void> {
    await this.FS.Init();
    this.InitBase();
    for (const [type, processor] of Object.entries(miniGameProcessors(this.FS))) resources.useProcessor(type, processor);
  }

  override mapPackagedManifest(manifest: string): void {
    gGameVCL.SetLocalVCS(gGameVCL.GetLocalFileRESPath(manifest), manifest);
  }

  override mapPackagedLogo(): void {
    const logo = `resource/assets/ui/preload/${gGameCfg.logoJpg || DEFAULT_LOGO}`;
    gGameVCL.SetLocalVCS(logo, gGameCfg.CodeAssetPre + PACKAGED_LOGO);
  }
}
