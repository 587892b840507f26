import type { GameController } from '../../battle/runtime/GameController';
import type { SceneNode } from '../../platform/engine/SceneNode';

interface Tile {
  path: string;
  width: number;
  height: number;
}

/** A stage's map as a grid of pictures. No battle makes one: rooms bring their own backgrounds. */
export class MapRefreshRuntime {
  tileSize = 1024;
  maxRow: number | undefined;
  maxCol: number | undefined;
  width: number | undefined;
  height: number | undefined;
  mapReses: string[] = [];
  resNode: SceneNode | null = null;

  constructor(
    readonly stageId: number,
    readonly controller: GameController,
  ) {}

  getPreLoadRess(): string[] {
    return this.mapReses;
  }

  getMapPath(row: number, col: number): string {
    return `game/map/map${this.stageId}/map${row}_${col}`;
  }

  /** Works out the tiles, and neither shows nor keeps them. */
  start(): Tile[] {
    const { tileSize, maxRow = -1, maxCol = -1, width = 0, height = 0 } = this;
    const tiles: Tile[] = [];
    for (let row = 0; row <= maxRow; row++) {
      for (let col = 0; col <= maxCol; col++) {
        tiles.push({
          path: this.getMapPath(row, col),
          width: Math.min(tileSize, width - col * tileSize),
          height: Math.min(tileSize, height - row * tileSize),
        });
      }
    }
    return tiles;
  }

  update(): void {}
  lateUpdate(): void {}

  destroy(): void {
    this.resNode?.destroy();
    this.resNode = null;
  }
}
