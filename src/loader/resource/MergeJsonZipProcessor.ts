import { log } from '#core/host/log';
import { fields } from '#platform/resource/checked';
import type { Processor } from '#platform/resource/processors';
import { ResourceError } from '#platform/resource/ResourceError';
import type { ResourceItem } from '#platform/resource/ResourceItem';
import type { ResourceManager } from '#platform/resource/ResourceManager';
import { unzip } from '#platform/resource/zip';

/** Loads an archive with many tables. The item "cfgjson_zip" contains the file "cfgjson", whose members are the tables. */
export class MergeJsonZipProcessor implements Processor {
  /** How often each item was damaged. */
  private readonly damaged = new Map<string, number>();

  async load(item: ResourceItem, manager: ResourceManager): Promise<unknown> {
    const bytes = await manager.readAs(this.pastCaches(item, manager), 'bin');
    const name = item.name.slice(0, item.name.lastIndexOf('_'));
    const file = bytes instanceof Uint8Array ? this.unpack(item, bytes, name) : undefined;
    if (!file) throw new ResourceError(item.url, `holds no ${name}`);
    return takeTables(item, new TextDecoder().decode(file), manager);
  }

  private unpack(item: ResourceItem, bytes: Uint8Array, name: string): Uint8Array | undefined {
    try {
      return unzip(bytes, name).get(name);
    } catch (error) {
      this.damaged.set(item.name, (this.damaged.get(item.name) ?? 0) + 1);
      throw error;
    }
  }

  /** Changes the address after a damaged download, so that no cache returns the same archive again. */
  private pastCaches(item: ResourceItem, manager: ResourceManager): ResourceItem {
    const times = this.damaged.get(item.name);
    if (!times) return item;
    const address = manager.addressOf(item);
    return { ...item, root: '', url: `${address}${address.includes('?') ? '&' : '?'}again=${times}` };
  }

  /** Returns a table from the archive. */
  part(item: ResourceItem, archive: unknown, key: string): unknown {
    if (archive) return fields(archive)[key] ?? null;
    log.Print(`missing resource :${item.name}`);
    return null;
  }
}

/** Parses the tables and registers each of them under its name. */
export function takeTables(item: ResourceItem, text: string, manager: ResourceManager): unknown {
  const tables: unknown = JSON.parse(text);
  for (const key of Object.keys(fields(tables))) manager.addSubkey(key, item);
  return tables;
}
