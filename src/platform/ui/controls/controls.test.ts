import { describe, expect, it, onTestFinished, vi } from 'vitest';
import type { DisplayObject } from '../../display/DisplayObject';
import { Rectangle } from '../../display/geometry';
import type { ShapeDrawing } from '../../display/ShapeDrawing';
import { Stage } from '../../display/Stage';
import { Events } from '../../events/GameEvent';
import { useHost } from '../../host/Host';
import { hostOfMiniGame } from '../../host/miniGame/hostOfMiniGame';
import { testHost } from '../../host/testing/TestHost';
import { TouchEvents } from '../../input/TouchEvent';
import { tapObject } from '../../input/TouchInput';
import { Group } from '../Group';
import { Label } from '../Label';
import { Rect } from '../Rect';
import { Skin } from '../skin/Skin';
import { State } from '../skin/State';
import { TextInput } from '../TextInput';
import type { UIComponent } from '../UIComponent';
import { Button } from './Button';
import { CheckBox } from './CheckBox';
import { ProgressBar } from './ProgressBar';
import { RadioButton } from './RadioButton';
import { ToggleButton } from './ToggleButton';

class TabSkin extends Skin {
  override skinParts = ['labelDisplay'];
  constructor() {
    super();
    this.members.labelDisplay = Object.assign(new Label(), { text: 'from the skin' });
    this.elementsContent = [this.members.labelDisplay as UIComponent];
    this.states = ['up', 'down', 'selected', 'selectedDown'].map((name) => new State(name));
  }
}

const state = (button: Button) => button.skin?.currentState;

describe('buttons', () => {
  it('look pressed only while a finger holds them, and disabled when they are', () => {
    const stage = new Stage();
    const button = stage.addChild(new Button());
    const seen: (string | undefined)[] = [];
    const look = () => {
      testHost.frame();
      seen.push(state(button));
    };
    look();
    stage.touch.begin(10, 10);
    look();
    stage.touch.end(700, 1000);
    look();
    stage.touch.begin(10, 10);
    button.enabled = false;
    look();
    stage.touch.end(10, 10);
    button.enabled = true;
    look();
    expect(seen).toEqual(['up', 'down', 'up', 'disabled', 'up']);
  });

  it('keep what was set when their skin changes', () => {
    const button = new ToggleButton();
    button.skinName = TabSkin;
    expect(button.label).toBe('from the skin');
    Object.assign(button, { label: 'Bag', selected: true });
    const stage = new Stage();
    button.skinName = class extends TabSkin {};
    stage.addChild(button);
    testHost.frame();
    expect([(button.parts.labelDisplay as Label).text, state(button)]).toEqual(['Bag', 'selected']);
    stage.touch.begin(5, 5);
    testHost.frame();
    expect(state(button)).toBe('selectedDown');
  });

  it('flip at the tap of a player, then tell of the change, then of the tap; code changes them in silence', () => {
    const stage = new Stage();
    const box = stage.addChild(new CheckBox());
    const log: string[] = [];
    box.addEventListener(TouchEvents.TAP, () => log.push(`tap ${box.selected}`));
    box.addEventListener(Events.CHANGE, () => log.push(`change ${box.selected}`));
    box.selected = true;
    tapObject(box);
    box.enabled = false;
    tapObject(box);
    expect(log).toEqual(['change false', 'tap false']);
  });

  it('are one of several by parent, or by the name of their group', () => {
    const stage = new Stage();
    const rows = [0, 1].map(() => stage.addChild(new Group()));
    const buttons = rows.flatMap((row) => [0, 1].map(() => row.addChild(new RadioButton())));
    const selected = () => buttons.map((b) => Number(b.selected)).join('');
    for (const b of buttons) b.selected = true;
    expect(selected()).toBe('0101');
    let changes = 0;
    buttons[1].addEventListener(Events.CHANGE, () => changes++);
    tapObject(buttons[1]);
    expect([selected(), changes]).toEqual(['0101', 0]);
    for (const b of buttons) b.groupName = 'floor 7';
    tapObject(buttons[0]);
    expect(selected()).toBe('1000');
    buttons[0].groupName = 'floor 8';
    buttons[3].selected = true;
    expect(selected()).toBe('1001');
  });
});

describe('a progress bar', () => {
  const shown = (bar: ProgressBar) => {
    const { mask, width, height } = bar.parts.thumb as DisplayObject;
    const { x, y, width: w, height: h } = mask instanceof Rectangle ? mask : new Rectangle(0, 0, width, height);
    return [x, y, w, h].map(Math.round);
  };
  const make = (properties: Partial<ProgressBar> = {}) => {
    const bar = new Stage().addChild(Object.assign(new ProgressBar(), { width: 104, height: 24 }, properties));
    testHost.frame();
    return bar;
  };

  it('stays within its limits, in whichever order they are set', () => {
    const bar = make();
    bar.value = 150;
    bar.maximum = 200;
    expect(bar.value).toBe(150);
    bar.maximum = 100;
    testHost.frame();
    bar.maximum = 200;
    expect(bar.value).toBe(100);
    bar.value = Number.NaN;
    expect(bar.value).toBe(0);
  });

  it.each([
    ['leftToRight', [0, 0, 25, 20]],
    ['rightToLeft', [75, 0, 25, 20]],
    ['topToBottom', [0, 0, 100, 5]],
    ['bottomToTop', [0, 15, 100, 5]],
  ] as const)('fills %s', (direction, part) => {
    const bar = make({ direction, value: 25 });
    expect(shown(bar)).toEqual(part);
    bar.value = 100;
    expect(shown(bar)).toEqual([0, 0, 100, 20]);
  });

  it('slides for its share of the time, from where it is seen, and is there at once off the stage', () => {
    const bar = make({ slideDuration: 1000 });
    bar.value = 80;
    testHost.advance(400);
    expect(shown(bar)[2]).toBe(40);
    bar.value = 60;
    testHost.advance(100);
    expect([shown(bar)[2], bar.isSliding]).toEqual([50, true]);
    testHost.advance(120);
    expect([shown(bar)[2], bar.isSliding]).toEqual([60, false]);
    bar.value = 0;
    bar.parent?.removeChild(bar);
    expect([shown(bar)[2], bar.isSliding]).toEqual([0, false]);
  });
});

describe('a rectangle', () => {
  it.each<[Partial<Rect>, number[][]]>([
    [{ width: 3000, height: 500 }, [[0, 0, 2048, 500, 0, 0]]],
    [{ width: 100, height: 50, strokeWeight: 2, strokeAlpha: 0 }, [[2, 2, 96, 46, 0, 0]]],
    [{ width: 100, height: 50, strokeWeight: 2, fillAlpha: 0, ellipseWidth: 10, ellipseHeight: 20 }, [[1, 1, 98, 48, 5, 10]]],
    [
      { width: 100, height: 50, strokeWeight: 4 },
      [
        [2, 2, 96, 46, 0, 0],
        [4, 4, 92, 42, 0, 0],
      ],
    ],
  ])('%o', (properties, shapes) => {
    const rect = new Stage().addChild(Object.assign(new Rect(), properties));
    testHost.frame();
    const { pieces } = rect.drawing as ShapeDrawing;
    expect(pieces.map(({ outline: o }) => o.form === 'rect' && [o.x, o.y, o.width, o.height, o.rx, o.ry])).toEqual(shapes);
  });
});

describe('a text input', () => {
  const make = () => {
    const stage = new Stage();
    const input = stage.addChild(Object.assign(new TextInput(), { x: 50, y: 100, prompt: 'Amount', maxChars: 4 }));
    testHost.frame();
    const log: string[] = [];
    for (const type of [Events.FOCUS_IN, Events.CHANGE, Events.ENTER, Events.FOCUS_OUT])
      input.addEventListener(type, () => log.push(`${type} ${input.text}`));
    const tap = (x: number, y: number) => {
      stage.touch.begin(x, y);
      stage.touch.end(x, y);
    };
    return { stage, input, log, tap };
  };

  it('tells of each edit, lets its text be rewritten meanwhile, and is silent when code writes', () => {
    const { input, log, tap } = make();
    input.text = '5';
    tap(60, 110);
    const [field] = testHost.inputs;
    expect([field.text, field.prompt, field.maxChars]).toEqual(['5', 'Amount', 4]);
    input.addEventListener(Events.CHANGE, () => (input.text = input.text.replace(/\D/g, '')));
    field.onInput('5a77777');
    expect([input.text, field.field.text]).toEqual(['577', '577']);
    field.onEnter();
    input.text = '9';
    expect(field.field.text).toBe('9');
    field.onBlur();
    expect(log).toEqual(['focusIn 5', 'change 5a77', 'enter 577', 'focusOut 9']);
    expect([field.closed, input.hasFocus]).toEqual([true, false]);
  });

  it('keeps a word that is still being composed, when code writes the old text again and when it is left', () => {
    const { input, log, tap } = make();
    tap(60, 110);
    testHost.inputs[0].field.text = 'Ann';
    input.text = '';
    tap(600, 900);
    expect(log).toEqual(['focusIn ', 'change Ann', 'focusOut Ann']);
  });

  const seen = ({ parts }: TextInput) => {
    testHost.frame();
    return ([parts.textDisplay, parts.promptDisplay] as Label[]).filter((label) => label.visible && label.text).map(({ text }) => text);
  };

  it('shows nothing under a field that lies over it', () => {
    const { input } = make();
    input.focus();
    expect(seen(input)).toEqual([]);
    testHost.inputs[0].onInput('12');
    expect(seen(input)).toEqual([]);
  });

  it("shows what is typed on a mini-game host's keyboard, and puts its corrections there", () => {
    const nobody = (_input: { value: string }) => {};
    const keyboard = { line: '', type: nobody };
    const { textInput } = hostOfMiniGame({
      onKeyboardInput: (listener) => (keyboard.type = listener),
      offKeyboardInput: (listener) => listener === keyboard.type && (keyboard.type = nobody),
      updateKeyboard: ({ value }) => (keyboard.line = value),
    });
    useHost({ textInput });
    onTestFinished(() => useHost({ textInput: testHost.textInput }));
    const { input } = make();
    input.addEventListener(Events.CHANGE, () => (input.text = input.text.replace(/\D/g, '')));
    input.focus();
    expect(seen(input)).toEqual(['Amount']);
    keyboard.type({ value: '1a2' });
    expect([seen(input), keyboard.line]).toEqual([['12'], '12']);
    input.displayAsPassword = true;
    expect([seen(input), input.hasFocus]).toEqual([['••'], true]);
    input.blur();
    keyboard.type({ value: 'for another field' });
    expect(input.text).toBe('12');
  });

  it("opens a mini-game host's keyboard only when the last one is gone, or it would close with it", () => {
    vi.useFakeTimers();
    onTestFinished(() => void vi.useRealTimers());
    const shown: string[] = [];
    const { textInput } = hostOfMiniGame({ showKeyboard: ({ defaultValue }) => shown.push(defaultValue) });
    const open = (text: string) => textInput.open({ text } as Parameters<typeof textInput.open>[0]);
    open('name').close();
    open('left at once').close();
    open('code');
    expect(shown).toEqual(['name']);
    vi.advanceTimersByTime(600);
    expect(shown).toEqual(['name', 'code']);
  });

  it('cuts no character in half at its limit', () => {
    const { input, tap } = make();
    tap(60, 110);
    testHost.inputs[0].onInput('abc\u{1f600}');
    expect(input.text).toBe('abc');
  });

  it.each([
    [false, 20],
    [true, 60],
  ])('shows of a long text what fits into it (several lines: %s)', (multiline, textHeight) => {
    const { input } = make();
    Object.assign(input, { width: 200, height: 80, multiline, text: 'word '.repeat(50) });
    testHost.frame();
    expect((input.parts.textDisplay as Label).textHeight).toBe(textHeight);
  });

  it('lets the player type on while something covers it for a moment', () => {
    const { stage, input } = make();
    input.focus();
    const [field] = testHost.inputs;
    const place = vi.spyOn(field.field, 'place');
    const prompt = stage.addChild(Object.assign(new Button(), { width: 720, height: 1280 }));
    testHost.frame();
    expect(place.mock.lastCall?.slice(2)).toEqual([0, 0]);
    field.onInput('12');
    stage.removeChild(prompt);
    testHost.frame();
    expect([input.text, input.hasFocus, place.mock.lastCall?.[2]]).toEqual(['12', true, expect.any(Number)]);
    expect(place.mock.lastCall?.[2]).toBeGreaterThan(0);
  });

  it('closes its real field when it is left, hidden or gone', () => {
    const { stage, input, log, tap } = make();
    const ends: (() => void)[] = [() => tap(600, 900), () => (input.visible = false), () => void stage.removeChild(input)];
    for (const end of ends) {
      input.visible = true;
      stage.addChild(input);
      input.focus();
      testHost.frame();
      expect(input.hasFocus).toBe(true);
      end();
      testHost.frame();
      expect(input.hasFocus).toBe(false);
    }
    expect(testHost.inputs.every((field) => field.closed)).toBe(true);
    expect(log).toHaveLength(6);
    expect([stage.listenerCount(), input.listenerCount(Events.ENTER_FRAME)]).toEqual([0, 0]);
  });
});
