/** One path from the root upward. Rows that share talents make forks and merges. */
export interface TreeRow {
  talentLevel1?: string;
  talentLevels: readonly (readonly [from: string, to: string] | readonly [])[];
}

export type Column = 'middle' | 'left' | 'right';
export interface TreeLayout {
  /** In the order of the walk. The root is on layer 1. */
  places: Map<string, { layer: number; column: Column }>;
  edges: [from: string, to: string][];
}

type IsLearned = (talentId: string) => boolean;

/**
 * The shape of the role's talents, or of a martial soul's. At a fork it parts into two branches, of which one can be
 * learnt; they meet again at a merge.
 */
export class TalentTree {
  root: string | undefined;
  private readonly previous = new Map<string, string[]>();
  private readonly next = new Map<string, string[]>();
  private readonly layers = new Map<string, number>();

  constructor(rows: Iterable<TreeRow>) {
    for (const { talentLevel1, talentLevels } of rows) {
      if (talentLevel1) {
        this.root = talentLevel1;
        this.layers.set(talentLevel1, 1);
      }
      talentLevels.forEach(([from, to], position) => {
        if (!from || !to) return;
        link(this.previous, to, from);
        link(this.next, from, to);
        this.layers.set(to, position + 2);
      });
    }
  }

  /** None for a talent of another tree. */
  layerOf(id: string): number | undefined {
    return this.layers.get(id);
  }

  previousOf(id: string): readonly string[] {
    return this.previous.get(id) ?? [];
  }

  nextOf(id: string): readonly string[] {
    return this.next.get(id) ?? [];
  }

  get layerCount(): number {
    return this.root ? this.chainFrom(this.root).length : 0;
  }

  isFork(id: string): boolean {
    return this.nextOf(id).length >= 2;
  }

  /** The nearest fork on the way back to the root. */
  forkBefore(id: string): string | null {
    return (
      follow(id, this.previous)
        .slice(1)
        .find((earlier) => this.isFork(earlier)) ?? null
    );
  }

  /** The first talent of the branch that was taken at the last fork before this talent. */
  branchBefore(id: string, isLearned: IsLearned): string | null {
    const fork = this.forkBefore(id);
    return (fork && this.nextOf(fork).find(isLearned)) ?? null;
  }

  /** Whether the talent is a merge, or comes behind one, since the last fork before it. */
  isPastMerge(id: string): boolean {
    const way = follow(id, this.previous);
    const end = way.findIndex((earlier, i) => i > 0 && this.isFork(earlier));
    return way.slice(0, end < 0 ? undefined : end).some((earlier) => this.previousOf(earlier).length >= 2);
  }

  /** Whether the talent lies on the branch that was taken at the last fork before it. */
  isOnTakenBranch(id: string, isLearned: IsLearned): boolean {
    const branch = this.branchBefore(id, isLearned);
    return !!branch && this.chainFrom(branch).includes(id);
  }

  /** Whether the other branch was taken at the last fork before the talent. */
  isOnOtherBranch(id: string, isLearned: IsLearned): boolean {
    return !!this.branchBefore(id, isLearned) && !this.isOnTakenBranch(id, isLearned);
  }

  /** The way from the root to the talent; before a merge, by the branch that was taken. */
  pathTo(id: string, isLearned: IsLearned): string[] {
    const previous = this.previousOf(id);
    const before = previous.find((earlier) => this.isOnTakenBranch(earlier, isLearned)) ?? previous[0];
    return before ? [...this.pathTo(before, isLearned), id] : [id];
  }

  /** Where the talents stand on the screen. A shape that three columns cannot show is drawn up to its fault. */
  layOut(): TreeLayout {
    const layout: TreeLayout = { places: new Map(), edges: [] };
    const place = (id: string, layer: number, column: Column): boolean => {
      if (layout.places.has(id)) return true;
      layout.places.set(id, { layer, column });
      const next = this.nextOf(id);
      if (next.length > (column === 'middle' ? 2 : 1)) return false;
      return next.every((later, i) => {
        layout.edges.push([id, later]);
        const ownColumn = this.previousOf(later).length === 2 ? 'middle' : column;
        return place(later, layer + 1, next.length === 2 ? (i ? 'right' : 'left') : ownColumn);
      });
    };
    if (this.root && !place(this.root, 1, 'middle')) console.error('天赋分支异常');
    return layout;
  }

  private chainFrom(id: string): string[] {
    return follow(id, this.next);
  }
}

function link(links: Map<string, string[]>, id: string, other: string): void {
  links.set(id, [...new Set([...(links.get(id) ?? []), other])]);
}

/** The talent and all that its first links lead to. A table that runs in a circle ends where it began. */
function follow(id: string, links: ReadonlyMap<string, readonly string[]>): string[] {
  const way: string[] = [];
  for (let at: string | undefined = id; at && !way.includes(at); at = links.get(at)?.[0]) way.push(at);
  return way;
}
