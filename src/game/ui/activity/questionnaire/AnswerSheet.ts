import type { s_question_item } from '#game/data/tables/s_question';

export enum QuestionType {
  single = 1,
  multiple = 2,
  freeText = 3,
}

export interface Answer {
  /** The text of the chosen option; empty for a question that is answered in one's own words. */
  readonly option: string;
  /** What the player has written. */
  readonly exStr: string;
}

const FIRST_LETTER = 'A'.charCodeAt(0);

/** A player's answers to one questionnaire, by the index of their question. */
export class AnswerSheet {
  private readonly mAnswerObj = new Map<number, readonly Answer[]>();

  constructor(
    readonly actId: number,
    readonly questions: readonly s_question_item[],
  ) {}

  GetAnswer(question: number): readonly Answer[] {
    return this.mAnswerObj.get(question) ?? [];
  }

  /** Ticks or unticks an option. Answers keep the order in which their options were ticked. */
  SetAnswer(question: number, option: string, exStr: string, selected: boolean): void {
    const type = this.questions[question]?.sk_type;
    if (type !== QuestionType.single && type !== QuestionType.multiple) return;
    const answers = type === QuestionType.single ? [] : [...this.GetAnswer(question)];
    const place = answers.findIndex((answer) => answer.option === option);
    if (selected) answers[place < 0 ? answers.length : place] = { option, exStr };
    else if (place >= 0) answers.splice(place, 1);
    this.mAnswerObj.set(question, answers);
  }

  write(question: number, exStr: string): void {
    this.mAnswerObj.set(question, [{ option: '', exStr }]);
  }

  /** The answers as the service expects them, with a letter for each chosen option: `[{ "0": { s: "AC", w: "own words" } }, …]`. */
  entries(): Record<number, { s: string; w: string }>[] {
    return [...this.mAnswerObj]
      .sort(([a], [b]) => a - b)
      .map(([question, answers]) => {
        const places = answers.map(({ option }) => (option ? this.questions[question].Option.indexOf(option) : -1));
        const letters = places.filter((place) => place >= 0).map((place) => String.fromCharCode(FIRST_LETTER + place));
        return { [question]: { s: letters.join(''), w: answers.map(({ exStr }) => exStr).join('') } };
      });
  }
}
