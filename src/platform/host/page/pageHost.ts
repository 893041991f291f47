import { cssFont, TEXT_RENDERING } from '../../render/cssFont';
import type { Host, HostImages, HostKeyboard, HostScripts, HostStorage, ImageData2D, TextMeasurer } from '../Host';
import { webSounds } from '../webSounds';
import { pageHttp } from './pageHttp';
import { pageSockets } from './pageSockets';
import { pageSystem } from './pageSystem';
import { composes, pageTextInput } from './pageTextInput';

const storage: HostStorage = {
  get: (key) => localStorage.getItem(key) ?? undefined,
  set: (key, value) => localStorage.setItem(key, value),
  remove: (key) => localStorage.removeItem(key),
};

function textMeasurer(): TextMeasurer {
  const context = document.createElement('canvas').getContext('2d');
  if (context) context.textRendering = TEXT_RENDERING;
  let font = '';
  return {
    width(text, face) {
      if (!context) return text.length * face.size;
      const wanted = cssFont(face);
      if (font !== wanted) context.font = font = wanted;
      return context.measureText(text).width;
    },
    async addFont(family, file) {
      // The file is used for every weight, because text that browsers make bold by themselves looks smeared.
      const face = new FontFace(family, file as Uint8Array<ArrayBuffer>, { weight: '100 900' });
      document.fonts.add(await face.load());
      return true;
    },
  };
}

/** Decodes a picture beside the page's own work. An image element's would be decoded on the page's thread, and again for its upload. */
async function decode(file: Blob | HTMLImageElement): Promise<ImageData2D> {
  const source = await createImageBitmap(file);
  return { width: source.width, height: source.height, source };
}

const images: HostImages = {
  decode: (file) => decode(file instanceof Blob ? file : new Blob([file as Uint8Array<ArrayBuffer>])),
  async load(url) {
    if (new URL(url, location.href).origin === location.origin) return decode(await (await fetch(url)).blob());
    // Pages allow pictures from more servers than other files.
    const image = new Image();
    image.crossOrigin = 'anonymous';
    image.src = url;
    await image.decode();
    return decode(image);
  },
};

const scripts: HostScripts = {
  run(url, digest, done) {
    const element = document.createElement('script');
    element.src = url;
    element.integrity = `sha256-${digest}`;
    element.crossOrigin = 'anonymous';
    const end = (ok: boolean) => {
      element.remove();
      done(ok);
    };
    element.onload = () => end(true);
    element.onerror = () => end(false);
    document.body.append(element);
  },
};

const isTextField = (target: EventTarget | null) => target instanceof HTMLInputElement || target instanceof HTMLTextAreaElement;

const keyboard: HostKeyboard = {
  listen({ onDown, onUp }) {
    // Browsers report the release of a key that has ended a composition like that of any other.
    let hasComposed = false;
    // The handlers' results are dropped, because a false result would suppress the key.
    document.onkeydown = (event) => {
      hasComposed = composes(event);
      onDown(event);
    };
    document.onkeyup = (event) => {
      const movesCursor = event.key === 'ArrowLeft' && isTextField(event.target);
      if (!hasComposed && !movesCursor) onUp(event);
    };
  },
};

/** The services of a browser. */
export function pageHost(): Host {
  return {
    clock: { now: () => performance.now(), wall: () => Date.now() },
    storage,
    http: pageHttp,
    sockets: pageSockets,
    sounds: webSounds(() => new AudioContext()),
    text: textMeasurer(),
    images,
    scripts,
    textInput: pageTextInput,
    keyboard,
    system: pageSystem(),
  };
}
