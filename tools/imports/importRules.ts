import { brokenBases } from './bases';
import type { Graph } from './graph';
import { brokenLayers } from './layers';
import { brokenStoreys } from './storeys';

/** Checks the imports by the rules of docs/architecture.md. Returns a line for each violation, which begins with the file. */
export function checkImports(graph: Graph): string[] {
  return [...brokenLayers(graph), ...brokenStoreys(graph), ...brokenBases(graph)].map(({ file, text }) => `${file}: ${text}`);
}
