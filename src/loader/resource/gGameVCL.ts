import { gGameCfg } from '#core/host/GameCfg';
import { onReset } from '#platform/reset';
import type { VersionController } from '#platform/resource/ResourceManager';

/** Knows under which address each file of this release really lies. */
class GameVersions implements VersionController {
  private readonly versions = new Map<string, string>();
  private readonly localFiles = new Map<string, string>();

  /** A table of addresses and where they lie in this release, as themes and skin lists bring it along. */
  AddVCS(table: unknown): void {
    for (const [address, versioned] of Object.entries((table ?? {}) as Record<string, unknown>))
      if (typeof versioned === 'string') this.versions.set(address, versioned);
  }

  getVirtualUrl(address: string): string {
    const local = this.localFiles.get(address);
    if (local !== undefined) return local;
    const versioned = this.versions.get(address) ?? address;
    // Mini-games bring only their code along; everything else lies on the resource server.
    const isRemote = gGameCfg.UseCache && versioned.startsWith('resource/');
    return isRemote ? gGameCfg.resurl + versioned : versioned;
  }

  /** Under which path a file that is packaged with a mini-game is asked for. */
  GetLocalFileRESPath(file: string): string {
    return file;
  }

  /** From now on the resource at that path comes from the packaged file. */
  SetLocalVCS(path: string, localFile: string): void {
    this.localFiles.set(path, localFile);
  }

  clear(): void {
    this.versions.clear();
    this.localFiles.clear();
  }
}

export const gGameVCL = new GameVersions();

onReset(() => gGameVCL.clear());
