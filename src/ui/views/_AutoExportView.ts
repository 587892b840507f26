import { CUSTOM_VIEWS, PANEL_VIEWS, SCENE_VIEWS } from '../../config/viewAddresses';
import { registerView } from './registerView';
import { declarationOf, type ViewClassOf } from './viewTypes';

/** Views live in files of their own name, so a new one is registered by being there. */
const modules = import.meta.glob<Record<string, any>>(
  [
    '../../**/Panel*.ts',
    '../../**/Custom*.ts',
    '../../**/Scene*.ts',
    '!../../platform/**',
    '!../../**/*.test.ts',
  ],
  { eager: true },
);

const ADDRESSES: readonly string[] = [
  ...SCENE_VIEWS.map((name) => `scene/${name}`),
  ...[PANEL_VIEWS, CUSTOM_VIEWS].flatMap((packages) =>
    Object.entries<readonly string[]>(packages).flatMap(([name, views]) =>
      views.map((viewName) => `ui://${name}/${viewName}`),
    ),
  ),
];

/** Tells the view manager and the toolkit of every view. */
export class _AutoExportView {
  /** Every class that is marked as a view. */
  static built: ViewClassOf<any>[] = [];
  /** Views in the game's list that have no class. */
  static missing: string[] = [];
  /** Views that the list does not know; nothing makes them by name. */
  static unlisted: string[] = [];

  static registerViewClass(): void {
    const byAddress = new Map<string, any>();
    for (const one of Object.values(modules).flatMap((module) => Object.values(module))) {
      if (typeof one === 'function' && Object.hasOwn(one, 'VIEW_NAME')) {
        byAddress.set(declarationOf(one).getResourceName(), one);
      }
    }
    _AutoExportView.built = [...byAddress.values()];
    _AutoExportView.missing = ADDRESSES.filter((address) => !byAddress.has(address));
    _AutoExportView.unlisted = [...byAddress.keys()].filter((address) => !ADDRESSES.includes(address));
    for (const address of ADDRESSES) if (byAddress.has(address)) registerView(byAddress.get(address));
  }
}
