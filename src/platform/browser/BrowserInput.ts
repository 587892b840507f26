import { input } from '../engine/input';
import { KEY } from '../engine/keys';
import { screen } from '../engine/screen';

const NAMED_KEYS: Readonly<Record<string, string>> = {
  ShiftLeft: 'SHIFT_LEFT',
  ShiftRight: 'SHIFT_RIGHT',
  ControlLeft: 'CTRL_LEFT',
  ControlRight: 'CTRL_RIGHT',
  AltLeft: 'ALT_LEFT',
  AltRight: 'ALT_RIGHT',
  Backquote: 'BACK_QUOTE',
  Minus: 'DASH',
  NumpadAdd: 'NUM_PLUS',
};

/** What the player does with pointer, wheel and keys, told to the engine in pixels of the window, y up. */
export class BrowserInput {
  /** Fingers on the glass by the browser's number; the engine counts them from 0. */
  private readonly fingers = new Map<number, number>();
  private readonly pressed = new Set<number>();

  constructor(private readonly canvas: HTMLCanvasElement) {
    canvas.addEventListener('pointerdown', (event) => this.down(event));
    canvas.addEventListener('pointermove', (event) => this.move(event));
    canvas.addEventListener('pointerup', (event) => this.up(event));
    canvas.addEventListener('pointercancel', (event) => this.cancel(event));
    canvas.addEventListener('wheel', (event) => this.wheel(event), { passive: false });
    // A browser follows a tap with a press of the mouse, which would take the focus from a text field just opened.
    canvas.addEventListener('touchend', (event) => event.cancelable && event.preventDefault());
    canvas.addEventListener('contextmenu', (event) => event.preventDefault());
    window.addEventListener('keydown', (event) => this.key(event, true));
    window.addEventListener('keyup', (event) => this.key(event, false));
    window.addEventListener('blur', () => this.releaseKeys());
  }

  private place({ clientX, clientY }: MouseEvent): [x: number, y: number] {
    const area = this.canvas.getBoundingClientRect();
    const ratio = screen.windowWidth / area.width;
    return [(clientX - area.left) * ratio, (area.bottom - clientY) * ratio];
  }

  private down(event: PointerEvent): void {
    // A text field over an edit box closes, as the player turns to something else.
    if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
    this.canvas.setPointerCapture(event.pointerId);
    const [x, y] = this.place(event);
    if (event.pointerType === 'mouse') {
      input.mouse('down', x, y, event.button);
      return;
    }
    let finger = 0;
    const taken = [...this.fingers.values()];
    while (taken.includes(finger)) finger++;
    this.fingers.set(event.pointerId, finger);
    input.touch('start', finger, x, y);
  }
  private move(event: PointerEvent): void {
    const [x, y] = this.place(event);
    const finger = this.fingers.get(event.pointerId);
    if (finger !== undefined) input.touch('move', finger, x, y);
    // A second button goes down or up in a move.
    else if (event.pointerType === 'mouse') this.mouseMove(event, x, y);
  }
  private mouseMove(event: PointerEvent, x: number, y: number): void {
    if (event.button < 0) input.mouse('move', x, y, 0);
    else input.mouse(event.buttons & [1, 4, 2][event.button] ? 'down' : 'up', x, y, event.button);
  }
  private up(event: PointerEvent): void {
    const [x, y] = this.place(event);
    const finger = this.fingers.get(event.pointerId);
    this.fingers.delete(event.pointerId);
    if (finger !== undefined) input.touch('end', finger, x, y);
    else if (event.pointerType === 'mouse') input.mouse('up', x, y, event.button);
  }
  private cancel(event: PointerEvent): void {
    const [x, y] = this.place(event);
    const finger = this.fingers.get(event.pointerId);
    this.fingers.delete(event.pointerId);
    if (finger !== undefined) input.touch('cancel', finger, x, y);
    else if (event.pointerType === 'mouse') input.mouse('up', x, y, 0);
  }
  private wheel(event: WheelEvent): void {
    event.preventDefault();
    const [x, y] = this.place(event);
    // A browser counts scrolling down as positive, the engine scrolling up.
    if (event.deltaY) input.mouse('wheel', x, y, 0, -event.deltaY);
  }

  private key(event: KeyboardEvent, down: boolean): void {
    const code = codeOf(event.code);
    if (!code || (event.target as HTMLElement | null)?.matches?.('input, textarea')) return;
    if (!down) {
      this.pressed.delete(code);
      input.key('up', code);
      return;
    }
    // Space and arrows would scroll the page.
    if (code === KEY.SPACE || event.code.startsWith('Arrow') || code === KEY.TAB) event.preventDefault();
    // The developers' two shortcuts would open the browser's search.
    if (event.ctrlKey && (code === KEY.KEY_E || code === KEY.KEY_G)) event.preventDefault();
    this.pressed.add(code);
    input.key(event.repeat ? 'pressing' : 'down', code);
  }
  /** The window hears of no release while another one has the keys. */
  private releaseKeys(): void {
    for (const code of this.pressed) input.key('up', code);
    this.pressed.clear();
  }
}

/** "KeyA" is KEY_A, "Digit1" DIGIT_1, "Numpad1" NUM_1, "ArrowLeft" ARROW_LEFT. */
function codeOf(name: string): number {
  const known =
    NAMED_KEYS[name] ??
    name
      .replace(/^Numpad/, 'Num')
      .replace(/([a-z])(?=[A-Z0-9])/g, '$1_')
      .toUpperCase();
  return Object.hasOwn(KEY, known) ? KEY[known] : 0;
}
