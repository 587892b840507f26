/*
 * Takes a census of the live engine state by reducing each kind of object to a list of names and
 * tallying equal ones, so that two results can be compared name by name.
 */
import type { HeadlessHost } from '../../src/platform/headless/startHeadless';

/** How much of each kind the running program keeps alive: what its panels have left behind shows here by name. */
export async function alive({ clock }: HeadlessHost): Promise<Record<string, Record<string, number>>> {
  // Imported at call time because a restart resets the modules: a copy imported at the top would
  // belong to another program and hold other state.
  const { globalHub } = await import('../../src/core/bus/EventHub');
  const { frame } = await import('../../src/platform/engine/frame');
  const { input } = await import('../../src/platform/engine/input');
  const { scenes } = await import('../../src/platform/engine/scenes');
  const { screen } = await import('../../src/platform/engine/screen');
  const { UIPackage } = await import('../../src/platform/toolkit/UIPackage');
  const { packageReferences } = await import('../../src/ui/views/packageReferences');

  const nodes: string[] = [];
  scenes.current.walk(({ name, parent }) => nodes.push(`${parent?.name}/${name}`));
  // A hub keeps its lists under one of two fields; repeating the event's name for each listener
  // makes three listeners on one event count as 3.
  const listeners = [globalHub, frame.events, screen.events, input.events].flatMap((hub: any) =>
    [...(hub.listeners ?? hub.entries)].flatMap(([name, list]: [string, unknown[]]) => list.map(() => name)),
  );
  // Timers have no name, so the source text of their callback stands in, and closures from the
  // same code fall together.
  const { timers } = clock as any;
  const { components, runners } = frame as any;
  return {
    nodes: countOf(nodes),
    listeners: countOf(listeners),
    timers: countOf([...timers.values()].map(({ fn }) => String(fn))),
    components: countOf(components.map((one: object) => one.constructor.name)),
    runners: countOf(runners.map((one: object) => one.constructor.name)),
    packages: countOf([...packageReferences.counts.keys()].filter((name) => UIPackage.getByName(name))),
  };
}

/**
 * ['a', 'b', 'a'] gives { a: 2, b: 1 }; an empty list gives {}.
 */
function countOf(names: readonly string[]): Record<string, number> {
  const counts: Record<string, number> = {};
  for (const name of names) counts[name] = (counts[name] ?? 0) + 1;
  return counts;
}
