import { type ESTree, parseSync, Visitor } from 'vite';

/** Matches Chinese characters and full-width punctuation. */
const CHINESE = /[\u3000-\u303f\u4e00-\u9fff\uff00-\uffef]/;
/** Matches the numerals from which code makes the words for numbers. */
const NUMERALS = /^(?:十|[零一二三四五六七八九十百千万亿]{2,})$/;
/** Matches functions that take words for the log, and those that look for a text within another one. */
const UNSEEN = /^(?:log\.(?!Alert)\w+|error|report|this\.warn|wordFor|oneForEach|ResourceError)$|\.(?:split|replace|indexOf)$/;

type Call = ESTree.CallExpression | ESTree.NewExpression;

/**
 * What is missing so that players of the sample content can read the words in a source: the pattern in `file`, which has the
 * translations, or the call of `translated` around the words.
 */
export function missingTranslations(source: string, translations: Readonly<Record<string, string>>, file: string): string[] {
  if (!CHINESE.test(source) && !source.includes('translated(')) return [];
  const missing: string[] = [];
  const words: { start: number; end: number; text: string }[] = [];
  const unseen: ESTree.Node[] = [];
  const codeOf = ({ start, end }: ESTree.Span) => source.slice(start, end);

  const visitCall = (call: Call) => {
    const name = codeOf(call.callee);
    const [first, forDevelopers] = call.arguments;
    if (UNSEEN.test(name) || (name === 'log.Alert' && forDevelopers && codeOf(forDevelopers) === 'true')) unseen.push(call);
    if (name !== 'translated' || first?.type !== 'Literal') return;
    unseen.push(first);
    if (!Object.hasOwn(translations, String(first.value))) missing.push(`"${first.value}" in ${file}`);
  };
  const add = ({ start, end }: ESTree.Node, text: unknown) => {
    if (typeof text === 'string' && CHINESE.test(text) && !NUMERALS.test(text)) words.push({ start, end, text });
  };
  new Visitor({
    CallExpression: visitCall,
    NewExpression: visitCall,
    Literal: (literal) => add(literal, literal.value),
    TemplateElement: (piece) => add(piece, piece.value.cooked),
  }).visit(parseSync('source.ts', source).program);

  const isSeen = ({ start, end }: ESTree.Span) => !unseen.some((node) => node.start <= start && end <= node.end);
  return [...missing, ...words.filter(isSeen).map(({ text }) => `translated() around "${text}"`)];
}
