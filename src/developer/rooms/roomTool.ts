/*
 * Extends a component class with the steps that turn a room's colliders into navigation data.
 * Measuring the room sets the map's size and the node of the colliders, and has to come before the
 * build that reads them. The build then runs one pass per timer tick, and each unfinished pass is
 * drawn and schedules the next. The finished polygons go to the path search and into the map's
 * record before the caller is told. At most one pass is pending at a time, and stopping the build
 * drops it.
 */
import type { MeshPolygon } from '../../battle/collision/navmesh/MeshPolygon';
import { type NavigationData, navigationDataOf } from '../../battle/collision/navmesh/NavigationData';
import { PathfindingSystem } from '../../battle/collision/navmesh/PathfindingSystem';
import type { RoadSegment } from '../../battle/runtime/RoomJson';
import { Timer } from '../../core/flow/Timer';
import type { Component } from '../../platform/engine/Component';
import type { Graphics } from '../../platform/engine/Graphics';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { XY } from '../../platform/math/points';
import type { Rect } from '../../platform/math/Rect';
import { drawLine } from '../drawLine';
import { drawPass, drawPolygons, GREEN, MAGENTA } from './drawing';
import type { DelaunayTriangulation } from './mesh/DelaunayTriangulation';
import { MeshBuilder } from './mesh/MeshBuilder';
import { outlinesUnder, partOf, roadOf } from './roomRecords';

const PASS_GAP_S = 0.01;
const SIZE_STEP = 100;
const CROSSING_WIDTH = 10;

/** What both exporters of rooms have: the counters, the map's size, and the build of the mesh with its drawing. */
export function roomTool<Base extends new (...args: any[]) => Component>(base: Base) {
  // Subclasses supply the record that receives the navigation data and the rectangle to
  // triangulate.
  abstract class RoomTool extends base {
    /**
     * Only declares the type. A real field could, depending on the compiler's settings, reset what
     * the base class has put there.
     */
    declare graphics: Graphics | null;
    abstract mapJsonData: { navigation: NavigationData | null } | undefined;
    bShowLog = true;
    bDebugDraw = true;
    mapWidth = 1152;
    mapHeight = 2048;
    colliderRoot: SceneNode | undefined;
    pathfindingSystem: PathfindingSystem | undefined;
    delaunay: DelaunayTriangulation | undefined;
    polygons: MeshPolygon[] | undefined;
    bgZIndex = 0;
    /**
     * Starts at 1 because roads use 0 for "no neighbour". It is not reset between exports, so uids
     * go on rising for as long as the component lives.
     */
    private _uid = 1;
    /** The next pass of the running build. */
    private doCheckFunc: (() => void) | undefined;
    private passTimer: Timer | undefined;

    getUid(): number {
      return this._uid++;
    }

    /**
     * A new build takes the place of one that still runs. If it fails, it logs why and does not call back.
     */
    generateNavigationData(done?: () => void): void {
      const { mapWidth, mapHeight } = this;
      // The path search is kept while the size stays the same. On the first call the width is
      // undefined, which differs from any number, so one is made.
      if (this.pathfindingSystem?.width !== mapWidth || this.pathfindingSystem.height !== mapHeight)
        this.pathfindingSystem = new PathfindingSystem(mapWidth, mapHeight);
      const paths = this.pathfindingSystem;
      this.trianglation(
        new MeshBuilder(paths.getMapRect(), outlinesUnder(this.colliderRoot), this.areaOf(paths)),
        done,
      );
    }

    /** Runs the next pass without waiting for its timer. */
    doNextCheck(): void {
      // The pass is taken out before stopBuild clears it, and runs after the old timer has
      // stopped. Stopping afterwards would cancel the pass that this one schedules. Without a
      // pending pass nothing happens.
      const pass = this.doCheckFunc;
      this.stopBuild();
      pass?.();
    }

    drawPath(points: readonly XY[]): void {
      if (!points.length) console.error('pathPoints.length <= 0');
      else if (this.graphics) drawLine(this.graphics, points, { color: MAGENTA });
    }

    /** The rectangle that is triangulated. */
    protected abstract areaOf(paths: PathfindingSystem): Rect;

    /** The map is centred on the origin, and large enough for the background wherever that stands. */
    protected measureRoom(room: SceneNode, bg: SceneNode): void {
      // Rounds up to whole steps. The offset counts twice because the map grows evenly on both
      // sides of the origin: a width of 1920 at x = 50 needs 2020 and gets 2100.
      const extent = (length: number, offset: number) =>
        SIZE_STEP * Math.ceil((length + 2 * Math.abs(offset)) / SIZE_STEP);
      // A pass left over from the previous room would otherwise save its mesh as this room's.
      this.stopBuild();
      this.colliderRoot = partOf(room, 'colliders');
      this.mapWidth = extent(bg.width, bg.x);
      this.mapHeight = extent(bg.height, bg.y);
      console.log('mapPrebUiCom', this.mapWidth, this.mapHeight);
    }

    protected generateRoad(room: SceneNode): RoadSegment | null {
      const road = roadOf(room, () => this.getUid());
      if (road && this.bShowLog) console.log('查看roadSegment', road);
      const points = road?.elements.map(({ pos }) => pos) ?? [];
      if (this.debugCanvas) drawLine(this.debugCanvas, points, { color: GREEN });
      return road;
    }

    /**
     * The path search and the record share one navigation object. Without a record the path search
     * still gets the mesh.
     */
    protected saveNavigationData(polygons: readonly MeshPolygon[]): void {
      const navigation = navigationDataOf(polygons);
      this.pathfindingSystem?.setNavigationData(navigation);
      if (this.mapJsonData) this.mapJsonData.navigation = navigation;
    }

    /**
     * Clearing the pass as well as the timer keeps doNextCheck from resuming a stopped build. The
     * callback of that build is not called.
     */
    protected stopBuild(): void {
      this.passTimer?.stop();
      this.doCheckFunc = undefined;
    }

    private get debugCanvas(): Graphics | null {
      return this.bDebugDraw ? this.graphics : null;
    }

    private trianglation(builder: MeshBuilder, done?: () => void): void {
      this.delaunay = builder.delaunay;
      if (this.debugCanvas)
        drawLine(this.debugCanvas, builder.delaunay.extraPoints, { color: GREEN, bClosed: true });
      this.schedulePass(builder, done);
    }

    private schedulePass(builder: MeshBuilder, done?: () => void): void {
      this.stopBuild();
      this.doCheckFunc = () => this.runPass(builder, done);
      this.passTimer = Timer.callLater(PASS_GAP_S, () => this.doNextCheck(), this.node);
    }

    private runPass(builder: MeshBuilder, done?: () => void): void {
      // A builder that failed in its constructor comes through here too: refine() returns at once,
      // and the fault is logged below after 0 passes.
      builder.refine();
      // Read after refine(), which replaces these values.
      const { state, passes, polygons } = builder;
      const canvas = this.debugCanvas;
      if (this.bShowLog) console.error(`${state === 'done' ? '迭代完成' : '迭代次数'}: ${passes}`);
      if (state === 'done') {
        this.polygons = polygons;
        if (canvas) drawPolygons(canvas, polygons);
        // Saved before the callback, so that the callback finds the navigation data in the record.
        this.saveNavigationData(polygons);
        done?.();
        return;
      }
      // A failed pass is drawn as well, which shows the crossing that ended the build. The
      // division offsets the node's scale: at a scaleX of 0.5 the width passed is 20.
      if (canvas) drawPass(canvas, builder, CROSSING_WIDTH / this.node.scaleX);
      if (state === 'refining') this.schedulePass(builder, done);
      else console.error(builder.fault);
    }
  }
  return RoomTool;
}
