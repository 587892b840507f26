import { db } from '../config/db';
import { setLabelShader } from '../core/scene/assets';
import { Renderer } from '../platform/engine/Renderer';
import { Color } from '../platform/math/Color';
import type { GLoader } from '../platform/toolkit/GLoader';
import type { GTextField } from '../platform/toolkit/GTextField';
import { frameEffectOf } from './itemCell';

/** Colours a name by its quality. With `bStroke` off the label keeps its own outline. */
export function showQualityName(label: GTextField, quality: number, bStroke = true): void {
  const look = db.get_from_universal_quality_db(quality);
  if (!look) return;
  // The label may have shown another quality before.
  if (look.nameShader) setLabelShader(label, look.nameShader);
  else label.node.getComponent(Renderer)?.setSharedMaterial(null);
  label.color = Color.fromHex(look.nameShader ? '#FFFFFF' : look.nameColcor);
  if (bStroke) label.strokeColor = Color.fromHex(look.nameStrokeColor);
}

/** The frame of a quality and, where the view has a loader for it, the shine of the rare ones. */
export function showQualityFrame(frame: GLoader, quality: number, shine?: GLoader): void {
  frame.url = db.get_from_universal_quality_db(quality)?.qualityBgFromItem;
  if (shine) shine.url = frameEffectOf(quality);
}
