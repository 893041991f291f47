const WEB = ['http:', 'https:'];

/**
 * Where the command "/reloc address" leads from the page at `here`; undefined for any other text. Only web addresses are followed. The
 * page's query holds login data, so it goes along only within the page's own origin.
 */
export function relocationOf(text: string, here: string): string | undefined {
  const [command, address] = text.split(/[ \t]/);
  if (command !== '/reloc' || !address || !URL.canParse(here) || !URL.canParse(address, here)) return undefined;
  const [from, to] = [new URL(here), new URL(address, here)];
  if (!WEB.includes(to.protocol)) return undefined;
  if (to.origin === from.origin && from.search)
    to.search = [to.search, from.search]
      .filter(Boolean)
      .map((query) => query.slice(1))
      .join('&');
  return to.href;
}
