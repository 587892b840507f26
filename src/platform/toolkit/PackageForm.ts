import type { EasingName } from '../math/easing';
import type { ObjectKind } from './kinds';

/**
 * A package is one JSON file, `fgui/<name>.json`. Only names are needed; every other entry has a plain default.
 * Colours are "#rrggbb" or "#rrggbbaa", lengths design units, times seconds, y runs down.
 */
export interface PackageForm {
  name: string;
  id?: string;
  /** Names of packages whose pictures or components this one shows. */
  dependencies?: string[];
  items: (ComponentForm | AssetForm)[];
}

export interface AssetForm {
  id?: string;
  name: string;
  kind: 'image' | 'movieclip' | 'font' | 'sound';
  /** Resource path without ending. A picture without one is drawn as a flat box with its name. */
  file?: string;
  size?: [width: number, height: number];
  /** Borders that keep their size when the picture is stretched: left, top, right, bottom. */
  slice?: [number, number, number, number];
  /** Movie clip: one resource path for each picture. */
  frames?: string[];
  /** Movie clip: seconds that each picture stays. */
  interval?: number;
}

export interface ComponentForm {
  id?: string;
  name: string;
  kind?: 'component';
  type?: 'button' | 'label' | 'progress' | 'slider' | 'combo' | 'scrollbar';
  size?: [width: number, height: number];
  pivot?: [x: number, y: number];
  /** The pivot is also the point that `box` places. */
  anchor?: boolean;
  /** False: touches pass where no child is hit. */
  opaque?: boolean;
  /** Cuts what lies outside. */
  clip?: boolean;
  /** Name of the child that cuts the others to its shape; `invertMask` cuts that shape out. */
  mask?: string;
  invertMask?: boolean;
  scroll?: ScrollForm | ScrollForm['type'];
  /** Read into the context of a view built from this component. */
  data?: Record<string, unknown>;
  /** Page names by controller; the first page is shown at first. */
  controllers?: Record<string, string[]>;
  transitions?: Record<string, TransitionForm>;
  children?: ChildForm[];
  /** Progress bar and slider. */
  titleType?: 'percent' | 'valueAndMax' | 'value' | 'max';
  reverse?: boolean;
}

export interface ScrollForm {
  type?: 'vertical' | 'horizontal' | 'both';
  bars?: 'visible' | 'auto' | 'hidden';
  /** Top, bottom, left, right. */
  margins?: [number, number, number, number];
  verticalBar?: string;
  horizontalBar?: string;
  header?: string;
  footer?: string;
  bounce?: boolean;
  touch?: boolean;
}

export interface ChildForm {
  name?: string;
  id?: string;
  kind?: ObjectKind;
  /** "ui://package/item": an image, a movie clip or a component. Buttons, labels and bars without one get a plain look. */
  src?: string;
  /** Makes a plain component of its own. */
  children?: ChildForm[];
  /** For a component made of `children`. False: touches pass where no child is hit. */
  opaque?: boolean;
  box?: [x: number, y: number, width?: number, height?: number];
  pivot?: [x: number, y: number];
  anchor?: boolean;
  scale?: number | [x: number, y: number];
  /** Degrees, clockwise. */
  rotation?: number;
  alpha?: number;
  visible?: boolean;
  touchable?: boolean;
  greyed?: boolean;
  /** Name of the group that this object belongs to. */
  group?: string;
  follow?: FollowForm;
  gears?: GearsForm;
  /** Read by the program: a record, or a text as it stands. */
  data?: Record<string, unknown> | string;
  clickInterval?: number;

  // texts, labels, buttons
  text?: string;
  icon?: string;
  font?: string;
  fontSize?: number;
  color?: string;
  align?: 'left' | 'center' | 'right';
  valign?: 'top' | 'middle' | 'bottom';
  leading?: number;
  letterSpacing?: number;
  /** How the box follows the text: not at all, both ways (then it does not wrap), its height, or the text shrinks. */
  auto?: 'none' | 'both' | 'height' | 'shrink';
  maxWidth?: number;
  bold?: boolean;
  italic?: boolean;
  underline?: boolean;
  singleLine?: boolean;
  /** Bracket markup such as [color=#ff0000]…[/color] is read. */
  markup?: boolean;
  outline?: [color: string, width: number];
  shadow?: [color: string, x: number, y: number];
  vars?: boolean;
  sound?: string;

  // text input, also the title of a label
  prompt?: string;
  maxLength?: number;
  password?: boolean;

  // graphs
  shape?: 'rect' | 'ellipse' | 'polygon' | 'regular' | 'none';
  fill?: string;
  line?: [color: string, width: number];
  radius?: number;
  points?: number[];
  sides?: number;
  startAngle?: number;

  // images, loaders and movie clips
  /** Loader: what it shows; also a resource path. */
  url?: string;
  flip?: 'horizontal' | 'vertical' | 'both';
  fillMethod?: 'horizontal' | 'vertical' | 'radial90' | 'radial180' | 'radial360';
  fillOrigin?: 'left' | 'right' | 'top' | 'bottom';
  fillClockwise?: boolean;
  fillAmount?: number;
  fit?: 'none' | 'scale' | 'cover' | 'stretch';
  playing?: boolean;
  frame?: number;

  // lists and groups
  layout?: 'column' | 'row' | 'grid' | 'none';
  /** Address of the row component. */
  row?: string;
  /** Rows placed by the package. */
  rows?: { text?: string; icon?: string; name?: string; src?: string }[];
  columns?: number;
  gap?: number | [line: number, column: number];
  scroll?: ScrollForm | ScrollForm['type'] | 'none';
  virtual?: boolean;

  // progress bars, sliders, combo boxes
  value?: number;
  max?: number;
  min?: number;
  items?: string[];
  values?: string[];

  /** Value lists for a control of the program's own, by block. They replace those made from the entries above. */
  blocks?: Record<number, unknown[]>;
}

/**
 * Which edges follow the parent, or another child ("name.right"), when that one is resized or moved.
 * `"stay"` holds an edge, so that the opposite one stretches the object.
 */
export interface FollowEdges {
  left?: string;
  right?: string;
  center?: string;
  top?: string;
  bottom?: string;
  middle?: string;
  /** The size follows the parent's (""), or that of the child named here. */
  width?: string;
  height?: string;
}
export type FollowForm = FollowEdges | 'fill' | 'center' | 'bottom' | 'right' | 'width' | 'height';

export interface GearForm<V> {
  by: string;
  pages: Record<string, V>;
}
export interface GearsForm {
  /** Controller and the pages on which the object is shown. Two entries: both must hold, or either with `any`. */
  show?: [controller: string, ...pages: string[]];
  show2?: [controller: string, ...pages: string[]];
  any?: boolean;
  position?: GearForm<[x: number, y: number]>;
  size?: GearForm<[width: number, height: number]>;
  look?: GearForm<{ alpha?: number; rotation?: number; greyed?: boolean; touchable?: boolean }>;
  color?: GearForm<string | [color: string, outline: string]>;
  text?: GearForm<string>;
  icon?: GearForm<string>;
}

export interface TrackForm {
  /** Name of a child; none: the component itself. */
  target?: string;
  prop:
    | 'alpha'
    | 'x'
    | 'y'
    | 'scale'
    | 'scaleX'
    | 'scaleY'
    | 'rotation'
    | 'width'
    | 'height'
    | 'visible'
    | 'frame';
  /** None: the value that the target has when the track begins. x and y are offsets from the place at rest. */
  from?: number;
  to: number;
  at?: number;
  for?: number;
  ease?: EasingName;
}
export interface TransitionForm {
  /** At least as long as its tracks. */
  length?: number;
  /** Plays of the transition when it is started with its own count; negative: for ever. */
  times?: number;
  /** Starts by itself when the component comes onto the stage. */
  autoPlay?: boolean;
  tracks?: TrackForm[];
  /** Names for points in time, for callbacks. */
  labels?: Record<string, number>;
}
