/*
 * Checks each import by the paths of both files, without looking at what is imported. The
 * generator runs through the graph and yields a problem for every target that objection gives a
 * reason against. Two special rules come first, and the table of layers decides the rest.
 */
import type { Graph, Problem } from './graph';

/** The folders that each folder of `src` may import from, besides itself. */
const BELOW: Readonly<Record<string, readonly string[]>> = {
  boot: [],
  channel: [],
  wire: [],
  platform: [],
  core: ['platform'],
  loader: ['core', 'platform'],
  game: ['loader', 'core', 'platform', 'wire'],
};

/**
 * "src/core/ui/a.ts" gives "core". Packages and files directly in src have no layer.
 */
const layerOf = (file: string) => /^src\/(\w+)\//.exec(file)?.[1];

/** Finds imports from a folder that isn't below the importing one. This also applies to types. */
export function* brokenLayers(graph: Graph): Iterable<Problem> {
  // The set merges both kinds, so a file imported as a value and as a type is reported once.
  for (const [file, { imports, typeImports }] of graph)
    for (const target of new Set([...imports, ...typeImports])) {
      const reason = objection(file, target);
      if (reason) yield { file, text: `imports ${target}. ${reason}` };
    }
}

function objection(file: string, target: string): string | undefined {
  if (/^(world|tools|tests)\//.test(target) && !file.includes('/testing/'))
    return 'Shipped code never imports the local world or the tools: move what both need to src/.';
  if (/^pixi\.js(\/|$)/.test(target) && !file.startsWith('src/platform/render/'))
    return 'Only src/platform/render knows the drawing library: use the display list.';
  const [from, to] = [layerOf(file), layerOf(target)];
  // An import without a layer on either side passes. From "core" to "game" it is refused, because
  // the entry for core lists only "platform".
  if (!from || !to || from === to || BELOW[from]?.includes(to)) return undefined;
  const allowed = BELOW[from]?.join(', ') || 'no other layer';
  return `src/${from} may import ${allowed}: move the code down, or let the layer above hand it in (as gGameAdp does).`;
}
