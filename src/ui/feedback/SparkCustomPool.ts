/*
 * Hands out the widget that was put back first, or makes a new one when none is idle.
 */
import type { GObject } from '../../platform/toolkit/GObject';

/** Widgets of one class, used again and again. */
export class SparkCustomPool<T extends GObject> {
  private CustomClass: (new () => T) | null;
  private readonly customPool: T[] = [];

  constructor(customClass: new () => T) {
    this.CustomClass = customClass;
  }

  get(): T {
    const free = this.customPool.shift();
    if (free) return free;
    if (!this.CustomClass) throw new Error('The pool has been destroyed');
    return new this.CustomClass();
  }

  put(widget: T): void {
    if (this.customPool.includes(widget)) console.error('该组件已在该池子中!');
    else this.customPool.push(widget);
  }

  /**
   * Disposes of the idle widgets alone; those still handed out remain with their users. An empty
   * pool then throws in get.
   */
  destroy(): void {
    for (const widget of this.customPool.splice(0)) widget.dispose();
    this.CustomClass = null;
  }
}
