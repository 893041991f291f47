import { strFromU8, strToU8 } from 'fflate';

/** What libraries and the client take for granted, but mini-game hosts lack. Import this module before all others. */
const scope = globalThis as { navigator?: object; performance?: object; TextDecoder?: unknown; TextEncoder?: unknown };
scope.navigator ??= { userAgent: '', platform: '' };
scope.performance ??= { now: () => Date.now() };
scope.TextDecoder ??= class {
  decode = (bytes: Uint8Array) => strFromU8(bytes);
};
scope.TextEncoder ??= class {
  encode = (text: string) => strToU8(text);
};
