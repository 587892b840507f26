/*
 * Simulates short-lived particles and keeps them as plain data for drawing. While it plays or
 * particles are left, update calls step, which ages and moves them, drops those that are over and
 * then adds new ones from a budget that grows with time. Playing decides only whether new ones
 * come. Size and colour are not stored but worked out from a particle's age when asked for.
 */
import { Color } from '../math/Color';
import { registerComponent } from './componentRegistry';
import { Renderer } from './Renderer';
import type { SpriteFrame } from './SpriteFrame';
import { stored } from './stored';

export interface ParticleForm {
  /** Particles a second. */
  rate: number;
  /**
   * Limits both the particles alive at once and the births that can be owed.
   */
  most: number;
  /** Seconds of emission; −1 for ever. */
  duration: number;
  /** Each pair holds the lowest and the highest value that a particle can get by chance. */
  life: readonly [number, number];
  speed: readonly [number, number];
  /**
   * In degrees: 0 flies along x, 90 along y.
   */
  angle: readonly [number, number];
  spread: readonly [x: number, y: number];
  gravity: readonly [x: number, y: number];
  size: readonly [start: number, end: number];
  color: readonly [start: string, end: string];
}

export interface Particle {
  x: number;
  y: number;
  vx: number;
  vy: number;
  age: number;
  life: number;
}

const PLAIN: ParticleForm = {
  rate: 20,
  most: 60,
  duration: -1,
  life: [0.5, 1],
  speed: [40, 90],
  angle: [0, 360],
  spread: [0, 0],
  gravity: [0, 0],
  size: [16, 0],
  color: ['#ffffffff', '#ffffff00'],
};

/** Many small pictures that fly and fade, in the node's own space. */
export class ParticleSystem extends Renderer {
  @stored form: Partial<ParticleForm> = {};
  @stored frame: SpriteFrame | null = null;
  @stored playOnLoad = true;
  simulationSpeed = 1;
  playing = false;
  readonly particles: Particle[] = [];
  private time = 0;
  private owed = 0;

  get settings(): ParticleForm {
    // A member given in the form replaces the default as a whole; pairs are not merged value by
    // value.
    return { ...PLAIN, ...this.form };
  }

  override onLoad(): void {
    if (this.playOnLoad) this.play();
  }
  play(): void {
    this.time = 0;
    this.owed = 0;
    this.playing = true;
  }
  /** No new particles; those under way fade out. */
  stop(): void {
    this.playing = false;
  }
  clear(): void {
    this.particles.length = 0;
    this.version++;
  }
  /** Starts anew, without the particles that are still under way. */
  resetSystem(): void {
    this.clear();
    this.play();
  }

  override update(dt: number): void {
    if (this.playing || this.particles.length) this.step(dt * this.simulationSpeed);
  }

  /** Goes on by so many seconds; 0 shows what has changed. */
  step(dt: number): void {
    const form = this.settings;
    this.time += dt;
    if (form.duration >= 0 && this.time > form.duration) this.playing = false;
    let kept = 0;
    // Survivors are moved to the front of the same array. The write place never passes the read
    // place, so no particle is overwritten before its turn, and the length is cut afterwards.
    for (const one of this.particles) {
      one.age += dt;
      if (one.age >= one.life) continue;
      one.vx += form.gravity[0] * dt;
      one.vy += form.gravity[1] * dt;
      one.x += one.vx * dt;
      one.y += one.vy * dt;
      this.particles[kept++] = one;
    }
    this.particles.length = kept;
    if (this.playing) {
      // At rate 20, a step of 0.125 s owes 2.5: two are born and 0.5 is carried over. The cap
      // keeps one long step from owing more than the limit, and births that find the list full are
      // dropped, not put off.
      this.owed = Math.min(this.owed + form.rate * dt, form.most);
      for (; this.owed >= 1; this.owed--) if (this.particles.length < form.most) this.emit(form);
    }
    this.version++;
  }

  sizeOf(particle: Particle): number {
    const [start, end] = this.settings.size;
    // With sizes 16 to 0, a particle of life 1 and age 0.25 is 12 wide. The share stays below 1
    // because step drops a particle once its age reaches its life.
    return start + ((end - start) * particle.age) / particle.life;
  }
  colorOf(particle: Particle, out: Color): Color {
    const [start, end] = this.settings.color;
    return Color.lerp(out, Color.fromHex(start), Color.fromHex(end), particle.age / particle.life);
  }

  private emit(form: ParticleForm): void {
    const angle = (between(form.angle) * Math.PI) / 180;
    const speed = between(form.speed);
    this.particles.push({
      x: between([-form.spread[0], form.spread[0]]),
      y: between([-form.spread[1], form.spread[1]]),
      vx: Math.cos(angle) * speed,
      vy: Math.sin(angle) * speed,
      age: 0,
      life: between(form.life),
    });
  }
}

function between([low, high]: readonly [number, number]): number {
  return low + (high - low) * Math.random();
}

registerComponent('ParticleSystem', ParticleSystem);
