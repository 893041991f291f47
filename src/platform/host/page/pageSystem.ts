import type { ChosenFile, HostSystem } from '../Host';

const SYSTEMS: readonly [RegExp, string][] = [
  [/iPhone|iPad|iPod/, 'iOS'],
  [/Android/, 'Android'],
  [/Mac OS X/, 'Mac OS'],
  [/Windows/, 'Windows'],
  [/Linux/, 'Linux'],
];

/** Copies a text by selecting it. This also works in browsers that don't let scripts use the clipboard, and on insecure pages. */
function copyBySelection(text: string): boolean {
  const area = document.createElement('textarea');
  area.value = text;
  area.style.cssText = 'position:fixed;opacity:0';
  document.body.append(area);
  area.select();
  area.setSelectionRange(0, text.length);
  try {
    return document.execCommand('copy');
  } finally {
    area.remove();
  }
}

async function chooseFiles(endings: readonly string[]): Promise<ChosenFile[]> {
  const chooser = Object.assign(document.createElement('input'), { type: 'file', multiple: true, accept: endings.join() });
  await new Promise((done) => {
    chooser.onchange = chooser.oncancel = done;
    chooser.click();
  });
  return Promise.all(
    [...(chooser.files ?? [])].map(async (file) => ({ name: file.name, bytes: new Uint8Array(await file.arrayBuffer()) })),
  );
}

export function pageSystem(): HostSystem {
  return {
    os: SYSTEMS.find(([pattern]) => pattern.test(navigator.userAgent))?.[1] ?? '',
    userAgent: navigator.userAgent,
    native: false,

    async copyText(text) {
      try {
        await navigator.clipboard.writeText(text);
        return true;
      } catch {
        return copyBySelection(text);
      }
    },

    saveFile(name, bytes, type) {
      const link = document.createElement('a');
      link.href = URL.createObjectURL(new Blob([bytes as Uint8Array<ArrayBuffer>], { type }));
      link.download = name;
      link.click();
      setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
    },

    chooseFiles,
    get address() {
      return location.href;
    },

    /** Opens only http and https addresses. Others could run code in this page. */
    navigate(url) {
      if (/^https?:$/.test(new URL(url, location.href).protocol)) location.href = url;
    },

    callShell: () => {},
  };
}
