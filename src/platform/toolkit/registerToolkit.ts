/*
 * Enters the toolkit's classes in the kind table that `classOfKind` reads. It has to run before
 * the first lookup, and before a program registers its replacements, since the last entry for a
 * kind wins.
 */
import { GButton } from './GButton';
import { GComboBox } from './GComboBox';
import { GComponent } from './GComponent';
import { GGroup } from './GGroup';
import { GImage } from './GImage';
import { GList } from './GList';
import { GLoader } from './GLoader';
import { GMovieClip } from './GMovieClip';
import { GObject } from './GObject';
import { GScrollBar } from './GScrollBar';
import { GSlider } from './GSlider';
import { GTextField } from './GTextField';
import { registerKind } from './kinds';

/** The toolkit's own kinds; a program adds its controls and may replace any. */
export function registerToolkit(): void {
  // Also the fallback: a kind without an entry, such as `graph`, resolves to this class.
  registerKind('object', GObject);
  registerKind('component', GComponent);
  registerKind('button', GButton);
  registerKind('slider', GSlider);
  registerKind('combo', GComboBox);
  registerKind('scrollbar', GScrollBar);
  registerKind('list', GList);
  registerKind('image', GImage);
  registerKind('movieclip', GMovieClip);
  registerKind('loader', GLoader);
  registerKind('group', GGroup);
  registerKind('text', GTextField);
}
