/*
 * Checks what BrowserSound starts when a touch ends a silent time. openPage stubs the browser's
 * audio classes, window and document, and only then builds the BrowserSound, whose constructor
 * reaches for all of them at once. The test goes on by touches and faked time, and reads what was
 * started and which voices still play.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { AudioClip } from '../engine/dataAssets';
import { BrowserSound } from './BrowserSound';

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
});

/** A page whose sound can be taken away; `started` is what it has begun to play. */
function openPage() {
  vi.useFakeTimers();
  const started: string[] = [];
  let context!: Context;
  class Context extends EventTarget {
    state = 'suspended';
    currentTime = 0;
    constructor() {
      super();
      // BrowserSound keeps its context private, so the stub hands itself out here for silence to
      // change.
      context = this;
    }
    async resume() {
      // The state changes before the event, because a waiting effect calls play again from its
      // listener and must find the context running.
      this.state = 'running';
      this.dispatchEvent(new Event('statechange'));
    }
  }
  class SourceNode {
    readonly kind: string;
    constructor(_context: unknown, { loop }: { loop: boolean }) {
      this.kind = loop ? 'music' : 'effect';
    }
    /**
     * Returns its argument as the real method does, since play chains two connects.
     */
    connect = (next: unknown) => next;
    start = () => started.push(this.kind);
  }
  const page = new EventTarget();
  const globals = {
    window: page,
    document: page,
    AudioContext: Context,
    GainNode: SourceNode,
    AudioBufferSourceNode: SourceNode,
  };
  for (const [name, value] of Object.entries(globals)) vi.stubGlobal(name, value);
  const sound = new BrowserSound();
  const clip = new AudioClip(1, { duration: 1 });
  return {
    started,
    play: (loop = false) => sound.play(clip, { loop, volume: 1, from: 0 }),
    touch: () => page.dispatchEvent(new Event('pointerup')),
    silence: (state: string) => {
      context.state = state;
    },
  };
}

test.each(['suspended', 'interrupted'])(
  'a touch that ends a %s time brings back the music and its own sound, no earlier effect',
  (state) => {
    const { started, play, touch, silence } = openPage();
    touch();
    silence(state);
    const hits = [play(), play()];
    play(true);
    // Half a second is past the 0.15 s in which a waiting effect may still start, yet within the
    // clip's one second.
    vi.advanceTimersByTime(500);
    expect(hits.map(({ playing }) => playing)).toEqual([true, true]);
    const click = play();
    touch();
    expect(started).toEqual(['music', 'effect']);
    vi.advanceTimersByTime(600);
    expect([...hits, click].map(({ playing }) => playing)).toEqual([false, false, true]);
  },
);
