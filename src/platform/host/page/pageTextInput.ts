import { hostFamily } from '../../text/fonts';
import type { HostTextInput, TextInputField, TextInputRequest } from '../Host';
import { pageScreen } from './PageScreen';

const css = (color: number) => `#${color.toString(16).padStart(6, '0')}`;

/** The key code of all keys that an input method handles. In some browsers nothing else identifies them. */
const COMPOSING_KEY = 229;

/** Whether the key only composes a word, as in Chinese. Enter ends it. */
export const composes = ({ keyCode, isComposing }: KeyboardEvent) => isComposing || keyCode === COMPOSING_KEY;

/** A real input element that covers the control. */
class PageTextField implements TextInputField {
  readonly coversControl = true;
  private readonly element: HTMLInputElement | HTMLTextAreaElement;
  private readonly size: number;
  private closed = false;

  constructor(request: TextInputRequest) {
    const element = document.createElement(request.multiline ? 'textarea' : 'input');
    if (element instanceof HTMLInputElement) element.type = request.password ? 'password' : request.keyboard;
    element.value = request.text;
    element.placeholder = request.prompt;
    if (request.maxChars > 0) element.maxLength = request.maxChars;
    element.autocomplete = 'off';
    element.spellcheck = false;
    if (request.verbatim) {
      element.autocapitalize = 'off';
      element.setAttribute('autocorrect', 'off');
    }
    const { style } = element;
    style.cssText =
      'position:absolute;left:0;top:0;box-sizing:border-box;margin:0;padding:0;border:0;outline:0;background:none;resize:none;user-select:text;-webkit-user-select:text';
    style.fontFamily = hostFamily('');
    style.color = css(request.color);
    style.textAlign = request.align;
    this.element = element;
    this.size = request.size;

    // Changes during a composition are not reported. The result is reported once, at the end.
    let composing = false;
    const tellInput = () => composing || this.closed || request.onInput(element.value);
    element.addEventListener('compositionstart', () => {
      composing = true;
    });
    element.addEventListener('compositionend', () => {
      composing = false;
      tellInput();
    });
    element.addEventListener('input', tellInput);
    element.addEventListener('keydown', (event) => {
      if (event instanceof KeyboardEvent && event.key === 'Enter' && !composes(event) && !request.multiline) request.onEnter();
    });
    element.addEventListener('blur', () => request.onBlur());
    document.body.append(element);
    // The element will be moved over its control in a moment, so the page must not scroll to where it is now.
    element.focus({ preventScroll: true });
  }

  get text(): string {
    return this.element.value;
  }
  set text(text: string) {
    this.element.value = text;
  }

  place(x: number, y: number, width: number, height: number): void {
    const [left, top] = pageScreen.toPage(x, y);
    const [right, bottom] = pageScreen.toPage(x + width, y + height);
    Object.assign(this.element.style, { left: `${left}px`, top: `${top}px`, width: `${right - left}px`, height: `${bottom - top}px` });
    this.element.style.fontSize = `${this.size * pageScreen.scale}px`;
  }

  close(): void {
    this.closed = true;
    // Some browsers send no event when an element with the focus is removed.
    this.element.blur();
    this.element.remove();
    // Phones scroll the page to make room for their keyboard, and some don't scroll it back.
    window.scrollTo(0, 0);
  }
}

export const pageTextInput: HostTextInput = { open: (request) => new PageTextField(request) };
