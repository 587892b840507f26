/*
 * Turns the touch and mouse events of one root node into bubbling or direct events of the
 * interface objects below it. Each pointer has a record, which the handlers find by its id,
 * refresh with a new position and hit test, and then use to fill the events they send. A press
 * stores the chain of objects it hit, moves go to the monitors and the root, and a release works
 * out whether there was a click. Records are reused: an ended touch sets its id to −1, while the
 * click history stays on the record for the next one.
 */
import { Camera } from '../../platform/engine/Camera';
import { Component } from '../../platform/engine/Component';
import { flags } from '../../platform/engine/flags';
import { frame } from '../../platform/engine/frame';
import { input } from '../../platform/engine/input';
import { NODE_EVENT } from '../../platform/engine/NODE_EVENT';
import type { MouseNodeEvent, TouchNodeEvent } from '../../platform/engine/PointerEvents';
import type { SceneNode } from '../../platform/engine/SceneNode';
import type { Point } from '../../platform/math/points';
import { Vec2 } from '../../platform/math/Vec2';
import type { GObject } from '../../platform/toolkit/GObject';
import { objectOf } from '../../platform/toolkit/ObjectTransform';
import { RichText } from '../../platform/toolkit/RichText';
import { fgui_borrowEvent, fgui_returnEvent, GEvent } from './GEvent';
import { GRichTextField } from './GRichTextField';
import { controlIn, LastTap } from './LastTap';

/** Wide enough for a thumb on a small phone. A list that begins to scroll ends the tap earlier. */
const CLICK_RANGE = 50;
/**
 * Measured from one release to the next, not from press to press.
 */
const DOUBLE_CLICK_S = 0.45;

/** A finger covers more than a word: the places where it looks for one, the nearest first. */
const STEPS = [0, -14, 14, -28, 28];
/**
 * Five steps on each axis give 25 places, from the finger itself (0, 0) out to the corners at
 * (±28, ±28), about 40 away.
 */
const AROUND_FINGER = STEPS.flatMap((dx) => STEPS.map((dy) => new Vec2(dx, dy))).sort(
  (a, b) => a.length() - b.length(),
);

/** One pointer. */
class GTouchRecord {
  target: GObject | undefined;
  /**
   * Counted from the top of the root downwards, while `originScreenPos` keeps the location as the
   * engine gave it.
   */
  readonly pos = new Vec2();
  readonly originScreenPos = new Vec2();
  /** −1: free. */
  touchId = 0;
  button = -1;
  clickCount = 0;
  mouseWheelDelta = 0;
  began = false;
  readonly downPos = new Vec2();
  /**
   * The chain hit by the press, innermost first. It stays fixed while the pointer moves, and the
   * next press replaces it.
   */
  downTargets: GObject[] = [];
  clickCancelled = false;
  lastClickTime = 0;
  lastRollOver: GObject | undefined;
  touchMonitors: GObject[] = [];

  begin(): void {
    this.began = true;
    this.clickCancelled = false;
    this.downPos.copy(this.pos);
    this.downTargets = this.target ? chainOf(this.target) : [];
  }
  setEnd(): void {
    this.began = false;
    const now = frame.time;
    const soon = now - this.lastClickTime < DOUBLE_CLICK_S;
    // A third quick release starts over: releases at 1.0, 1.3 and 1.6 count 1, 2, 1.
    this.clickCount = soon && this.clickCount === 1 ? 2 : 1;
    this.lastClickTime = now;
  }
  isTap(): boolean {
    const { pos, downPos } = this;
    // Each axis is checked alone, and only against the present position. A pointer that went far
    // and came back passes here, so whoever scrolls has to set `clickCancelled`.
    const isNear = Math.abs(pos.x - downPos.x) <= CLICK_RANGE && Math.abs(pos.y - downPos.y) <= CLICK_RANGE;
    return isNear && !this.clickCancelled;
  }
  /** The object that the touch has clicked. */
  clickTest(): GObject | undefined {
    const { downTargets } = this;
    if (!downTargets.length || !this.isTap()) return undefined;
    const first = downTargets[0];
    // The pressed object gets the click even if the pointer now lies over a neighbour, as long as
    // the distance is that of a tap.
    if (isActive(first)) return first;
    // If the pressed object has vanished or been hidden meanwhile, the click goes to the innermost
    // active object that lies under both the press and the release, such as the button around an
    // icon that was swapped.
    return (
      this.target && chainOf(this.target).find((object) => downTargets.includes(object) && isActive(object))
    );
  }
}

/** Turns touches and the mouse into events of the object under the pointer. */
export class GInputProcessor extends Component {
  /** Read when listeners for the wheel are registered. */
  static EnableMouseWheelEvent = true;

  private _owner!: GObject;
  private readonly _touches: GTouchRecord[] = [];
  private lastTap: LastTap | undefined;

  static listen(rootNode: SceneNode): void {
    rootNode.addComponent(GInputProcessor);
  }

  override onLoad(): void {
    this._owner = objectOf(this.node)!;
  }
  override onEnable(): void {
    const { node } = this;
    node.on(NODE_EVENT.TOUCH_START, this.onTouchBegin, this);
    node.on(NODE_EVENT.TOUCH_MOVE, this.onTouchMove, this);
    node.on(NODE_EVENT.TOUCH_END, this.onTouchEnd, this);
    node.on(NODE_EVENT.TOUCH_CANCEL, this.onTouchCancel, this);
    node.on(NODE_EVENT.MOUSE_DOWN, this.onMouseDown, this);
    node.on(NODE_EVENT.MOUSE_MOVE, this.onMouseMove, this);
    node.on(NODE_EVENT.MOUSE_UP, this.onMouseUp, this);
    if (GInputProcessor.EnableMouseWheelEvent) node.on(NODE_EVENT.MOUSE_WHEEL, this.onMouseWheel, this);
  }
  override onDisable(): void {
    // Goes through all event types, so the wheel is covered whatever `EnableMouseWheelEvent` says
    // by now.
    for (const type of Object.values(NODE_EVENT)) this.node.off(type, undefined, this);
  }
  override lateUpdate(): void {
    this.watchLastTap();
  }

  getAllTouches(list: number[] = []): number[] {
    // Appends to the list it is given without emptying it first.
    for (const record of this._touches) if (record.touchId !== -1) list.push(record.touchId);
    return list;
  }
  getTouchPosition(touchId = -1): Vec2 {
    // −1 asks for the first pointer in use. It must not match by equality here, since −1 is also
    // the id of the free records.
    const record = this._touches.find((one) =>
      touchId === -1 ? one.touchId !== -1 : one.touchId === touchId,
    );
    // This is the record's own vector, which changes with the next event of that pointer; clone it
    // to keep it.
    return record?.pos ?? new Vec2();
  }
  getTouchTarget(): GObject | undefined {
    return this._touches.find((record) => record.touchId !== -1)?.target;
  }
  addTouchMonitor(touchId: number, object: GObject): void {
    const monitors = this.recordOf(touchId)?.touchMonitors;
    // A monitor hears the moves and the end of this pointer wherever it goes. An id without a
    // record is ignored, and adding an object twice has no effect.
    if (monitors && !monitors.includes(object)) monitors.push(object);
  }
  removeTouchMonitor(object: GObject): void {
    for (const record of this._touches) {
      record.touchMonitors = record.touchMonitors.filter((monitor) => monitor !== object);
    }
  }
  cancelClick(touchId: number): void {
    const record = this.recordOf(touchId);
    // Holds until the next press on this record. It still works from a listener of `TOUCH_END`,
    // because the click is tested after that event.
    if (record) record.clickCancelled = true;
  }

  /** Whether a finger on the glass would still tap if it let go now: it has moved little, and scrolled nothing. */
  isTap(touchId: number): boolean {
    return this.recordOf(touchId)?.isTap() ?? false;
  }

  /** Whether a finger is on the glass or has just let go, so that what opens now may be its doing. */
  hasJustTouched(): boolean {
    // Freed records count too, as they keep the time of their last release.
    return this._touches.some(({ began, lastClickTime }) => began || frame.time - lastClickTime < 1);
  }

  /** Whether a tap on this place comes so soon after another that it is meant for what the first one has hit. */
  isSecondTap(at: Point): boolean {
    // Brings the tap up to date first, since this may be called before `lateUpdate` has run in
    // this frame.
    this.watchLastTap();
    return !!this.lastTap?.isRepeatedBy(at, this.controlAt(at));
  }

  private watchLastTap(): void {
    const { lastTap } = this;
    // While the tap is fresh, it is told in each frame which control now lies at its place.
    if (lastTap?.isOld) this.lastTap = undefined;
    else lastTap?.notice(this.controlAt(lastTap.pos));
  }
  private controlAt({ x, y }: Point): GObject | undefined {
    return controlIn(chainOf(this._owner.hitTest(x, y) ?? this._owner));
  }

  /** Sends the object a tap on its corner. */
  simulateClick(object: GObject): void {
    // This record does not enter `_touches`, so it takes up no pointer and needs no freeing.
    const record = new GTouchRecord();
    record.target = object;
    record.clickCount = 1;
    record.button = 0;
    object.localToGlobal(0, 0, record.pos);
    for (const type of [GEvent.TOUCH_BEGIN, GEvent.TOUCH_END, GEvent.CLICK])
      this.send(object, type, true, record);
  }

  // ---- touches ----

  private onTouchBegin(event: TouchNodeEvent): void {
    const record = this.updateInfo(event.touchId, event.location);
    record.button = input.pointerButton ?? 0;
    // Has to come before the event is sent: it clears `clickCancelled`, which a listener of
    // `TOUCH_BEGIN` may want to set.
    record.begin();
    // What hits only the root belongs to the nodes below the interface.
    event.letThrough = record.target === this._owner;
    this.send(record.target!, GEvent.TOUCH_BEGIN, true, record);
    this.handleRollOver(record, record.target);
  }

  private onTouchMove(event: TouchNodeEvent): void {
    const record = this.updateInfo(event.touchId, event.location);
    record.button = input.pointerButton ?? 0;
    event.letThrough = true;
    this.handleRollOver(record, record.target);
    // Without a press a move only changes what is rolled over.
    if (record.began) this.sendMoves(record);
  }

  private onTouchEnd(event: TouchNodeEvent): void {
    const record = this.updateInfo(event.touchId, event.location);
    record.button = input.pointerButton ?? 0;
    event.letThrough = true;
    // Sets the click count first, because the `TOUCH_END` and `CLICK` events below carry it.
    record.setEnd();
    // Stored before the click goes out, so that a listener which opens something can already ask
    // `isSecondTap`. The position is cloned because the next press overwrites `downPos`.
    if (record.isTap()) this.lastTap = new LastTap(record.downPos.clone(), controlIn(record.downTargets));
    this.sendEndToMonitors(record);
    const target = record.target!;
    if (target.node) this.send(target, GEvent.TOUCH_END, true, record);
    // Tested only now, so that whatever the listeners of `TOUCH_END` have hidden or cancelled is
    // taken into account.
    const clicked = record.clickTest();
    if (clicked && !this.tapWord(clicked, record, event)) this.send(clicked, GEvent.CLICK, true, record);
    // A finger that is lifted hovers over nothing, so on mobile everything is rolled out.
    this.handleRollOver(record, flags.mobile ? undefined : clicked);
    // Comes last: listeners find the record by its id, which is gone after this.
    this.free(record);
  }

  /** Whether the tap was for a word in a text. Then it is none for what lies behind the word. */
  private tapWord(clicked: GObject, { downPos }: GTouchRecord, event: TouchNodeEvent): boolean {
    return AROUND_FINGER.some((beside) => {
      // With a press at (100, 200) the first place is (100, 200) itself and the last ones are
      // corners such as (128, 228). The clone leaves the shared offsets as they are.
      const { x, y } = beside.clone().add(downPos);
      const local = clicked.globalToLocal(x, y);
      const text = clicked.hitTest(local.x, local.y);
      if (!(text instanceof GRichTextField)) return false;
      const rich = text.node.getComponentInChildren(RichText);
      // The y goes back to counting from the bottom: 200 from the top of a root 1280 high becomes
      // 1080.
      return !!rich?.handleTap(event, { x, y: this._owner.height - y });
    });
  }

  private onTouchCancel(event: TouchNodeEvent): void {
    const record = this.updateInfo(event.touchId, event.location);
    record.button = input.pointerButton ?? 0;
    event.letThrough = true;
    // Set before anything is sent, so that `isTap` already says no to the listeners. They get an
    // ordinary `TOUCH_END`, but no click follows and the click count stays as it was.
    record.clickCancelled = true;
    this.sendEndToMonitors(record);
    record.began = false;
    if (record.target?.node) this.send(record.target, GEvent.TOUCH_END, true, record);
    this.handleRollOver(record, undefined);
    this.free(record);
  }

  // ---- mouse ----

  private onMouseDown(event: MouseNodeEvent): void {
    // Only notes the button. Presses, releases and clicks are sent by the touch handlers, and the
    // mouse shares record 0 with the touch of that id.
    this.takeRecord(0).button = event.button;
  }
  private onMouseUp(event: MouseNodeEvent): void {
    this.takeRecord(0).button = event.button;
  }
  private onMouseMove(event: MouseNodeEvent): void {
    const known = this.recordOf(0);
    if (known) {
      const y = this._owner.height - event.location.y;
      // Moves of less than one unit on both axes are dropped before the hit test.
      if (Math.abs(known.pos.x - event.location.x) < 1 && Math.abs(known.pos.y - y) < 1) return;
    }
    const record = this.updateInfo(0, event.location);
    record.button = event.button;
    this.handleRollOver(record, record.target);
    if (record.began) this.sendMoves(record);
  }
  private onMouseWheel(event: MouseNodeEvent): void {
    const record = this.updateInfo(0, event.location);
    record.mouseWheelDelta = event.scrollY;
    this.send(record.target!, GEvent.MOUSE_WHEEL, true, record);
  }

  // ---- records ----

  private updateInfo(touchId: number, location: Readonly<Vec2>): GTouchRecord {
    const record = this.takeRecord(touchId);
    record.originScreenPos.copy(location);
    const at = Camera.rendering(this.node)?.screenToWorld(location) ?? location;
    // Turns the y axis round: with a root 1280 high, a world y of 1180 becomes 100.
    record.pos.set(at.x, this._owner.height - at.y);
    // A miss counts as a hit on the root, so the target is always set after this call.
    record.target = this._owner.hitTest(record.pos.x, record.pos.y) ?? this._owner;
    record.button = 0;
    return record;
  }
  private recordOf(touchId: number): GTouchRecord | undefined {
    return this._touches.find((record) => record.touchId === touchId);
  }
  private takeRecord(touchId: number): GTouchRecord {
    // The pointer's own record comes first, then a free one, and only then a new one, so the array
    // grows no larger than the number of pointers in use at once.
    let record = this.recordOf(touchId) ?? this.recordOf(-1);
    if (!record) {
      record = new GTouchRecord();
      this._touches.push(record);
    }
    record.touchId = touchId;
    return record;
  }
  private free(record: GTouchRecord): void {
    // `clickCount` and `lastClickTime` are left alone; a double click is counted across two
    // touches by them.
    record.target = undefined;
    record.touchId = -1;
    record.button = -1;
  }

  // ---- sending ----

  private getEvent(target: GObject, type: string, bubbles: boolean, record: GTouchRecord): GEvent {
    const event = fgui_borrowEvent(type, bubbles);
    event.initiator = target;
    event.pos.copy(record.pos);
    event.originScreenPos.copy(record.originScreenPos);
    event.touchId = record.touchId === -1 ? 0 : record.touchId;
    event.clickCount = record.clickCount;
    event.button = record.button;
    event.mouseWheelDelta = record.mouseWheelDelta;
    event._processor = this;
    return event;
  }
  private send(target: GObject, type: string, bubbles: boolean, record: GTouchRecord): void {
    if (!target.node) return;
    const event = this.getEvent(target, type, bubbles, record);
    target.node.dispatchEvent(event);
    // The event is handed back for reuse at once, so a listener must copy what it needs later.
    fgui_returnEvent(event);
  }

  private sendMoves(record: GTouchRecord): void {
    // A copy, because a listener may add monitors while the loop runs.
    const monitors = [...record.touchMonitors];
    for (const monitor of monitors)
      if (isActive(monitor)) this.send(monitor, GEvent.TOUCH_MOVE, false, record);
    // The root hears every move, but only once if it is a monitor as well.
    if (!monitors.includes(this._owner)) this.send(this._owner, GEvent.TOUCH_MOVE, false, record);
  }

  /** The target and those above it get the bubbling event instead. */
  private sendEndToMonitors(record: GTouchRecord): void {
    const above = record.target ? chainOf(record.target) : [];
    const monitors = record.touchMonitors;
    // Taken off the record before the first send, so that monitoring ends with this touch.
    record.touchMonitors = [];
    for (const monitor of monitors) {
      if (isActive(monitor) && !above.includes(monitor)) this.send(monitor, GEvent.TOUCH_END, false, record);
    }
  }

  private handleRollOver(record: GTouchRecord, target: GObject | undefined): void {
    if (record.lastRollOver === target) return;
    let left = record.lastRollOver ? chainOf(record.lastRollOver) : [];
    const entered: GObject[] = [];
    for (const object of target ? chainOf(target) : []) {
      const shared = left.indexOf(object);
      if (shared >= 0) {
        // Moving from a to b in the same panel leaves only a in `left` and b in `entered`; the
        // panel and all above it hear nothing.
        left = left.slice(0, shared);
        break;
      }
      entered.push(object);
    }
    // Stored before the sends, so that a call made from a listener compares with the new target.
    record.lastRollOver = target;
    for (const object of left) if (isActive(object)) this.send(object, GEvent.ROLL_OUT, false, record);
    for (const object of entered) if (isActive(object)) this.send(object, GEvent.ROLL_OVER, false, record);
  }
}

const isActive = (object: GObject): boolean => !!object.node?.activeInHierarchy;

/** The object and all above it, innermost first. */
function chainOf(object: GObject): GObject[] {
  const chain: GObject[] = [];
  // Ends at an object without a node or at a node whose parent belongs to no object.
  for (let at: GObject | undefined = object; at; at = at.node ? objectOf(at.node.parent) : undefined)
    chain.push(at);
  return chain;
}
