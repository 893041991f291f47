import type { s_question_item } from '#game/data/tables/s_question';
import { QuestionType } from '#game/ui/activity/questionnaire/AnswerSheet';
import { Func } from '#wire/Func';
import { type FeatureContent, table } from '#world/content/kit';
import { QUESTIONNAIRE } from './activities';

const question = (number: number, sk_type: QuestionType, sk_text: string, ...options: string[]) => ({
  sk_id: 1000 * QUESTIONNAIRE + number,
  sk_type,
  sk_text,
  ...Object.fromEntries(options.map((option, i) => [`sk_option${i + 1}`, option])),
});

export const content: FeatureContent = {
  functions: { [Func.activity300]: { name: 'Survey', desc: 'Tell us what you think.', icon: 'quill-ink', level: 10, hidden: true } },
  settings: { QUESTIONNAIRE_OPEN_TIME: 600 },
  tables: [
    table<s_question_item>(
      's_question',
      ['sk_id'],
      [
        question(
          1,
          QuestionType.single,
          'How often do you play?',
          'Several times a day',
          'Once a day',
          'A few times a week',
          'Now and then',
        ),
        question(
          2,
          QuestionType.multiple,
          'What do you enjoy? Choose all that fit.',
          'Collecting heroes',
          'The arena',
          'My guild',
          'Eudemons',
          'Other',
        ),
        question(3, QuestionType.freeText, 'What should we add or change?'),
      ],
    ),
  ],
};
