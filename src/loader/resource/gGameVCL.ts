import { gGameCfg } from '#core/host/GameCfg';
import { onReset } from '#platform/reset';
import type { VersionController } from '#platform/resource/ResourceManager';

/** Knows the real address of each file in this release. */
class GameVersions implements VersionController {
  private readonly versions = new Map<string, string>();
  private readonly localFiles = new Map<string, string>();

  /** Adds a table of addresses and their real addresses, which is a part of themes and skin lists. */
  AddVCS(table: unknown): void {
    for (const [address, versioned] of Object.entries((table ?? {}) as Record<string, unknown>))
      if (typeof versioned === 'string') this.versions.set(address, versioned);
  }

  getVirtualUrl(address: string): string {
    const local = this.localFiles.get(address);
    if (local !== undefined) return local;
    const versioned = this.versions.get(address) ?? address;
    // Mini-games only contain their code. Everything else is on the resource server.
    const isRemote = gGameCfg.UseCache && versioned.startsWith('resource/');
    return isRemote ? gGameCfg.resurl + versioned : versioned;
  }

  /** The resource path for a file that is packaged with a mini-game. */
  GetLocalFileRESPath(file: string): string {
    return file;
  }

  /** Replaces the resource at a path by a packaged file. */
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
