import type * as definitions from '@douyin-microapp/typings/types/api';
import type { MiniGameApi, MiniGameFiles } from '#core/host/MiniGameApi';
import type { Exact } from './Exact';

/** An answer has the type for which the client asks. The client does not ask for messages here, and files are compared below. */
type Others = 'request' | 'requestSubscribeMessage' | 'getFileSystemManager';

/** These are the functions of mini-programs, which mini-games share. There are no definitions for the others. */
declare const tt: typeof definitions;

tt satisfies Exact<Omit<Pick<MiniGameApi, keyof MiniGameApi & keyof typeof tt>, Others>>;
// `stat` answers with a list only if it is asked for one. `writeFile` also takes bytes, which its definition says only in words.
tt.getFileSystemManager() satisfies Exact<Omit<MiniGameFiles, 'stat' | 'writeFile'>>;
