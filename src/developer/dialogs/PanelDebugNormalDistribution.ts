/*
 * Reads a mean, a deviation and a base from three text fields and plots the matching sampled curve
 * in red over a pair of axes. Each change of a field, like the draw button, runs the same drawing,
 * which replaces the last one as a whole.
 */
import { normalCurves, randomNormal } from '../../core/helpers/normalSampler';
import { Graphics } from '../../platform/engine/Graphics';
import { Color } from '../../platform/math/Color';
import { GButton } from '../../platform/toolkit/GButton';
import { GComponent } from '../../platform/toolkit/GComponent';
import { UI_EVENT } from '../../platform/toolkit/uiEvents';
import { GTextInput } from '../../ui/controls/GTextInput';
import { bound, FLAG, view } from '../../ui/view';
import { CustomPanelBase } from '../../ui/views/CustomPanelBase';
import { addDrawn } from '../addDrawn';
import { drawLine } from '../drawLine';

const HALF_OF_SAMPLES = 60;
const PEN = { color: new Color(255, 0, 0, 255), width: 4 };
/**
 * In the curve's own units, after the scaling in `draw`, the axes reach from -3 to 3 across and
 * from -0.05 to 0.05 up.
 */
const AXES = [
  [
    { x: 0, y: -500 },
    { x: 0, y: 500 },
  ],
  [
    { x: -300, y: 0 },
    { x: 300, y: 0 },
  ],
];

/** Plots the curve along which `randomNormal` draws. */
@view
export class PanelDebugNormalDistribution extends bound(
  CustomPanelBase,
  'ui://firingRange/PanelDebugNormalDistribution',
  {
    CC_labelValueU: GTextInput,
    CC_labelValueSigma: GTextInput,
    CC_labelValueBase: GTextInput,
    CC_nodeRoot: GComponent,
    CC_ctrlMonsterInvisible: FLAG,
    CC_ctrlRoleInvisible: FLAG,
    CC_buttonDraw: [GButton, 'draw'],
    CC_buttonClose: [GButton, 'onClickClose'],
  },
) {
  override PANEL_NAME = 'PanelDebugNormalDistribution';
  graphics!: Graphics;

  private get inputs(): GTextInput[] {
    // `draw` takes the values apart by position, so this order must stay mean, deviation, base.
    return [this.labelValueU, this.labelValueSigma, this.labelValueBase];
  }

  override onResourceLoaded(): void {
    super.onResourceLoaded();
    // The canvas must exist before the first `draw`, which clears it.
    this.graphics = addDrawn(this.nodeRoot, Graphics);
    for (const input of this.inputs) input.on(UI_EVENT.TEXT_CHANGE, () => this.draw());
    this.draw();
  }

  /** The last drawing stays while the fields make no curve, as on the way to typing "0.5". */
  draw(): void {
    const [mean, deviation, base] = this.inputs.map(({ text }) => Number.parseFloat(text));
    if (![mean, deviation, base].every(Number.isFinite) || deviation <= 0) return;
    // Called for what it leaves in `normalCurves`; the number drawn is dropped. The key is read
    // straight afterwards, since it names the latest curve.
    randomNormal(0, 100, mean, deviation, base, HALF_OF_SAMPLES);
    const samples = normalCurves._normalSamples[normalCurves.lastNormalKey];
    const curve = samples.map(({ x, ratio }) => ({ x: 100 * x, y: 10000 * ratio }));
    this.graphics.clear();
    for (const line of [curve, ...AXES]) drawLine(this.graphics, line, PEN);
  }
}
