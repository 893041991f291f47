const STYLE =
  'border:0;border-radius:12px;padding:24px;font:18px sans-serif;text-align:center;min-width:240px;max-width:90vw;box-sizing:border-box';
const BUTTON_STYLE = 'border:0;border-radius:8px;padding:10px 24px;font:inherit;color:#fff;background:#3b3a8e';
/** How long a question ignores taps. Otherwise the second tap of a double tap would answer it before the player has seen it. */
const DOUBLE_TAP_MS = 300;

function cancelButton(): HTMLButtonElement {
  const button = document.createElement('button');
  button.textContent = 'Cancel';
  button.style.cssText = `${BUTTON_STYLE};margin-left:12px;color:#3b3a8e;background:#e6e6f4`;
  return button;
}

/** Shows a small dialog of the page over the game. Returns the text that was entered, or null if the player closed it. */
export function ask(title: string, yes: string, input?: { label: string; value: string }): Promise<string | null> {
  const dialog = document.createElement('dialog');
  dialog.style.cssText = STYLE;
  const form = document.createElement('form');
  form.method = 'dialog';
  const heading = document.createElement('p');
  heading.textContent = title;
  const field = document.createElement('input');
  const button = document.createElement('button');
  button.textContent = yes;
  button.value = 'yes';
  button.style.cssText = BUTTON_STYLE;
  form.append(heading);
  if (input) {
    field.value = input.value;
    field.required = true;
    field.ariaLabel = input.label;
    // Phones would write "Alice" for the name "alice".
    field.autocapitalize = 'off';
    field.setAttribute('autocorrect', 'off');
    field.style.cssText = 'font:inherit;margin:0 auto 16px;padding:8px;display:block;max-width:100%;box-sizing:border-box';
    form.append(field);
  }
  const answers = document.createElement('fieldset');
  answers.style.cssText = 'border:0;margin:0;padding:0';
  answers.append(button);
  if (!input) {
    // A phone has no key that closes the dialog, so a question needs a button for it.
    answers.append(cancelButton());
    answers.disabled = true;
    setTimeout(() => {
      answers.disabled = false;
      button.focus();
    }, DOUBLE_TAP_MS);
  }
  form.append(answers);
  dialog.append(form);
  document.body.append(dialog);
  dialog.showModal();
  return new Promise((resolve) => {
    dialog.onclose = () => {
      dialog.remove();
      resolve(dialog.returnValue === 'yes' ? field.value : null);
    };
  });
}
