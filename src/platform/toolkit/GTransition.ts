import { frame, type Runner } from '../engine/frame';
import { guard } from '../engine/guard';
import { easing } from '../math/easing';
import type { GComponent } from './GComponent';
import type { GObject } from './GObject';
import type { TrackForm, TransitionForm } from './PackageForm';

/** With this bit of `options` a transition goes on when its object leaves the tree. */
export const TRANSITION_GOES_ON = 2;

type Prop = TrackForm['prop'];

const READ: Partial<Record<Prop, (o: GObject) => number>> = {
  scale: (o) => o.scaleX,
  visible: (o) => (o.visible ? 1 : 0),
  frame: () => 0,
};
const WRITE: Partial<Record<Prop, (o: GObject, value: number) => void>> = {
  scale: (o, value) => o.setScale(value, value),
  visible: (o, value) => (o.visible = value >= 0.5),
  frame: (o, value) => o.setProp('Frame', Math.round(value)),
};

/** One value of one object on its way. */
class Track {
  readonly at: number;
  readonly end: number;
  private readonly ease: (ratio: number) => number;
  private readonly offset: boolean;
  private target: GObject | undefined;
  private from = 0;
  /** Where the target stood before the transition moved it. */
  private rest = 0;
  private written: number | undefined;
  private state: 'waiting' | 'moving' | 'over' = 'waiting';

  constructor(private readonly form: TrackForm) {
    this.at = form.at ?? 0;
    this.end = this.at + (form.for ?? 0);
    this.ease = easing[form.ease ?? 'quadOut'];
    this.offset = form.prop === 'x' || form.prop === 'y';
  }

  begin(owner: GComponent): void {
    const target = this.form.target ? owner.findChild(this.form.target) : owner;
    if (target !== this.target) this.written = undefined;
    this.target = target;
    if (this.offset && target) {
      const now = this.read(target);
      if (now !== this.written) this.rest = now;
    }
    this.state = 'waiting';
  }
  /** A value to begin with shows at once, also when the track itself begins later. */
  showStart(): void {
    if (this.form.from !== undefined) this.write(this.form.from);
  }
  advance(time: number): void {
    const { target, form } = this;
    if (!target || target.isDisposed || this.state === 'over' || time < this.at) return;
    if (this.state === 'waiting') {
      this.state = 'moving';
      this.from = form.from ?? this.read(target) - (this.offset ? this.rest : 0);
    }
    const ratio = time >= this.end ? 1 : (time - this.at) / (this.end - this.at);
    if (ratio === 1) this.state = 'over';
    this.write(ratio === 1 ? form.to : this.from + (form.to - this.from) * this.ease(ratio));
  }

  private read(target: GObject): number {
    return READ[this.form.prop]?.(target) ?? (target as any)[this.form.prop];
  }
  private write(value: number): void {
    const { target } = this;
    if (!target || target.isDisposed) return;
    const { prop } = this.form;
    const full = this.offset ? this.rest + value : value;
    target.gearLocked = true;
    if (WRITE[prop]) WRITE[prop](target, full);
    else (target as any)[prop] = full;
    target.gearLocked = false;
    this.written = full;
  }
}

/** A named movement of a component's children. It goes on while the component is hidden. */
export class GTransition implements Runner {
  /** See `TRANSITION_GOES_ON`. */
  options = 0;
  /** Whether the package lets it start by itself. */
  readonly autoPlay: boolean;
  /** Plays that the package asks for; negative: for ever. */
  readonly autoPlayTimes: number;
  /** Seconds of one play. */
  readonly totalDuration: number;
  /** The usual options, kept by a program that changes them for a while. */
  _origin__options: number | undefined;

  private readonly tracks: readonly Track[];
  private readonly labels: Readonly<Record<string, number>>;
  private hooks: Map<string, () => void> | undefined;
  private run = 0;
  private time = 0;
  private left = 0;
  /** It played by itself until its object was taken off the screen. */
  private interrupted = false;
  private done: (() => void) | undefined;

  constructor(
    readonly name: string,
    form: TransitionForm,
    readonly owner: GComponent,
  ) {
    this.tracks = (form.tracks ?? []).map((track) => new Track(track));
    this.labels = form.labels ?? {};
    this.autoPlay = form.autoPlay ?? false;
    this.autoPlayTimes = form.times ?? 1;
    this.totalDuration = Math.max(
      form.length ?? 0,
      ...this.tracks.map((track) => track.end),
      ...Object.values(this.labels),
    );
  }

  get playing(): boolean {
    return this.run > 0 && this.left !== 0;
  }

  /** `done` runs once, at the natural end and in a later frame. Playing again starts anew, and the earlier `done` is dropped. */
  play(done?: () => void, times = 1): void {
    this.stop();
    if (this.owner.isDisposed) return;
    this.run++;
    this.left = times || 1;
    this.done = done;
    this.beginPlay();
    frame.addRunner(this);
  }
  /** As often as the package says. */
  playByPackage(done?: () => void): void {
    this.play(done, this.autoPlayTimes);
  }
  /** Ends it as it stands, without a callback. */
  stop(): void {
    this.interrupted = false;
    if (!this.left) return;
    this.left = 0;
    this.done = undefined;
    frame.removeRunner(this);
  }
  ownerLeft(): void {
    if (this.options & TRANSITION_GOES_ON || !this.playing) return;
    this.stop();
    this.interrupted = this.autoPlay;
  }
  /** Rows and pooled widgets come back, and with them what plays by itself. */
  ownerJoined(): void {
    if (this.interrupted) this.playByPackage();
  }

  /** Called each time that a play reaches the label, before the end is told. */
  setHook(label: string, fn: (() => void) | undefined): void {
    this.hooks ??= new Map();
    if (fn) this.hooks.set(label, fn);
    else this.hooks.delete(label);
  }

  advance(dt: number): boolean {
    const { run } = this;
    const goesOn = () => this.left !== 0 && this.run === run;
    let rest = dt;
    while (goesOn()) {
      const before = this.time;
      this.time = Math.min(before + rest, this.totalDuration);
      rest -= this.time - before;
      for (const track of this.tracks) track.advance(this.time);
      this.callHooks(before, goesOn);
      if (!goesOn()) return false;
      if (this.time < this.totalDuration) return true;
      if (this.left === 1) {
        const { done } = this;
        this.left = 0;
        this.done = undefined;
        if (done) guard(done);
        return false;
      }
      this.left--;
      this.beginPlay();
      if (!this.totalDuration) return true;
    }
    return false;
  }

  private beginPlay(): void {
    this.time = 0;
    for (const track of this.tracks) track.begin(this.owner);
    for (let i = this.tracks.length - 1; i >= 0; i--) this.tracks[i].showStart();
  }

  private callHooks(before: number, goesOn: () => boolean): void {
    if (!this.hooks) return;
    for (const [label, fn] of [...this.hooks]) {
      const at = this.labels[label];
      const reached = at !== undefined && at <= this.time && (at > before || (at === 0 && before === 0));
      if (reached && goesOn()) guard(fn);
    }
  }
}
