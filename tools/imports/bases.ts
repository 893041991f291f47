import { type Export, findCircles, type Graph, type Problem, wayBetween } from './graph';

/**
 * Finds classes that extend a class from a file that imports them in turn. Files may import each other in a circle if they use nothing
 * while they load. But a base class is used while its subclass loads, so the client would start or fail depending on which file is loaded
 * first.
 */
export function* brokenBases(graph: Graph): Iterable<Problem> {
  for (const circle of findCircles(graph))
    for (const file of circle) {
      const module = graph.get(file);
      for (const { name, bases } of module?.classes ?? [])
        for (const base of bases) {
          const imported = module?.names.get(base);
          const home = imported && homeOf(imported, graph);
          if (!home || home === file || !circle.includes(home)) continue;
          const way = wayBetween(home, file, graph)?.join(' → ');
          const advice = 'Cut one of these imports: import the type only, raise an event, or move what is needed to a file of its own.';
          yield { file, text: `${name} extends ${base}, which is loaded with it in a circle: ${way}. ${advice}` };
        }
    }
}

/** The file that defines a name, even if other files pass it on. */
function homeOf({ file, name }: Export, graph: Graph, seen = new Set<string>()): string | undefined {
  const module = graph.get(file);
  if (!module || seen.has(file)) return undefined;
  seen.add(file);
  const [exact] = module.passedOn.get(name) ?? [];
  if (exact) return homeOf(exact, graph, seen);
  const wholes = module.passedOn.get('*');
  if (!wholes || module.classes.some((c) => c.name === name)) return file;
  const homes = wholes.map((whole) => homeOf({ file: whole.file, name }, graph, seen));
  return homes.find((home) => home && graph.get(home)?.classes.some((c) => c.name === name)) ?? file;
}
