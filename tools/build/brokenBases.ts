import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, normalize } from 'node:path';
import { type ESTree, parseSync, Visitor } from 'vite';

interface Module {
  /** Files that are loaded before this one. */
  imports: Set<string>;
  /** Imported names: which file they come from, under which name there. */
  names: Map<string, { file: string; name: string }>;
  /** Names passed on from other files; "*" for whole files. */
  passedOn: Map<string, { file: string; name: string }[]>;
  classes: { name: string; bases: string[] }[];
}

/**
 * Features may import each other in a circle, as long as nothing is used while the modules load. A base class is used right then:
 * where a class extends one that imports it in turn, it depends on who came first whether the client starts at all.
 * Answers a line for each such class, with the way back.
 */
export function findBrokenBases(sources: Map<string, string>): string[] {
  const modules = new Map([...sources].map(([file, code]) => [file, readModule(file, code, sources)]));
  const found: string[] = [];
  for (const [file, { classes, names }] of modules)
    for (const { name, bases } of classes)
      for (const base of bases) {
        const imported = names.get(base);
        const home = imported && homeOf(imported, modules);
        const way = home && home !== file && wayBack(home, file, modules);
        if (way) found.push(`${file}: ${name} extends ${base}, which is loaded with it in a circle: ${way.join(' → ')}`);
      }
  return found;
}

/** The client's sources without their tests. */
export function readSources(root = 'src'): Map<string, string> {
  const files = readdirSync(root, { recursive: true, encoding: 'utf8' }).filter((f) => f.endsWith('.ts') && !f.endsWith('.test.ts'));
  return new Map(files.map((f) => join(root, f).replaceAll('\\', '/')).map((f) => [f, readFileSync(f, 'utf8')]));
}

function readModule(file: string, code: string, sources: Map<string, string>): Module {
  const module: Module = { imports: new Set(), names: new Map(), passedOn: new Map(), classes: [] };
  const { program } = parseSync(file, code);
  const resolve = (source: string) => {
    const path = source.startsWith('#')
      ? `src/${source.slice(1)}.ts`
      : `${normalize(join(dirname(file), source)).replaceAll('\\', '/')}.ts`;
    if (sources.has(path)) module.imports.add(path);
    return path;
  };
  for (const node of program.body) {
    if (node.type === 'ImportDeclaration' && node.importKind !== 'type') {
      const from = resolve(node.source.value);
      for (const s of node.specifiers)
        module.names.set(s.local.name, { file: from, name: s.type === 'ImportSpecifier' ? textOf(s.imported) : '*' });
    } else if (node.type === 'ExportAllDeclaration' && node.exportKind !== 'type') {
      passOn(module, '*', { file: resolve(node.source.value), name: '*' });
    } else if (node.type === 'ExportNamedDeclaration' && node.source && node.exportKind !== 'type') {
      const from = resolve(node.source.value);
      for (const s of node.specifiers) passOn(module, textOf(s.exported), { file: from, name: textOf(s.local) });
    }
  }
  const look = (node: ESTree.Class) => {
    if (node.superClass) module.classes.push({ name: node.id?.name ?? 'a class', bases: identifiers(node.superClass, code) });
  };
  new Visitor({ ClassDeclaration: look, ClassExpression: look }).visit(program);
  return module;
}

const textOf = (name: ESTree.ModuleExportName) => (name.type === 'Literal' ? name.value : name.name);

function passOn(module: Module, name: string, from: { file: string; name: string }): void {
  module.passedOn.set(name, [...(module.passedOn.get(name) ?? []), from]);
}

/** All names in what a class extends: a base may be the result of a call. */
function identifiers({ start, end }: ESTree.Expression, code: string): string[] {
  return code.slice(start, end).match(/(?<![.\w$])[A-Za-z_$][\w$]*/g) ?? [];
}

/** The file that defines a name, through those that only pass it on. */
function homeOf(
  { file, name }: { file: string; name: string },
  modules: Map<string, Module>,
  seen = new Set<string>(),
): string | undefined {
  const module = modules.get(file);
  if (!module || seen.has(file)) return undefined;
  seen.add(file);
  const [exact] = module.passedOn.get(name) ?? [];
  if (exact) return homeOf(exact, modules, seen);
  if (module.classes.some((c) => c.name === name)) return file;
  for (const whole of module.passedOn.get('*') ?? []) {
    const home = homeOf({ file: whole.file, name }, modules, seen);
    if (home) return home;
  }
  return file;
}

/** The shortest chain of imports from one file to another. */
function wayBack(from: string, to: string, modules: Map<string, Module>): string[] | undefined {
  const cameFrom = new Map<string, string | undefined>([[from, undefined]]);
  for (const file of cameFrom.keys()) {
    if (file === to) {
      const way: string[] = [];
      for (let at: string | undefined = to; at; at = cameFrom.get(at)) way.unshift(at);
      return way;
    }
    for (const next of modules.get(file)?.imports ?? []) if (!cameFrom.has(next)) cameFrom.set(next, file);
  }
  return undefined;
}
