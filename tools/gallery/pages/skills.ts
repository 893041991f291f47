/*
 * Gives the skill bench a page of its own.
 */
import { page } from '../page';
import { SkillBench } from '../skills/SkillBench';

page('Skills', 'Any skill between any line-ups, with its course beside it.', (show) => {
  show('The battlefield', new SkillBench());
});
