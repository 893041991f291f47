import { gameContent } from '../game';
import { launcherContent } from '../launcher';
import { Content } from './Content';

/** All files of the local world. None of them is made yet. */
export function allContent(): Content {
  const content = new Content();
  launcherContent(content);
  gameContent(content);
  return content;
}
