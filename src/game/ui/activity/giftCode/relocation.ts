const WEB = ['http:', 'https:'];

/**
 * Where the command "/reloc address" leads from the page at `here`; undefined for any other text. Only web addresses are followed. The
 * page's query holds login data, so it goes along only within the page's own origin.
 */
export function relocationOf(text: string, here: string): string | undefined {
  const [command, address] = text.split(/[ \t]/);
  if (command !== '/reloc' || !address) return undefined;
  const [from, to] = [urlOf(here), urlOf(address, here)];
  if (!from || !to || !WEB.includes(to.protocol)) return undefined;
  if (to.origin === from.origin && from.search)
    to.search = [to.search, from.search]
      .filter(Boolean)
      .map((query) => query.slice(1))
      .join('&');
  return to.href;
}

function urlOf(address: string, base?: string): URL | undefined {
  try {
    return new URL(address, base);
  } catch {
    return undefined;
  }
}
