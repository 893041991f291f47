import { expandTemplates, type SkinTemplate } from '#core/skin/templates';
import { templates } from './templates';

/** Matches buttons whose skin gives them no name. They get one that makes a sound when they are pressed. */
const PRESSED = /<s:(?:Button|ToggleButton|CheckBox)(?=\s)(?![^>]*\sname=)/g;

/** Turns the source of a skin into the layout that the client reads. `name` is the name by which windows refer to it. */
export function plain(name: string, source: string, known: Readonly<Record<string, SkinTemplate>> = templates): string {
  const named = source.replace('<s:Skin', `<s:Skin class="${name}" xmlns:s="urn:skin" xmlns:w="urn:skin:tool" xmlns:t="urn:skin:template"`);
  try {
    return expandTemplates(named, known).replace(PRESSED, '$& name="SE(button_js_mp3)"');
  } catch (error) {
    throw new Error(`skin ${name}: ${error instanceof Error ? error.message : String(error)}`);
  }
}
