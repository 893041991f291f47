import { type ESTree, type Plugin, parseSync, Visitor } from 'vite';

/**
 * Removes the parts of libraries that make code from text, which mini-game hosts and strict pages forbid. The drawing library also contains
 * a module that replaces them by plain functions. Whatever is left of them throws here.
 */
export function withoutCodeFromText(): Plugin {
  return {
    name: 'without-code-from-text',
    transform: {
      filter: { id: /\/node_modules\/(pixi\.js|core-js)\//, code: /\bFunction\(/ },
      handler: (code) => ({
        code: `${code.replace(/(new )?\bFunction\(/g, 'refuseCode(')}\nfunction refuseCode() { throw new Error('no code from text'); }`,
        map: null,
      }),
    },
  };
}

/** The places in a script that make code from text, each as it is written there. */
export function findCodeFromText(file: string, code: string): string[] {
  if (!/\beval\b|\bFunction\b/.test(code)) return [];
  const found: string[] = [];
  const look = ({ callee, start, end }: ESTree.CallExpression | ESTree.NewExpression) => {
    if (callee.type !== 'Identifier' || (callee.name !== 'eval' && callee.name !== 'Function')) return;
    found.push(code.slice(start, Math.min(end, start + 100)));
  };
  new Visitor({ CallExpression: look, NewExpression: look }).visit(parseSync(file, code).program);
  return found;
}
