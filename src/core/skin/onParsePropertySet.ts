import { gGameCfg } from '#core/host/GameCfg';

const translated: ReadonlySet<string> = new Set(['text', 'label', 'prompt']);

/** Every property that a skin sets passes here: with a translation file, texts go to the translating controls' own properties. */
export function onParsePropertySet(object: object, name: string, value: unknown): void {
  const key = translated.has(name) && gGameCfg.euiTransFile ? `ZXT${name}` : name;
  (object as Record<string, unknown>)[key] = value;
}
