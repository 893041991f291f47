import type { TextInput } from '#platform/ui/TextInput';

/**
 * What the player has written in the chat without sending it. Each line waits for the readers for whom it was meant, also while the chat is
 * closed, so that nobody else gets it.
 */
export class UnsentLines {
  /** Readers → the line for them. The one for the present readers is in the field. */
  private readonly lines = new Map<string, string>();
  private readers = '';

  /** Puts the line in the field aside, and brings back the one for these readers. When the chat closes, there are none. */
  TurnTo(readers: string, field: TextInput): void {
    if (readers === this.readers) return;
    // A word that is still being composed arrives when the keyboard closes.
    field.blur();
    this.lines.set(this.readers, field.text);
    field.text = this.lines.get(readers) ?? '';
    this.readers = readers;
  }

  /** Called when the line for these readers was sent. The player may have turned to others since he tapped "Send". */
  Sent(readers: string, field: TextInput): void {
    this.lines.delete(readers);
    if (readers === this.readers) field.text = '';
  }

  Clear(field: TextInput): void {
    field.blur();
    field.text = this.readers = '';
    this.lines.clear();
  }
}
