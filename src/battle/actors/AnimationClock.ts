/** The shape of a logic animation track, in seconds. */
export interface DummyTrackEntry {
  animationLast: number;
  animationEnd: number;
}

export interface AnimationRequest {
  name: string;
  force: boolean;
  timeScale: number;
  loop: boolean;
  completed: (() => void) | undefined;
}

/** What a clock drives: an actor's skeleton or an avatar's. */
export interface AnimationPlayer {
  /** False while there is no skeleton: the request waits. */
  canPlay(): boolean;
  isPlaying(name: string, loop: boolean): boolean;
  /** Starts the clip and answers its length in seconds. */
  startClip(name: string, loop: boolean, timeScale: number): number;
}

/** Times clips, so that what waits for their end does not depend on any drawn skeleton. */
export class AnimationClock {
  /** The clip that was asked for before there was a skeleton. */
  waiting: AnimationRequest | undefined;
  timeScale = 1;
  private completed: (() => void) | undefined;
  private secondsLeft = 0;

  constructor(private readonly player: AnimationPlayer) {}

  /** Answers the seconds until `completed` is called; 0 when the clip does not start now. */
  play(name: string, force: boolean, timeScale: number, loop: boolean, completed?: () => void): number {
    const { player } = this;
    if (!player.canPlay()) {
      this.waiting = { name, force, timeScale, loop, completed };
      return 0;
    }
    this.waiting = undefined;
    this.timeScale = timeScale;
    if (!force && player.isPlaying(name, loop)) {
      completed?.();
      return 0;
    }
    const length = player.startClip(name, loop, timeScale);
    this.completed = completed;
    if (!(timeScale > 0)) return 0;
    this.secondsLeft = length / timeScale;
    return this.secondsLeft;
  }

  advance(dt: number): void {
    const { completed } = this;
    if (!completed) return;
    this.secondsLeft -= dt;
    if (this.secondsLeft > 0) return;
    this.completed = undefined;
    completed();
  }

  /** Drops the callback at the clip's end and the clip that still waits. */
  forget(): void {
    this.completed = this.waiting = undefined;
  }

  /** The request that waited, once it can play. */
  takeWaiting(): AnimationRequest | undefined {
    const { waiting } = this;
    if (!waiting || !this.player.canPlay()) return undefined;
    this.waiting = undefined;
    return waiting;
  }
}
