import { gGameCfg } from '#core/host/GameCfg';

const translated: ReadonlySet<string> = new Set(['text', 'label', 'prompt']);

/** Sets a property for a skin. With a translation file, texts are set to special properties of the translating controls. */
export function onParsePropertySet(object: object, name: string, value: unknown): void {
  const key = translated.has(name) && gGameCfg.euiTransFile ? `ZXT${name}` : name;
  (object as Record<string, unknown>)[key] = value;
}
