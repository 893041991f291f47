/*
 * Lets a person edit one Order through page elements and see the chosen skill's steps on a time
 * line. Each change is written into the shared order and then reported through onPlay. The owner,
 * in turn, calls update with the progress, which moves the needle and lights the steps that have
 * begun. The speed of time lives in timeLens, outside the panel, so closing has to reset it.
 */
import { AtkResult } from '#game/battle/report/attacks';
import { eventForms } from '#game/battle/skill/data/eventForms';
import { s_skill } from '#game/data/tables/s_skill';
import { skillCourses } from '#world/content/skills/index';
import type { Step } from '#world/content/skills/Show';
import { heroes, monsters } from '#world/content/tables/heroes';
import { type Order, usualOrder } from './Battlefield';
import { timeLens } from './timeLens';

/**
 * Each rule starts with the panel's own class, so that the rest of the page keeps its look. The
 * classes begun and on are set by update and setRate.
 */
const STYLE = `
.skill-panel{position:fixed;overflow:auto;display:flex;flex-direction:column;gap:10px;font:14px/1.35 system-ui,sans-serif;color:#e8ecf4;z-index:2}
.skill-panel .bar{display:flex;flex-wrap:wrap;gap:8px 14px;align-items:center;background:#222836;border-radius:14px;padding:12px 16px}
.skill-panel label{display:flex;gap:6px;align-items:center;color:#8f9bb3}
.skill-panel input[type=number]{width:52px}
.skill-panel select,.skill-panel input,.skill-panel button{background:#161a22;color:#e8ecf4;border:1px solid #333c50;border-radius:8px;padding:5px 8px;font:inherit}
.skill-panel button{cursor:pointer}.skill-panel button.on{background:#f2b544;color:#161a22}
.skill-panel .line{flex:1 0 180px;overflow:auto;background:#222836;border-radius:14px;padding:10px 16px;position:relative}
.skill-panel .entry{display:grid;grid-template-columns:70px 1fr;padding:5px 0;border-top:1px solid #333c50;color:#8f9bb3}
.skill-panel .entry.begun{color:#e8ecf4}.skill-panel .entry.begun .at{color:#f2b544}
.skill-panel .step{padding-left:8px;border-left:3px solid #333c50}
.skill-panel .entry.begun .step{border-color:#f2b544}
.skill-panel .step b{font-weight:600}.skill-panel .step small{opacity:.75;word-break:break-word}
.skill-panel .track{height:22px;position:relative;background:#161a22;border-radius:8px;margin-bottom:8px}
.skill-panel .track i{position:absolute;top:4px;width:4px;height:14px;margin-left:-2px;border-radius:2px;background:#4d8df0}
.skill-panel .track u{position:absolute;top:0;width:2px;height:22px;background:#f2b544}
`;

/** The possible speeds of time. */
const RATES = [1, 0.5, 0.2, 0.05];

/**
 * Maps each result's number to an object with a name, the same form as heroes and monsters, so
 * that choice can list it.
 */
const RESULTS = Object.fromEntries(
  (['hit', 'critical', 'miss', 'avoided', 'resisted'] as const).map((name) => [AtkResult[name], { name }]),
);

/**
 * Sets properties, not attributes, which is why callers write className and textContent and can
 * pass handlers such as onclick.
 */
const element = <K extends keyof HTMLElementTagNameMap>(
  tag: K,
  more: object = {},
  ...inside: (Node | string)[]
): HTMLElementTagNameMap[K] => {
  const made = Object.assign(document.createElement(tag), more);
  made.append(...inside);
  return made;
};

/**
 * Lists the raw fields of a step: a source of { a: 1, b: 'x' } reads a: 1, b: "x".
 */
const describe = ({ source }: Step): string =>
  Object.entries(source)
    .map(([name, value]) => `${name}: ${JSON.stringify(value)}`)
    .join(', ');

/** The name of a show. System shows belong to no skill, and only have a number. */
const nameOf = (type: number): string => `${type} ${s_skill.Ins.Query(s_skill.getSkillFirstId(type))?.sk_name ?? ''}`;

/**
 * The controls of the battlefield, with the course of the show. They are elements of the page, because they must work while the game's
 * clock is stopped.
 */
export class Panel {
  /**
   * A copy, so edits leave usualOrder alone. It is changed in place, and whoever holds it sees the
   * new values.
   */
  readonly order: Order = { ...usualOrder };
  private readonly root = element('div', { className: 'skill-panel' });
  private readonly line = element('div', { className: 'line' });
  /**
   * One needle serves all skills; choose moves it into each new track.
   */
  private readonly needle = element('u');
  /**
   * Stops time at any speed but 0. Going on always means full speed, even if time ran at 20 %
   * before the pause.
   */
  private readonly pause = element('button', { textContent: 'Pause', onclick: () => this.setRate(timeLens.rate ? 0 : 1) });
  private readonly rates = RATES.map((rate) => {
    return element('button', { textContent: `${rate * 100} %`, onclick: () => this.setRate(rate) });
  });
  private entries: { at: number; row: HTMLElement }[] = [];
  /**
   * Length of the time line in milliseconds, which update divides by, so it must not be 0.
   */
  private length = 1;

  /**
   * Ends with choose, which calls onPlay. The callback therefore runs before the constructor has
   * returned, when the caller can't yet have stored the new panel.
   */
  constructor(private readonly onPlay: () => void) {
    const types = Object.keys(skillCourses).map(Number);
    const skills = element(
      'select',
      {},
      ...types.map((type) =>
        element('option', { value: String(type), textContent: nameOf(type), selected: type === this.order.skillType }),
      ),
    );
    skills.onchange = () => this.choose(Number(skills.value));
    const step = (ms: number) => element('button', { textContent: `+${ms} ms`, onclick: () => this.step(ms) });
    this.root.append(
      element('style', { textContent: STYLE }),
      element(
        'div',
        { className: 'bar' },
        skills,
        element('button', { textContent: 'Play', onclick: () => this.onPlay() }),
        this.pause,
        step(16),
        step(100),
        ...this.rates,
      ),
      element(
        'div',
        { className: 'bar' },
        this.number('left', 1, 9),
        this.number('right', 1, 9),
        this.number('camp', 1, 2),
        this.number('pos', 1, 9),
        this.choice('caster', { 0: { name: 'whoever stands there' }, ...heroes, ...monsters }),
        this.number('targets', 0, 9),
        this.number('change', 0, 2000),
        this.choice('result', RESULTS),
        this.number('speed', 1, 4),
        this.number('ground', 1, 3),
        element(
          'label',
          {},
          'eudemons',
          element('input', {
            type: 'checkbox',
            checked: true,
            onchange: (e: Event) => this.set('hasEudemons', (e.target as HTMLInputElement).checked),
          }),
        ),
      ),
      this.line,
    );
    this.choose(this.order.skillType);
  }

  private number(name: keyof Order, min: number, max: number): HTMLElement {
    const value = String(this.order[name]);
    const input = element('input', { type: 'number', min: String(min), max: String(max), value });
    // Typed numbers can pass the limits of the input, so they are clamped here: 12 becomes 9 for
    // left. An empty field counts as 0 and is raised to the minimum.
    input.onchange = () => this.set(name, Math.max(min, Math.min(max, Number(input.value))));
    return element('label', {}, name, input);
  }

  private choice(field: keyof Order, choices: Readonly<Record<number, { name: string }>>): HTMLElement {
    const options = Object.entries(choices).map(([value, { name }]) => element('option', { value, textContent: name }));
    const select = element('select', {}, ...options);
    // Has to follow the creation of the options, because a select ignores a value that none of its
    // options has.
    select.value = String(this.order[field]);
    select.onchange = () => this.set(field, Number(select.value));
    return element('label', {}, field, select);
  }

  /**
   * Any edit replays at once, with the order already updated.
   */
  private set(name: keyof Order, value: number | boolean): void {
    Object.assign(this.order, { [name]: value });
    this.onPlay();
  }

  /**
   * Makes this the skill to cast, rebuilds the time line from its course, and plays it. A skill
   * without a course gets an empty line.
   */
  choose(type: number): void {
    this.order.skillType = type;
    // The keys are times in milliseconds, and a value is one step or a list of them. Wrapping and
    // flattening turns both into a list.
    const course = Object.entries(skillCourses[type] ?? {}).map(([at, steps]) => ({ at: Number(at), steps: [steps].flat() as Step[] }));
    // Leaves 15 % of room after the last step: one at 1000 ms gives 1150 and puts its mark at
    // about 87 %. Short courses count as 600 ms, which gives 690.
    this.length = Math.max(600, ...course.map(({ at }) => at)) * 1.15;
    const left = (at: number) => `${(at / this.length) * 100}%`;
    const marks = course.map(({ at }) => element('i', { title: `${at} ms` }));
    for (const [i, mark] of marks.entries()) mark.style.left = left(course[i].at);
    this.entries = course.map(({ at, steps }) => ({
      at,
      row: element(
        'div',
        { className: 'entry' },
        element('span', { className: 'at', textContent: `${at} ms` }),
        element(
          'div',
          {},
          ...steps.map((one) =>
            element(
              'div',
              { className: 'step' },
              element('b', { textContent: `${one.event} ` }),
              element('small', { textContent: `(${eventForms[one.event].type}) ${describe(one)}` }),
            ),
          ),
        ),
      ),
    }));
    // Swaps the old rows for the new ones. An element has one parent, so the needle leaves its old
    // track by itself.
    this.line.replaceChildren(element('div', { className: 'track' }, ...marks, this.needle), ...this.entries.map(({ row }) => row));
    this.onPlay();
  }

  /**
   * Speed changes go through here, so that the buttons agree with timeLens. At 0 no rate is lit,
   * since RATES has no 0.
   */
  setRate(rate: number): void {
    timeLens.rate = rate;
    this.pause.textContent = rate ? 'Pause' : 'Go on';
    for (const [i, button] of this.rates.entries()) button.className = RATES[i] === rate ? 'on' : '';
  }

  step(ms: number): void {
    // Time must stand still first, or it would run on after the skip.
    this.setRate(0);
    timeLens.skip(ms);
  }

  /** Shows the progress of the show in milliseconds; undefined while nothing is playing. */
  update(ms: number | undefined): void {
    // At 575 of 1150 ms the needle stands at 50 %. Later times stay at the right end, and so does
    // undefined, for which every row counts as begun.
    this.needle.style.left = `${Math.min(100, ((ms ?? this.length) / this.length) * 100)}%`;
    for (const { at, row } of this.entries) row.className = ms === undefined || at <= ms ? 'entry begun' : 'entry';
  }

  /** Moves the panel to this area, in pixels of the page. */
  place(left: number, top: number, width: number, height: number): void {
    Object.assign(this.root.style, { left: `${left}px`, top: `${top}px`, width: `${width}px`, height: `${height}px` });
  }

  open(): void {
    // Appending an element that is already there moves it, so opening twice makes no second panel.
    document.body.append(this.root);
  }

  close(): void {
    this.root.remove();
    // The rate is shared with the game, which would otherwise stay slow or paused after the panel
    // is gone.
    this.setRate(1);
  }
}
