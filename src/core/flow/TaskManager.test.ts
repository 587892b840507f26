/*
 * Tests the task list with fake timers, so that ticks pass only when a test advances them. The
 * tasks of `listOf` record their start in `started` and leave their `done` functions in `ends`,
 * which lets a test end them by name in an order of its choice. `running` empties the record as it
 * reads it, so each check covers just what has started since the check before.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { TaskManager } from './TaskManager';

const started: string[] = [];
const ends = new Map<string, () => void>();

/** Adds tasks by name; a capital letter is a barrier. Each ends when `end` names it. */
function listOf(names: string): TaskManager {
  const list = new TaskManager();
  for (const name of names) {
    const call = (done: () => void) => {
      started.push(name);
      ends.set(name, done);
    };
    list.addCall(call, name, name === name.toLowerCase());
  }
  return list;
}
const end = (names: string) => {
  for (const name of names) ends.get(name)!();
};
const running = () => started.splice(0).join('');

beforeEach(() => {
  vi.useFakeTimers();
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
});
afterEach(() => {
  started.length = 0;
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a barrier runs alone, marked tasks between barriers start together', () => {
  const list = listOf('AbcdE');
  const done = vi.fn();
  const progress = vi.fn();
  list.setProgressCallback(progress);
  list.start(done);
  expect(running()).toBe('A');
  end('A');
  expect(running()).toBe('bcd');
  // `b` ends twice but counts once: of three running tasks `c` is left, and it still holds back
  // `E`. Counted twice, `b` would bring the running count to 0 and let `E` start.
  end('dbb');
  expect(running()).toBe('');
  vi.advanceTimersByTime(1000);
  end('c');
  // A tick is 1/60 s, about 16.7 ms, so 20 ms covers at least one, in case `c` ended too long
  // after the last tick to start `E` at once.
  vi.advanceTimersByTime(20);
  expect(running()).toBe('E');
  expect(progress).toHaveBeenLastCalledWith(4, 5);
  expect(done).not.toHaveBeenCalled();
  end('E');
  vi.advanceTimersByTime(20);
  expect(done).toHaveBeenCalledExactlyOnceWith(expect.closeTo(1.02, 1));
  expect(vi.getTimerCount()).toBe(0);
});

test('ten run at once; quick ones chain in one tick; an empty list ends inside start', () => {
  listOf('abcdefghijkl').start();
  expect(running()).toBe('abcdefghij');
  // Two ends free two of the ten places, and the clock has not moved since the first tick, so `k`
  // and `l` start without waiting for another.
  end('ca');
  expect(running()).toBe('kl');

  const order: string[] = [];
  const quick = new TaskManager();
  for (const name of ['1', '2', '3']) {
    quick.addCall((done) => {
      order.push(name);
      done();
    });
  }
  quick.addCall(null);
  quick.start(() => order.push('end'));
  new TaskManager().start(() => order.push('empty'));
  expect(order).toEqual(['1', '2', '3', 'end', 'empty']);
});

test('a task that ends and then throws counts once', () => {
  const list = new TaskManager();
  list.addCall((done) => {
    done();
    throw new Error('late');
  });
  list.addCall(() => started.push('open'));
  const done = vi.fn();
  list.start(done);
  vi.advanceTimersByTime(100);
  expect(running()).toBe('open');
  expect(list.completedTaskCount).toBe(1);
  expect(done).not.toHaveBeenCalled();
  // The second task never calls `done`, so the list would otherwise go on ticking.
  list.destroy();
});

test.each(['stop', 'destroy'] as const)('a task may %s its own list; nothing more starts', (way) => {
  const list = new TaskManager();
  list.addCall(
    (done) => {
      list[way]();
      // The list is no longer running here, so this end is not counted.
      done();
    },
    '',
    true,
  );
  list.addCall(() => started.push('late'), '', true);
  const done = vi.fn();
  list.start(done);
  vi.advanceTimersByTime(100);
  expect(running()).toBe('');
  expect(done).toHaveBeenCalledTimes(way === 'stop' ? 1 : 0);
  expect(vi.getTimerCount()).toBe(0);
  list.start();
  list.addCall(null);
  expect(console.warn).toHaveBeenCalledWith(
    `TaskManagerState.addCall 只有pending状态可添加任务，当前状态：${way === 'stop' ? 'completed' : 'destroyed'}`,
  );
});

test('a failed load is reported, counts as done and hands on no asset', () => {
  const list = new TaskManager();
  list.setResourceLoadFun((path, kind, answer) =>
    answer(path === 'bad/spriteFrame' && 'gone', `${kind} ${path}`),
  );
  const loaded = vi.fn();
  for (const path of ['bad', 'good/spriteFrame', '']) list.addSprite(path, true, loaded);
  list.addPreResource('later', 'json');
  const done = vi.fn();
  list.start(done);
  // A task's `done` is called before `loaded`, so the good sprite's callback, nested inside the
  // end of the bad one, comes first; sorting makes the check independent of that. The empty path
  // adds no task.
  expect(loaded.mock.calls.flat().sort()).toEqual(['spriteFrame good/spriteFrame', undefined]);
  expect(console.error).toHaveBeenCalledExactlyOnceWith('TaskLoadResource load has some error:', 'gone');
  expect(done).toHaveBeenCalledOnce();
});

test('the end of its node destroys the list', () => {
  let destroyed = () => {};
  const node = {
    isValid: true,
    activeInHierarchy: true,
    once: (event: string, listener: () => void) => event === 'node-destroyed' && (destroyed = listener),
  };
  const list = listOf('Ab');
  const done = vi.fn();
  list.start(done, node);
  destroyed();
  // The late end reaches a destroyed list, which ignores it, so `b` is not started.
  end('A');
  vi.advanceTimersByTime(100);
  expect(list.isDestroyed()).toBe(true);
  expect(running()).toBe('A');
  expect(done).not.toHaveBeenCalled();
});
