import { Content } from '../build/Content';
import { gameContent } from '../game';
import { launcherContent } from '../launcher';

/** Every key that the client can ask for. Nothing is drawn for that. */
export function keysOfContent(): Set<string> {
  const content = new Content({ keep: async () => '' });
  launcherContent(content);
  gameContent(content);
  return content.keys;
}
