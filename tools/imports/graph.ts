import { readdirSync, readFileSync } from 'node:fs';
import { posix } from 'node:path';
import { type ESTree, parseSync, Visitor } from 'vite';

/** A name that another file exports. "*" stands for the whole file. */
export interface Export {
  readonly file: string;
  readonly name: string;
}

export interface Module {
  readonly code: string;
  /** The files that are loaded before this one, as paths from the project's root, and packages by their names. */
  readonly imports: Set<string>;
  /** Imports of types, which load nothing. */
  readonly typeImports: Set<string>;
  /** Imported values by their local names. */
  readonly names: Map<string, Export>;
  /** Names that this file exports from other files. */
  readonly passedOn: Map<string, Export[]>;
  readonly classes: { name: string; bases: string[] }[];
}

/** Modules by their paths from the project's root, such as "src/game/main.ts". */
export type Graph = ReadonlyMap<string, Module>;

/** A broken rule, and the file in which to correct it. */
export interface Problem {
  readonly file: string;
  readonly text: string;
}

/** The client's sources without their tests. */
export function readSources(root = 'src'): Map<string, string> {
  const files = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter((f) => f.endsWith('.ts') && !f.endsWith('.test.ts'));
  return new Map(files.map((f) => `${root}/${f.replaceAll('\\', '/')}`).map((f) => [f, readFileSync(f, 'utf8')]));
}

export function readGraph(sources: ReadonlyMap<string, string> = readSources()): Graph {
  return new Map([...sources].map(([file, code]) => [file, readModule(file, code)]));
}

/** The shortest chain of imports from one file to another. */
export function wayBetween(from: string, to: string, graph: Graph): string[] | undefined {
  const cameFrom = new Map<string, string | undefined>([[from, undefined]]);
  for (const file of cameFrom.keys()) {
    if (file === to) {
      const way: string[] = [];
      for (let at: string | undefined = to; at; at = cameFrom.get(at)) way.unshift(at);
      return way;
    }
    for (const next of graph.get(file)?.imports ?? []) if (!cameFrom.has(next)) cameFrom.set(next, file);
  }
  return undefined;
}

/** The groups of files that all import each other, directly or not, largest first (Tarjan's strongly connected components). */
export function findCircles(graph: Graph): string[][] {
  const circles: string[][] = [];
  const stack: string[] = [];
  /** The place of each file on the stack, or infinity once its circle is complete. */
  const places = new Map<string, number>();
  const visit = (file: string): number => {
    const place = stack.push(file) - 1;
    places.set(file, place);
    let lowest = place;
    for (const next of graph.get(file)?.imports ?? []) lowest = Math.min(lowest, places.get(next) ?? visit(next));
    if (lowest < place) return lowest;
    const circle = stack.splice(place);
    for (const member of circle) places.set(member, Infinity);
    if (circle.length > 1) circles.push(circle);
    return Infinity;
  };
  for (const file of graph.keys()) if (!places.has(file)) visit(file);
  return circles.sort((a, b) => b.length - a.length);
}

function resolve(source: string, importer: string): string {
  if (/^#(world|tools)\//.test(source)) return `${source.slice(1)}.ts`;
  if (source.startsWith('#')) return posix.join('src', `${source.slice(1)}.ts`);
  return source.startsWith('.') ? posix.join(posix.dirname(importer), `${source}.ts`) : source;
}

function readModule(file: string, code: string): Module {
  const module: Module = { code, imports: new Set(), typeImports: new Set(), names: new Map(), passedOn: new Map(), classes: [] };
  const add = (source: string, kind?: string | null) => {
    const path = resolve(source, file);
    (kind === 'type' ? module.typeImports : module.imports).add(path);
    return path;
  };
  const passOn = (name: string, from: Export) => module.passedOn.set(name, [...(module.passedOn.get(name) ?? []), from]);
  const addClass = ({ id, superClass }: ESTree.Class) => {
    module.classes.push({ name: id?.name ?? 'a class', bases: superClass ? identifiers(superClass, code) : [] });
  };
  new Visitor({
    ImportDeclaration({ source, importKind, specifiers }) {
      const from = add(source.value, importKind);
      if (importKind === 'type') return;
      for (const s of specifiers)
        module.names.set(s.local.name, { file: from, name: s.type === 'ImportSpecifier' ? textOf(s.imported) : '*' });
    },
    ImportExpression({ source }) {
      if (source.type === 'Literal') add(String(source.value));
    },
    ExportAllDeclaration({ source, exportKind }) {
      passOn('*', { file: add(source.value, exportKind), name: '*' });
    },
    ExportNamedDeclaration({ source, exportKind, specifiers }) {
      if (!source) return;
      const from = add(source.value, exportKind);
      for (const s of specifiers) passOn(textOf(s.exported), { file: from, name: textOf(s.local) });
    },
    ClassDeclaration: addClass,
    ClassExpression: addClass,
  }).visit(parseSync(file, code).program);
  return module;
}

const textOf = (name: ESTree.ModuleExportName) => (name.type === 'Literal' ? name.value : name.name);

/** All names in the expression that a class extends. The base class may be the result of a call. */
function identifiers({ start, end }: ESTree.Expression, code: string): string[] {
  return code.slice(start, end).match(/(?<![.\w$])[A-Za-z_$][\w$]*/g) ?? [];
}
