import { allContent } from '../build/allContent';

/** Every key that the client can ask for. Nothing is drawn for that. */
export const keysOfContent = (): Set<string> => allContent().keys;
