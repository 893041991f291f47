import { findModules } from '../features/find';
import type { FeatureContent, Source } from './FeatureContent';
import { complain, Ledger } from './problems';
import { base } from './tables/base';

const failures: string[] = [];
const found = await findModules<{ content?: FeatureContent }>('content.ts', ({ message }) => failures.push(message));

/**
 * The common base, followed by the `content.ts` of every feature. No `content.ts` may import this module, because this module waits for all
 * of them.
 */
export function sources(): Source[] {
  for (const failure of failures) complain(failure);
  const features = found.flatMap(({ file, module: { content } }) => {
    if (!content) complain(`${file} exports no \`content\``);
    return content ? [{ file, content }] : [];
  });
  return [...base, ...features];
}

/** Collects one kind of thing from all sources, by name: `gather('figure', ({ figures }) => figures)`. */
export function gather<T>(kind: string, pick: (content: FeatureContent) => Readonly<Record<string, T>> | undefined): Record<string, T> {
  const ledger = new Ledger();
  return Object.fromEntries(
    sources().flatMap(({ file, content }) => Object.entries(pick(content) ?? {}).filter(([name]) => ledger.claim(`${kind} ${name}`, file))),
  );
}
