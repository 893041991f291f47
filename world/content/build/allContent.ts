import { gameContent } from '../game';
import { launcherContent } from '../launcher';
import { Content } from './Content';

/** Every file of the local world, named but not made yet. */
export function allContent(): Content {
  const content = new Content();
  launcherContent(content);
  gameContent(content);
  return content;
}
