import { mathTables } from '../../content/battle/mathTables';
import { QVMath } from '../../src/battle/runtime/QVMath';
import type { Figure } from './Figure';

/** Takes what is computed, so that no engine leaves the work out. */
export let sink = 0;

/** Nanoseconds for each call, the best of several rounds. */
export function nanoseconds(calls: number, run: (calls: number) => void): number {
  let best = Number.POSITIVE_INFINITY;
  for (let round = 0; round < 5; round++) {
    const began = process.hrtime.bigint();
    run(calls);
    best = Math.min(best, Number(process.hrtime.bigint() - began) / calls);
  }
  return best;
}

/** The floor of battle arithmetic: one draw, cut to five decimals. */
export function floorNs(): number {
  const math = new QVMath();
  math.setSeed(1);
  return nanoseconds(5_000_000, (calls) => {
    // Summed here: each write to the sink makes garbage, which would raise the floor.
    let sum = 0;
    for (let i = 0; i < calls; i++) sum += QVMath.toPrecision(math.random('floor') * 1000);
    sink += sum;
  });
}

export function figures(): Figure[] {
  QVMath.setServerMathData(mathTables());
  const floor = floorNs();
  const table = (name: string, call: (x: number) => number): Figure => {
    const cost = nanoseconds(2_000_000, (calls) => {
      let sum = 0;
      for (let i = 0; i < calls; i++) sum += call(i * 0.001);
      sink += sum;
    });
    return { name, value: cost / floor, unit: 'floors', bound: 5 };
  };
  return [
    { name: 'one draw and one cut (the floor)', value: floor, unit: 'ns' },
    table('sine', QVMath.sin),
    table('arctangent', (x) => QVMath.atan2(x, 3)),
    table('square root', QVMath.sqrt),
  ];
}
