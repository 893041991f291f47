import { expect, it } from 'vitest';
import { s_question_item } from '#game/data/tables/s_question';
import { AnswerSheet, QuestionType } from './AnswerSheet';

const question = (sk_type: QuestionType) =>
  Object.assign(new s_question_item(), { sk_type, sk_option1: 'Red', sk_option3: 'Blue', sk_option4: 'Other' });

it('sends a letter for the place of each ticked option, and all that was written', () => {
  const sheet = new AnswerSheet(300, [QuestionType.single, QuestionType.multiple, QuestionType.freeText].map(question));
  sheet.write(2, 'More dragons');
  sheet.SetAnswer(2, 'Red', '', true);
  for (const option of ['Red', 'Blue']) sheet.SetAnswer(0, option, '', true);
  for (const option of ['Other', 'Blue', 'Red']) sheet.SetAnswer(1, option, '', true);
  sheet.SetAnswer(1, 'Blue', '', false);
  sheet.SetAnswer(1, 'Other', 'Green', true);
  expect(sheet.entries()).toEqual([{ 0: { s: 'C', w: '' } }, { 1: { s: 'DA', w: 'Green' } }, { 2: { s: '', w: 'More dragons' } }]);
});
