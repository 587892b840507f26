/*
 * Builds the secret realm entry, a tappable gate picture with a green countdown below it. The gate
 * picture comes from the stage package, hence that dependency.
 */
import type { PackageForm } from '../../../src/platform/toolkit/PackageForm';
import { OUTLINED } from '../homeKit';
import { label, picture, widget } from '../kit';
import { column, layers, node, pinned } from '../layout';
import { COLOR } from '../skin';

/**
 * The caption is as wide as the picture, 108, and pinned to its bottom middle.
 */
const gate = layers([
  picture('ui://stage/green', { width: 108, height: 108 }),
  pinned(label('', '秘境', { ...OUTLINED, fontSize: 26, width: 108 }), [0.5, 1]),
]);

const customSecretRealm: PackageForm = {
  name: 'customSecretRealm',
  dependencies: ['base', 'stage'],
  items: [
    widget(
      { name: 'CustomSecretRealm', width: 120 },
      column(
        [
          node('CC_buttonSecretRealm', gate),
          label('CC_labelCountdown', '', { ...OUTLINED, fontSize: 22, color: COLOR.green }),
        ],
        { gap: 2 },
      ),
    ),
  ],
};
export default customSecretRealm;
