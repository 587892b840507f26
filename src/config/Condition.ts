/*
 * Parses a condition text into a tree of joins and leaves, then evaluates it with a resolver that
 * supplies the operands' values. Joins are cut first, outside square brackets; a leaf is then cut
 * once at a comparison, and each of its sides once at an arithmetic operator. Three maps keep
 * these results by text, so a repeated check only evaluates. Values stay loosely typed on the way
 * up, and truthiness gives the final answer.
 */
import { EXPRESSION, type Value } from './EXPRESSION';

type Resolver = (operand: string) => Value;

type Node = { express: string } | { logic: '||' | '&&'; leftNode: Node; rightNode: Node };

interface Split {
  symbol: string;
  left: string;
  right: string;
}

/**
 * 0, NaN and the empty text fail; the text "0" would pass, being a non-empty string.
 */
const isTrue = (value: Value) => !!value;
const numberOf = (value: Value) => Number(value);

/**
 * Equality is strict, which works because __calcExpress hands over either two strings or two
 * numbers.
 */
const COMPARE: Readonly<Record<string, (a: any, b: any) => boolean>> = {
  '>': (a, b) => a > b,
  '>=': (a, b) => a >= b,
  '<': (a, b) => a < b,
  '<=': (a, b) => a <= b,
  '==': (a, b) => a === b,
  '!=': (a, b) => a !== b,
};

const CALCULATE: Readonly<Record<string, (a: Value, b: Value) => Value>> = {
  '-': (a, b) => numberOf(a) - numberOf(b),
  '+': (a, b) => (typeof a === 'string' || typeof b === 'string' ? `${a}${b}` : numberOf(a) + numberOf(b)),
  '/': (a, b) => numberOf(a) / numberOf(b),
  '*': (a, b) => numberOf(a) * numberOf(b),
  '%': (a, b) => numberOf(a) % numberOf(b),
};

/** The first of these that occurs anywhere cuts an operand; there is no other precedence. */
const ARITHMETIC = ['-', '+', '/', '*', '%'];

/**
 * The conditions of the tables, such as "[ROLE_LEVEL>=30||VIP_LEVEL>=3]&&IS_PROP_UNLOCK(prop_4)".
 * Every text is parsed once. Both sides of a join are always evaluated, and no text makes it fail.
 */
export class Condition {
  /**
   * The same text can be a key in all three maps with different results, so they cannot be merged.
   * Entries stay for the whole session and are shared, so nodes and splits must not be changed.
   */
  private static readonly syntaxTree = new Map<string, Node>();
  private static readonly __express2LogicSymbol = new Map<string, Split>();
  private static readonly __express2ArithmeticSymbol = new Map<string, Split>();

  /** An empty condition holds. The resolver stands in for the player's state. */
  static tryAnalysisCondition(
    text: string | null | undefined,
    resolver: Resolver = EXPRESSION.getAttriValueById,
  ): boolean {
    // Only a wholly empty text holds. An empty side of a join, as in "A&&", becomes a leaf worth 0
    // and fails.
    if (!text) return true;
    const tree = remember(Condition.syntaxTree, text, parse);
    return isTrue(Condition.__calcSynTree(tree, resolver));
  }

  private static __calcSynTree(node: Node, resolver: Resolver): Value {
    if ('express' in node) return Condition.__calcExpress(node.express, resolver);
    const left = isTrue(Condition.__calcSynTree(node.leftNode, resolver));
    const right = isTrue(Condition.__calcSynTree(node.rightNode, resolver));
    return node.logic === '||' ? left || right : left && right;
  }

  private static __calcExpress(express: string, resolver: Resolver): Value {
    const split = remember(Condition.__express2LogicSymbol, express, splitComparison);
    const left = Condition.__calcArithmeticExpress(split.left, resolver);
    const right = Condition.__calcArithmeticExpress(split.right, resolver);
    // Without a comparison the whole leaf stands in right, and its plain value is the answer.
    if (!split.symbol) return right;
    const compare = COMPARE[split.symbol];
    // A lone "=" or "!" is cut out as a symbol but has no comparison, so the leaf fails.
    if (!compare) return false;
    return typeof left === 'string' && typeof right === 'string'
      ? compare(left, right)
      : compare(numberOf(left), numberOf(right));
  }

  private static __calcArithmeticExpress(operand: string, resolver: Resolver): Value {
    // A missing side counts as 0: "ROLE_LEVEL>=" at level 16 asks 16 >= 0 and holds.
    if (!operand) return 0;
    const split = remember(Condition.__express2ArithmeticSymbol, operand, splitArithmetic);
    if (!split.symbol) return resolver(operand);
    const left = resolver(split.left);
    return CALCULATE[split.symbol](left, resolver(split.right));
  }
}

function remember<T>(cache: Map<string, T>, text: string, make: (text: string) => T): T {
  let made = cache.get(text);
  if (made === undefined) {
    made = make(text);
    cache.set(text, made);
  }
  return made;
}

/** Where the groups stand, so that what is inside them is left alone. Groups do not nest. */
function groupsOf(text: string): { from: number; to: number }[] {
  const groups: { from: number; to: number }[] = [];
  let at = 0;
  for (;;) {
    const from = text.indexOf('[', at);
    // The search starts two places on, so a group holds at least one character. A bracket that is
    // never closed ends the list and stays in the text.
    const to = from < 0 ? -1 : text.indexOf(']', from + 2);
    if (to < 0) return groups;
    groups.push({ from, to });
    at = to + 1;
  }
}

/**
 * "||" is tried first and so binds loosest: "1||0&&0" becomes 1 || (0&&0). For "[A||B]&&C" the
 * "||" is hidden, "&&" cuts, and the left part "[A||B]" loses its brackets and is parsed again.
 * Every call gets a shorter text, so this ends.
 */
function parse(text: string): Node {
  const groups = groupsOf(text);
  for (const logic of ['||', '&&'] as const) {
    const at = outside(text, groups, logic);
    if (at >= 0) return { logic, leftNode: parse(text.slice(0, at)), rightNode: parse(text.slice(at + 2)) };
  }
  if (!groups.length) return { express: text };
  const edges = new Set(groups.flatMap(({ from, to }) => [from, to]));
  // Splitting by code unit keeps the positions equal to those of indexOf; splitting by character
  // would shift them after an emoji.
  return parse(
    text
      .split('')
      .filter((_, i) => !edges.has(i))
      .join(''),
  );
}

/** The first place of the join that no group hides. */
function outside(text: string, groups: readonly { from: number; to: number }[], logic: string): number {
  for (let at = text.indexOf(logic); at >= 0; at = text.indexOf(logic, at + 1)) {
    if (!groups.some(({ from, to }) => from < at && at < to)) return at;
  }
  return -1;
}

function splitComparison(leaf: string): Split {
  const at = leaf.search(/[><=!]/);
  if (at < 0) return { symbol: '', left: '', right: leaf };
  // Taking the second character along keeps ">=" whole instead of leaving "=16" as the right side.
  const symbol = leaf[at + 1] === '=' ? leaf.slice(at, at + 2) : leaf[at];
  return { symbol, left: leaf.slice(0, at), right: leaf.slice(at + symbol.length) };
}

/** Cut at every place of the operator; later pieces than the second are dropped. */
function splitArithmetic(operand: string): Split {
  // The order of the list decides, not the place in the text: "8/2*2" is cut at "/" into "8" and
  // "2*2".
  const symbol = ARITHMETIC.find((operator) => operand.includes(operator)) ?? '';
  const [left, right = ''] = symbol ? operand.split(symbol) : ['', operand];
  return { symbol, left: left!, right };
}
