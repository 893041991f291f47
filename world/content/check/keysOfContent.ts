import { allContent } from '../build/allContent';

/** Every key that the client can request. This draws no pictures. */
export const keysOfContent = (): Set<string> => allContent().keys;
