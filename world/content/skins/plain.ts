import { expandTemplates } from '#core/skin/templates';
import { templates } from './templates';

/** Turns a source into what the client reads, under the name by which windows ask for it. */
export function plain(name: string, source: string): string {
  const named = source.replace('<s:Skin', `<s:Skin class="${name}" xmlns:s="urn:skin" xmlns:w="urn:skin:tool" xmlns:t="urn:skin:template"`);
  try {
    return expandTemplates(named, templates);
  } catch (error) {
    throw new Error(`skin ${name}: ${error instanceof Error ? error.message : String(error)}`);
  }
}
