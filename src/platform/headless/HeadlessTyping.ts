/*
 * Stands in for the on-screen keyboard, with at most one edit box open at a time. `open` ends the
 * previous box, `write` and `enter` report to the current one, and `leave` ends it.
 */
import type { Typing, TypingDoor, TypingField } from '../engine/doors';

/** The keyboard of a player that a test plays. */
export class HeadlessTyping implements TypingDoor {
  /** The edit box being written in, or none. */
  current: Typing | null = null;
  private text = '';

  open(typing: Typing): TypingField {
    this.leave();
    this.current = typing;
    this.text = typing.text;
    return {
      setText: (text) => {
        this.text = text;
      },
      close: () => {
        // A box that another has replaced must not end its successor.
        if (this.current === typing) this.leave();
      },
    };
  }

  write(text: string, replace = false): void {
    if (!this.current) throw new Error('No edit box is being written in');
    const { maxLength } = this.current;
    const whole = replace ? text : this.text + text;
    this.text = maxLength < 0 ? whole : whole.slice(0, maxLength);
    this.current.onChange(this.text);
  }
  enter(): void {
    this.current?.onReturn();
  }
  leave(): void {
    const typing = this.current;
    // Cleared before the callback, so that a `leave` from within `onEnd` does not end the box
    // twice.
    this.current = null;
    typing?.onEnd();
  }
}
