/*
 * Pins down the digits that QVMath must give: seeded draws, rounding to five decimals and angles
 * read from tables. Draws are compared with the same generator worked out in BigInt, angles with
 * the platform's functions within a tolerance and with a plain remainder formula exactly. What a
 * call costs in draws is read from getCurState, since every draw moves the state on. The tables
 * are loaded once at the top and shared by all tests.
 */
import { describe, expect, test, vi } from 'vitest';
import { mathTables } from '../../../content/battle/mathTables';
import { QVMath } from './QVMath';

QVMath.setServerMathData(mathTables());

const seeded = (seed: number) => {
  const math = new QVMath();
  math.setSeed(seed);
  return math;
};

/** The same step in exact whole numbers. */
const steps = (seed: number, count: number) => {
  const states: number[] = [];
  let state = BigInt(seed);
  for (let i = 0; i < count; i++) {
    state = (state * 1664525n + 1013904223n) % 4294967296n;
    states.push(Number(state));
  }
  return states;
};

describe('draws', () => {
  // 2147483648 is where signed 32-bit numbers turn negative and 4294967295 is the largest state,
  // so both would show a wrong wrap in the integer step.
  test.each([0, 1, 123456, 2147483648, 4294967295])('seed %i gives the known sequence', (seed) => {
    const math = seeded(seed);
    for (const state of steps(seed, 500)) {
      expect(math.random('any')).toBe(state / 4294967296);
      expect(math.getCurState()).toBe(state);
    }
    math.resetSeed();
    expect(math.random()).toBe(steps(seed, 1)[0] / 4294967296);
  });

  // Neither 0.5 nor -7 survives >>> 0 unchanged, so random takes its floating-point branch for
  // them.
  test('a seed that is no whole number follows the floating-point rule', () => {
    expect(seeded(0.5).random()).toBe(((1664525 * 0.5 + 1013904223) % 4294967296) / 4294967296);
    expect(seeded(-7).random()).toBe(((1664525 * -7 + 1013904223) % 4294967296) / 4294967296);
  });

  test('ranges hold both ends', () => {
    const math = seeded(5);
    const seen = new Set(Array.from({ length: 2000 }, () => math.random_a2b(-3, 3)));
    expect([...seen].sort((a, b) => a - b)).toEqual([-3, -2, -1, 0, 1, 2, 3]);
    const upTo = new Set(Array.from({ length: 500 }, () => math.random_a2b(3)));
    expect([...upTo].sort()).toEqual([1, 2, 3]);
  });

  test('empty lists cost no draw, a weighted pick always costs one', () => {
    const math = seeded(9);
    math.randomOne([]);
    math.randomOne(null);
    math.randomGotArrayDatas([], 3);
    math.randomGotArrayDatas([1], 0);
    math.shuffle([1]);
    expect(math.getCurState()).toBe(9);
    expect(math.RoundTableProbability({}, 'weight')).toBeNull();
    expect(math.getCurState()).toBe(steps(9, 1)[0]);
  });

  test('distinct picks, also when they leave the source', () => {
    const source = [10, 20, 30, 40, 50];
    const kept = seeded(3).randomGotArrayDatas(source, 9);
    expect(source).toEqual([10, 20, 30, 40, 50]);
    expect([...kept].sort()).toEqual(source);
    // The same seed draws the same places, so these are the first two of the earlier picks,
    // although this call shortens the source itself.
    const taken = seeded(3).randomGotArrayDatas(source, 2, true);
    expect(taken).toEqual(kept.slice(0, 2));
    expect(source).toEqual([10, 20, 30, 40, 50].filter((n) => !taken.includes(n)));
  });

  test.each([
    { target: 0, picked: null },
    { target: 2.5, picked: 1 },
    { target: 3, picked: 1 },
    { target: 3.5, picked: 2 },
  ])('weights 0, 3, 1 with target $target pick $picked', ({ target, picked }) => {
    const math = new QVMath();
    // The weights sum to 4, so a draw of target / 4 lands on target. 3 still falls to the weight
    // of 3, 3.5 to the last entry, and 0 picks nothing.
    vi.spyOn(math, 'random').mockReturnValue(target / 4);
    const entries = [{ weight: 0 }, { weight: 3 }, { weight: 1 }];
    expect(math.RoundTableProbability(entries, 'weight')).toBe(picked === null ? null : entries[picked]);
  });

  test('a recorder sees every draw and changes none', () => {
    const watched = seeded(77);
    const events: string[] = [];
    watched.debugger = { insertFrameEvent: (text) => events.push(text) };
    const plain = seeded(77);
    for (const name of ['掉落', '攻击miss', '掉落']) expect(watched.random(name)).toBe(plain.random());
    expect(events).toEqual(['rnd:1|掉落', 'rnd:2|攻击miss', 'rnd:3|掉落']);
    expect(watched.randomTimesMap).toEqual({ 掉落: [1, 3], 攻击miss: [2] });
    expect([watched.getRandomTimes(), plain.getRandomTimes()]).toEqual([3, 0]);
  });
});

describe('arithmetic', () => {
  // Halves go up, not away from zero: -1.000005 scales to -100000.5, whose floor is -100001, and
  // the remaining 0.5 lifts it to -100000. Numbers above about 9e10, infinity and NaN come back
  // untouched.
  test.each([
    [0.1 + 0.2, 0.3],
    [1.000005, 1.00001],
    [-1.000005, -1],
    [123.456785, 123.45679],
    [100000000000.5, 100000000000.5],
    [Number.POSITIVE_INFINITY, Number.POSITIVE_INFINITY],
    [Number.NaN, Number.NaN],
  ])('%f is cut to %f', (x, cut) => {
    expect(QVMath.toPrecision(x)).toBe(cut);
  });

  test('cutting agrees with the platform on any number', () => {
    const math = seeded(1);
    for (let i = 0; i < 5000; i++) {
      const x = (math.random() - 0.5) * 10 ** math.random_a2b(0, 9);
      // Adding 0 turns a -0 from Math.round into 0, because toBe tells the two apart.
      expect(QVMath.toPrecision(x)).toBe(Math.round(x * 100000) / 100000 + 0);
    }
  });

  test('division, powers and order', () => {
    expect(() => QVMath.div(1, 0)).toThrow('Division by zero');
    expect(QVMath.div(1, 3)).toBe(0.33333);
    expect([QVMath.pow(2, 3), QVMath.pow(2, -2), QVMath.pow(7, 0)]).toEqual([8, 0.25, 1]);
    expect([QVMath.lessThan(1, 1.000009), QVMath.lessThan(1, 1.0001)]).toEqual([false, true]);
  });
});

describe('angles', () => {
  const { PI, H_PI } = QVMath;

  test('exact places', () => {
    expect([0, H_PI, -H_PI].map(QVMath.sin)).toEqual([0, 1, -1]);
    expect(QVMath.cos(0)).toBe(1);
    expect(QVMath.atan2(0, 0)).toBe(0);
    expect(QVMath.atan2(0, -1)).toBe(PI);
    // -0 passes y >= 0, so the answer is PI, where Math.atan2 gives -PI.
    expect(QVMath.atan2(-0, -1)).toBe(PI);
    expect(QVMath.atan2(-1, 0)).toBe(-1.570796325);
    expect(QVMath.asin(0)).toBe(0);
    // The cosine here reads sample 0, which is 0, so tan answers with its limit instead of
    // dividing.
    expect(QVMath.tan(H_PI)).toBe(99999999999999);
  });

  test('the tables stay near the true functions all round', () => {
    for (let degrees = -800; degrees <= 800; degrees += 0.37) {
      const radians = (degrees * Math.PI) / 180;
      // Half a table step is 0.005°, which moves a sine by less than 0.00009, and samples come in
      // steps of 0.0001; 0.0002 leaves room for both.
      expect(Math.abs(QVMath.sin(radians) - Math.sin(radians))).toBeLessThan(0.0002);
      const [y, x] = [Math.sin(radians) * 7, Math.cos(radians) * 7];
      // Near a half turn one side may answer PI and the other -PI; the remainder takes that whole
      // turn out.
      expect(Math.abs(QVMath.atan2(y, x) - Math.atan2(y, x)) % 6.28318).toBeLessThan(0.001);
    }
    for (let v = -1; v <= 1; v += 0.003) {
      // Near 1 the sine is so flat that 0.0001, the step of the samples, spans about 0.014
      // radians.
      expect(Math.abs(QVMath.asin(v) - Math.asin(v))).toBeLessThan(0.02);
      expect(Math.abs(QVMath.acos(v) - Math.acos(v))).toBeLessThan(0.02);
    }
  });

  test('a turn falls on the same sample as the plain remainder', () => {
    const math = seeded(11);
    const plain = (radians: number) => {
      const degrees = (((radians * QVMath.RAD2DEG) % 360) + 360) % 360;
      const [folded, sign] =
        degrees <= 90
          ? [degrees, 1]
          : degrees <= 180
            ? [180 - degrees, 1]
            : degrees <= 270
              ? [degrees - 180, -1]
              : [360 - degrees, -1];
      return sign * QVMath.serverMathSinData[Math.round(folded / 0.01)];
    };
    for (let i = 0; i < 20000; i++) {
      const radians = (math.random() - 0.5) * 10 ** math.random_a2b(-3, 4);
      expect(QVMath.sin(radians)).toBe(plain(radians));
    }
    // These are the edges of a turn: -1e-20 vanishes when 360 is added, and the resulting 360 must
    // come down to 0.
    for (const radians of [0, -1e-20, PI * 2, -PI * 2, PI * 4 - 1e-15]) {
      expect(QVMath.sin(radians)).toBe(plain(radians));
    }
  });

  test('a file that is too short is refused', () => {
    // Needed are (9001 + 4501) × 2 = 27004 bytes, one more than given. The length is checked
    // before the return for tables already loaded, so this throws even here.
    expect(() => QVMath.setServerMathData(new ArrayBuffer(27003))).toThrow();
  });
});

test('map walk: whole-number keys first, then as they came; sorted as text on request', () => {
  const map: Record<string, string | null> = { b: 'b', 2: '2', a: 'a', 10: '10', gone: null };
  const walk = (sorted: boolean, each?: (key: string) => unknown) => {
    const keys: string[] = [];
    QVMath.forEachMap(
      map,
      (key) => {
        keys.push(key);
        return each?.(key);
      },
      sorted,
    );
    return keys;
  };
  expect(walk(false)).toEqual(['2', '10', 'b', 'a']);
  expect(walk(true)).toEqual(['10', '2', 'a', 'b']);
  expect(walk(false, (key) => key === '10')).toEqual(['2', '10']);
  // The keys are fixed before the first call: new is not visited, and b, deleted at the first key,
  // is skipped.
  expect(
    walk(false, () => {
      map.new = 'new';
      delete map.b;
    }),
  ).toEqual(['2', '10', 'a']);
});

test('the self-test passes the tables, and logs twenty deviations of a function that strays', () => {
  const log = vi.spyOn(console, 'log').mockImplementation(() => {});
  log.mockClear();
  expect(QVMath.testSinCos()).toBe(true);
  const acos = vi.spyOn(QVMath, 'acos').mockReturnValue(9);
  expect(QVMath.testSinCos()).toBe(false);
  // The passing run logs nothing, and of the 2001 ratios that the replaced acos fails only 20 are
  // logged.
  expect(log).toHaveBeenCalledTimes(20);
  acos.mockRestore();
});
