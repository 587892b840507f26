import type { Typing, TypingDoor, TypingField } from '../engine/doors';
import { frame } from '../engine/frame';
import { fontOf } from './fonts';

const LOOK = {
  position: 'fixed',
  boxSizing: 'border-box',
  padding: '0 6px',
  margin: '0',
  border: '0',
  borderRadius: '6px',
  background: '#fffef6',
  color: '#2a2320',
  outline: '2px solid #e8a33d',
  resize: 'none',
  zIndex: '10',
} satisfies Partial<CSSStyleDeclaration>;

/** What a keydown has for its code while the key belongs to a composition. */
const COMPOSING_KEY = 229;

/** Lays a text field of the page over the edit box, so that keyboards and Chinese input work as everywhere. */
export class BrowserTyping implements TypingDoor {
  constructor(private readonly canvas: HTMLCanvasElement) {}

  open(typing: Typing): TypingField {
    const field = document.createElement(typing.multiline ? 'textarea' : 'input');
    if (field instanceof HTMLInputElement) field.type = typing.password ? 'password' : 'text';
    field.value = typing.text;
    field.placeholder = typing.placeholder;
    if (typing.maxLength >= 0) field.maxLength = typing.maxLength;
    if (typing.numeric) field.inputMode = 'numeric';
    field.autocomplete = 'off';
    Object.assign(field.style, LOOK);

    let open = true;
    let composing = false;
    const tell = (): void => {
      // Letters that are being put together to a Chinese sign are no text yet.
      if (!composing) typing.onChange(field.value);
    };
    // The box's dialog may still be moving into place, and the window may change.
    const follow = (): void => this.place(field, typing);
    const close = (): void => {
      if (!open) return;
      open = false;
      frame.events.off('after-update', follow);
      field.remove();
      typing.onEnd();
    };
    field.addEventListener('compositionstart', () => {
      composing = true;
    });
    field.addEventListener('compositionend', () => {
      composing = false;
      tell();
    });
    field.addEventListener('input', tell);
    field.addEventListener('blur', close);
    field.addEventListener('keydown', (event) => {
      event.stopPropagation();
      const { key, isComposing, keyCode } = event as KeyboardEvent;
      // In Safari the key that ends a composition comes after its end.
      if (isComposing || keyCode === COMPOSING_KEY) return;
      if (key === 'Escape') field.blur();
      if (key !== 'Enter' || typing.multiline) return;
      typing.onReturn();
      field.blur();
    });
    document.body.append(field);
    follow();
    frame.events.on('after-update', follow);
    // Phones show their keyboard only for a focus that is taken inside the player's own touch.
    field.focus();
    return {
      setText: (text) => {
        field.value = text;
      },
      close,
    };
  }

  private place(field: HTMLElement, typing: Typing): void {
    const { box, fontSize } = typing.place();
    const area = this.canvas.getBoundingClientRect();
    const ratio = area.width / this.canvas.width;
    Object.assign(field.style, {
      left: `${area.left + box.x * ratio}px`,
      top: `${area.bottom - (box.y + box.height) * ratio}px`,
      width: `${box.width * ratio}px`,
      height: `${box.height * ratio}px`,
      font: fontOf({ family: '', size: fontSize * ratio, bold: false, italic: false }),
    });
  }
}
