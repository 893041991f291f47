/** One file that the client can load, as a manifest names it. */
export interface ResourceItem {
  /** The key by which everybody asks for it. */
  name: string;
  /** Relative to `root`, unless it names a server of its own. */
  url: string;
  root: string;
  /** Which processor reads it: "image", "sheet", "json", "text", "bin", "font", "sound", or one that the framework brings. */
  type: string;
  /** Nine-slice grid of a picture: x, y, width, height. */
  scale9grid?: string;
  /** 1: from outside, no manifest knows it. */
  extra?: number;
  /** The sheet or font whose picture this is; the picture is kept as long as that one. */
  ZXSheetFile?: string;
}

export interface Manifest {
  items: ResourceItem[];
  /** Keys that an item brings along, by key; a request for one loads the item. */
  subkeys: Map<string, string>;
  groups: Map<string, string[]>;
}

const typesByEnding: Record<string, string> = {
  png: 'image',
  jpg: 'image',
  jpeg: 'image',
  webp: 'image',
  json: 'json',
  txt: 'text',
  exml: 'text',
  xml: 'text',
  fnt: 'font',
  ttf: 'typeface',
  woff: 'typeface',
  woff2: 'typeface',
  mp3: 'sound',
};

/** What a file is, as far as its name tells; bytes otherwise. */
export function typeOfAddress(url: string): string {
  const ending = /\.(\w+)(?:[?#].*)?$/.exec(url)?.[1]?.toLowerCase() ?? '';
  return typesByEnding[ending] ?? 'bin';
}

/** True for an address that says by itself where it leads. */
export function isAbsoluteAddress(url: string): boolean {
  return url.includes('://');
}
