import { type ESTree, type Plugin, parseSync, Visitor } from 'vite';

/**
 * Mini-game hosts and strict pages refuse code that is made from text. The drawing library brings such code along and a module that
 * puts plain functions in its place; what is left of the former is cut out here, so that nobody can run into it.
 */
export function withoutCodeFromText(): Plugin {
  return {
    name: 'without-code-from-text',
    transform: {
      filter: { id: /\/node_modules\/pixi\.js\//, code: 'new Function(' },
      handler: (code) => ({
        code: `${code.replaceAll('new Function(', 'refuseCode(')}\nfunction refuseCode() { throw new Error('no code from text'); }`,
        map: null,
      }),
    },
  };
}

/** The places where a script makes code from text, each as it is written there. */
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
