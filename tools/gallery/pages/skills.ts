import { page } from '../page';
import { SkillBench } from '../skills/SkillBench';

page('Skills', 'Any skill between any line-ups, at any speed or step by step, with its course beside it.', (show) => {
  show('The battlefield', new SkillBench());
});
