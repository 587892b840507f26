/*
 * Pairs each drawable kind of component with the painter that draws it, and makes a new painter on
 * request.
 */
import type { Component } from '../../engine/Component';
import { Graphics } from '../../engine/Graphics';
import { Label } from '../../engine/Label';
import { ParticleSystem } from '../../engine/ParticleSystem';
import { SeenThrough } from '../../engine/SeenThrough';
import { ShatterMesh } from '../../engine/ShatterMesh';
import { Skeleton } from '../../engine/Skeleton';
import { Sprite } from '../../engine/Sprite';
import { Streak } from '../../engine/Streak';
import { GraphicsPainter } from './GraphicsPainter';
import { LabelPainter } from './LabelPainter';
import type { Painter } from './Painter';
import { ParticlePainter } from './ParticlePainter';
import { SeenThroughPainter } from './SeenThroughPainter';
import { ShatterPainter } from './ShatterPainter';
import { SkeletonPainter } from './SkeletonPainter';
import { SpritePainter } from './SpritePainter';
import { StreakPainter } from './StreakPainter';

/**
 * The parameter is loosely typed because each painter accepts only its own kind of component; the
 * pairing in a row is what keeps them matched.
 */
const PAINTERS: readonly [new () => Component, new (renderer: any) => Painter][] = [
  [Sprite, SpritePainter],
  [Label, LabelPainter],
  [Graphics, GraphicsPainter],
  [Skeleton, SkeletonPainter],
  [SeenThrough, SeenThroughPainter],
  [ParticleSystem, ParticlePainter],
  [Streak, StreakPainter],
  [ShatterMesh, ShatterPainter],
];

/** What draws a component, or none for one that is not drawn. */
export function painterFor(component: Component): Painter | null {
  // Subclasses match as well and the first row wins, so a subclass with its own painter must stand
  // above its parent.
  const found = PAINTERS.find(([type]) => component instanceof type);
  // Nothing is remembered here: asking twice for one component gives two painters.
  return found ? new found[1](component) : null;
}
