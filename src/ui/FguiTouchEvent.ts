/** What the handlers of `FguiTools` get: the interface's own event, with its phase and movement written into it. */
export { GEvent as FguiDragEvent, GEvent as FguiTouchEvent } from './controls/GEvent';
