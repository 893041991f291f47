import type { Fields } from './checked';

/** A file that the client can load, as a manifest lists it. */
export interface ResourceItem {
  /** The key of the resource. */
  name: string;
  /** The address, relative to `root` unless it is absolute. */
  url: string;
  root: string;
  /** The processor that reads the file: "image", "sheet", "json", "text", "bin", "font", "sound", or one that the framework adds. */
  type: string;
  /** Nine-slice grid of a picture: x, y, width, height. */
  scale9grid?: string;
  /** The frames of a sheet, as its description has them. The address is then that of the picture, and no description is loaded. */
  frames?: Fields;
  /** 1 if the item was loaded by its address, and no manifest lists it. */
  extra?: number;
  /** The sheet or font to which this picture belongs. The picture is kept as long as the sheet or font. */
  ZXSheetFile?: string;
}

export interface Manifest {
  items: ResourceItem[];
  /** The keys of resources inside an item, with the item's own key. A request for one of them loads the item. */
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

/** The type of a file according to the ending of its name; "bin" if that is unknown. */
export function typeOfAddress(url: string): string {
  const ending = /\.(\w+)(?:[?#].*)?$/.exec(url)?.[1]?.toLowerCase() ?? '';
  return typesByEnding[ending] ?? 'bin';
}

/** Whether the address is absolute. */
export function isAbsoluteAddress(url: string): boolean {
  return url.includes('://');
}
