import { GEvent } from '../ui/controls/GEvent';
import type { GTextInput } from '../ui/controls/GTextInput';

/** Without its first line break and the white space around it, in lower case. */
export function cleanText(text: string): string {
  return text.replace('\n', '').trim().toLowerCase();
}

/** An empty text is 0; one that is no number gives nothing. */
export function numberIn(text: string): number | undefined {
  return Number.isFinite(Number(text)) ? Number(text) : undefined;
}

/** After each edit the input holds what `rewrite` answers for its text. */
export function onTyped(input: GTextInput, rewrite: (text: string) => string): void {
  input.on(GEvent.TEXT_CHANGE, () => {
    const text = rewrite(input.text);
    if (text !== input.text) input.text = text;
  });
}

export function onNumberTyped(input: GTextInput, take: (value: number | undefined) => void): void {
  onTyped(input, (typed) => {
    const text = cleanText(typed);
    take(numberIn(text));
    return text;
  });
}
