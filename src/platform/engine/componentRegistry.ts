import type { Component } from './Component';

type Concrete = new () => Component;

const classes = new Map<string, Concrete>();
const names = new Map<unknown, string>();

/** Makes a component known to prefabs, and to look-ups by text, under a name. */
export function registerComponent(name: string, type: Concrete): void {
  classes.set(name, type);
  names.set(type, name);
}

export function componentClass(name: string): Concrete | undefined {
  return classes.get(name);
}

export function componentName(type: unknown): string | undefined {
  return names.get(type);
}
