/*
 * Opens the achievements window by name alone, with nothing prepared.
 */
import { opener } from '#world/game/testing/road';

opener('WndAchieve');
