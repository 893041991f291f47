/**
 * Classes that are looked up by name at run time, under their qualified names ("zx.game.WndBattle").
 * Bundlers rename classes, so a class's own name is never used for this.
 */
const definitions = new Map<string, unknown>();
const names = new Map<unknown, string>();

/** The first class registered under a name keeps it. */
export function registerDefinition(name: string, definition: unknown): void {
  if (!definitions.has(name)) definitions.set(name, definition);
  if (!names.has(definition)) names.set(definition, name);
}

export function getDefinitionByName(name: string): unknown {
  return definitions.get(name);
}

/** Everything by the name that it was registered under. */
export function allDefinitions(): ReadonlyMap<string, unknown> {
  return definitions;
}

/** The qualified name that something was registered under; empty when it never was. */
export function nameOfDefinition(definition: unknown): string {
  return names.get(definition) ?? '';
}
