import { expandTemplates, type SkinTemplate } from '#core/skin/templates';
import { templates } from './templates';

/** Whatever is pressed can be heard, unless its skin gives it another name. */
const PRESSED = /<s:(?:Button|ToggleButton|CheckBox)(?=\s)(?![^>]*\sname=)/g;

/** Turns a source into what the client reads, under the name by which windows ask for it. */
export function plain(name: string, source: string, known: Readonly<Record<string, SkinTemplate>> = templates): string {
  const named = source.replace('<s:Skin', `<s:Skin class="${name}" xmlns:s="urn:skin" xmlns:w="urn:skin:tool" xmlns:t="urn:skin:template"`);
  try {
    return expandTemplates(named, known).replace(PRESSED, '$& name="SE(button_js_mp3)"');
  } catch (error) {
    throw new Error(`skin ${name}: ${error instanceof Error ? error.message : String(error)}`);
  }
}
